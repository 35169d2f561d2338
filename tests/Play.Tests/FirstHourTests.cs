/*
 * Plays the opening steps of a new account through client requests and checks what the client then
 * holds in Player and QuestManager. Each test opens its own play with Begin, whose optional
 * callback prepares the server first and returns the name to sign in with, or null. A request
 * returns at once with whether it was taken up, so Settle has to run before its outcome is read.
 */
namespace Honeymoor.Play.Tests;

/// <summary>What a new player does first, from the sign-in on, with everything real but the window.</summary>
public sealed class FirstHourTests
{
    [Fact]
    public void A_new_player_stands_on_the_field_with_a_hero()
    {
        using var play = Begin();

        Assert.Equal("Honeymoor", Player.BrevansData.Name);
        Assert.Equal((1, 1), (Player.MapRank, Player.MaxMapRank));
        Assert.Equal([0L], play.World.LoadedMaps);
        Assert.True(Player.AutoPlaying);
        var hero = Assert.Single(Player.HeroDataList);
        Assert.Equal([hero.TID], Player.GetFormationData(eDefinePresetType.PresetField, 0).HeroDict.Keys);
        Assert.NotEmpty(QuestManager.Instance.QuestDataList);
        Assert.NotNull(Player.GetShopDataList(eDefineShopType.Default));
    }

    [Fact]
    public void Whoever_has_played_before_goes_on()
    {
        // The callback joins once as "Lumo", leaves that connection and hands the name back, so
        // the game goes on with the account that now exists.
        using var play = Begin(static async server =>
        {
            await using (await server.Join("Lumo")) return "Lumo";
        });
        Assert.Equal("Lumo", Player.BrevansData.Name);
    }

    [Fact]
    public void A_taken_name_gets_a_number()
    {
        using var play = Begin(static async server =>
        {
            // The player of this machine is somebody else.
            await server.Server.FindOrMakeOwnPlayerID("Somebody");
            // The name is taken before the game begins. Returning null lets the game sign up as a
            // new player, who then becomes "Honeymoor2".
            await using (await server.Join("Honeymoor")) return null;
        });
        Assert.Equal("Honeymoor2", Player.BrevansData.Name);
    }

    [Fact]
    public void Heroes_grow_and_friends_join()
    {
        const long freeTen = 1800120;
        using var play = Begin();
        var hero = Player.HeroDataList[0].TID;
        play.Hunt(20);
        // Read after the hunt and before the request, so the comparison below sees only what the
        // level cost.
        var exp = Player.BrevansData.GetGoods(eDefineGoods.HeroExp);

        Assert.True(Client.ReqHeroLevelUp(hero));
        play.Settle();
        Assert.Equal(2, Player.FindHeroData(hero)!.Level);
        Assert.True(Player.BrevansData.GetGoods(eDefineGoods.HeroExp) < exp);

        var events = play.Game.RecordEvents();
        Assert.True(Client.ReqGachaPickUp(freeTen));
        // Asked again before anything has settled, the same draw must be refused. The single
        // ShowSummonResult below shows that only one went through.
        Assert.False(Client.ReqGachaPickUp(freeTen));
        play.Settle();
        Assert.True(Player.HeroDataList.Count > 1);
        Assert.Single(events, static line => line.StartsWith("ShowSummonResult(", StringComparison.Ordinal));

        var friend = Player.HeroDataList.First(other => other.TID != hero).TID;
        Assert.True(Client.ReqSavePreset(eDefinePresetType.PresetField, 1, "2", [(hero, 0), (friend, 3)]));
        play.Settle();
        // Asks for the presets anew, so that slots 0 and 3 are compared after another answer from
        // the server.
        Assert.True(Client.ReqPreset());
        play.Settle();
        Assert.Equal(new Dictionary<long, int> { [hero] = 0, [friend] = 3 }, Player.GetFormationData(eDefinePresetType.PresetField, 1).HeroDict);
        Assert.Equal(1, Player.FormationNum);
    }

    [Fact]
    public void Quests_are_counted_rewarded_and_followed()
    {
        const long walk = 10001;
        using var play = Begin();
        var gold = Player.BrevansData.GetGoods(eDefineGoods.Gold);

        QuestManager.Instance.UpdateQuest(eDefineConditionType.MoveCharacter, 0, 1);
        play.Settle();
        // A missing quest yields default, which is (false, false) and fails against (true, false)
        // without a null reference.
        Assert.Equal((true, false), QuestManager.Instance.FindQuestData(walk) is { } quest ? (quest.IsCompleteCondition(), quest.RewardCompleted) : default);
        QuestManager.Instance.AddQuestReward(walk);
        play.Until(() => Player.BrevansData.GetGoods(eDefineGoods.Gold) > gold);
        play.Settle();

        // The wait above ends at the first rise of gold. Only after Settle is the sum exact, and a
        // second payment would show as more than 200.
        Assert.Equal(gold + 200, Player.BrevansData.GetGoods(eDefineGoods.Gold));
        Assert.Null(QuestManager.Instance.FindQuestData(walk));
    }

    [Fact]
    public void A_beaten_rank_leads_to_the_next()
    {
        using var play = Begin();
        Assert.True(Client.ReqClearMap());
        play.Settle();
        // The player starts with 1 as the highest rank, so the clear must be settled before rank 2
        // is asked for.
        Assert.True(Client.ReqEnterMap(Player.MapID, 2));
        play.Settle();
        Assert.Equal(2, Player.MapRank);
    }
}
