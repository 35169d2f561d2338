using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Engine.Ui.Kit;

/// <summary>Stands where a list has nothing to show: a picture, what is missing, and what to do about it.</summary>
public sealed class EmptyState : Control
{
    public EmptyState(string missing = "", string advice = "")
    {
        TakesInput = false;
        Missing = new Label(missing) { Align = TextAlign.Center, Fit = TextFit.Wrap };
        Advice = new Label(advice) { Kind = TextKind.Body, Align = TextAlign.Center, Fit = TextFit.Wrap };
        Picture = new Image { Height = 170f };
        Add(new Column { Anchor = Anchor.Middle, Gap = 10f, Children = [Picture, Missing, Advice] });
    }

    public Label Missing { get; }

    public Label Advice { get; }

    /// <summary>The sleeping pet, unless a screen has something better.</summary>
    public Image Picture { get; }
}
