/*
 * Opens nine screens one after the other and checks that each brings up a help page and enters
 * that page's number in the save data. The test hands AssertHelp an action and a page number;
 * AssertHelp opens, waits, checks, takes one picture with the page and one of the screen below,
 * and closes everything for the next round.
 */
using Honeymoor.Game;
using Honeymoor.Game.Features.Settings.Help;
using Honeymoor.Game.Modes.Dungeon.Dungeons;

namespace Honeymoor.Play.Tests;

/// <summary>Whoever sees a screen for the first time is told what it is for.</summary>
public sealed class HelpTests
{
    private static readonly string Pictures = Path.Combine(AppContext.BaseDirectory, "pictures", "help");

    [Fact]
    public void Screens_and_dungeons_open_their_own_pages()
    {
        using var play = Begin(With(Contests.GrownUp(eDefineGoods.ArenaTicket, level: 100)), isHunting: true);
        play.EnterField();
        var hub = UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.Hub;
        // Emptied so that HasHelp can be true below just for pages that open from here on.
        Player.BrevansSaveData!.HelpTIDList.Clear();

        foreach (var (popup, page) in new[]
        {
            (HudPopup.RelicPopup, 3021L), (HudPopup.CollectionPopup, 3061L), (HudPopup.ArenaLobbyPopup, 4031L), (HudPopup.RankingPopup, 5021L),
        })
            AssertHelp(() => hub.OpenPopup(popup), page);
        AssertHelp(static () => GameEvents.ShowAccessory.Raise(Player.HeroDataList[0].TID), 2061);
        // Lobby and page count up together: dungeon 2 sets lobby 4003 and expects page 4013. The
        // action runs inside this round, so it reads the current value of the loop variable.
        for (var dungeon = 0; dungeon < 5; dungeon++)
        {
            AssertHelp(() =>
            {
                var lobby = hub.Get<DungeonLobbyPopup>(HudPopup.DungeonLobbyPopup);
                lobby.SetData(4001 + dungeon);
                lobby.OpenPopup();
            }, 4011 + dungeon);
        }

        void AssertHelp(Action open, long page)
        {
            open();
            play.Until(static () => Find<HelpPopup>() is not null);
            Assert.True(Player.BrevansSaveData!.HasHelp(page));
            play.Game.Host.RunSeconds(0.5f);
            play.Game.Host.SavePicture(Path.Combine(Pictures, $"{page}.png"));
            Find<HelpPopup>()!.ClosePopup();
            play.Game.Host.RunSeconds(0.3f);
            play.Game.Host.SavePicture(Path.Combine(Pictures, $"{page}-below.png"));
            UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.CloseAllPopup();
            play.Game.Host.RunSeconds(0.3f);
        }
    }
}
