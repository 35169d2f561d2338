/*
 * Gives screen samples of the formation popup, of its naming popup and of another player's
 * formation, with GrownHeroes.Enter setting up the player behind them.
 */
using Honeymoor.Game.Features.Heroes.Formation;
using Honeymoor.Game.Tests.Screens;
using Honeymoor.Game.Tests.View;

namespace Honeymoor.Game.Tests.Features.Heroes.Formation;

public sealed class FormationSamples : ScreenSamples
{
    public FormationSamples() : base(GrownHeroes.Enter)
    {
        Add<FormationPopup>(static view => view.OpenPopup());
        Add<FormationNamePopup>(view => view.Open("Moon hunters", static _ => { }));
        Add<PlayerFormationPopup>(view =>
        {
            var match = new CrewMatchData();
            // The party stands in slots by its order. Even slots get 13401 plus their number
            // (13401, 13403) and odd ones 0, so both kinds are seen together.
            match.CopyFrom(new CrewMatchDataPacket
            {
                Name = "Grumbark", Level = 42, Profile = 2,
                Heroes = [.. HuntingPlayer.Party.Select(static (id, slot) => (id, (short)slot, 30, (short)3, slot % 2 == 0 ? 13401L + slot : 0L, 0L, new List<(long, float)>()))],
            });
            view.SetData(match);
            view.OpenPopup();
        });
    }
}
