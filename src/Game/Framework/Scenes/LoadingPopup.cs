/*
 * Builds a page with a spinner above the loading text, both centred in one column; nothing here
 * closes it, so whoever shows it must also take it away.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Ui;

namespace Honeymoor.Game.Framework;

/// <summary>Covers the screen while a map is loaded.</summary>
public sealed class LoadingPopup : BasePopup
{
    public LoadingPopup()
    {
        IgnoreEscapeTarget = true;
    }

    protected override Control CreateLayout() => new Plate("page.violet")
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
        ],
    };
}
