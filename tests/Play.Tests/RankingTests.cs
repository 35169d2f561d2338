/*
 * Checks what lies around the arena's matches, again with client and server running together. The
 * first test opens the field's ranking, looks at the parties behind its entries and collects the
 * daily reward twice in a row. The second lets a season pass on the server's clock before the game
 * starts and expects its result once. The third drags a rune onto a hero with pointer events and
 * follows it into the fight on the field and into the replay of a match.
 */
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Heroes.Formation;
using Honeymoor.Game.Features.Heroes.Runes;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Modes.Competitive.Arena;
using Honeymoor.Game.Modes.Competitive.Rankings;
using Shared.Command;

namespace Honeymoor.Play.Tests;

/// <summary>What surrounds the matches: places, seasons and runes.</summary>
public sealed class RankingTests
{
    private static GameWidget Field => UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;

    [Fact]
    public void Everybody_in_a_ranking_shows_their_party_and_the_field_pays_once_a_day()
    {
        // Heroes who stay at home have stars, too.
        using var play = Begin(
            With(new() { Type = eAdminCommandType.AddHero, Variable1 = 1102001, Variable2 = 1 }, new() { Type = eAdminCommandType.HeroUpgrade }), isHunting: true);
        play.EnterField();
        Field.OnClickRanking();
        play.Until(static () => RankingData.Instance.GetList(eDefineMapType.Field) is { Count: > 0 });
        play.Game.Host.RunSeconds(0.5f);
        play.Game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "arena", "ranking.png"));

        var mine = RankingData.Instance.GetMyRanking(eDefineMapType.Field)!;
        // The score is the sum of the grades of the heroes on the field. The hero added above
        // stays out of the party, so counting every hero owned would give a different number.
        Assert.Equal(CharacterManager.Instance.MyHeroList.Sum(static hero => hero.GetGrade()), mine.Score);
        var canvas = UIManager.Instance.RootCanvas!;
        var best = FindControl<TapArea>(FindControl<RankingCake>(canvas)!)!;
        // A party can be opened from the cake for the best players and from the player's own row,
        // and both ways must lead to the same kind of popup. It is closed after each round, so the
        // next wait can't be met by the old one.
        foreach (var place in (Control[])[best, FindControl<RankingCellView>(canvas, row => row.KID == mine.KID)!])
        {
            play.Tap(place);
            play.Until(static () => Find<PlayerFormationPopup>() is not null);
            Assert.Null(FindControl<HeroCard>(Find<PlayerFormationPopup>()!.Control, static card => card.Copies.Length > 0));
            Find<PlayerFormationPopup>()!.ClosePopup();
        }

        var paid = 0;
        // The listener has to be in place before the reward is asked for, or the event would be
        // missed.
        EventManager.Instance.AddListener(new Counter(EventType.Ranking_ReceiveReward, () => paid++));
        var rewards = new RankingRewardPanel(eDefineMapType.Field);
        UIManager.Instance.RootCanvas!.Place(rewards);
        play.Game.Host.Run(2);
        // Two requests go out without waiting for an answer between them, like a double tap. The
        // reward must still be paid once, and the second request must leave no error behind.
        for (var i = 0; i < 2; i++) rewards.OnClickReceiveAll();
        play.Settle();
        Assert.Equal(eErrorCode.Succeed, Client.ErrorCode);
        Assert.False(Player.IsRankRewardEnabled());
        Assert.Equal(1, paid);
        Assert.NotEmpty(RankingData.Instance.ReservedReward.ToList());
    }

    [Fact]
    public void The_end_of_a_season_shows_on_the_field_once()
    {
        using var play = Begin(static async server =>
        {
            // The player enters the arena once and leaves at the end of this block, before the
            // clock moves on by 13 days. The season thus ends while nobody is playing.
            await using (var player = await server.Join("Lumo"))
                await player.Ask<NtfArenaResult>(new ReqArenaEnter { Type = eDefineArenaType.Arena, Count = 1 });
            server.Clock.Advance(TimeSpan.FromDays(13));
            return "Lumo";
        }, isHunting: true);
        play.Until(static () =>
        {
            // The condition also acts: on each round it dismisses a running dialog and closes the
            // connection popup, because the result stays hidden behind them.
            if (UIManager.Instance.DialogEventTID != 0) EventManager.Instance.DispatchEvent(EventType.PortraitDialog, 0L, false);
            // The result waits until the player has seen what came in meanwhile.
            Find<ConnectionPopup>()?.ClosePopup();
            return Find<ArenaSeasonRewardPopup>() is not null;
        });
        play.Game.Host.RunSeconds(0.5f);
        play.Game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "arena", "season.png"));
        Assert.NotNull(FindControl<Label>(Find<ArenaSeasonRewardPopup>()!.Control, static label => label.Text == "This waits for you among your letters."));
        Find<ArenaSeasonRewardPopup>()!.OnClickClose();
        // Asks for waiting popups again. The result has been seen, so it must not be among them.
        Field.OpenReservedPopup();
        play.Game.Host.RunSeconds(1f);
        Assert.Null(Find<ArenaSeasonRewardPopup>());
    }

    [Fact]
    public void A_rune_that_is_carried_to_a_hero_goes_into_the_next_fight()
    {
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.AllRune, Variable1 = 1 }), isHunting: true);
        play.EnterField();
        var hero = Player.HeroDataList[0];
        PickUp();
        // Whoever leaves with a rune in the hand comes back with empty hands.
        Find<RunePopup>()!.ClosePopup();
        play.Game.Host.RunSeconds(0.6f);
        // Releases the pointer only after the popup has closed, so the release reaches no rune.
        // PickUp then checks, on opening again, that nothing is still being dragged.
        play.Push(PointerAction.Up, UIManager.Instance.RootCanvas!);
        var cell = PickUp();
        play.Push(PointerAction.Move, FindControl<RuneHeroCell>(UIManager.Instance.RootCanvas!)!);
        play.Game.Host.SavePicture(Path.Combine(AppContext.BaseDirectory, "pictures", "arena", "rune.png"));
        play.Push(PointerAction.Up, FindControl<RuneHeroCell>(UIManager.Instance.RootCanvas!)!);
        // The server has to agree before the hero carries the rune, so the release alone isn't
        // enough to go on.
        play.Until(() => hero.RuneID == cell.Data!.TID);
        // The fight behind the screen goes on, and the rune helps there at once.
        var effect = cell.Data!.Table!.RuneEffect[0];
        // Looks for the rune's first effect among the states of the hero who is fighting on the
        // field, by type and by number. A state of the same type from another source doesn't
        // count.
        play.Until(() => CharacterManager.Instance.FindMyHero(hero.TID)!.SimulationCharacter!.FindAllState(effect.Type).Exists(state => state.TID == effect.ID));

        (Player.ArenaType, Player.QuickMatchPlaying) = (eDefineArenaType.Arena, true);
        Client.Owe(static () => Client.ReqArenaEnter(eDefineArenaType.Arena, 0));
        play.Until(static () => Player.ArenaReplayData is not null);
        // The replay's opening commands show what the match really started with: one of them must
        // name this hero together with this rune.
        Assert.Contains(Player.ArenaReplayData!.CommandList.OfType<InitCharacterCommand>(), command => command.TID == hero.TID && command.RuneTID == hero.RuneID);

        // A rune is picked up by holding: the pointer goes down and stays for 0.7 seconds, and
        // only then does the popup report a drag. The pointer is still down on return, so the
        // caller has to move or release it.
        RuneCell PickUp()
        {
            EventManager.Instance.DispatchEvent(EventType.Rune_OpenPopup);
            play.Game.Host.RunSeconds(0.6f);
            Assert.False(Find<RunePopup>()!.IsAnyDragged);
            var rune = FindControl<RuneCell>(UIManager.Instance.RootCanvas!)!;
            play.Push(PointerAction.Down, rune);
            play.Game.Host.RunSeconds(0.7f);
            Assert.True(Find<RunePopup>()!.IsAnyDragged);
            return rune;
        }
    }
}
