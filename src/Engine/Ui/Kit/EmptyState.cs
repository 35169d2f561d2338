using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Engine.Ui.Kit;

/// <summary>Stands where a list has nothing to show: a sleeping pet, what is missing, and what to do about it.</summary>
public sealed class EmptyState : Control
{
    public EmptyState(string missing = "", string advice = "")
    {
        TakesInput = false;
        Missing = new Label(missing) { Align = TextAlign.Center, Fit = TextFit.Wrap };
        Advice = new Label(advice) { Kind = TextKind.Body, Align = TextAlign.Center, Fit = TextFit.Wrap };
        Pet = new FigureView("lumo") { Mood = "closed", FigureScale = 1.3f, Anchor = Anchor.Center };
        Add(new Column { Anchor = Anchor.Middle, Gap = 10f, Children = [Pet, Missing, Advice] });
    }

    public Label Missing { get; }

    public Label Advice { get; }

    /// <summary>Sleeps there until something comes.</summary>
    public FigureView Pet { get; }
}
