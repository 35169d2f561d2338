/*
 * Adds a sample of the popup built without a condition and opened for the pets' content.
 */
using Honeymoor.Game.Features.Economy.Unlocks;
using Honeymoor.Game.Tests.Screens;

namespace Honeymoor.Game.Tests.Features.Economy.Unlocks;

public sealed class ContentsOpenSamples : ScreenSamples
{
    public ContentsOpenSamples() => Add(static canvas => canvas.Place(new ContentsOpenPopup()), static view => view.OpenPopup(ContentIDs.Pets));
}
