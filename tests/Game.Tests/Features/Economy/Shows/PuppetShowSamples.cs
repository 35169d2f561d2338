/*
 * Registers the puppet show's popup as a sample and runs it for 0.3 seconds, so that it isn't seen
 * in its first frame.
 */
using Honeymoor.Game.Features.Economy.Shows;
using Honeymoor.Game.Tests.Screens;

namespace Honeymoor.Game.Tests.Features.Economy.Shows;

public sealed class PuppetShowSamples : ScreenSamples
{
    public PuppetShowSamples()
    {
        Add<PuppetShowPopup>((game, view) =>
        {
            view.OpenPopup();
            // The curtain opens.
            game.Host.RunSeconds(0.3f);
        });
    }
}
