/*
 * Plays arena matches on their map and checks what stays behind, where the camera looks and what
 * bars and details say. A test first puts the arena type and a match into DataManager, then loads
 * the map, and Reach runs frames until the ArenaScene is in the wanted phase. The ArenaNextBattle
 * event starts another match in the same place. ShowGrownMatch prepares the tests about health,
 * which then read the gauges of the ArenaWidget.
 */
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Features.Heroes.Party;
using Honeymoor.Game.Field;
using Honeymoor.Game.Modes;
using Honeymoor.Game.Modes.Competitive.Arena;
using Shared.Simulation;

namespace Honeymoor.Game.Tests.Modes.Competitive.Arena;

/// <summary>Matches that are shown one after the other in the same place.</summary>
public sealed class ArenaSceneTests : IDisposable
{
    private const long ArenaMap = 999;

    private readonly TestGame _game = new TestGame().WithTables();

    /// <summary>
    /// Looked up afresh on each use, and null as long as no arena scene is there.
    /// </summary>
    private static ArenaScene? Scene => UIManager.Instance.RootCanvas?.GetComponentInChildren<ArenaScene>();

    [Fact]
    public void Fifty_matches_leave_no_more_behind_than_five()
    {
        var player = DataManager.Instance;
        player.ArenaType = eDefineArenaType.Arena;
        // Has to be set before the map is loaded, as the scene plays this match.
        player.ArenaReplayData = SampleMatch.Fight(seconds: 1);
        WorldManager.Instance.LoadMap(ArenaMap);
        var counts = new List<int>();
        for (var match = 1; match <= 50; match++)
        {
            Reach(static () => Scene is { State: SimulationScene.Phase.Finishing });
            // Counted at the same phase each time, after matches 5, 10 and so on to 50. Between
            // the first and the last count lie 45 matches, so even one component left behind by
            // each would exceed the 20 allowed.
            if (match % 5 == 0) counts.Add(CountObjects(Scene!.Object.Scene!));
            EventManager.Instance.DispatchEvent(EventType.ArenaNextBattle);
        }
        // Numbers and sparks of the last moment differ; figures don't pile up.
        Assert.InRange(counts[^1], 0, counts[0] + 20);
        Assert.Empty(_game.Host.Errors);
    }

    [Fact]
    public void The_next_match_is_framed_at_once()
    {
        DataManager.Instance.ArenaType = eDefineArenaType.Arena;
        DataManager.Instance.ArenaReplayData = SampleMatch.Fight(seconds: 3);
        WorldManager.Instance.LoadMap(ArenaMap);
        var views = new List<CameraAsset?>();
        for (var match = 1; match <= 2; match++)
        {
            Reach(static () => Scene is { State: SimulationScene.Phase.Running });
            // A single frame after the start, so a camera that finds its view later is caught.
            _game.Host.Run(1, 0.1f);
            views.Add(CameraManager.Instance.CameraData);
            Reach(static () => Scene is { State: SimulationScene.Phase.Finishing });
            EventManager.Instance.DispatchEvent(EventType.ArenaNextBattle);
        }
        // Without this, two missing views would count as equal.
        Assert.NotNull(views[0]);
        Assert.Equal(views[0], views[1]);
    }

    [Fact]
    public void A_fighters_details_say_the_level_that_fights()
    {
        DataManager.Instance.ArenaType = eDefineArenaType.Arena;
        DataManager.Instance.ArenaReplayData = SampleMatch.Fight();
        WorldManager.Instance.LoadMap(ArenaMap);
        Reach(static () => Scene is { State: SimulationScene.Phase.Running });
        var details = UIManager.Instance.RootCanvas!.Place<PartyDetailPopup>();
        details.Toggle(Scene!.Views.First());
        // SampleMatch enters all its heroes with level 60, so any fighter will do.
        Assert.Contains(details.Object.Below().OfType<Label>(), static label => label.Text == "Lv. 60");
    }

    [Fact]
    public void The_bars_count_the_health_that_relics_and_albums_add()
    {
        ShowGrownMatch();
        // Half of the grown health equals the whole health without growth. A bar that left the
        // growth out would be full, far from the 0.3 to 0.7 that allow for blows during the half
        // second.
        foreach (var fighter in Scene!.Battle!.Characters) fighter.Stat.SetHp(fighter.Stat.GetStat(eDefineStatType.Health) / 2f, forcedUpdate: true);
        _game.Host.RunSeconds(0.5f, 0.1f);

        var bars = FindOwnBars();
        // Ten heroes and the party.
        Assert.Equal(11, bars.Count);
        Assert.All(bars, static bar => Assert.InRange(bar.Value, 0.3f, 0.7f));
    }

    [Fact]
    public void Two_heroes_of_ten_are_a_fifth_of_the_partys_health()
    {
        ShowGrownMatch();
        // Eight of ten fall, which leaves about 2 / 10 = 0.2 for the party. Measured against
        // health without growth, the same two would make about 0.4.
        foreach (var fallen in Scene!.Battle!.GetTeam(SimulationScene.MyTeam)!.Skip(2)) fallen.Stat.SetHp(0f, forcedUpdate: true);
        _game.Host.RunSeconds(0.5f, 0.1f);

        // Of the heroes' own bars eight are empty and two about full.
        Assert.Single(FindOwnBars(), static bar => bar.Value is > 0.1f and < 0.25f);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>The player's heroes have twice their health by what the player has gathered.</summary>
    private void ShowGrownMatch()
    {
        const long healthInTotal = 112;
        DataManager.Instance.ArenaType = eDefineArenaType.Arena;
        // A delta of 1 adds the whole value once more, hence twice the health. It goes to the
        // player's side alone.
        DataManager.Instance.ArenaReplayData = SampleMatch.Fight(growth: new SideBonuses { StatusDeltas = new Dictionary<long, float> { [healthInTotal] = 1f } });
        WorldManager.Instance.LoadMap(ArenaMap);
        Reach(static () => Scene is { State: SimulationScene.Phase.Running });
    }

    /// <summary>That of the party, and one for each hero.</summary>
    private static List<Gauge> FindOwnBars() =>
        [.. UIManager.Instance.RootCanvas!.GetComponentInChildren<ArenaWidget>()!.Control.Below().OfType<Gauge>().Where(static bar => bar is { Kind: "hero", IsActive: true })];

    /// <summary>
    /// Long frames of 0.1 seconds reach a phase in fewer steps.
    /// </summary>
    private void Reach(Func<bool> state) => _game.Until(state, secondsPerFrame: 0.1f);

    /// <summary>
    /// Counts the components below all roots of the scene, so anything left hanging in it raises
    /// the number.
    /// </summary>
    private static int CountObjects(Scene scene)
    {
        var all = new List<Component>();
        foreach (var root in scene.Roots) root.CollectComponents(all);
        return all.Count;
    }
}
