namespace Shared.StaticData.Infos;

public sealed class TableMastery : StaticInfoBase
{
    /// <summary>Plans that a player keeps, numbered from 1. Each holds one mastery of every level.</summary>
    public const int PlanCount = 5;

    /// <summary>Most characters in the name of a plan, as a player counts them.</summary>
    public const int LongestPlanName = 24;

    /// <summary>The player level at which the mastery is offered.</summary>
    public int RequireLevel { get; set; }

    /// <summary>Rubies the mastery costs.</summary>
    public int RequireRuby { get; set; }
    public eDefineMasteryType Type { get; set; }
    public float Value { get; set; }
    [RowRef(typeof(StatusDelta))] public long LinkID { get; set; }
    public bool Field { get; set; }
    public bool Arena { get; set; }
    public bool Labyrinth { get; set; }
    public bool Scenario { get; set; }
    [AssetKey] public string? IconLink { get; set; }
    [TextId] public string? MasteryTitleTID { get; set; }
    [TextId] public string? MasteryDescriptionTID { get; set; }

    /// <summary>The contents in which the mastery applies.</summary>
    public eContentsType AllowableType =>
        (Field ? eContentsType.Field : 0) | (Arena ? eContentsType.Arena : 0)
        | (Labyrinth ? eContentsType.Labyrinth : 0) | (Scenario ? eContentsType.Scenario : 0);

    /// <summary>Whether the mastery applies in all of the given contents.</summary>
    public bool IsAllowable(eContentsType type) => (type & ~AllowableType) == 0;

    public override bool Verify(StaticDataContext context) =>
        Type != eDefineMasteryType.StatusDelta || context.Has<StatusDelta>(LinkID);
}
