/*
 * Plays one special dungeon against a real server: wins that are watched or skipped, a result lost
 * with the connection, a defeat, and the end of the event. Open prepares the account, saves a
 * party and leaves the lobby on the screen; Enter starts the fight from there, and Scene and Data
 * are read to follow it. Whether a fight is won depends on the level and number of heroes given to
 * Open. Show takes pictures on the way, and also lets a second of play go by.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Economy.Events;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Modes;
using Honeymoor.Game.Modes.Dungeon.Special;
using Shared.StaticData;

namespace Honeymoor.Play.Tests;

/// <summary>The rehearsal with both sides: watched, skipped, lost and over.</summary>
public sealed class SpecialDungeonTests
{
    private const long Rehearsal = 4006;

    private static readonly string Pictures = Path.Combine(AppContext.BaseDirectory, "pictures", "special");

    /// <summary>
    /// Looked up anew at each use, and null while there is no canvas or no such scene.
    /// </summary>
    private static SpecialDungeonScene? Scene => UIManager.Instance.RootCanvas?.GetComponentInChildren<SpecialDungeonScene>();

    private static DungeonData Data => Player.DungeonData;

    [Fact]
    public void A_watched_and_a_skipped_fight_end_as_the_server_says_and_the_next_level_follows()
    {
        using var play = Open(level: 200);
        Enter(play);
        play.Game.Host.RunSeconds(3f);
        Show(play, "fight");
        play.Until(static () => Find<SpecialDungeonClearPopup>() is not null);
        Show(play, "won");
        // The level counts what is open to the player, so winning the first one gives 2, and
        // winning the second gives 3 further down.
        Assert.Equal(2, Data.GetLevel(Rehearsal));

        play.TapUntil(
            static () => Find<SpecialDungeonClearPopup>() is { } popup ? FindControl<Button>(popup.Control, static button => button.Name == "Next") : null,
            static () => Scene is { State: SimulationScene.Phase.Running });
        Assert.Equal(2, Data.CurrentDungeonLevel);
        play.Game.Host.RunSeconds(1f);
        Show(play, "next");
        // Everybody has just got up again, and looks it.
        Assert.All(CharacterManager.Instance.MyHeroList, static hero => Assert.True(hero.IsAlive()));
        Assert.Null(FindControl<Image>(UIManager.Instance.RootCanvas!, static image => image.Icon == "revive"));
        // Leaving early isn't giving up. This party is strong enough, so the result is still a win
        // and opens level 3; the weak party in the defeat test loses by the same call.
        Scene!.EscapeScene();
        play.Until(static () => Find<SpecialDungeonClearPopup>() is not null);
        Assert.Equal(3, Data.GetLevel(Rehearsal));

        // It closes by itself and leads back.
        play.Until(static () => Find<SpecialDungeonLobbyPopup>() is not null);
        Assert.Equal(2, Data.ClearCount);
        Assert.True(Data.IsRewardable(Rehearsal));
        Find<SpecialDungeonLobbyPopup>()!.OnClickReward();
        Show(play, "rewards");
        // The cell is built by hand, outside the list, with the row of level 1 and the player's
        // present level 3, so its buttons can be pressed directly.
        var first = new SpecialDungeonRewardCell();
        first.SetData(TableManager.Instance.Group<DungeonLevelDataGroup>()!.GetLevelTable(Rehearsal, 1)!, Data.GetLevel(Rehearsal));
        // The order counts: unlock, then the unlock reward, then the reward. Each is pressed twice
        // before an answer can come, and the error code would show a second request that the
        // server refused.
        foreach (var tap in (Action[])[first.OnClickUnlock, () => first.OnClickUnlockReward(), () => first.OnClickReward()])
        {
            // The second one comes before the first one is answered.
            tap();
            tap();
            play.Settle();
            Assert.Equal(eErrorCode.Succeed, Client.ErrorCode);
        }
        Assert.Equal((1, 1, 1), Data.GetPassInfo(Rehearsal));
    }

    [Fact]
    public void A_level_whose_result_was_lost_is_behind_the_player_as_soon_as_they_are_back()
    {
        using var play = Open(level: 200);
        // The connection breaks at the very message that carries the result. The server has
        // counted the win by then, and the client has to learn of it after it is back.
        play.Server.Server.Faults.CutAt(nameof(NtfDungeonResult));
        play.Touch(FindControl<Button>(Find<SpecialDungeonLobbyPopup>()!.Control, static button => button.Name == "Enter")!);
        play.Until(static () => !Client.IsInPlay);
        play.Until(static () => Data.ClearCount == 1);
        Show(play, "after-loss");
        Assert.Equal((2, 2), (Data.GetLevel(Rehearsal), Data.CurrentDungeonLevel));
        Enter(play);
        Assert.Equal(2, Data.CurrentDungeonLevel);
    }

    [Fact]
    public void A_defeat_is_followed_by_a_wait_and_the_end_of_the_week_by_the_end_of_the_lobby()
    {
        using var play = Open(level: 1, heroes: 1);
        Enter(play);
        Scene!.EscapeScene();
        play.Until(static () => Find<GameOverPopup>() is not null);
        play.Until(static () => Find<SpecialDungeonLobbyPopup>() is not null);
        // A defeat is counted, but the level stays at 1, and the next attempt has to wait until
        // RetryRemainTime.
        Assert.Equal((1, 1L), (Data.GetLevel(Rehearsal), Data.FailureCount));
        Assert.True(Data.RetryRemainTime > Player.CurrentServerTime);
        Show(play, "waiting");

        // One second past the end, so that the event is certainly over and the lobby has to close
        // by itself.
        play.MoveTo(TableManager.Instance.Get<TableDungeon>(Rehearsal)!.EndTime.AddSeconds(1));
        play.Until(static () => Find<SpecialDungeonLobbyPopup>() is null);
        Assert.DoesNotContain(Rehearsal, ListEvents(play));
    }

    /// <summary>
    /// Returns with the lobby open and the party saved, both on the client and through a request to
    /// the server. The caller owns the Play and has to dispose of it.
    /// </summary>
    private static Play Open(int level, int heroes = 6)
    {
        var prepare = With(
            new ReqAdminCommand { Type = eAdminCommandType.AllHeroes, Variable1 = 1 }, new ReqAdminCommand { Type = eAdminCommandType.AllHeroLevel, Variable1 = level },
            new ReqAdminCommand { Type = eAdminCommandType.FieldMapRank, Variable1 = 60 }, new ReqAdminCommand { Type = eAdminCommandType.IncreaseRuby, Variable1 = 300 });
        var play = Begin(server =>
        {
            // The stage is free every second week.
            server.Clock.Advance(TimeSpan.FromDays(5));
            // The clock is moved before the commands run, so the account is prepared in a week
            // when the stage is free.
            return prepare(server);
        }, isHunting: true);
        play.EnterField();
        // The sign turns the order round. Several heroes are sorted by falling tier: tiers 1, 3, 2
        // become -1, -3, -2, and 3 comes first. A single hero is the one of the lowest tier, who
        // is meant to lose.
        var party = Player.HeroDataList.OrderBy(hero => hero.CharacterTable!.Tier * (heroes > 1 ? -1 : 1)).Take(heroes).Select(static (hero, slot) => (hero.TID, (short)slot)).ToArray();
        Player.SetFormationData(eDefinePresetType.PresetSpecialDungeon, 0, "Cast", [.. party]);
        Assert.True(Client.ReqSavePreset(eDefinePresetType.PresetSpecialDungeon, 0, "Cast", Player.GetFormationData(eDefinePresetType.PresetSpecialDungeon, 0).ToSlotList()));
        play.Settle();
        Assert.Contains(Rehearsal, ListEvents(play));
        EventManager.Instance.DispatchEvent(EventType.OpenSpecialDungeonPopup, Rehearsal);
        play.Until(static () => Find<SpecialDungeonLobbyPopup>() is not null);
        Show(play, "lobby");
        return play;
    }

    /// <summary>
    /// Opens the events popup and leaves it open. The two steps give its list time to fill. The
    /// result is read from the list when it is enumerated, so use it before the popup changes.
    /// </summary>
    private static IEnumerable<long> ListEvents(Play play)
    {
        EventManager.Instance.DispatchEvent(EventType.OpenContentsEventPopup);
        play.Until(static () => Find<ContentsEventPopup>() is not null);
        play.Game.Host.Run(2);
        return Find<ContentsEventPopup>()!.Control.GetComponentInChildren<ContentsEventScroller>()!.DataList.Select(static row => row.TID);
    }

    /// <summary>
    /// Returns once the fight runs. The lookup gives null until the lobby is there, so this may
    /// also be called while the lobby is still coming.
    /// </summary>
    private static void Enter(Play play) => play.TapUntil(
        static () => Find<SpecialDungeonLobbyPopup>() is { } lobby ? FindControl<Button>(lobby.Control, static button => button.Name == "Enter") : null,
        static () => Scene is { State: SimulationScene.Phase.Running });

    private static void Show(Play play, string name)
    {
        play.Game.Host.RunSeconds(1f);
        play.Game.Host.SavePicture(Path.Combine(Pictures, $"{name}.png"));
    }
}
