namespace Shared.StaticData.Infos;

public sealed class TableSound : StaticInfoBase
{
    public SoundType Type { get; set; } = SoundType.None;
    public bool Loop { get; set; }
    public float Volume { get; set; } = 1;
    [AssetKey] public string Sound { get; set; } = "";

    /// <summary>The name of the sound file without folder and ending.</summary>
    public string FileName => Path.GetFileNameWithoutExtension(Sound);
}
