using Common;
using Honeymoor.Game.Field.Hud;
using Honeymoor.Game.Hud;
using Honeymoor.Game.Player;

namespace Honeymoor.Game.Features.Heroes.Roster;

/// <summary>Heroes as cards, four to a row. A tap on one opens its page, which steps through them in the order of this list.</summary>
public sealed class HeroListScroller : Scroller
{
    private const int DataCountPerCell = 4;

    private readonly CellTemplate _template;
    private List<HeroData> _dataList = [];
    private bool _isAscendingOrder = true;

    public HeroListScroller()
    {
        CellSize = 328f;
        _template = new CellTemplate(MakeRow);
        var empty = new EmptyState();
        Localized("UI_HeroList_Empty", empty.Missing);
        Localized("UI_HeroList_EmptyAdvice", empty.Advice);
        EmptyView = empty;
    }

    public IReadOnlyList<HeroData> Heroes => _dataList;

    private static FormationData Team => DataManager.Instance.GetFormationData(eDefinePresetType.PresetField, DataManager.Instance.FormationNum);

    /// <summary>Takes the heroes to show; they appear with the next reload.</summary>
    public void SetData(IEnumerable<HeroData> heroes, bool isAscendingOrder) => (_dataList, _isAscendingOrder) = ([.. heroes], isAscendingOrder);

    public override int GetNumberOfCells() => (_dataList.Count + DataCountPerCell - 1) / DataCountPerCell;

    public override ListCell GetCellView(int index)
    {
        var row = (HeroRow)ListView.TakeCell(_template);
        row.Show(index);
        return row;
    }

    public override void SortData() => _dataList.Sort(HeroOrder.ForField(_isAscendingOrder));

    /// <summary>While the page of a hero is open the list keeps its order, so that next and previous mean the same all the time.</summary>
    public override void ReloadData(bool keepPosition)
    {
        if (!UIManager.Instance.HeroListUpdateLock) base.ReloadData(keepPosition);
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        switch (data.Type)
        {
            case EventType.HeroUpdate when data.ArgList is not [true, ..]:
                RefreshActiveCellViews();
                break;
            case EventType.HeroUpdate or EventType.FormationUpdate:
                ReloadData(keepPosition: true);
                break;
            case EventType.HeroInformationSelectNextHero:
                ShowNeighbour(data.Get<long>(0), 1);
                break;
            case EventType.HeroInformationSelectPrevHero:
                ShowNeighbour(data.Get<long>(0), -1);
                break;
        }
    }

    /// <summary>The hero after or before another one; the list is a ring.</summary>
    private void ShowNeighbour(long tID, int step)
    {
        var index = _dataList.FindIndex(hero => hero.TID == tID);
        if (index >= 0) Open(_dataList[(index + step + _dataList.Count) % _dataList.Count]);
    }

    private static void Open(HeroData hero) => EventManager.Instance.DispatchEvent(EventType.ShowHeroInformation, hero);

    private Grid MakeRow()
    {
        var grid = new Grid { Columns = DataCountPerCell, ColumnGap = 12f };
        grid.AddComponent(new HeroRow(this));
        return grid;
    }

    private sealed class HeroRow : ListCell
    {
        private readonly HeroListScroller _scroller;
        private readonly HeroCard[] _cards = [.. Enumerable.Range(0, DataCountPerCell).Select(static _ => new HeroCard())];
        private readonly GuideHint _hint = new();
        private int _row;

        public HeroRow(HeroListScroller scroller)
        {
            _scroller = scroller;
            for (var i = 0; i < _cards.Length; i++)
            {
                var place = i;
                _cards[i].Clicked += () => Open(_scroller._dataList[_row * DataCountPerCell + place]);
            }
        }

        public void Show(int row)
        {
            _row = row;
            Refresh();
        }

        public override void Refresh()
        {
            for (var i = 0; i < _cards.Length; i++)
            {
                var hero = _scroller._dataList.ElementAtOrDefault(_row * DataCountPerCell + i);
                _cards[i].SetActive(hero is not null);
                if (hero is null) continue;
                _cards[i].Show(hero);
                _cards[i].IsInTeam = Team.HeroDict.ContainsKey(hero.TID);
                _cards[i].HasDot = hero.IsUpgradable();
            }
            // The guide begins with the first hero; for grades the dots lead on.
            _hint.SetActive(_row == 0 && HeroGuide.WantsLevels);
        }

        protected override void OnCreated()
        {
            foreach (var card in _cards) Control.Add(card);
            _cards[0].Add(_hint);
        }
    }
}
