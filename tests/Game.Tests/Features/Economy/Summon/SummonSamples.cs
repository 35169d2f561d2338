/*
 * Builds a player with summons behind them and registers the summon popups with that player. Enter
 * gives goods, levels and an entry for each banner in the table; Banner finds one of those
 * entries, so Enter has to run before it. Result makes up the outcome of a number of draws by
 * fixed arithmetic instead of chance, so the result popups get the same heroes on each run.
 */
using Honeymoor.Game.Features.Economy.Summon;
using Honeymoor.Game.Tests.Screens;
using Honeymoor.Game.Tests.View;

namespace Honeymoor.Game.Tests.Features.Economy.Summon;

/// <summary>A player who has summoned for a while, and what a summon brings.</summary>
internal static class SampleSummons
{
    public const long OpenStage = 18001;
    private const long HeroRow = 1100101;

    private static DataManager Player => DataManager.Instance;

    public static void Enter()
    {
        HuntingPlayer.Fill(rank: 34);
        foreach (var (goods, amount) in new[] { (eDefineGoods.GachaTiket_Hero, 34L), (eDefineGoods.Ruby, 4_850L), (eDefineGoods.GachaTiket_Pet,
            3L), ((eDefineGoods)4, 212L) })
        {
            Player.BrevansData.SetGoods(goods, amount);
        }
        // RewardedLevel is two behind Level here, while for the pets below both are 1.
        Player.SetGachaTypeData(new GachaTypePacket { GachaType = eDefineGachaType.Gacha_Hero, Level = 4, Exp = 321, RewardedLevel = 2 });
        Player.SetGachaTypeData(new GachaTypePacket { GachaType = eDefineGachaType.Gacha_Pet, Level = 1, Exp = 12, RewardedLevel = 1 });
        foreach (var row in TableManager.Instance.Rows<TableGacha>()) Player.SetGachaData(new GachaDataPacket { TID = row.ID, Exp = 60 });
    }

    public static GachaData Banner => Player.GetGachaData(OpenStage)!;

    /// <summary>Heroes of all tiers, some of them new, some with a present.</summary>
    public static GachaRewardResultPacket Result(int draws)
    {
        var heroes = TableManager.Instance.Rows<TableCharacter>().Where(static row => row.IsHero && row.ID >= HeroRow).ToList();
        var result = new GachaRewardResultPacket();
        for (var i = 0; i < draws; i++)
        {
            // Steps of seven spread the draws over the list: in one of more than 14 heroes, draws
            // 0, 1 and 2 take heroes 0, 7 and 14, and the remainder leads back to the start. An
            // empty list would divide by zero.
            var hero = heroes[i * 7 % heroes.Count];
            // Of 11 draws, numbers 1, 5 and 9 are new, and by the next condition 2 and 7 get a
            // second reward in their pack.
            List<RewardResultPacket.Reward> pack = [new() { Type = eDefineMetaType.Hero, TID = hero.ID, Amount = 1, IsNew = i % 4 == 1 }];
            if (i % 5 == 2) pack.Add(new RewardResultPacket.Reward { Type = eDefineMetaType.Goods, TID = 4, Amount = 5 });
            result.RewardPacks.Add(pack);
        }
        return result;
    }
}

public sealed class SummonSamples : ScreenSamples
{
    public SummonSamples() : base(SampleSummons.Enter)
    {
        Add<SummonPopup>(view =>
        {
            view.OpenPopup();
            // The guest's banner has more to show than the others.
            view.OnClickSelectNextItem();
        });
        Add<SummonResultPopup>((game, view) =>
        {
            view.OpenPopup();
            view.SetData(SampleSummons.Result(11), SampleSummons.Banner);
            view.OnClickSkip();
            // Nobody closes the presentations of the best here.
            Assert.True(game.Host.RunUntil(() =>
            {
                // The event is sent again at each check, since more than one presentation may have
                // to be ended before the popup is finished; if it never finishes, the assertion
                // fails.
                EventManager.Instance.DispatchEvent(EventType.EndSummonCardOpen);
                return view.IsFinished;
            }));
        });
        Add<SummonResultScrolledPopup>(view =>
        {
            view.OpenPopup();
            view.SetData(SampleSummons.Result(33), SampleSummons.Banner, null);
        });
        Add<SummonNewHeroPopup>((game, view) =>
        {
            view.SetData(TableManager.Instance.Rows<TableCharacter>().First(static row => row is { IsHero: true, Tier: 5 }).ID, isNew: true);
            view.OpenPopup();
            // The hero has entered, and would soon leave again.
            game.Host.RunSeconds(1.3f);
            // At a thousandth of the speed the hero stays in view: a second of frames moves the
            // clock by one millisecond.
            game.Runtime.Clock.Scale = 0.001f;
        });
        Add<SummonLevelInformationPopup>(view =>
        {
            view.SetData(eDefineGachaType.Gacha_Hero);
            view.OpenPopup();
        });
        Add<SummonProbabilityPopup>(view =>
        {
            view.SetData(SampleSummons.Banner, 4);
            view.OpenPopup();
        });
        Add<SummonMileagePopup>(view =>
        {
            view.SetData(SampleSummons.OpenStage);
            view.OpenPopup();
        });
        Add<SummonMileageExchangePopup>(view =>
        {
            // The ID comes from the first row, so the exchange table must not be empty.
            view.SetData(TableManager.Instance.Rows<TableGachaExchangeShop>()[0].ID);
            view.OpenPopup();
        });
        Add<SummonMileageExchangeResult>(view =>
        {
            view.SetData(eDefineMetaType.Hero, 1100601, isNew: true);
            view.OpenPopup();
        });
    }
}
