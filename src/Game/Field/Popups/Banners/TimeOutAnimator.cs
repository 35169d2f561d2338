using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Motion;

namespace Honeymoor.Game.Field.Popups;

/// <summary>The time for a boss is over: the party gets up again and begins the rank anew.</summary>
public sealed class TimeOutAnimator : Banner
{
    private const string State = "TimeOut";
    private const float Seconds = 1.6f;

    public void PlayAnimation()
    {
        WorldManager.Instance.SetSemiPause(true);
        Play(State);
    }

    public override void OnCompleteAnimation()
    {
        base.OnCompleteAnimation();
        EventManager.Instance.DispatchEvent(EventType.HeroRevive);
        // The banner of that change ends the pause.
        FrameworkEvents.MapRankChange.Raise(DataManager.Instance.MapID, DataManager.Instance.MapRank);
    }

    protected override IEnumerable<AnimationState> CreateStates() => [new(State, ShowFor(Seconds))];

    protected override Control CreateLayout() => new BannerBand
    {
        Offset = new(0f, -160f), IsDangerous = true, Children = [Text("UI_TimeOut_Title", TextKind.Title, TextAlign.Center)],
    };
}
