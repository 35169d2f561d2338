/*
 * Draws one event of the list as a poster with a picture, a title and one sign: a countdown or the
 * lock. SetData stores the event and calls Refresh, which fills in everything; from then on
 * OnFrame keeps the countdown going. RefreshTimer finds the period that holds the server's time
 * and remembers the period and second shown, so that the text is built only when one of them
 * changes. A tap either explains the lock or raises the event's own type with its ID.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Features.Economy.Events;

/// <summary>The poster of an event: its scene, its name and how long it runs, or what opens it.</summary>
public sealed class ContentsEventCell : ListCell, IDataCell<ContentsEventCellData>
{
    public const float RowHeight = 404f;

    private const float Frame = 9f;
    private static readonly SKColor Night = new(0x4E, 0x44, 0x8E);

    private readonly Poster _poster;
    private readonly Image _bannerImage = new() { Stretches = true };
    private readonly ImageLoader _bannerImageLoader;
    private readonly Label _titleText = new() { Size = 50f, Outline = 6f, OutlineColor = "night", Fit = TextFit.Shrink, Grow = 1f };
    private readonly Plate _lockPlate;
    private readonly Label _lockText = new() { Size = 32f, Color = "butter", Fit = TextFit.Shrink };
    private readonly ActivateOneObject _stateMark;
    private ContentsEventCellData? _cellData;

    /// <summary>The period that the sign tells of; -1 before the first.</summary>
    private int _shownPeriod = -1;
    /// <summary>
    /// Whole seconds left as last written; -1 makes the next RefreshTimer write the sign anew.
    /// </summary>
    private long _shownSeconds = -1;

    public ContentsEventCell()
    {
        _bannerImageLoader = new ImageLoader(_bannerImage);
        // Made here because each plate and label is needed twice: in the poster's row, and in the
        // switch that shows one plate by type and writes to its label.
        var (running, waiting) = (new Label { Size = 32f }, new Label { Size = 32f });
        var (runningPlate, waitingPlate) = (Sign("plate.plum", "clock", running), Sign("plate.warning", "clock", waiting));
        _lockPlate = Sign("plate.plum", "lock", _lockText);
        _stateMark = new ActivateOneObject(
            new ActivatableObject(ActivatableType.Type1, runningPlate, running), new ActivatableObject(ActivatableType.Type2, waitingPlate, waiting));
        _stateMark.Clear();
        _poster = new Poster(OnClickCell)
        {
            Children =
            [
                new Plate("poster") { Corner = 48f, BlocksPointer = false, TakesInput = false },
                new Control
                {
                    Padding = Frame, TakesInput = false,
                    Children = [new Control { ClipsChildren = true, ClipCorner = 40f, Children = [_bannerImage] }],
                },
                new Row
                {
                    Anchor = Anchor.Bottom, Gap = 20f, ChildAnchor = Anchor.Middle, TakesInput = false, Padding = new Edges(36f, 0f, 24f, 24f),
                    Children = [_titleText, runningPlate, waitingPlate, _lockPlate],
                },
            ],
        };
        _poster.AddComponent(this);

        static Plate Sign(string surface, string icon, Label text) => new(surface)
        {
            Corner = 26f, Padding = new Edges(20f, 8f, 24f, 8f),
            Children = [new Row { Gap = 14f, ChildAnchor = Anchor.Middle, Children = [new Image(icon) { Width = 46f, Height = 46f }, text] }],
        };
    }

    public void SetData(ContentsEventCellData data)
    {
        _cellData = data;
        // The cell can be given another event, whose period may have the same index as the old
        // one. Without this the old sign could be taken for the present one.
        _shownPeriod = -1;
        _stateMark.Clear();
        Refresh();
    }

    public override void Refresh()
    {
        if (_cellData is not { } data) return;
        _titleText.Text = Texts.Find(data.TitleTID);
        _bannerImageLoader.Load(data.BannerImage);
        RefreshDot();
        // Has to be set before RefreshTimer runs below, which reads this plate's state to see
        // whether the event is locked.
        _lockPlate.SetActive(IsLocked);
        _bannerImage.Color = IsLocked ? Night : SKColors.White;
        if (FindLock() is { } unlock) _lockText.Text = ContentConditionBlock.Describe(unlock);
        // Forces the text to be written again even within the same second, as the wording may have
        // changed.
        _shownSeconds = -1;
        RefreshTimer();
    }

    public void OnClickCell()
    {
        if (_cellData is not { } data) return;
        // A locked event doesn't open; the tap tells what unlocks it instead.
        if (IsLocked) ContentConditionBlock.ShowLock(FindLock()!);
        else new GameEvent<long>(data.EventType).Raise(data.TID);
    }

    protected override void OnFrame() => RefreshTimer();

    private bool IsLocked => DataManager.Instance.CheckBlockCondition(FindLock());

    private TableContentUnLock? FindLock() => TableManager.Instance.Get<TableContentUnLock>(_cellData?.BlockTID ?? 0);

    /// <summary>
    /// A locked event shows no dot, whatever waits inside, and an event without a condition has
    /// none either.
    /// </summary>
    private void RefreshDot() => _poster.HasDot = !IsLocked && _cellData?.OnRedDotCondition?.Invoke() == true;

    /// <summary>Counts down to the end of the present period. Between two of them the sign keeps what it says.</summary>
    private void RefreshTimer()
    {
        // The lock takes the place of the countdown, so a locked poster keeps no time.
        if (_cellData is not { } data || _lockPlate.ActiveSelf) return;
        var now = DataManager.Instance.CurrentServerTime;
        for (var i = 0; i < data.DayList.Count; i++)
        {
            var period = data.DayList[i];
            // The start belongs to a period and the end doesn't. Where one ends at 12:00 and the
            // next starts at 12:00, exactly 12:00 falls to the next. A period whose end is not
            // after its start never matches.
            if (now < period.Start || period.End <= now) continue;
            var left = period.End - now;
            // This runs each frame, but 59.9 and 59.2 seconds left both count as 59, so the text
            // is built about once a second.
            if (i == _shownPeriod && _shownSeconds == (long)left.TotalSeconds) return;
            // What could be done in one period may have to wait in the next.
            if (i != _shownPeriod) RefreshDot();
            (_shownPeriod, _shownSeconds) = (i, (long)left.TotalSeconds);
            // Comes before the text, because Current is the entry that has just been made active.
            _stateMark.SetActive(period.Type);
            _stateMark.Current?.SetTextString(Texts.Format(period.TextTID, left.ToRemainText()));
            return;
        }
    }

    /// <summary>All of the poster answers a tap.</summary>
    private sealed class Poster(Action clicked) : Pressable("Event")
    {
        protected override void OnClicked() => clicked();
    }
}
