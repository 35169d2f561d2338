namespace Common;

/// <summary>The game's own sequence: the same numbers from the same seed on every machine and runtime.</summary>
/// <param name="seed">What <see cref="AnsServerInfo.Key"/> says.</param>
public sealed class PacketKeyGenerator(int seed) : IPacketKeyGenerator
{
    private uint _state = (uint)seed;

    public int Next()
    {
        unchecked
        {
            _state += 0x9E3779B9;
            var key = _state;
            key = (key ^ (key >> 16)) * 0x7FEB352D;
            key = (key ^ (key >> 15)) * 0x846CA68B;
            key ^= key >> 16;
            return (int)(key >> 1);
        }
    }
}
