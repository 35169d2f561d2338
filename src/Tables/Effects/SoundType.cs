namespace Shared.StaticData.Infos;

/// <summary>The channel of a sound; Begin and End bound the channels.</summary>
public enum SoundType
{
    None = -1,
    Begin = 0,
    BGM = 1,
    SFX = 2,
    UI = 3,
    End = 4,
}
