using Shared.Command;

namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>Who fought for the player, as the log of a match knows them.</summary>
internal static class ArenaParty
{
    public static IReadOnlyList<(string Id, string Skin)> FiguresOf(ArenaData fight) =>
    [
        .. fight.CommandList.TakeWhile(static command => command.Tick <= 0).OfType<InitCharacterCommand>()
            .Where(static hero => hero.Team == SimulationScene.MyTeam)
            .Select(static hero => GameAssets.FigureIn(TableManager.Instance.Get<TableCharacter>(hero.TID)?.GetIcon(
                TableManager.Instance.Get<TableCharacterCostume>(hero.CostumeTID)) ?? "")),
    ];
}
