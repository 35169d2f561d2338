/*
 * Pairs the map types listed here with the scene class and scene name that serve them, and keeps
 * no state of its own.
 */
namespace Honeymoor.Game.Field;

/// <summary>The scenes in which fights are seen. Each mode that brings one has its line here.</summary>
internal static class BattleScenes
{
    public static void Register(WorldManager world)
    {
        // Field and dungeon maps share this one scene, so GameScene branches on IsDungeon and
        // shows either Widget or DungeonWidget; a change there can touch both.
        world.AddScene<GameScene>(GameScene.SceneName, eDefineMapType.Field, eDefineMapType.Dungeon);
        world.AddScene<Modes.Competitive.Arena.ArenaScene>("ArenaScene", eDefineMapType.Arena);
        world.AddScene<Modes.Competitive.Ruins.RuinScene>("RuinScene", eDefineMapType.RuinsOfChaos);
        world.AddScene<Modes.Dungeon.Tower.TowerScene>("TowerScene", eDefineMapType.Tower);
        world.AddScene<Modes.Competitive.Rush.BossRushScene>("BossRushScene", eDefineMapType.BossRush);
        world.AddScene<Modes.Dungeon.Labyrinth.LabyrinthScene>("LabyrinthScene", eDefineMapType.Labyrinth);
        world.AddScene<Modes.Dungeon.Special.SpecialDungeonScene>("SpecialDungeonScene", eDefineMapType.Special);
    }
}
