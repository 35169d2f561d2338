namespace Shared.StaticData.Infos;

/// <summary>One line of a portrait talk.</summary>
public sealed class TablePortrait : StaticInfoBase
{
    public long GroupID { get; set; }

    /// <summary>The line's step; lines whose Order is not above the previous line's show together in the same step.</summary>
    public int Order { get; set; }

    /// <summary>True: the speaker stands on the right; false: on the left.</summary>
    public bool PortraitReverse { get; set; }
    public bool ImageReverse { get; set; }

    /// <summary>The minimum wait of the step in seconds; a step waits the longest Time of its lines.</summary>
    public float Time { get; set; } = 1;
    [AssetKey] public string PortraitLink { get; set; } = "";
    [TextId] public string TextBoxTellerName { get; set; } = "";
    [TextId] public string TextBoxScript { get; set; } = "";
}
