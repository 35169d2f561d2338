namespace Honeymoor.Game.Field.Popups;

/// <summary>
/// A banner that covers the step to another rank: it fades in, takes the step, waits until the field is ready and fades
/// out. Then the popups that wait behind it come in their turn.
/// </summary>
public abstract class RankBanner : Banner
{
    private float _remainIntervalTime;
    private bool _intervalStarted;
    private bool _fadeOutReserved;

    /// <summary>The least time that the banner stays after the step, in seconds.</summary>
    public float IntervalTime { get; init; } = 0.5f;

    /// <summary>The group of popups that waits for the end; 0 for none.</summary>
    public int DefferedPopupQueueGroupID { get; init; } = FightPopups.NewsGroup;

    protected abstract string FadeOutState { get; }

    /// <summary>The party has left the field meanwhile: the banner goes without a step, and nothing follows it.</summary>
    protected static bool IsPartyElsewhere => WorldManager.Instance.IsElsewhere;

    protected void BeginFadeIn() => (_intervalStarted, _fadeOutReserved) = (false, false);

    /// <param name="least">Seconds for what takes longer to read than the rank.</param>
    protected void BeginInterval(float least = 0f) => (_intervalStarted, _remainIntervalTime) = (true, MathF.Max(IntervalTime, least));

    /// <summary>Asks the banner to go as soon as it may. Before the step is taken there is nothing to go from.</summary>
    protected void ReserveFadeOut() => _fadeOutReserved |= _intervalStarted;

    /// <summary>Opens the first popup that waits in the group.</summary>
    protected void ResumePopups(IReadOnlyList<BasePopup> held)
    {
        if (DefferedPopupQueueGroupID == 0) return;
        var ui = UIManager.Instance;
        foreach (var popup in held) ui.EnQueuePopup(DefferedPopupQueueGroupID, popup);
        // One that opened in spite of the banner lets the others have their turn when it closes.
        if (ui.FindShown(DefferedPopupQueueGroupID) is not null) return;
        if (ui.DeQueuePopup(DefferedPopupQueueGroupID) is not { } next) return;
        next.IgnoreEnQueuingTemporary = true;
        next.OpenPopup();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        WorldManager.Instance.RankBannersShown++;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (WorldManager.InstanceOrNone is { } world) world.RankBannersShown--;
    }

    protected override void OnFrame()
    {
        if (!_intervalStarted) return;
        if (_remainIntervalTime > 0f) _remainIntervalTime -= Clock.Delta;
        if (_remainIntervalTime > 0f || !_fadeOutReserved) return;
        // On its way out, it hears no further request to go.
        (_intervalStarted, _fadeOutReserved) = (false, false);
        Play(FadeOutState);
    }
}
