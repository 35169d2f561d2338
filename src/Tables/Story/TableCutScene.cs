namespace Shared.StaticData.Infos;

/// <summary>One step of a cut scene group.</summary>
public sealed class TableCutScene : StaticInfoBase
{
    public int Type { get; set; }
    public long GroupID { get; set; }
    public int Order { get; set; }

    /// <summary>The drawing depth of the step's image.</summary>
    public int Depth { get; set; }
    [AssetKey] public string ImageLink { get; set; } = "";
    public bool ImageReverse { get; set; }

    /// <summary>The image scale; a value of 0 or less is shown at 1.0 and unmirrored.</summary>
    public float ImageScale { get; set; } = 1;
    public CutsceneEffectType ImageEffect { get; set; } = CutsceneEffectType.None;
    public float LocationX { get; set; }
    public float LocationY { get; set; }

    /// <summary>The effect's duration in seconds.</summary>
    public float EffectTime { get; set; }
    public float EffectValue1 { get; set; }
    public float EffectValue2 { get; set; }
    public float EffectValue3 { get; set; }

    /// <summary>How long the step's text stays before auto-play moves on, in seconds.</summary>
    public float TextBoxTime { get; set; }

    /// <summary>Where the text shows: 1 in the dialog box, 2 on the image, any other value not at all.</summary>
    public int TextBoxType { get; set; }
    [TextId] public string TextBoxTellerName { get; set; } = "";
    [TextId] public string TextBoxScript { get; set; } = "";

    /// <summary>A portrait group to play when the cut scene closes; 0 for none.</summary>
    [RowRef(typeof(TablePortrait), nameof(TablePortrait.GroupID))] public long PortraitLinkID { get; set; }
}
