namespace Shared.StaticData.Infos;

/// <summary>A timed buff and what it grants while it runs.</summary>
public sealed class TableBuff : StaticInfoBase
{
    /// <summary>Buff group: a character carries at most one running buff per group.</summary>
    public long GroupID { get; set; }

    /// <summary>Rank within the group: a running buff stays when its rank is lower than that of the new one, else the new one takes its place.</summary>
    public long OrderID { get; set; }
    [TextId] public string NameTID { get; set; } = "";
    [TextId] public string DescriptionTID { get; set; } = "";
    [AssetKey] public string BuffIcon { get; set; } = "";
    public int Category { get; set; }
    public int MaxStack { get; set; }
    public int DurationType { get; set; }
    public float DurationSec { get; set; }
    public int DurationDay { get; set; }

    /// <summary>Whose states the buff applies.</summary>
    [RowRef(typeof(TableSkill))] public long SkillID { get; set; }

    /// <summary>Which of that skill's states; used when above 0.</summary>
    public int SkillStateIndex { get; set; }

    /// <summary>Single mastery bonus kind.</summary>
    public eDefineMasteryType AddMasteryType { get; set; }
    public float AddMasteryValue { get; set; }
    public List<MasteryTable> Mastery { get; set; } = [];
    public List<StateTable> States { get; set; } = [];

    public override bool Verify(StaticDataContext context) =>
        States.TrueForAll(state => StateHelper.HasState(context, state.ID, state.Type));
}
