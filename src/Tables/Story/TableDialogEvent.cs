namespace Shared.StaticData.Infos;

public sealed class TableDialogEvent : StaticInfoBase
{
    /// <summary>The moment, an eDefineDialogEventType value held in 16 bits.</summary>
    public short Type { get; set; }
    [RowRef(typeof(TableMap))] public long MapID { get; set; }

    /// <summary>The map rank at which the event fires.</summary>
    public long Rank { get; set; }

    /// <summary>The cut scene group to play; 0 for none.</summary>
    [RowRef(typeof(TableCutScene), nameof(TableCutScene.GroupID))] public long CutsceneID { get; set; }

    /// <summary>The portrait group to play; 0 for none.</summary>
    [RowRef(typeof(TablePortrait), nameof(TablePortrait.GroupID))] public long PortraitID { get; set; }
}
