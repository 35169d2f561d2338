/*
 * Shows the puppet show's popup as a sample screen, run for 0.6 seconds so that it is seen past
 * its start.
 */
using Honeymoor.Game.Features.Economy.Shows;
using Honeymoor.Game.Tests.Screens;

namespace Honeymoor.Game.Tests.Features.Economy.Shows;

public sealed class PuppetShowPopupSample : ScreenSample<PuppetShowPopup>
{
    protected override void Show(TestGame game, PuppetShowPopup view)
    {
        view.OpenPopup();
        // The curtain opens.
        game.Host.RunSeconds(0.6f);
    }
}
