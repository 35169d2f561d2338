/*
 * Draws one letter as a row of the list, and a tap hands its MailData to the callback given to the
 * constructor. The constructor builds all parts once; SetData then switches them by two facts,
 * whether the letter has an ad reward group and whether it was claimed. Because the same cell can
 * be filled again with another letter, SetData sets each of these parts both ways. ShowTime can be
 * called by itself to renew only the expiry text.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Letters;

/// <summary>A letter in the list: sealed, opened, emptied, or one with a puppet show, which has a striped edge.</summary>
internal sealed class MailCell : Control, IDataCell<MailData>
{
    public const float High = 188f;

    private const float StampReach = 124f;
    /// <summary>
    /// Caps the width of the reward strip, at 124 for each stamp. A count of 5 gives 3 × 124 = 372,
    /// and a count of 0 gives no width, or 124 once the letter is claimed.
    /// </summary>
    private const int MostStamps = 3;

    private static readonly SKColor Emptied = new(0xD4, 0xC8, 0xE2);

    private readonly Plate _ground = new("plate.paper") { Corner = 34f };
    private readonly Painting _stripes = new("letters-show") { Corner = 34f, Anchor = Anchor.Top };
    private readonly Painting _seal = new("letters-seal") { Width = 104f, Anchor = Anchor.Center };
    private readonly Image _sign = new() { Width = 84f, Height = 84f, Anchor = Anchor.Center };
    private readonly Label _nameText = new() { Size = 33f, Fit = TextFit.Shrink };
    private readonly Label _descText = new() { Kind = TextKind.Body, Size = 26f, Fit = TextFit.Wrap, Height = 66f, Rise = 0f };
    private readonly Label _timeText = new() { Size = 25f };
    private readonly RewardScroller _rewardScroller = new(static () => new StampCell { FrameSize = 92f }) { Reach = StampReach };
    private readonly Control _rewards;
    private readonly Plate _completeMark = new("inkStamp")
    {
        Width = 132f, Height = 132f, Anchor = Anchor.MiddleRight, Offset = new(-20f, 0f), LocalTurn = -9f, TakesInput = false, BlocksPointer = false,
    };

    private MailData? _data;
    private string _time = "";

    public MailCell(Action<MailData> open) : base("Letter")
    {
        _ground.Ground = TextGround.Paper;
        _rewards = _rewardScroller.AsControl();
        _rewards.Anchor = Anchor.Middle;
        _ground.Add(new Row
        {
            Gap = 18f,
            ChildAnchor = Anchor.Middle,
            Padding = new Edges(16f, 14f, 18f, 14f),
            Children =
            [
                new Control { Width = 112f, Children = [_seal, _sign] },
                new Column
                {
                    Grow = 1f, Gap = 2f,
                    Children =
                    [
                        _nameText, _descText,
                        new Row { Gap = 10f, ChildAnchor = Anchor.Middle, Children = [new Image("clock") { Width = 32f, Height = 32f }, _timeText] },
                    ],
                },
                _rewards,
            ],
        });
        Add(_ground);
        Add(_completeMark);
        // Reads _data at the moment of the tap, so a refilled cell opens the letter it shows now.
        // Before the first SetData a tap does nothing.
        var tap = new TapArea(() =>
        {
            if (_data is not null) open(_data);
        });
        _ground.Add(tap);
        // Stripes and tap area are added after the row but belong before it among the children, so
        // the next line moves them to places 0 and 1.
        _ground.Add(_stripes);
        (_stripes.SiblingIndex, tap.SiblingIndex) = (0, 1);
    }

    public void SetData(MailData data)
    {
        _data = data;
        (_nameText.Text, _descText.Text) = (data.FindTitle(), data.FindMessage());
        var (isShow, isClaimed) = (data.AdvRewardGroupID != 0, data.State == MailStateType.Reward);
        _stripes.SetActive(isShow);
        // The seal is for unread letters without an ad reward; those with one show the video sign
        // even while unread.
        _seal.SetActive(!isShow && data.State == MailStateType.Unread);
        // Seal and sign share one place, so exactly one is active. This reads the state set just
        // above and must stay after it.
        _sign.SetActive(!_seal.ActiveSelf);
        (_sign.Icon, _sign.IsGrey) = (isShow ? "video" : "mail-open", isClaimed);
        _ground.Color = isClaimed ? Emptied : SKColors.White;
        _completeMark.SetActive(isClaimed);
        // The postmark wants a place even where there was no stamp.
        _rewards.Width = Math.Clamp(_rewardScroller.Show(data), isClaimed ? 1 : 0, MostStamps) * StampReach;
        ShowTime();
    }

    public void ShowTime()
    {
        // Leaves the label alone while the text is unchanged, which keeps repeated calls cheap.
        if (_data is null || DataManager.Instance.GetMailExpireText(_data) is not { } time || time == _time) return;
        _timeText.Text = _time = time;
    }
}
