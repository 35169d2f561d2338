/*
 * Lists the bonuses that GrowthBonuses gathers from the albums, and puts the value of the linked
 * stat change in place of a mechanism's amount.
 */
using Honeymoor.Game.Features.Heroes.Growth;

namespace Honeymoor.Game.Features.Heroes.Collections;

/// <summary>All lasting bonuses from the albums.</summary>
public sealed class CollectionEntireStatPopup : BonusListPopup
{
    public CollectionEntireStatPopup()
    {
        nameTID = "UI_Collection_Total";
        descTID = "UI_Collection_TotalDesc";
    }

    /// <summary>
    /// False sorts before true, so plain stats come first and mechanisms after them, both by
    /// LinkedID. The amounts are replaced last and have no say in the order.
    /// </summary>
    private protected override IEnumerable<GrowthBonus> Bonuses => GrowthBonuses.Collections()
        .OrderBy(static bonus => bonus.Type == eDefineStateType.Mechanism).ThenBy(static bonus => bonus.LinkedID).Select(WithValue);

    protected override Control CreateLayout() => CreateList("UI_Collection_NoBonus", "UI_Collection_NoBonusAdvice");

    /// <summary>A mechanism counts with the value of its own stat change.</summary>
    private static GrowthBonus WithValue(GrowthBonus bonus) => bonus.Type != eDefineStateType.Mechanism ? bonus
        : bonus with { Amount = GrowthBonuses.OwnValue(TableManager.Instance.Get<Mechanism>(bonus.LinkedID)?.StatusDelta ?? 0) ?? 0f };
}
