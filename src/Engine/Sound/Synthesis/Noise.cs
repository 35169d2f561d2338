namespace Honeymoor.Engine.Sound.Synthesis;

/// <summary>White noise from -1 to 1, the same each time, so that a sound is always rendered alike.</summary>
internal struct Noise()
{
    private uint _state = 0x9E3779B9;

    public float Next()
    {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return _state / (float)uint.MaxValue * 2f - 1f;
    }
}
