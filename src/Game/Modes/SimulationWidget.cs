using Honeymoor.Game.Field.Hud;
using Honeymoor.Game.Hud;

namespace Honeymoor.Game.Modes;

/// <summary>
/// Base of the screens over a battle of its own: they frame it, and can bring it to its end at once. Each mode adds what it
/// shows of its fighters.
/// </summary>
public abstract partial class SimulationWidget : HudWidget
{
    private SkipStep _skip;

    protected SimulationWidget(Control popupLayer) : base(popupLayer)
    {
        SkipProgressPopup = popupLayer.Place<ArenaSkipProgressPopup>();
        SkipProgressPopup.OnFinishSkip = FinishSkip;
    }

    private enum SkipStep
    {
        None,
        Asked,
        Running,
        Finished,
    }

    /// <summary>Where the battle is shown; it puts itself here.</summary>
    public SimulationScene? Scene { get; set; }

    /// <summary>The player wants to see the end; the scene runs the battle to it with its next step.</summary>
    public bool SkipStarted => _skip == SkipStep.Asked;

    /// <summary>Nothing of the battle is shown any more.</summary>
    public bool SkipProcessing => _skip != SkipStep.None;

    /// <summary>The scene shows the result with its next step.</summary>
    public bool SkipFinished => _skip == SkipStep.Finished;

    protected ArenaSkipProgressPopup SkipProgressPopup { get; }

    /// <summary>Whether this battle may be brought to its end at once while it runs.</summary>
    protected virtual bool IsSkippable => true;

    /// <summary>Whether the result of a skipped battle lets the player wait a moment.</summary>
    protected virtual bool HasSkipProgress => true;

    protected override IEnumerable<Action<HudWidget>> Features => HudFeatures.Fight;

    /// <summary>Skips what is left of the battle. Before it has begun and after its last blow there is nothing to skip.</summary>
    public void OnClickSkip()
    {
        if (!IsSkippable || SkipProcessing || Scene is not { State: SimulationScene.Phase.Running }) return;
        _skip = SkipStep.Asked;
        if (HasSkipProgress) SkipProgressPopup.OpenPopup();
    }

    /// <summary>The battle has come to its end unseen. The result comes next.</summary>
    public void OnSkipped()
    {
        if (_skip == SkipStep.Asked) _skip = HasSkipProgress ? SkipStep.Running : SkipStep.Finished;
    }

    /// <summary>A new battle, or the result of the old one.</summary>
    public void ResetSkip()
    {
        _skip = SkipStep.None;
        SkipProgressPopup.ClosePopup();
    }

    private void FinishSkip()
    {
        if (_skip == SkipStep.Running) _skip = SkipStep.Finished;
    }
}
