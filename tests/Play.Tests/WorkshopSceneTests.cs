/*
 * Opens the developers' scenes and lets each run long enough to check its outcome and save
 * pictures of it. The match and the dungeon need a player with heroes and presets, so they run in
 * a full play and start from console commands. The map editor and the staged scene run in a bare
 * TestGame, where the scene is registered first and then loaded by name. Find looks only into the
 * scene loaded last, so a test waits for its scene there before using it.
 */
using Honeymoor.Engine;
using Honeymoor.Game.DevTools;
using Honeymoor.Game.DevTools.Scenes;
using Honeymoor.Game.Modes.Competitive.Arena;
using Shared;
using Shared.Simulation;

namespace Honeymoor.Play.Tests;

/// <summary>The scenes that developers open from their window.</summary>
public sealed class WorkshopSceneTests
{
    [Fact]
    public void A_test_match_is_shown_again_without_the_arena()
    {
        using var play = Begin(With(
            new ReqAdminCommand { Type = eAdminCommandType.AllHeroes, Variable1 = 1 },
            new ReqAdminCommand { Type = eAdminCommandType.AllHeroLevel, Variable1 = 20 }), isHunting: true);
        play.EnterField();
        var console = DeveloperTools.Begin(play.Game.Runtime).Console;
        ConsoleCommand.RegisterCommandHandlers();
        // Three heroes against two: these are the five characters counted after the match.
        Save(1, 1100101, 1100301, 1100501);
        Save(2, 1100201, 1100501);

        Assert.True(console.Run("PvpTest 1 2"));
        var log = Player.ArenaReplayData!;
        // Both sides belong to the same player, so the enemy bears the player's own name with a
        // preset added.
        Assert.Equal($"{Player.BrevansData.Name}_Preset1", log.Result.EnemyName);
        Assert.Equal((1000, 1000), (log.Result.Score, log.Result.EnemyScore));
        play.Until(static () => Find<ArenaScene>() is { Battle: not null });

        // Nothing is handed over with the scene's name. That it shows the same match is proved by
        // the winner and the replay below.
        GlobalManager.Instance.LoadScene(SimulationTestScene.SceneName);
        play.Until(static () => Find<SimulationTestScene>() is { Battle.Tick: > 0 });
        var scene = Find<SimulationTestScene>()!;
        play.Game.Host.RunSeconds(8f);
        play.Game.Host.SavePicture("pictures/Workshop/Match.png");
        // The wait ends when SavedCommands is empty or null, so every recorded command has been
        // taken up by then.
        play.Until(() => scene.Battle!.SavedCommands is not { Count: > 0 });
        play.Game.Host.RunSeconds(1f);
        play.Game.Host.SavePicture("pictures/Workshop/MatchEnd.png");

        Assert.Equal(5, scene.Characters.Count);
        Assert.Equal(log.Result.ResultType, (int)scene.Battle!.GetWinTeam());
        // Nobody watched this one.
        var unseen = Replay.Create(TableManager.Instance.Context, ArenaScene.Area, log.CommandList);
        Replay.Begin(unseen);
        while (unseen.Tick < scene.Battle.Tick) unseen.Update(Context.UPDATE_INTERVAL);
        // Actors are paired by Serial; IsDead on one side is the opposite of IsAlive on the other.
        foreach (var actor in unseen.Characters)
        {
            var seen = scene.Characters[actor.Serial];
            Assert.Equal((actor.IsDead, actor.Transform.Position), (!seen.IsAlive(), seen.Position));
        }

        // Presets are numbered from 1 here and from 0 in the request, so Save(1, ...) fills slot
        // 0. A hero's place is its position in the argument list. The save is settled before
        // ReqPreset asks for the presets, so that the new one is among them.
        void Save(int number, params long[] heroes)
        {
            Assert.True(Client.ReqSavePreset(eDefinePresetType.PresetArena, number - 1, "", [.. heroes.Select(static (hero, place) => (hero, (short)place))]));
            play.Settle();
            Assert.True(Client.ReqPreset());
            play.Settle();
        }
    }

    [Fact]
    public void A_special_dungeon_is_fought_at_any_level()
    {
        using var play = Begin(With(
            new ReqAdminCommand { Type = eAdminCommandType.AllHeroes, Variable1 = 1 },
            new ReqAdminCommand { Type = eAdminCommandType.AllHeroLevel, Variable1 = 60 }), isHunting: true);
        play.EnterField();
        var console = DeveloperTools.Begin(play.Game.Runtime).Console;
        ConsoleCommand.RegisterCommandHandlers();
        Assert.True(Client.ReqSavePreset(eDefinePresetType.PresetSpecialDungeon, Player.DungeonFormationNum, "", [(1100101, 0), (1100601, 1), (1100501, 2)]));
        play.Settle();
        Assert.True(Client.ReqPreset());
        play.Settle();

        // The first command is accepted but leaves no command list, so the list found further down
        // comes from the last one. The middle one is refused.
        Assert.True(console.Run("SpecialDungeonTest 4001 1"));
        Assert.Empty(Player.DungeonData.CommandList);
        Assert.False(console.Run("SpecialDungeonTest 4006 9999"));
        Assert.True(console.Run("SpecialDungeonTest 4006 3"));

        Assert.NotEmpty(Player.DungeonData.CommandList);
        // The 3 typed above is not taken over as the current level, which is expected to be 1.
        Assert.Equal((4006, 1), (Player.DungeonData.CurrentDungeonID, Player.DungeonData.CurrentDungeonLevel));
        // More than 100 ticks show that the fight goes on and hasn't just been set up.
        play.Until(static () => Find<Game.Modes.Dungeon.Special.SpecialDungeonScene>() is { Battle.Tick: > 100 });
        play.Game.Host.SavePicture("pictures/Workshop/Special.png");
    }

    [Fact]
    public void A_character_walks_over_every_ground()
    {
        using var game = new Game.Tests.TestGame();
        var play = game.Host;
        MapEditorScene.Register(game.Runtime);
        game.Runtime.Scenes.Load(MapEditorScene.SceneName);
        // Each check moves the host on by one step, so loading goes forward while waiting. The
        // limit of 30 seconds is real time, not game time.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            play.Run(1);
            return Find<MapEditorScene>()?.CurrentMap is not null;
        }, TimeSpan.FromSeconds(30)));
        var editor = Find<MapEditorScene>()!;
        play.RunSeconds(1f, draw: true);
        var from = editor.Character!.Position;
        // The key is down for 0.3 seconds and must carry the character more than 10 units along X.
        play.Runtime.Input.Press(Key.D);
        play.RunSeconds(0.3f);
        play.Runtime.Input.Release(Key.D);
        play.RunSeconds(0.2f);
        Assert.True(editor.Character.Position.X > from.X + 10f);
        play.SavePicture("pictures/Workshop/FirstMap.png");

        // Maps are counted by the last part of their template path, so rows that share a template
        // count once.
        Assert.Equal(TableManager.Instance.Rows<TableMap>().Select(static map => map.Template.Split('/')[^1]).Distinct().Count(), editor.MapCount);
        // Starts with the map already open. One press for each map is one more than needed to see
        // the others, and the set ignores a name that comes twice.
        var seen = new HashSet<string> { editor.CurrentMap!.Object.Name };
        for (var i = 0; i < editor.MapCount; i++)
        {
            play.Runtime.Input.Press(Key.Digit2);
            // The key is down for one step and up for two, so each round is a press of its own and
            // the next map is there when its name is read.
            play.Run(1);
            play.Runtime.Input.Release(Key.Digit2);
            play.Run(2);
            seen.Add(editor.CurrentMap!.Object.Name);
        }
        Assert.Equal(editor.MapCount, seen.Count);
        play.RunSeconds(1f, draw: true);
        play.SavePicture("pictures/Workshop/LastMap.png");
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void A_staged_scene_plays_to_its_end()
    {
        using var game = new Game.Tests.TestGame();
        var play = game.Host;
        AdMakerScene.Register(game.Runtime);
        game.Runtime.Scenes.Load(AdMakerScene.SceneName);
        Assert.True(SpinWait.SpinUntil(() =>
        {
            play.Run(1);
            return Find<AdMakerScene>()?.Sequence is not null;
        }, TimeSpan.FromSeconds(30)), string.Join('\n', play.Errors));
        var sequence = Find<AdMakerScene>()!.Sequence!;
        var friend = sequence.FindObject("Friend")!;
        // The pictures are taken 1.5, 3.7 and 6.2 seconds after the sequence was found.
        play.RunSeconds(1.5f, draw: true);
        play.SavePicture("pictures/Workshop/Stage1.png");
        play.RunSeconds(2.2f, draw: true);
        play.SavePicture("pictures/Workshop/Stage2.png");
        play.RunSeconds(2.5f, draw: true);
        play.SavePicture("pictures/Workshop/Stage3.png");
        Assert.True(play.RunUntil(() => sequence.IsFinished));
        // Once around and back to where it began.
        Assert.Equal(84f, friend.Position.X, 0.5f);
        Assert.Equal(-90f, friend.Position.Z, 0.5f);
        Assert.Empty(play.Errors);
    }

    /// <summary>
    /// Looks through each root of the last scene and gives null when there is no scene or no match,
    /// so it can be asked while a scene is still loading.
    /// </summary>
    private static T? Find<T>() where T : class =>
        GlobalManager.Instance.GetLastScene()?.Roots.Select(static root => root.GetComponentInChildren<T>()).FirstOrDefault(static found => found is not null);
}
