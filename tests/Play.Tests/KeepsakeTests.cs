/*
 * Dresses heroes with trinkets and runes and claims the steps of an album, through the screens a
 * player would use. Each test begins a game with the heroes and goods it needs, waits for the
 * field, opens its screen by event and taps buttons found by icon, kind or name. The outcome is
 * read from the player's data, and for the first trinket also from the leader who is fighting.
 * Several tests close a screen, beat a boss or drop the connection halfway, to see that what was
 * begun still ends properly.
 */
using Honeymoor.Game.Features.Heroes.Accessories;
using Honeymoor.Game.Features.Heroes.Collections;
using Honeymoor.Game.Features.Heroes.Power;
using Honeymoor.Game.Features.Heroes.Runes;

namespace Honeymoor.Play.Tests;

/// <summary>A player dresses a hero up and fills albums, with the buttons on the screen.</summary>
public sealed class KeepsakeTests
{
    private const long Bram = 1100601, Wim = 1100101;

    [Fact]
    public void A_trinket_helps_its_hero_on_the_page_and_in_the_fight()
    {
        using var play = Begin(With(Command(eAdminCommandType.AddHero, Bram, 20), Goods(eDefineGoods.AccessoryPiece, 100)), isHunting: true);
        var screen = OpenTrinkets(play);
        // Both are taken before the ring is bought, as the checks below compare against them.
        var (attack, power) = (Attack(), CharacterStatTypeHelper.GetPower(Player.FindHeroData(Bram), eDefinePresetType.None));

        // The ring, which opens first, is chosen.
        play.Tap(FindControl<Button>(screen.Control, static button => button.Kind == ButtonKind.Primary)!);
        play.Settle();
        play.Game.Host.Run(2);
        Assert.Equal([9201], Player.GetAccessoryList(Bram)!);
        // The ring is worth three per cent, with half a point allowed for rounding: an attack of
        // 1000 has to become 1029.5 to 1030.5.
        Assert.Equal(attack * 1.03f, Attack(), 0.5f);
        Assert.True(CharacterStatTypeHelper.GetPower(Player.FindHeroData(Bram), eDefinePresetType.None) > power);

        // All that the rest buys, for all trinkets that are open, one answer after the other.
        FindControl<Button>(screen.Control, static button => button.Icon == "upgrade")!.Click();
        play.Game.Host.RunSeconds(0.5f);
        FindControl<Button>(Find<AccessoryUpgradeResultPopup>()!.Control, static button => button.Name == "Confirm")!.Click();
        play.Until(static () => Player.GetAccessoryList(Bram)!.Count == 2);
        play.Settle();
        // The rest need not be nothing: of the 100 pieces granted, up to 23 may remain.
        Assert.True(Player.BrevansData.GetGoods(eDefineGoods.AccessoryPiece) < 24, "Something is left.");
        Assert.Null(Find<AccessoryUpgradeResultPopup>());

        // Read from the leader's simulated character, so the bonus has to reach the fight and not
        // just the page.
        static float Attack() => CharacterManager.Instance.MyLeader!.SimulationCharacter!.Stat.GetStat(eDefineStatType.Attack);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void All_trinkets_rise_though_the_player_leaves_unless_one_is_refused(bool isRefused)
    {
        using var play = Begin(With(Command(eAdminCommandType.AddHero, Bram, 20), Goods(eDefineGoods.AccessoryPiece, 100)), isHunting: true);
        var screen = OpenTrinkets(play);
        play.Tap(FindControl<Button>(screen.Control, static button => button.Icon == "upgrade")!);
        // The refusal and the delay are in place before the confirmation, so they meet the first
        // request of the series, and the screen is closed while its answer is still out.
        if (isRefused) play.Server.Server.Faults.Refuse(nameof(ReqHeroAccessoryLevelUp), eErrorCode.DataBaseError);
        Client.NetworkDelay = 1f;
        play.Tap(FindControl<Button>(Find<AccessoryUpgradeResultPopup>()!.Control, static button => button.Name == "Confirm")!);
        screen.CloseAllChildPopup();
        Assert.True(screen.ClosePopup());
        var isDone = false;
        // With the screen gone no popup tells when the series is over, so this callback marks the
        // moment from which the trinkets may be counted.
        Client.Owe(() => isDone = true);
        play.Until(() => isDone);
        // A refusal of the first request must end the whole series, so none is owned; otherwise
        // all three are. A hero without a list counts as having none.
        Assert.Equal(isRefused ? 0 : 3, Player.GetAccessoryList(Bram)?.Count ?? 0);
    }

    [Fact]
    public void Steps_of_an_album_are_claimed_together_and_both_sides_count_the_same_bonus()
    {
        // Wim is added before the levels are set, so that Wim is among the heroes who are raised
        // to 120.
        using var play = Begin(With(Command(eAdminCommandType.AddHero, Wim, 1), Command(eAdminCommandType.AllHeroLevel, 120, 0)), isHunting: true);
        Field(play).Hub.OpenPopup(HudPopup.CollectionPopup);
        play.Game.Host.RunSeconds(0.5f);
        EventManager.Instance.DispatchEvent(EventType.OpenCollectionDirectly, Wim);
        play.Game.Host.RunSeconds(0.5f);
        var page = Find<CollectionInformationPopup>()!;
        // Noted before the gift is tapped. Each of the two heroes brings 20 and 40 rubies, so 120
        // must be added by one tap.
        var rubies = Player.BrevansData.GetGoods(eDefineGoods.Ruby);
        play.Tap(FindControl<Button>(page.Control, static button => button.Icon == "gift")!);
        play.Settle();
        Assert.Equal(17011, Player.GetCollectionData(Wim, eDefineCollectionCondition.CollectionCondition_Level)!.ID);
        // Two steps of Wim and two of Bram, who keeps the same watch.
        Assert.Equal(rubies + 2 * (20 + 40), Player.BrevansData.GetGoods(eDefineGoods.Ruby));

        var bonuses = Bonuses();
        Client.DisconnectClient(reconnectEnabled: true);
        // The loss is awaited first. Without this the next wait could end at once on the old
        // connection, and the bonuses would be compared before anything was loaded anew.
        play.Until(static () => !Client.IsInPlay);
        play.Until(static () => Client is { IsInPlay: true, IsReconnectFlow: false });
        Assert.Equal(bonuses, Bonuses());

        static List<(long, float)> Bonuses()
        {
            var stats = new List<(long StatusDeltaID, float Value)>();
            Player.GetCollectionTotalAccrueStatInformation(stats, []);
            // Sorted, because the comparison goes entry by entry and the order of the list has no
            // meaning here.
            return [.. stats.OrderBy(static stat => stat.StatusDeltaID)];
        }
    }

    [Fact]
    public void A_rune_waits_for_its_hero_while_bosses_fall()
    {
        using var play = Begin(With(Command(eAdminCommandType.AllRune, 1, 0)), isHunting: true);
        play.EnterField();
        EventManager.Instance.DispatchEvent(EventType.Rune_OpenPopup);
        play.Game.Host.RunSeconds(0.5f);
        var (screen, hero) = (Find<RunePopup>()!, Player.HeroDataList[0]);

        Choose();
        // The boss falls between the choice of the rune and the choice of the hero, and the screen
        // must still be equipping afterwards.
        play.BeatBoss();
        play.Tap(FindControl<RuneHeroCell>(screen.Control)!);
        play.Until(() => hero.RuneID > 0 && !screen.IsEquipping);

        // In the second round the hero already wears a rune, so the tap leads to a question. This
        // time the boss falls while that question is open.
        var before = hero.RuneID;
        Choose();
        play.Tap(FindControl<RuneHeroCell>(screen.Control)!);
        play.BeatBoss();
        play.Tap(FindControl<Button>(Find<RuneReplacePopup>()!.Control, static button => button.Name == "Confirm")!);
        play.Until(() => hero.RuneID != before && !screen.IsEquipping);

        // Leaves the screen waiting for a hero. Just a rune of which one is left will do, as the
        // first round has used one up.
        void Choose()
        {
            play.Tap(FindControl<RuneCell>(screen.Control, cell => cell.Data is { } rune && screen.CountLeft(rune) > 0)!);
            play.Tap(FindButton(screen.Control, Texts.Find("UI_Rune_PutOn"))!);
            Assert.True(screen.IsEquipping);
        }
    }

    /// <summary>The hero may wear three of them.</summary>
    private static AccessoryPopup OpenTrinkets(Play play)
    {
        Field(play);
        // One grade at a time: each request has to be accepted, and its answer is let in before
        // the next one is sent.
        for (var grade = 0; grade < 3; grade++)
        {
            Assert.True(Client.ReqHeroUpgrade([Bram]));
            play.Settle();
        }
        EventManager.Instance.DispatchEvent(EventType.ShowAccessory, Bram);
        play.Game.Host.RunSeconds(0.5f);
        return Find<AccessoryPopup>()!;
    }

    /// <summary>
    /// Waits for the leader as well as for the widget, since the tests read the leader's attack or
    /// send requests right after it.
    /// </summary>
    private static GameWidget Field(Play play)
    {
        play.Until(static () => UIManager.Instance.RootCanvas?.GetComponentInChildren<GameWidget>() is not null
            && CharacterManager.Instance.MyLeader is not null);
        return UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;
    }

    private static ReqAdminCommand Command(eAdminCommandType type, long first, long second) => new() { Type = type, Variable1 = first, Variable2 = second };

    /// <summary>
    /// The command carries the kind of goods as a number in its first variable and the amount in
    /// its second.
    /// </summary>
    private static ReqAdminCommand Goods(eDefineGoods goods, long amount) => Command(eAdminCommandType.UpdateGoods, (long)goods, amount);
}
