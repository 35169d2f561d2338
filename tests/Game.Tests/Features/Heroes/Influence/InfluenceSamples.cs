/*
 * Opens the influence popup for a player with 1,800 gold whose first two lines in list 7001 are at
 * levels 20 and 7, set before opening so that it shows them.
 */
using Honeymoor.Game.Features.Heroes.Influence;
using Honeymoor.Game.Tests.Screens;

namespace Honeymoor.Game.Tests.Features.Heroes.Influence;

public sealed class InfluenceSamples : ScreenSamples
{
    public InfluenceSamples()
    {
        Add<InfluencePopup>(view =>
        {
            GrownHeroes.Enter();
            var player = DataManager.Instance;
            player.BrevansData.SetGoods(eDefineGoods.Gold, 1_800);
            var lines = player.GetInfluenceList(7001)!;
            (lines[0].Level, lines[1].Level) = (20, 7);
            view.OpenPopup();
        });
    }
}
