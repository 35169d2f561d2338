namespace Honeymoor.Game.Modes;

/// <summary>Shown while a battle runs to its end unseen. It closes by itself.</summary>
public sealed class ArenaSkipProgressPopup : BasePopup
{
    /// <summary>Seconds before the result.</summary>
    private const float DelayTime = 1f;

    private float _remainDelayTime;

    /// <summary>Told in each frame after the delay, until somebody closes the popup.</summary>
    public Action? OnFinishSkip { get; set; }

    /// <summary>The back key leaves it open.</summary>
    public override bool EscapePopup() => false;

    /// <summary>A dialog without paper, whose dark the result takes over.</summary>
    protected override Control CreateLayout()
    {
        var dialog = Wire(new Dialog
        {
            Content = [Spinner.Make(150f), Text("UI_Battle_Skipping", align: Engine.Drawing.Lettering.TextAlign.Center, color: "white")],
        });
        dialog.Sheet.Color = SKColors.Transparent;
        dialog.Ribbon.SetActive(false);
        dialog.CloseButton.SetActive(false);
        return dialog;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _remainDelayTime = DelayTime;
    }

    protected override void OnFrame()
    {
        if (_remainDelayTime > 0f) _remainDelayTime -= Clock.RealDelta;
        else OnFinishSkip?.Invoke();
    }
}
