/*
 * Lists the heroes that pass a filter in a grid. Opening the popup or changing the filter marks
 * the list as dirty and calls ReloadData, which then filters and sorts anew and hands the result
 * to TestScroller; its cells show one HeroCard each. A reload without the mark shows the same list
 * again.
 */
using Honeymoor.Game.Features.Heroes.Roster;

namespace Honeymoor.Game.DevTools;

/// <summary>A list of the player's heroes to try things with, five to a row: first those of the second arena, then the strongest.</summary>
public sealed class TestPopup : BasePopup
{
    private readonly HeroListFilter _filter = new();
    private readonly TestScroller _scroller = new();
    private List<HeroData> _heroList = [];
    /// <summary>
    /// Must be set before ReloadData whenever the choice or order of heroes may change.
    /// </summary>
    private bool _isDirty;

    public TestPopup()
    {
        nameTID = "UI_Hud_Hero";
        IsFullScreen = true;
        _filter.OnChangeValue += () =>
        {
            _isDirty = true;
            ReloadData();
        };
    }

    /// <summary>The heroes on view, in their order.</summary>
    public IReadOnlyList<HeroData> Heroes => _heroList;

    public TestScroller Scroller => _scroller;

    public override void OpenPopup()
    {
        base.OpenPopup();
        _filter.SetData(0, eDefineKeyword.Keyword_All, isAscendingOrder: true);
        // Set here too, so that opening builds the list whether or not the filter reports a
        // change.
        _isDirty = true;
        ReloadData();
    }

    public override void ReloadData()
    {
        base.ReloadData();
        if (_isDirty) ApplyFilteredHeroList();
        _scroller.ReloadData(keepPosition: true);
    }

    protected override Control CreateLayout()
    {
        var list = _scroller.AsControl();
        list.Grow = 1f;
        return Wire(new Page { Content = [_filter.AsControl(), list] });
    }

    private void ApplyFilteredHeroList()
    {
        _isDirty = false;
        var team = DataManager.Instance.GetFormationData(eDefinePresetType.PresetArenaOther, DataManager.Instance.ArenaFormationNum).HeroDict;
        // FindAll makes a new list, so the sorting below leaves the player's own list in its
        // order.
        _heroList = DataManager.Instance.HeroDataList.FindAll(hero => _filter.Fits(hero.CharacterTable));
        _heroList.Sort((a, b) =>
        {
            // With b first, members of the team come out ahead: if only a belongs, false against
            // true gives -1. The filter's direction has no part in this.
            var byTeam = team.ContainsKey(b.TID).CompareTo(team.ContainsKey(a.TID));
            if (byTeam != 0) return byTeam;
            var order = RankOf(a).CompareTo(RankOf(b));
            // The ascending setting puts the highest rank first: tier 5 against tier 3 is
            // positive, and the minus moves it to the front.
            return _filter.IsAscendingOrder ? -order : order;
        });
        _scroller.SetData(_heroList);
    }

    /// <summary>
    /// Compared from left to right, so tier 3 with grade 1 outranks tier 2 with grade 9. The TID
    /// settles what is otherwise equal, and a hero without a table counts as tier 0.
    /// </summary>
    private static (int Tier, int Grade, long Level, long TID) RankOf(HeroData hero) => (hero.CharacterTable?.Tier ?? 0, hero.Grade, hero.Level, hero.TID);
}

/// <summary>The list of <see cref="TestPopup"/>.</summary>
public sealed class TestScroller : GridScroller<HeroData, TestCell>
{
    private IReadOnlyList<HeroData> _heroes = [];

    public TestScroller() : base(static () => new TestCell())
    {
        (CellSize, Columns) = (270f, 5);
    }

    /// <summary>
    /// Only keeps the list; the cells follow with the next ReloadData, which TestPopup calls right
    /// afterwards.
    /// </summary>
    public void SetData(IReadOnlyList<HeroData> heroes) => _heroes = heroes;

    protected override IEnumerable<HeroData> Load() => _heroes;
}

/// <summary>One hero of it.</summary>
public sealed class TestCell : Control, IDataCell<HeroData>
{
    private readonly HeroCard _card = new();

    public TestCell()
    {
        Add(_card);
    }

    public HeroData? Data { get; private set; }

    public void SetData(HeroData data)
    {
        Data = data;
        _card.Show(data);
    }
}
