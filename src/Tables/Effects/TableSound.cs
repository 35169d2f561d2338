namespace Shared.StaticData.Infos;

/// <summary>One sound.</summary>
public sealed class TableSound : StaticInfoBase
{
    /// <summary>Channel: BGM (1) music, SFX (2) effects, UI (3) interface; the values Begin (0) and End (4) bound the channels.</summary>
    public SoundType Type { get; set; } = SoundType.None;
    public bool Loop { get; set; }
    public float Volume { get; set; } = 1;
    [AssetKey] public string Sound { get; set; } = "";

    /// <summary>The name of the sound file without folder and ending.</summary>
    public string FileName => Path.GetFileNameWithoutExtension(Sound);
}
