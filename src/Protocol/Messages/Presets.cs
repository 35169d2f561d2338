namespace Common;

/// <summary>The formations of one mode.</summary>
public sealed partial class PresetDataPacket : IMessage
{
    /// <summary>A value of <see cref="eDefinePresetType"/>.</summary>
    public int Type { get; set; }

    /// <summary>The chosen formation.</summary>
    public short PresetNumber { get; set; }

    /// <summary>The first hero of each leads it.</summary>
    public List<(string Name, List<(long HeroTID, short Slot)> Heroes)> Preset { get; set; } = [];
}

public sealed partial class ReqPreset : IMessage
{
    public long KID { get; set; }
}

public sealed partial class AnsPreset : IMessage
{
    public List<PresetDataPacket> Presets { get; set; } = [];
}

public sealed partial class ReqSavePreset : IMessage
{
    public int Type { get; set; }
    public short PresetNumber { get; set; }
    public List<(short PresetNumber, string Name, List<(long HeroTID, short Slot)> Heroes)> Presets { get; set; } = [];
}

public sealed partial class AnsSavePreset : IMessage
{
    public eErrorCode err { get; set; }
}
