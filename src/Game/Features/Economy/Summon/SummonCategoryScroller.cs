/*
 * Keeps one banner chosen while the row is dragged, snapped or stepped with the arrows. Each of
 * these ways ends in SetDataIndex, which stores the choice, updates the arrows and the highlighted
 * cell, and raises the event. Two numberings meet here: data indices start at 0 for the first
 * banner, while list indices are one higher because of the empty place in front. Every crossing
 * between them adds or subtracts 1.
 */
namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>
/// Banners side by side with the chosen one in the middle; players drag them or step with the arrows. It tells its choice
/// with <see cref="EventType.SelectSummonGroup"/>.
/// </summary>
public sealed class SummonCategoryScroller : Scroller
{
    private const float Spacing = 16f;
    private const float StepSeconds = 0.5f;

    private readonly RoundButton _moveLeft;
    private readonly RoundButton _moveRight;
    private readonly List<TableGacha> _gachaList = [];

    public SummonCategoryScroller()
    {
        CellSize = 320f;
        _moveLeft = new RoundButton("next") { IsMirrored = true, Anchor = Anchor.MiddleLeft, OnClick = OnClickMoveLeft };
        _moveRight = new RoundButton("next") { Anchor = Anchor.MiddleRight, OnClick = OnClickMoveRight };
        ListView.IsHorizontal = ListView.Snaps = true;
        ListView.ShowsBar = false;
        ListView.Gap = Spacing;
        ListView.LookAhead = 1000f;
        ListView.Height = 560f;
        ListView.Scrolled += () =>
        {
            // On its way to a banner, the list passes others that nobody chose.
            if (!ListView.IsGliding) SetDataIndex(ListView.IndexAt(ListView.ScrollPosition + ListView.ViewLength / 2f) - 1);
        };
        // List index 1 is banner 0. Snapping onto an empty place gives an index out of range,
        // which SetDataIndex ignores.
        ListView.Snapped += index => SetDataIndex(index - 1);
    }

    public int MaxVisibleCellCount { get; init; } = 3;

    /// <summary>The banner in the middle.</summary>
    public int CurrentDataIndex { get; private set; }

    public void SetData(IEnumerable<TableGacha> gachaList)
    {
        _gachaList.Clear();
        _gachaList.AddRange(gachaList);
        // Forced, since 0 is often the current index already and the new list must still be
        // announced. It precedes the reload, so that new cells read the right index when they are
        // filled.
        SetDataIndex(0, forcedUpdate: true);
        ReloadData();
    }

    /// <summary>An empty place at either end, so that the first and the last banner can stand in the middle.</summary>
    public override int GetNumberOfCells() => _gachaList.Count + 2;

    public override ListCell GetCellView(int index)
    {
        var cell = (SummonCategoryCellView)ListView.TakeCell(SummonCategoryCellView.Template);
        // The places at both ends fall outside the list and get null, which the cell shows as
        // empty.
        cell.SetData(_gachaList.ElementAtOrDefault(index - 1));
        cell.SetSelected(index == CurrentDataIndex + 1);
        return cell;
    }

    public void OnClickMoveLeft() => Move(-1);

    public void OnClickMoveRight() => Move(1);

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type is EventType.GachaDataUpdate or EventType.BrevansUpdate) RefreshActiveCellViews();
    }

    protected override Control CreateLayout()
    {
        // Room for the cells with a gap between them and at both sides: three cells take 320 * 3 +
        // 16 * 4 = 1024.
        ListView.Width = CellSize * MaxVisibleCellCount + Spacing * (MaxVisibleCellCount + 1);
        ListView.Anchor = Anchor.Center;
        return new Control { Children = [ListView, _moveLeft, _moveRight] };
    }

    private void SetDataIndex(int index, bool forcedUpdate = false)
    {
        // Scrolling reports the same banner again and again; stopping here keeps the event to real
        // changes.
        if (!forcedUpdate && (index == CurrentDataIndex || index < 0 || index >= _gachaList.Count)) return;
        CurrentDataIndex = index;
        _moveLeft.SetActive(index > 0);
        _moveRight.SetActive(index < _gachaList.Count - 1);
        foreach (var cell in ListView.Cells) ((SummonCategoryCellView)cell).SetSelected(cell.Index == index + 1);
        // An empty list gets here only when forced; both arrows are hidden by then and no event is
        // raised.
        if (index < _gachaList.Count) GameEvents.SelectSummonGroup.Raise(_gachaList[index].ID);
    }

    private void Move(int by)
    {
        // Taps during a glide are dropped, so steps don't pile up.
        if (ListView.IsGliding || CurrentDataIndex + by < 0 || CurrentDataIndex + by >= _gachaList.Count) return;
        var target = CurrentDataIndex + by;
        // The choice is made before the glide starts, so arrows, highlight and event respond at
        // once while the scroll handler stays quiet on the way.
        SetDataIndex(target);
        ListView.JumpTo(target + 1, 0.5f, 0.5f, seconds: StepSeconds, ease: Engine.Motion.Ease.Linear);
    }
}
