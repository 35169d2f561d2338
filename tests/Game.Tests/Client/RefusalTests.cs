namespace Honeymoor.Game.Tests.Client;

/// <summary>What the game does when the server says no.</summary>
public sealed class RefusalTests : IDisposable
{
    private readonly ClientGame _game = new();

    private static Network.Client Client => ClientGame.Client;

    private static DataManager Player => DataManager.Instance;

    [Theory]
    [InlineData("", eErrorCode.DuplicateLogin, "DuplicateLogin", "")]
    [InlineData("ReqCreateBrevans", eErrorCode.DuplicateBrevansName, "BrevansCreateDuplication", "")]
    [InlineData("ReqChangeName", eErrorCode.ChnageNameLimitTime, "BrevansCreateNameLimitTime", "")]
    [InlineData("ReqFieldRankerDetail", eErrorCode.IlligalNotRanker, "", "ReqFieldRank ReqFieldRanks")]
    [InlineData("ReqLoginWithQXL", eErrorCode.AbuseOTPLogin, "OTP", "")]
    [InlineData("ReqSavePreset", eErrorCode.PresetCountErr, "", "ReqPreset")]
    [InlineData("ReqCarnivalShopBuy", eErrorCode.IlligalCarnivalExpireTime, "CarnivalEventExpired", "")]
    [InlineData("ReqFieldDailyReward", eErrorCode.IlligalMapDailyRewardTime, "Ranking_ReloadReward", "")]
    [InlineData("ReqArenaEnter", eErrorCode.IlligalArenaSeasonProceeding, "ArenaEnterFailed", "")]
    [InlineData("ReqPlayRoulette", eErrorCode.IlligalRouletteNotEnoughGoods, "GoodsUpdate", "")]
    [InlineData("ReqEnterMap", eErrorCode.Failed, "MapRankUpdate(1L, 4L)", "")]
    [InlineData("ReqMail", eErrorCode.Failed, "", "")]
    public void Each_code_has_its_reaction(string request, eErrorCode error, string events, string requests)
    {
        (Player.BrevansData.MapTID, Player.BrevansData.MapRank, Player.RankingMapType) = (1, 4, eDefineMapType.Field);
        Assert.Equal(events, string.Join(' ', _game.Tell(new AnsNak { Type = request, Error = error })));
        Assert.Equal(requests, string.Join(' ', _game.Asked()));
        Assert.Equal(error, Client.ErrorCode);
    }

    [Theory]
    [InlineData("ReqUpgradeInfluence", eErrorCode.Failed)]
    [InlineData("", eErrorCode.IlligalInfluencePriceLevel)]
    public void Gold_that_was_spent_in_advance_is_free_again(string request, eErrorCode error)
    {
        Player.BrevansData.SetGoodsLock(eDefineGoods.Gold, (1, true));
        _game.Tell(Gold(50));
        Assert.Equal(0, Player.BrevansData.GetGoods(eDefineGoods.Gold));
        _game.Tell(new AnsNak { Type = request, Error = error }, Gold(50));
        Assert.Equal(50, Player.BrevansData.GetGoods(eDefineGoods.Gold));
    }

    [Theory]
    [InlineData("ReqRelicLevelUp", eErrorCode.IlligalRelicMaxLevel)]
    [InlineData("ReqRelicSell", eErrorCode.Failed)]
    [InlineData("", eErrorCode.IlligalRelicGroupIDOwn)]
    public void Relics_are_free_again(string request, eErrorCode error)
    {
        _game.Tell(new AnsRelics { Relics = [new RelicDataPacket { GroupID = 1, Level = 1 }] });
        var relic = Player.GetCurrentRelicDatas().Single();
        relic.IsLock = true;
        Assert.Equal(["RelicReset"], _game.Tell(new AnsNak { Type = request, Error = error }));
        Assert.False(relic.IsLock);
    }

    [Fact]
    public void Items_can_be_used_again()
    {
        Assert.True(Client.ReqUseItem(1, 1, 0));
        Assert.False(Client.ReqUseItem(1, 1, 0));
        _game.Tell(new AnsNak { Type = "ReqUseItem", Error = eErrorCode.Failed });
        Assert.True(Client.ReqUseItem(1, 1, 0));
        _game.Tell(new AnsUseItem());
        Assert.True(Client.ReqUseItem(1, 1, 0));
    }

    [Theory]
    [InlineData(eErrorCode.BlockLogin)]
    [InlineData(eErrorCode.IlligalAuthenticationLogin)]
    [InlineData(eErrorCode.IlligalPacketVersion)]
    public void Some_refusals_end_the_game(eErrorCode error)
    {
        _game.Tell(new AnsNak { Type = "ReqLoginWithKorvath", Error = error });
        Assert.True(GlobalManager.Instance.Quitted);
        Assert.False(Client.ReqMail());
    }

    [Fact]
    public void Closed_modes_are_shown_as_closed()
    {
        Client.ReqBossRush();
        _game.Tell(new AnsNak { Error = eErrorCode.IlligalChaosRuinsSeasonDisable }, new AnsNak { Error = eErrorCode.IlligalBossrushDisable });
        Assert.Null(Client.LastSendedPacketType);
        Assert.Equal(2, Player.ChaosRuinData.State);
        Assert.False(Player.BossRushData.BossRushEnabled);
    }

    [Fact]
    public void A_formation_that_was_not_saved_is_fetched_again()
    {
        Client.ReqSavePreset(eDefinePresetType.PresetField, 0, "1", []);
        _game.Tell(new AnsSavePreset { err = eErrorCode.PresetCountErr });
        Assert.Equal(["ReqSavePreset", "ReqPreset"], _game.Asked());
    }

    public void Dispose() => _game.Dispose();

    private static NtfUpdateGoods Gold(long amount) => new() { GoodsList = [new GoodsDataPacket { TID = eDefineGoods.Gold, Amount = amount }] };
}
