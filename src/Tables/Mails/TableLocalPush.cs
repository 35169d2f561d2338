namespace Shared.StaticData.Infos;

/// <summary>One local notification text.</summary>
public sealed class TableLocalPush : StaticInfoBase
{
    public long LocalPushGroupID { get; set; }

    /// <summary>Slot within the group; one notification is scheduled per slot.</summary>
    public long Order { get; set; }

    /// <summary>Delay in seconds used when the caller gives none; a row with Value below 1 is then not scheduled.</summary>
    public int Value { get; set; }
    [TextId] public string TitleTID { get; set; } = "";
    [TextId] public string DescriptionTID { get; set; } = "";
}
