using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Modes;

/// <summary>The level or phase that a lobby shows, between the arrows to the one before and the one after.</summary>
public sealed class StepRibbon : Control
{
    /// <summary>The tails of the ribbon need room.</summary>
    private const float ArrowGap = 80f;

    private readonly Label _text = new() { Kind = TextKind.Ribbon, Align = TextAlign.Center, Outline = 5f, Color = "white" };
    private readonly Ribbon _ribbon;
    private readonly RoundButton _previousButton = new("next") { Name = "Previous step", IsMirrored = true };
    private readonly RoundButton _nextButton = new("next") { Name = "Next step" };

    /// <param name="previous">A tap on the left arrow.</param>
    /// <param name="next">A tap on the right one.</param>
    public StepRibbon(Action previous, Action next) : base("Steps")
    {
        _ribbon = new Ribbon(_text) { LeastWidth = 350f };
        _previousButton.Clicked += previous;
        _nextButton.Clicked += next;
        Add(new Row { Gap = ArrowGap, ChildAnchor = Anchor.Middle, Children = [_previousButton, _ribbon, _nextButton] });
    }

    public string Text { get => _text.Text; set => _text.Text = value; }

    /// <summary>An arrow that leads nowhere stays off.</summary>
    public void SetReach(bool hasPrevious, bool hasNext) => (_previousButton.IsEnabled, _nextButton.IsEnabled) = (hasPrevious, hasNext);

    public void Jump() => _ribbon.Jump();
}
