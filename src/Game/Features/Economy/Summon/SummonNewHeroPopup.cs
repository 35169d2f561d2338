/*
 * Presents one hero with an entrance, then counts down and closes. SetData fills the stage and the
 * texts; OpenPopup starts the clip, the scaling and a timed sequence that ends in
 * OnCompleteAnimation. From then on OnFrame runs the countdown and calls ClosePopup when it is
 * over. Two flags carry the state: one blocks closing during the entry, the other lets the
 * countdown run.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Motion;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>Gives a great hero the stage for a moment. It can't be closed while the hero enters, and closes by itself after a while.</summary>
public sealed class SummonNewHeroPopup : BasePopup
{
    private const float EntrySeconds = 1.1f;
    private const string AppearClip = "Appear";

    private readonly HeroStage _stage = new() { Grow = 1f };
    private readonly Label _nameText = new() { Kind = TextKind.Title, Size = 84f, Align = TextAlign.Center, Outline = 6f };
    private readonly TierLabel _tier = new() { Anchor = Anchor.Center };
    private readonly Tag _newBadge = new("") { Floats = false, Anchor = Anchor.Center, Offset = default };
    private readonly Label _remainTimeText = new() { Align = TextAlign.Center };
    private bool _isPlayingAnimation;
    private bool _isStartPopupCloseTimer;
    private float _timerTick;

    private static float CloseTime => TableManager.Instance.Constants.GachaAutoDelay_NewHeroPopupCloseTime;

    public void SetData(long tID, bool isNew)
    {
        // An unknown ID leaves name, figure and tier as they were; the badge below is updated in
        // either case.
        if (TableManager.Instance.Get<TableCharacter>(tID) is { } row)
        {
            _nameText.Text = Texts.Find(row.NameTID);
            (_stage.Hero.Id, _stage.Hero.Skin) = GameAssets.FigureIn(row.GetFullImage());
            // The stage counts tiers from one above the table: a row of tier 3 sets 4 here, while
            // the label gets 3.
            _stage.Tier = row.Tier + 1;
            _tier.ShowTier(row.Tier);
        }
        _newBadge.Text = Texts.Find("UI_Summon_New");
        _newBadge.SetActive(isNew);
    }

    public override void OpenPopup()
    {
        // Opening again while active would restart the entry and set a second sequence running
        // beside the first.
        if (IsActive) return;
        base.OpenPopup();
        (_isStartPopupCloseTimer, _timerTick, _isPlayingAnimation) = (false, 0f, true);
        _remainTimeText.Opacity = 0f;
        _stage.Hero.Player?.Play(AppearClip, loops: false);
        _stage.LocalScale = new(0.6f, 0.6f, 1f);
        _stage.ScaleTo(1f, 0.4f).With(Ease.OutBack).InRealTime();
        // This sequence alone releases the lock on closing. It waits a fixed time and doesn't
        // depend on the clip, so the lock also ends when the hero has no player to run the clip.
        Control.StartSequence().Wait(EntrySeconds).Call(OnCompleteAnimation).InRealTime();
    }

    public override bool ClosePopup(string aniName = "")
    {
        // False tells the caller that nothing was closed. Leaving here also keeps
        // EndSummonCardOpen from being sent during the entry or for a popup that is already
        // closed.
        if (_isPlayingAnimation || !IsActive) return false;
        _isStartPopupCloseTimer = false;
        EventManager.Instance.DispatchEvent(EventType.EndSummonCardOpen);
        return base.ClosePopup(aniName);
    }

    protected override void OnFrame()
    {
        if (!_isStartPopupCloseTimer) return;
        _timerTick += Clock.Delta;
        // With a close time of 3 and 1.4 seconds gone, 1.6 is left and the text shows 2.
        // MathF.Round takes halves to the even number, so 2.5 shows 2 and 1.5 shows 2 as well.
        if (_timerTick > CloseTime) ClosePopup();
        else _remainTimeText.Text = Texts.Format("UI_Common_TouchExit_2", MathF.Round(CloseTime - _timerTick));
    }

    protected override Control CreateLayout() => new()
    {
        Children =
        [
            new Plate("page.violet"), new TapArea(OnClickClose),
            new SafeArea
            {
                Children =
                [
                    new Column
                    {
                        Padding = new Edges(40f, 120f, 40f, 120f), Gap = 26f,
                        Children = [_newBadge, _nameText, _tier, _stage, _remainTimeText],
                    },
                ],
            },
        ],
    };

    private void OnCompleteAnimation()
    {
        (_isPlayingAnimation, _isStartPopupCloseTimer, _timerTick) = (false, true, 0f);
        _remainTimeText.Text = Texts.Format("UI_Common_TouchExit_2", CloseTime);
        _remainTimeText.Opacity = 1f;
        // The entry clip was played once, so the figure's own clip has to be started here to keep
        // it moving.
        _stage.Hero.Player?.Play(_stage.Hero.Clip, loops: true);
    }
}
