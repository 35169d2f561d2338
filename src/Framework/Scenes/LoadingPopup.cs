using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Framework;

/// <summary>Covers the screen while a map is loaded, with a piece of advice to read.</summary>
public sealed class LoadingPopup : BasePopup
{
    private readonly LoadingTips _tips = new();

    public LoadingPopup()
    {
        IgnoreEscapeTarget = true;
    }

    public override void OpenPopup()
    {
        if (IsActive) return;
        SetDescTID(_tips.Next(Clock));
        SetText();
        base.OpenPopup();
    }

    protected override Control CreateLayout()
    {
        var tip = Description();
        (tip.Anchor, tip.Margin) = (Anchor.Bottom, new Edges(90f, 0f, 90f, 220f));
        return new Plate("page.violet")
        {
            Children =
            [
                new Column
                {
                    Anchor = Anchor.Center,
                    Gap = 28f,
                    ChildAnchor = Anchor.Center,
                    Children = [Spinner.Make(150f), Text("System_Loading", TextKind.Head, TextAlign.Center)],
                },
                tip,
            ],
        };
    }
}
