/*
 * Checks that a request is paid for once at most, whether the server refuses it or its answer is
 * lost on the way. Disturb sets up the fault before the request goes out, and ComeBack then waits
 * for the reconnect and gives the game time to repeat things by itself. The balance read after
 * that shows whether anything was paid twice. One test compares a whole round of purchases with
 * and without losses, the others follow a roulette spin and a series of summons.
 */
using Honeymoor.Game.Features.Economy.Roulette;
using Honeymoor.Game.Features.Economy.Summon;

namespace Honeymoor.Play.Tests;

/// <summary>What one tap may cost when the server refuses it, or when its answer gets lost.</summary>
public sealed class LostAnswerTests
{
    private const int Tickets = 100, SpinPrice = 10;
    private const long FreeTen = 1800120, TenForTickets = 1800121;

    /// <summary>
    /// Each request is paired with the name of the answer to cut. What a purchase needs must be
    /// provided in GoShopping, or it fails there with an error code.
    /// </summary>
    private static readonly (string Answer, Func<bool> Request)[] Purchases =
    [
        (nameof(AnsBuyInShop), static () => Client.ReqBuyInShop(16101, 16002, eDefineMetaType.Goods, 1, 0, 1)),
        (nameof(AnsGachaPickUp), static () => Client.ReqGachaPickUp(1800122)),
        (nameof(AnsHeroLevelUp), static () => Client.ReqHeroLevelUp(1100601)),
        (nameof(AnsPetLevelUp), static () => Client.ReqPetLevelUp(1900101)),
        (nameof(AnsUpgradeInfluence), static () => Client.ReqUpgradeInfluence(7001, eDefineStatType.Attack, 1)),
        (nameof(AnsUseItem), static () => Client.ReqUseItem(2202, 1, 0)),
        (nameof(AnsAdvReward), static () => Client.ReqAdvReward(101)),
        (nameof(AnsPlayRouletteResult), static () => Client.ReqPlayRoulette()),
        (nameof(AnsRelicPickUp), static () => Client.ReqRelicPickUp(1)),
        (nameof(AnsRewardQuest), static () => Client.ReqRewardQuest([11002])),
    ];

    [Fact]
    public void Who_loses_every_answer_has_what_others_have()
    {
        // The undisturbed round is the yardstick: losing each answer once must lead to the same
        // holdings, line by line.
        var calm = GoShopping(isLost: false);
        Assert.Equal(calm, GoShopping(isLost: true));
        // Two empty lists would be equal as well, so this makes sure that something was compared.
        Assert.True(calm.Count > 20);
    }

    [Theory]
    [InlineData(EButtonType.One, true)]
    [InlineData(EButtonType.Multi, true)]
    [InlineData(EButtonType.Auto, false)]
    public void A_spin_is_paid_once(EButtonType button, bool isLost)
    {
        using var play = Begin(With(Goods(eDefineGoods.RouletteTicket, Tickets)), isHunting: true);
        Hud(play).OnClickRoulleteEvent();
        play.Until(static () => Find<RouletteEventPopup>() is not null);
        var popup = Find<RouletteEventPopup>()!;
        play.Settle();

        Disturb(play, isLost, nameof(ReqPlayRoulette), nameof(AnsPlayRouletteResult));
        popup.OnClickRoulette(button);
        ComeBack(play, isLost);

        // A lost answer belongs to a spin the server has carried out, so 100 - 10 leaves 90. A
        // refused one costs nothing and leaves 100. A spin repeated after the reconnect would show
        // up as 80.
        var left = Tickets - (isLost ? SpinPrice : 0);
        Assert.Equal(left, Player.BrevansData.GetGoods(eDefineGoods.RouletteTicket));
        // The wheel is free again.
        Assert.NotNull(FindControl<Button>(popup.Control, static button => button is { Under: "10", ShownState: null }));
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(false, false)]
    [InlineData(true, true)]
    [InlineData(true, false)]
    public void Summons_that_go_on_by_themselves_end_without_a_result(bool isCompact, bool isLost)
    {
        using var play = Begin(With(Goods(eDefineGoods.GachaTiket_Hero, Tickets)), isHunting: true);
        Player.SkipNewHeroPlay = true;
        Player.UseCompressSummonResultView = isCompact;
        var hud = Hud(play);
        // Nobody pays while there are free ones.
        Assert.True(Client.ReqGachaPickUp(FreeTen));
        play.Settle();
        var summons = hud.Hub.Get<SummonPopup>(HudPopup.SummonPopup);
        summons.OpenPopup();
        play.Settle();
        // Has to be set before the request, as it makes the game go on with further summons of
        // this price after the result.
        UIManager.Instance.AutoSummongData = TableManager.Instance.Get<TableGachaPrice>(TenForTickets);
        Assert.True(Client.ReqGachaPickUp(TenForTickets));
        play.Settle();
        // The first paid summon goes through undisturbed: 100 - 10 leaves 90.
        Assert.Equal(Tickets - 10, Player.BrevansData.GetGoods(eDefineGoods.GachaTiket_Hero));

        // The fault is set only now, so it meets the next summon, which the game sends without any
        // tap.
        Disturb(play, isLost, nameof(ReqGachaPickUp), nameof(AnsGachaPickUp));
        ComeBack(play, isLost);
        // The series must be over, or the game would go on paying after the disturbance.
        Assert.Null(UIManager.Instance.AutoSummongData);

        // When the answer is lost, the second summon was still paid: 100 - 20 leaves 80. When it
        // is refused, only the first one counts and 90 are left.
        Assert.Equal(Tickets - (isLost ? 20 : 10), Player.BrevansData.GetGoods(eDefineGoods.GachaTiket_Hero));
        Assert.True(summons.IsActive);
    }

    /// <returns>What the player holds afterwards.</returns>
    private static List<string> GoShopping(bool isLost)
    {
        // Covers what the purchases use: plenty of each currency, the item 2202, the pet 1900101
        // and progress for the quest 11002.
        using var play = Begin(With(
            [.. ((eDefineGoods[])[eDefineGoods.Ruby, eDefineGoods.Gold, eDefineGoods.HeroExp, eDefineGoods.PetExp, eDefineGoods.RouletteTicket, eDefineGoods.RelicPiece])
                .Select(static goods => Goods(goods, 5_000_000)),
                new() { Type = eAdminCommandType.AddItem, Variable1 = 2202, Variable2 = 5 },
                new() { Type = eAdminCommandType.AddPet, Variable1 = 1900101, Variable2 = 1 },
                new() { Type = eAdminCommandType.UpdateQuest, Variable1 = 11002, Variable2 = 3 }]));
        foreach (var (answer, request) in Purchases)
        {
            if (isLost) play.Server.Server.Faults.CutAt(answer);
            play.Until(static () => Client.IsIdle);
            // Cleared before each request, so that the check below speaks of this purchase and not
            // of an earlier one.
            Client.ErrorCode = eErrorCode.Succeed;
            Assert.True(request());
            if (isLost) ComeBack(play, isLost);
            else play.Settle();
            // The answer's name stands on both sides only to tell in a failure which purchase it
            // was.
            Assert.Equal((answer, eErrorCode.Succeed), (answer, Client.ErrorCode));
        }
        // Everything becomes text, so a difference between two rounds can be read from the
        // failure. Items and heroes are sorted to keep the order in which they arrived out of the
        // comparison.
        return
        [
            .. Enum.GetValues<eDefineGoods>().Select(static goods => $"{goods} {Player.BrevansData.GetGoods(goods)}"),
            .. (Player.Items ?? []).OrderBy(static item => item.ItemTable.ID).Select(static item => $"item {item.ItemTable.ID} {item.StackCount}"),
            .. Player.HeroDataList.OrderBy(static hero => hero.TID).Select(static hero => $"hero {hero.TID} {hero.Level} {hero.Stack}"),
            .. Player.PetDictionary.Values.Select(static pet => $"pet {pet.TID} {pet.Level}"),
            $"training {Player.FindInfluenceMaxLevel(7001, eDefineStatType.Attack)}",
        ];
    }

    /// <summary>
    /// Must be called before the request it is meant for. A cut answer leaves the work done on the
    /// server, a refusal leaves it undone.
    /// </summary>
    private static void Disturb(Play play, bool isLost, string request, string answer)
    {
        if (isLost) play.Server.Server.Faults.CutAt(answer);
        else play.Server.Server.Faults.Refuse(request, eErrorCode.Failed);
    }

    /// <summary>Whatever wants to ask again gets the time for it.</summary>
    private static void ComeBack(Play play, bool isLost)
    {
        if (isLost)
        {
            // The game has to be seen leaving play first. Just after the request it may still
            // count as in play, and the next wait would then end before the connection was lost.
            play.Until(static () => !Client.IsInPlay);
            play.Until(static () => Client is { IsReconnectFlow: false, IsInPlay: true }, 0.1f);
        }
        // Five rounds of two seconds give at least ten seconds of game time, in which an unwanted
        // repetition would show.
        for (var i = 0; i < 5; i++)
        {
            play.Game.Host.RunSeconds(2f);
            play.Settle();
        }
    }

    private static ReqAdminCommand Goods(eDefineGoods goods, int amount) =>
        new() { Type = eAdminCommandType.UpdateGoods, Variable1 = (long)goods, Variable2 = amount };

    private static GameWidget Hud(Play play)
    {
        // The hud is looked up only once the player's leader exists.
        play.Until(static () => CharacterManager.Instance.MyLeader is not null);
        return UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!;
    }
}
