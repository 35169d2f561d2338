/*
 * Shows what ItemLogData has gathered: the time since it began, the monsters beaten and a grid of
 * drops. The popup keeps no copy of the log; RefreshLog reads it again on opening, on a change of
 * text, after a reset and on each ItemLogUpdate event. The clock runs apart from that, in OnFrame,
 * as it moves without any event.
 */
using System.Globalization;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Economy.ItemLog;

/// <summary>Shows the log of the idle fight, as it grows.</summary>
public sealed class ItemLogPopup : BasePopup
{
    private readonly ItemLogScroller _scroller = new();
    private readonly Label _timeText = new() { Kind = TextKind.Head };
    private readonly Label _killCountText = new() { Grow = 1f };
    private readonly EmptyState _emptyNotice = new();
    /// <summary>
    /// The second last written; -1 lets the first frame write even when the log has just begun at
    /// 0.
    /// </summary>
    private int _shownSeconds = -1;

    public ItemLogPopup()
    {
        nameTID = "UI_ItemLogPopup_Title";
    }

    private ItemLogData Log => Runtime.Services.Get<ItemLogData>();

    public override void OpenPopup()
    {
        base.OpenPopup();
        RefreshLog();
    }

    public void Toggle()
    {
        if (IsActive) ClosePopup();
        else OpenPopup();
    }

    public void RefreshLog()
    {
        _scroller.ReloadData();
        // Grouped in the culture of the texts, while the clock below uses the invariant one.
        _killCountText.Text = Texts.Format("UI_ItemLogPopup_Desc_1", Log.KillCount.ToString("N0", Texts.Culture));
        // The notice and the list take turns: exactly one of them is active, depending on whether
        // anything has dropped. Kills alone leave the notice up.
        _emptyNotice.SetActive(Log.List.Count == 0);
        _scroller.Object.SetActive(Log.List.Count > 0);
    }

    public void OnClickReset()
    {
        Log.Init();
        // Init empties the log without sending an event, so the view has to be refreshed by hand.
        // The clock follows in the next frame.
        RefreshLog();
    }

    public override void SetText()
    {
        base.SetText();
        RefreshLog();
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        // Append sends this once for a whole message of drops, after adding them all up.
        if (data.Type == EventType.ItemLogUpdate) RefreshLog();
    }

    protected override void OnFrame()
    {
        var seconds = (int)(DataManager.Instance.CurrentServerTime - Log.StartTime).TotalSeconds;
        if (seconds == _shownSeconds) return;
        _shownSeconds = seconds;
        // 3725 seconds become 01:02:05: 3725 / 3600 is 1, 3725 / 60 is 62 and leaves 2, and 3725 %
        // 60 is 5. Hours don't wrap at a day, so 90000 seconds show 25:00:00.
        _timeText.Text = string.Create(CultureInfo.InvariantCulture, $"{seconds / 3600:00}:{seconds / 60 % 60:00}:{seconds % 60:00}");
    }

    protected override Control CreateLayout()
    {
        Localized("UI_ItemLogPopup_Empty", _emptyNotice.Missing);
        var list = _scroller.AsControl();
        list.Height = 660f;
        return Wire(new Dialog
        {
            Content =
            [
                new Row { Gap = 16f, ChildAnchor = Anchor.Middle, Children = [new Image("clock") { Width = 52f, Height = 52f }, _timeText] },
                new Row { Gap = 16f, ChildAnchor = Anchor.Middle, Children = [new Image("skull") { Width = 52f, Height = 52f }, _killCountText] },
                list, _emptyNotice,
            ],
            Buttons = [Button("UI_ItemLogPopup_Reset", OnClickReset, ButtonKind.Plain)],
        });
    }

    /// <summary>The things in rows of four.</summary>
    private sealed class ItemLogScroller : GridScroller<ItemLogDataElement, RewardCell>
    {
        public ItemLogScroller() : base(static () => new RewardCell { FrameSize = 150f })
        {
            (CellSize, Columns, ColumnGap) = (172f, 4, 0f);
        }

        /// <summary>
        /// Hands over the log's own list, in the order in which each kind first fell.
        /// </summary>
        protected override IEnumerable<ItemLogDataElement> Load() => Runtime.Services.Get<ItemLogData>().List;

        protected override void Show(RewardCell cell, ItemLogDataElement data) => cell.SetData(data.MetaType, data.TID, data.Count);
    }
}
