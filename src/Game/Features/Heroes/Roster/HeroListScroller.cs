using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Heroes.Roster;

/// <summary>Heroes as cards, four to a row. A tap on one opens its page, which steps through them in the order of this list.</summary>
public sealed class HeroListScroller : GridScroller<HeroData, HeroListCard>
{
    private readonly GuideHint _hint = new();
    private IReadOnlyList<HeroData> _heroes = [];
    private bool _isAscendingOrder = true;

    public HeroListScroller() : base(static () => new HeroListCard())
    {
        (CellSize, Columns, ColumnGap) = (328f, 4, 12f);
        EmptyView = MakeEmpty("UI_HeroList_Empty", "UI_HeroList_EmptyAdvice");
    }

    private static FormationData Team => DataManager.Instance.GetFormationData(eDefinePresetType.PresetField, DataManager.Instance.FormationNum);

    /// <summary>Takes the heroes to show; they appear with the next reload.</summary>
    public void SetData(IEnumerable<HeroData> heroes, bool isAscendingOrder) => (_heroes, _isAscendingOrder) = ([.. heroes], isAscendingOrder);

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
            case EventType.HeroUpdate when !GameEvents.HasListChanged(data):
                RefreshActiveCellViews();
                break;
            case EventType.HeroUpdate or EventType.FormationUpdate:
                ReloadData(keepPosition: true);
                break;
            case EventType.HeroInformationSelectNextHero:
                DataList.ShowNeighbour(GameEvents.HeroInformationSelectNextHero.Read(data), 1);
                break;
            case EventType.HeroInformationSelectPrevHero:
                DataList.ShowNeighbour(GameEvents.HeroInformationSelectPrevHero.Read(data), -1);
                break;
        }
    }

    protected override IEnumerable<HeroData> Load() => _heroes.Order(HeroOrder.ForField(_isAscendingOrder));

    protected override void Show(HeroListCard cell, HeroData data)
    {
        cell.SetData(data, Team.HeroDict.ContainsKey(data.TID));
        var next = FindNext();
        if (data == next) cell.Add(_hint);
        if (_hint.Parent == cell) _hint.SetActive(data == next && HeroGuide.WantsLevels);
    }

    /// <summary>Whom the guide would level: the first hero, or of the party the one who needs least for it. For grades the button below leads on.</summary>
    private HeroData FindNext() =>
        (HeroGuide.WantsAnyLevels ? DataList.Where(static hero => Team.HeroDict.ContainsKey(hero.TID)).MinBy(static hero => hero.Level) : null) ?? DataList[0];
}
