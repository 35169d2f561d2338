/*
 * Supplies mixed rewards to screens and tests, and shows the three reward popups with them. Packet
 * gives them in the form a server answer has, and Bundle wraps the same content in the RewardData
 * that the common popup takes.
 */
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Tests.Screens;

namespace Honeymoor.Game.Tests.Features.Economy.Rewards;

/// <summary>Rewards of all kinds for screens that show some.</summary>
internal static class SampleRewards
{
    /// <summary>Goods, items and a hero, by the rows that the game's own tables begin with.</summary>
    public static RewardResultPacket Packet(int items)
    {
        var packet = new RewardResultPacket();
        Add(eDefineMetaType.Goods, (long)eDefineGoods.Gold, 1_840_000);
        Add(eDefineMetaType.Goods, (long)eDefineGoods.HeroExp, 52_300);
        Add(eDefineMetaType.Goods, (long)eDefineGoods.BrevansExp, 18_940);
        Add(eDefineMetaType.Goods, (long)eDefineGoods.Ruby, 60);
        Add(eDefineMetaType.Hero, 1100601, 1);
        // The amount comes from the id, so it is the same on every run and lies between 1 and 97:
        // item 2101 gives 64 + 1 = 65.
        foreach (var row in TableManager.Instance.GetGroup<TableItem>()!.GetList().Take(items)) Add(eDefineMetaType.Item, row.ID, row.ID % 97 + 1);
        return packet;

        void Add(eDefineMetaType type, long id, long amount) => packet.Rewards.Add(new RewardResultPacket.Reward { Type = type, TID = id, Amount = amount });
    }

    public static RewardData Bundle(int items)
    {
        var bundle = new RewardData();
        bundle.Add(Packet(items));
        return bundle;
    }
}

public sealed class RewardSamples : ScreenSamples
{
    public RewardSamples()
    {
        Add(canvas => canvas.Place(new CommonRewardPopup { AutoClose = false }), view =>
        {
            view.SetReward(SampleRewards.Bundle(items: 9));
            view.OpenPopup();
        });
        // Fifty items and the five fixed rewards make up to 55 entries, enough to fill a long
        // list.
        Add(canvas => canvas.Place(new BoxRewardPopup { AutoClose = false }), view => view.SetData(2101, SampleRewards.Packet(items: 50)));
        Add(canvas => canvas.Place(new QuestRewardPopup { AutoClose = false }), view => view.AppendData(10001, 1));
    }
}
