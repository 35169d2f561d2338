/*
 * Plays a short timed scene around a reward that has already been drawn, then announces that
 * reward to the rest of the game. SetReward has to come before OpenPopup, which starts the scene.
 * The scene's last step and a tap both end in ClosePopup, and only there is the stored reward
 * raised as an event and forgotten.
 */
using Honeymoor.Engine.Motion;
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Economy.CostumeDraws;

/// <summary>Presents what a draw has brought: the moon is rolled off the sun, and the reward grows out of it. A tap ends it.</summary>
public sealed class LegendCostumeRewardEffectPopup : BasePopup
{
    private const float RollSeconds = 0.5f;
    private const float GrowSeconds = 0.3f;
    /// <summary>
    /// Length of the scene from start to closing, with the roll and the growth included.
    /// </summary>
    private const float WholeSeconds = 1.6f;
    private const string RollSound = "10014";
    private const string RewardSound = "10013";

    private readonly Painting _sun = new("coat-sun") { Anchor = Anchor.Middle, GoesOn = true };
    private readonly Painting _moon = new("coat-disc") { Width = 720f };
    private readonly Painting _moths = new("coat-flight");
    private readonly RewardCell _reward = new() { FrameSize = 328f, ToolTipEnabled = false };
    /// <summary>
    /// Kept from SetReward until the popup closes; null means there is nothing to announce.
    /// </summary>
    private RewardData? _rewards;

    public void SetReward(RewardData rewards, long packageID)
    {
        _rewards = rewards;
        if (TableManager.Instance.Get<TablePackage>(packageID) is { } package) _reward.SetDataWithoutCount(package.GetMetaType(0), package.GetMetaID(0));
    }

    public override void OpenPopup()
    {
        // Opening it again while it is active would start the scene over.
        if (IsActive) return;
        base.OpenPopup();
        Play();
    }

    /// <summary>The presentation has come to its end.</summary>
    public void OnCompleteAnimation() => ClosePopup();

    public override bool ClosePopup(string aniName = "")
    {
        // If the base refuses to close, the scene runs on and the reward stays stored for a later
        // close.
        if (!base.ClosePopup(aniName)) return false;
        // After an early tap the sequence still has its closing call ahead, so it is stopped here.
        Control.StopTweens();
        if (_rewards is { } rewards) GameEvents.GachaCostumeReward.Raise(rewards);
        _rewards = null;
        return true;
    }

    protected override Control CreateLayout()
    {
        _sun.Put(_reward, 540f, 900f, new(0.5f, 0.5f));
        _sun.Put(_moon, 540f, 900f, new(0.5f, 0.5f));
        _sun.Put(_moths, 540f, 1400f, new(0.5f, 0.5f));
        return new Control { ClipsChildren = true, Children = [new Plate("page.summon"), _sun, new TapArea(OnClickClose)] };
    }

    private void Play()
    {
        // The same controls serve each opening, and the last run left them at its end or, after a
        // tap, somewhere midway. All start values are therefore set again.
        _moon.LocalPosition = default;
        _moon.LocalTurn = 0f;
        _reward.LocalScale = new(0.05f, 0.05f, 1f);
        _moths.Opacity = 0f;
        SoundManager.InstanceOrNone?.PlayUISound(RollSound);
        var sequence = Control.StartSequence();
        sequence.Next(_moon.MoveTo(new(372f, -516f, 0f), RollSeconds).With(Ease.InOut));
        sequence.At(0f, _moon.TurnTo(28f, RollSeconds).With(Ease.InOut));
        sequence.At(RollSeconds, _reward.ScaleTo(1f, GrowSeconds).With(Ease.OutBack));
        sequence.At(RollSeconds, _moths.FadeTo(1f, GrowSeconds));
        // A tween of no length, used for its callback: the sound starts at 0.5 s, together with
        // the growth.
        sequence.At(RollSeconds, Control.Animate(0f, 1f, 0f, static _ => SoundManager.InstanceOrNone?.PlayUISound(RewardSound)));
        // The growth ends at 0.8 s, so 1.6 - 0.5 - 0.3 leaves 0.8 s to look at the reward before
        // closing.
        sequence.Wait(WholeSeconds - RollSeconds - GrowSeconds).Call(OnCompleteAnimation);
        sequence.InRealTime();
    }
}
