/*
 * Lists every relic of one kind from its table, with a dummy in place of each one the player
 * lacks. SetData stores the filter and the direction, then reloads; Load reads those fields to
 * choose and sort the rows. Update events touch only existing cells: they refresh or play an
 * effect without sorting again, so a relic keeps its place until the next reload.
 */
namespace Honeymoor.Game.Features.Heroes.Relics;

/// <summary>Relics of one kind, the player's and those still in the ground. What can rise stands first.</summary>
public sealed class RelicScroller : RowScroller<RelicData, RelicItemCell>
{
    private readonly eDefineRelicType _relicType;
    private readonly EmptyState _empty = new();
    private bool _showOwnedRelicOnly;
    private int? _tier;
    private bool _isAscendingOrder = true;

    public RelicScroller(RelicPopup screen, eDefineRelicType relicType) : base(() => new RelicItemCell(screen))
    {
        _relicType = relicType;
        EmptyView = _empty;
    }

    private static TableManager Tables => TableManager.Instance;

    /// <param name="tier">As in the tables; none for all.</param>
    /// <param name="isAscendingOrder">The best come first.</param>
    public void SetData(bool showOwnedRelicOnly, int? tier, bool isAscendingOrder, bool keepPosition)
    {
        (_showOwnedRelicOnly, _tier, _isAscendingOrder) = (showOwnedRelicOnly, tier, isAscendingOrder);
        ReloadData(keepPosition);
    }

    public override float GetCellViewSize(int index) => RelicItemCell.HeightOf(DataList[index]);

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        var isAncient = _relicType == eDefineRelicType.AncientRelic;
        switch (data.Type)
        {
            // The guards keep the two kinds apart: a scroller of normal relics ignores updates of
            // ancient ones, and the other way round.
            case EventType.RelicUpdate when !isAncient:
            case EventType.AncientRelicUpdate when isAncient:
                RefreshActiveCellViews();
                break;
            case EventType.RelicUpgradeSuccess when !isAncient:
                FindCell(GameEvents.RelicUpgradeSuccess.Read(data).Item1)?.PlayLevelUpSuccessEffect();
                break;
            case EventType.AncientRelicUpgradeSuccess when isAncient:
                FindCell(GameEvents.AncientRelicUpgradeSuccess.Read(data))?.PlayLevelUpSuccessEffect();
                break;
            // This case and the next have no guard on the kind; a scroller without a cell for that
            // TID does nothing.
            case EventType.RelicUpgradeFailed:
                FindCell(GameEvents.RelicUpgradeFailed.Read(data).Item1)?.PlayLevelUpFailedEffect();
                break;
            case EventType.AncientRelicFix:
                FindCell(GameEvents.AncientRelicFix.Read(data))?.Refresh();
                break;
        }
    }

    protected override Control CreateLayout()
    {
        Localized("UI_Relic_Empty", _empty.Missing);
        Localized("UI_Relic_EmptyAdvice", _empty.Advice);
        return base.CreateLayout();
    }

    protected override IEnumerable<RelicData> Load()
    {
        // The tier filter applies to normal relics only; ancient ones are listed whatever _tier
        // holds.
        var relics = _relicType == eDefineRelicType.Relic
            ? Tables.Rows<TableRelic>().Select(static row => Find<NormalRelicData>(row.ID)).Where(relic => _tier is null || relic.Tier == _tier)
            : Tables.Rows<TableAncientRelic>().Select(static row => (RelicData)Find<AncientRelicData>(row.ID));
        var shown = relics.Where(relic => !_showOwnedRelicOnly || relic.Level > 0).ToList();
        // True sorts descending, so the best come first: an upgradable relic of level 3 stands
        // before one of level 9 that can't be upgraded. False turns these keys round. Ancient
        // relics tie on the first key and on the tier, which leaves ownership and level to order
        // them.
        var order = _isAscendingOrder
            ? shown.OrderByDescending(static relic => relic is NormalRelicData normal && normal.IsUpgradable())
                .ThenByDescending(static relic => relic.Level > 0).ThenByDescending(TierOf).ThenByDescending(static relic => relic.Level)
            : shown.OrderBy(static relic => relic is NormalRelicData normal && normal.IsUpgradable())
                .ThenBy(static relic => relic.Level > 0).ThenBy(TierOf).ThenBy(static relic => relic.Level);
        // TID ascends in both directions, so relics equal in all else keep the same order when the
        // direction changes.
        return order.ThenBy(static relic => relic.TID);
    }

    private static short TierOf(RelicData relic) => (relic as NormalRelicData)?.Tier ?? 0;

    /// <summary>The player's own, or one that stands for it until he has it.</summary>
    private static T Find<T>(long tID) where T : RelicData, new()
    {
        // Made before the lookup because its RelicType is part of the key; it becomes the dummy if
        // no relic of type T is found.
        var relic = new T();
        if (DataManager.Instance.GetRelicData(relic.RelicType, tID) is T owned) return owned;
        relic.SetDummy(tID);
        return relic;
    }

    /// <summary>
    /// Searches the cells of the list view, not the data, so the result is null for a relic that no
    /// cell shows.
    /// </summary>
    private RelicItemCell? FindCell(long tID) => ListView.Cells.Select(CellOf).FirstOrDefault(cell => cell.Data?.TID == tID);
}
