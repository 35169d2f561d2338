using Honeymoor.Game.Field.Hud;
using Honeymoor.Game.Tests.Screens;

namespace Honeymoor.Game.Tests.Field.Hud;

public sealed class HudSamples : ScreenSamples
{
    public HudSamples()
    {
        Add<GameWidget>((game, view) => FightingPlayer.Enter(game));
        Add<PartyPanel>((game, view) => FightingPlayer.Enter(game));
        Add<QuestPanel>((game, view) => FightingPlayer.Enter(game));
    }
}
