using Honeymoor.Game.Features.Heroes.Power;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Traits;

/// <summary>Where the player stands in the chains of traits, and what their steps cost and give.</summary>
internal static class TraitSteps
{
    private static DataManager Player => DataManager.Instance;

    public static TraitMasteryDataGroup? Chains => TableManager.Instance.Group<TraitMasteryDataGroup>();

    /// <summary>The order of the last step that was learnt; 0 for none.</summary>
    public static int Learnt(int group) => Player.GetCurrentTraitMasteryInfo(group)?.Order ?? 0;

    /// <summary>The order of the step that comes next; at the end of a chain that of the last one.</summary>
    public static int Front(int group) => Player.GetCurrentTraitMasteryInfo(group) is { } last ? (last.NextTraitMastery ?? last).Order : 1;

    public static TraitState StateOf(TableTraitMastery step) =>
        Learnt(step.Group) >= step.Order ? TraitState.Learnt
        : Player.BrevansData.Level < step.RequireLevel ? TraitState.Locked
        : TraitState.Learnable;

    /// <summary>A step with all that must be learnt before it, from the top down.</summary>
    public static IEnumerable<TableTraitMastery> Missing(TableTraitMastery step)
    {
        var learnt = Learnt(step.Group);
        return Down(step).TakeWhile(row => row.Order > learnt);
    }

    public static long Price(TableTraitMastery step) => Missing(step).Sum(static row => (long)row.PriceValue);

    public static bool CanPay(TableTraitMastery step) => Player.BrevansData.GetGoods(step.PriceGoodsType) >= Price(step);

    public static IEnumerable<TableTraitMastery> Down(TableTraitMastery? step)
    {
        for (; step is not null; step = step.PreviousTraitMastery) yield return step;
    }

    /// <summary>What several steps give together: changes of stats first, each kind once.</summary>
    public static IReadOnlyList<(string Name, string Value)> SumUp(IEnumerable<TableTraitMastery> steps)
    {
        var rows = steps.ToList();
        var stats = rows.Where(static row => row.Type == eDefineMasteryType.StatusDelta).GroupBy(static row => row.LinkID)
            .Select(static kind => (TableManager.Instance.Get<StatusDelta>(kind.Key), kind.Sum(static row => row.Value)))
            .Where(static kind => kind.Item1 is not null)
            .Select(static kind => (CharacterStatTypeHelper.GetStatName(kind.Item1!.StatType), "+" + Display(kind.Item1, kind.Item2)));
        var others = rows.Where(static row => row.Type != eDefineMasteryType.StatusDelta).GroupBy(static row => row.Type)
            .Select(static kind => (TableManager.Instance.TextTableData.GetMasteryTypeText(kind.Key), "+" + Percent(kind.Sum(static row => row.Value))));
        return [.. stats, .. others];
    }

    /// <summary>What a single step or mastery gives, in the words of its row.</summary>
    public static string Describe(eDefineMasteryType type, long linkID, float value, string? descriptionTID)
    {
        if (type != eDefineMasteryType.StatusDelta) return Texts.Format(descriptionTID ?? "", Percent(value));
        var delta = TableManager.Instance.Get<StatusDelta>(linkID);
        return Texts.Format(descriptionTID ?? "", delta is null ? "" : CharacterStatTypeHelper.GetStatName(delta.StatType), delta is null ? "" : Display(delta, value));
    }

    private static string Display(StatusDelta delta, float value) =>
        CharacterStatTypeHelper.GetDisplayStat(delta.StatType, value, delta.CalculationType, includeSymbol: true);

    private static string Percent(float value) => MathF.Round(value * 100f, 4).ToString(Texts.Culture) + "%";
}
