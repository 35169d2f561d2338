using Honeymoor.Game.Field.Hud;
using Honeymoor.Game.Tests.Screens;

namespace Honeymoor.Game.Tests.Field.Hud;

public sealed class GameWidgetSample : ScreenSample<GameWidget>
{
    protected override void Show(TestGame game, GameWidget view) => FightingPlayer.Enter(game);
}

public sealed class PartyPanelSample : ScreenSample<PartyPanel>
{
    protected override void Show(TestGame game, PartyPanel view) => FightingPlayer.Enter(game);
}

public sealed class QuestPanelSample : ScreenSample<QuestPanel>
{
    protected override void Show(TestGame game, QuestPanel view) => FightingPlayer.Enter(game);
}
