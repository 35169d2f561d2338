/*
 * Shows the popup for content 118 as a screen sample, giving it a condition that answers true
 * whatever it is asked.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Economy.Unlocks;
using Honeymoor.Game.Framework;
using Honeymoor.Game.Tests.Screens;

namespace Honeymoor.Game.Tests.Features.Economy.Unlocks;

public sealed class ContentsOpenSample : ScreenSample<ContentsOpenPopup>
{
    protected override ContentsOpenPopup Place(Control canvas) => canvas.Place(new ContentsOpenPopup(static _ => true));

    protected override void Show(TestGame game, ContentsOpenPopup view) => view.OpenPopup(118);
}
