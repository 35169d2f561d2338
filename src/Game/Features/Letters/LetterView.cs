/*
 * Shows one opened letter on a painted sheet: title, expiry time, scrolling message, rewards, and
 * a button at the foot. Show fills it from a MailData and picks the button. Clicks leave through
 * Claimed, Watched and Deleted, so the view sends no request itself. Between calls of Show, the
 * Turner component keeps the expiry text current through ShowTime, which works on the _mail and
 * _time that both paths share.
 */
using System.Numerics;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Motion;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Letters;

/// <summary>An open letter with its stamps. The letter box holds it and reads along.</summary>
internal sealed class LetterView : Control
{
    private const float UnfoldSeconds = 0.25f;

    private readonly Painting _paper = new("letters-open") { TakesInput = true, Anchor = Anchor.Top };
    private readonly Label _mailNameText = new() { Size = 50f, Width = 800f, Align = TextAlign.Center, Fit = TextFit.Shrink };
    private readonly Label _mailTimeText = new() { Size = 30f };
    private readonly Label _mailDescText = new() { Kind = TextKind.Body, Size = 42f, Fit = TextFit.Wrap, Rise = 0f };
    private readonly ScrollView _text = new("Text") { Width = 790f, Height = 270f };
    private readonly RewardScroller _rewards = new(static () => new StampCell { FrameSize = 188f }) { CenterArrange = true, Reach = 220f };
    private readonly Plate _mailCompleteView = new("inkStamp") { Width = 230f, Height = 230f, LocalTurn = -9f, TakesInput = false, BlocksPointer = false };
    private readonly Button _mailRewardButton = new(kind: ButtonKind.Primary) { Icon = "gift" };
    private readonly Button _advRewardButton = new(kind: ButtonKind.Primary) { Icon = "video" };
    private readonly Button _mailDeleteButton = new(kind: ButtonKind.Plain);

    private MailData? _mail;
    private string _time = "";

    public LetterView() : base("Letter")
    {
        Grow = 1f;
        Ground = TextGround.Paper;
        Margin = new Edges(-4f, 0f);
        _text.Content = _mailDescText;
        _paper.Put(_mailNameText, 540f, 735f);
        _paper.Put(new Row { Gap = 12f, ChildAnchor = Anchor.Middle, Children = [new Image("clock") { Width = 38f, Height = 38f }, _mailTimeText] }, 540f, 812f);
        _paper.Put(_text, 540f, 1210f);
        var rewards = _rewards.AsControl();
        rewards.Width = 860f;
        _paper.Put(rewards, 540f, 1520f);
        _paper.Put(_mailCompleteView, 790f, 1530f);
        _paper.Put(new Painting("letters-seal") { Width = 116f }, 540f, 1656f);
        Add(_paper);
        // The three buttons lie on the same spot, which works only because Show leaves at most one
        // of them active.
        foreach (var button in (Button[])[_mailRewardButton, _advRewardButton, _mailDeleteButton])
        {
            (button.Anchor, button.Width, button.Height, button.Offset) = (Anchor.BottomCenter, 680f, 126f, new(0f, -20f));
            Add(button);
        }
        _mailRewardButton.AddComponent(new LocaleText("UI_Mail_Claim"));
        _advRewardButton.AddComponent(new LocaleText("UI_Mail_Watch"));
        _mailDeleteButton.AddComponent(new LocaleText("UI_Mail_Delete"));
        AddComponent(new Turner(this));
    }

    /// <summary>
    /// Subscribers are handed straight to the button, so this class keeps no delegate of its own
    /// and never has to raise the event.
    /// </summary>
    public event Action Claimed { add => _mailRewardButton.Clicked += value; remove => _mailRewardButton.Clicked -= value; }

    public event Action Watched { add => _advRewardButton.Clicked += value; remove => _advRewardButton.Clicked -= value; }

    public event Action Deleted { add => _mailDeleteButton.Clicked += value; remove => _mailDeleteButton.Clicked -= value; }

    public void Show(MailData mail)
    {
        // Must be worked out before _mail is overwritten. The same ID with another ad reward group
        // also counts as a new letter, since its rewards have to be filled in again.
        var isNew = _mail is null || _mail.ID != mail.ID || _mail.AdvRewardGroupID != mail.AdvRewardGroupID;
        _mail = mail;
        (_mailNameText.Text, _mailDescText.Text) = (mail.FindTitle(), mail.FindMessage());
        ShowTime();
        var isClaimed = mail.State == MailStateType.Reward;
        _mailCompleteView.SetActive(isClaimed);
        // With group 0 the state decides: a claimed letter offers delete, any other offers claim.
        // With a group such as 7 neither appears, and the watch button shows only while
        // IsAdRewardable agrees, so such a letter can stand without a button.
        _mailRewardButton.SetActive(mail.AdvRewardGroupID == 0 && !isClaimed);
        _mailDeleteButton.SetActive(mail.AdvRewardGroupID == 0 && isClaimed);
        _advRewardButton.SetActive(mail.AdvRewardGroupID != 0 && DataManager.Instance.IsAdRewardable(mail.AdvRewardGroupID));
        // A repeated Show of the same letter, for instance after a claim, ends here: stamp and
        // buttons are up to date, while the reading position stays and nothing unfolds again.
        if (!isNew) return;
        _rewards.Show(mail);
        _text.ScrollPosition = 0d;
        // The sheet starts at 35 percent of its height and springs to full size, a little beyond
        // it on the way because of OutBack.
        _paper.LocalScale = new Vector3(1f, 0.35f, 1f);
        _paper.ScaleTo(1f, UnfoldSeconds).With(Ease.OutBack).InRealTime();
    }

    private void ShowTime()
    {
        // This runs frame after frame, so the label is written only when the text differs from the
        // last one.
        if (_mail is null || DataManager.Instance.GetMailExpireText(_mail) is not { } time || time == _time) return;
        _mailTimeText.Text = _time = time;
    }

    private sealed class Turner(LetterView letter) : Component
    {
        protected override void OnFrame() => letter.ShowTime();
    }
}
