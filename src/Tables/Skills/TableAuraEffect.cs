namespace Shared.StaticData.Infos;

/// <summary>The effects of one aura skill.</summary>
public sealed class TableAuraEffect : StaticInfoBase
{
    [RowRef(typeof(TableEffect))] public long SkillUserEffectID { get; set; }

    /// <summary>Shown on the targets, by level, the first entry for level 1.</summary>
    [RowRef(typeof(TableEffect))] public List<long> TargetLevelEffectIDs { get; set; } = [];
}
