/*
 * Lists the relics that a summon can still bring, with an equal chance for each. SetData stores
 * the kind and level, and ReloadData works out the candidates from the pool tables and the
 * player's relics, then hands them to the nested scroller. For ordinary relics the arrows move
 * through the levels by way of MoveLevel, which reloads; ancient ones have a single pool and no
 * level row.
 */
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Economy.Summon;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Relics;

/// <summary>What a summon may bring now, each relic as likely as the others. Other levels of the summon can be looked up.</summary>
public sealed class RelicProbabilityPopup : BasePopup
{
    private readonly RoundButton _prevLevelButton = new("next") { IsMirrored = true };
    private readonly RoundButton _nextLevelButton = new("next");
    private readonly TierLabel _currentGachaLevelText = new() { Width = 380f };
    private readonly Row _levels;
    private readonly ChanceScroller _scroller = new();
    private eDefineRelicType _relicType;
    /// <summary>
    /// The level being looked at. It starts as the caller's and moves with the arrows, without
    /// changing the player's own.
    /// </summary>
    private int _gachaLevel;

    public RelicProbabilityPopup()
    {
        nameTID = "UI_Summon_Chances";
        _prevLevelButton.Clicked += () => MoveLevel(-1);
        _nextLevelButton.Clicked += () => MoveLevel(1);
        _levels = new Row { Gap = 24f, Gather = 0.5f, ChildAnchor = Anchor.Center, Children = [_prevLevelButton, _currentGachaLevelText, _nextLevelButton] };
    }

    private static DataManager Player => DataManager.Instance;

    private static TableManager Tables => TableManager.Instance;

    public void SetData(eDefineRelicType relicType, int gachaLevel)
    {
        (_relicType, _gachaLevel) = (relicType, gachaLevel);
        ReloadData();
    }

    public override void ReloadData()
    {
        var isAncient = _relicType == eDefineRelicType.AncientRelic;
        _scroller.Type = isAncient ? eDefineMetaType.AncientRelic : eDefineMetaType.Relic;
        // Type and Relics have to be set before the scroller reloads, because its Load and Show
        // read them.
        _scroller.Relics = [.. isAncient ? AncientCandidates() : Candidates()];
        _scroller.ReloadData();
        _levels.SetActive(!isAncient);
        if (isAncient) return;
        // A level can be visited if its pool has rows, even when none of its relics is still a
        // candidate; the list then shows its empty state. With pools for 1 to 5, the arrow back is
        // off at 1.
        _prevLevelButton.IsEnabled = PoolOf(_gachaLevel - 1).Count > 0;
        _nextLevelButton.IsEnabled = PoolOf(_gachaLevel + 1).Count > 0;
        _currentGachaLevelText.ShowTier(_gachaLevel);
    }

    public override void SetText()
    {
        base.SetText();
        ReloadData();
    }

    protected override Control CreateLayout()
    {
        var list = _scroller.AsControl();
        list.Height = 900f;
        return Wire(new Dialog { Content = [_levels, list] });
    }

    /// <summary>
    /// A missing table or level gives an empty list, so callers need only look at the count.
    /// </summary>
    private static List<TableRelicGachaPool> PoolOf(int level) => Tables.Group<RelicGachaPoolDataGroup>()?.GetList(level) ?? [];

    /// <summary>
    /// An ancient relic drops out as soon as it is held, whatever its level. The table lookup also
    /// drops the 0 that RelicIn gives for a package without a relic, as long as no row has that ID.
    /// </summary>
    private static IEnumerable<long> AncientCandidates() => Tables.Rows<TableAncientRelicGachaPool>()
        .Select(static row => RelicIn(row.PackageID, eDefineMetaType.AncientRelic))
        .Where(static id => Tables.Get<TableAncientRelic>(id) is not null && Player.GetRelicData(eDefineRelicType.AncientRelic, id) is null);

    /// <summary>
    /// Unlike ancient ones, a held relic stays in while UsesCopies says that more copies help, the
    /// same test that OnClickSummon relies on.
    /// </summary>
    private IEnumerable<long> Candidates() => PoolOf(_gachaLevel).Select(static row => RelicIn(row.PackageID, eDefineMetaType.Relic))
        .Where(static id => Tables.Get<TableRelic>(id) is not null
            && (Player.GetRelicData(eDefineRelicType.Relic, id) is not NormalRelicData relic || RelicPopup.UsesCopies(relic)));

    /// <summary>The relic that a package holds; 0 for none.</summary>
    private static long RelicIn(long packageID, eDefineMetaType type)
    {
        if (Tables.Get<TablePackage>(packageID) is not { } package) return 0;
        for (var slot = 0; slot < TablePackage.MaxMetaCount; slot++)
        {
            // The first slot of the wanted type wins; later ones aren't looked at.
            if (package.GetMetaType(slot) == type) return package.GetMetaID(slot);
        }
        return 0;
    }

    private void MoveLevel(int step)
    {
        // The same test that enables the arrows, so a step to a level without a pool leaves
        // everything as it is.
        if (PoolOf(_gachaLevel + step).Count == 0) return;
        _gachaLevel += step;
        ReloadData();
    }

    private sealed class ChanceScroller : GridScroller<long, SummonProbabilityCell>
    {
        private readonly EmptyState _empty = new();

        public ChanceScroller() : base(static () => new SummonProbabilityCell())
        {
            CellSize = 190f;
            EmptyView = _empty;
        }

        public eDefineMetaType Type { get; set; }

        public List<long> Relics { get; set; } = [];

        protected override Control CreateLayout()
        {
            // The same text as the toast for a summon that can't bring anything, which is what an
            // empty list means here.
            Localized("RelicPopup_WarnningMessage_2", _empty.Missing);
            return base.CreateLayout();
        }

        protected override IEnumerable<long> Load() => Relics;

        /// <summary>
        /// Eight relics give 12.5 each. The float keeps the fraction: three give about 33.3, not
        /// 33.
        /// </summary>
        protected override void Show(SummonProbabilityCell cell, long data) => cell.SetData(Type, data, 100f / Relics.Count);
    }
}
