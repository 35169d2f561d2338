/*
 * Builds a player who is part of the way through the dungeon modes, and the screens that show
 * this. SampleDungeons.Enter fills the DataManager singleton, and other samples call it too before
 * they add their own state. DungeonSamples passes it to its base and then lists the views with the
 * data each one needs. Some views get their data before they open and some after, so keep the
 * order of the calls when changing an entry.
 */
using Honeymoor.Game.Modes.Dungeon.Dungeons;
using Honeymoor.Game.Modes.Dungeon.MonsterLab;
using Honeymoor.Game.Modes.Dungeon.Suppression;
using Honeymoor.Game.Tests.Features.Economy.Rewards;
using Honeymoor.Game.Tests.Screens;
using Honeymoor.Game.Tests.View;

namespace Honeymoor.Game.Tests.Modes.Dungeon;

/// <summary>A player who has come some way in all dungeon modes.</summary>
internal static class SampleDungeons
{
    public const long Library = 4002;
    public const long LastResearch = 4106;

    /// <summary>
    /// Looked up anew at each use, so the row belongs to the tables that are loaded now and is not
    /// kept from an earlier game.
    /// </summary>
    public static TableDungeon Row => TableManager.Instance.Get<TableDungeon>(Library)!;

    /// <summary>
    /// Needs loaded tables. It starts with HuntingPlayer.Fill, and what follows builds on that
    /// player.
    /// </summary>
    public static void Enter()
    {
        HuntingPlayer.Fill(rank: 34);
        var player = DataManager.Instance;
        player.CalculateMaxTeamCapacity();
        foreach (var row in DungeonListScroller.Daily)
        {
            player.DungeonData.SetLevel(row.ID, 24, checkPopupPackage: false);
            player.DungeonData.SetPassInfo(row.ID, 20, 0, 0);
            // The keys vary with the order of the dungeon: orders 1, 2 and 3 give 2, 1 and 0 keys,
            // and order 4 gives 3. So a list shows full, partly used and empty dungeons together.
            player.BrevansData.SetGoods(row.MetaID, 3 - row.DungeonOrder % 4);
            player.BrevansData.SetGoodsTimer(row.MetaID, 42_127);
        }
        player.BrevansData.SetGoods(eDefineGoods.Request, 2);
        player.EventSummonLevel = 29;
        // The four levels add up to 46, which is past the 20 listed in the reward data below.
        player.SetMonsterResearchData([new() { TID = 4101, Level = 20 }, new() { TID = 4102, Level = 14 }, new() { TID = 4103, Level = 9 }, new() { TID = 4104, Level = 3 }]);
        player.SetMonsterResearchRewardData([new() { TID = 1, Levels = [20] }]);
        // Amounts rise by 30 from one essence to the next: 3101 gets 60 and 3106 gets 210.
        for (var essence = 3101; essence <= 3106; essence++) player.MonsterEssences.Set(essence, 30 * (essence - 3099));
    }
}

public sealed class DungeonSamples : ScreenSamples
{
    public DungeonSamples() : base(SampleDungeons.Enter)
    {
        Add<DungeonListPopup>(static view => view.OpenPopup());
        Add<DungeonLobbyPopup>(static view =>
        {
            view.SetData(SampleDungeons.Row);
            view.OpenPopup();
        });
        Add<DungeonQuickMatchPopup>(static view =>
        {
            view.OpenPopup();
            view.SetData(SampleDungeons.Row, 23);
        });
        Add<DungeonFirstRewardPopup>(static view =>
        {
            view.OpenPopup();
            view.SetData(SampleDungeons.Library);
        });
        Add<DungeonKeys>(static view => view.SetData(SampleDungeons.Row));
        Add<DungeonResultPopup>(static (game, view) =>
        {
            // Game time runs at a thousandth of its speed from before the popup opens, so what the
            // popup does over time hardly moves on.
            game.Runtime.Clock.Scale = 0.001f;
            view.SetReward(new RewardData(SampleRewards.Packet(items: 2)), firstClear: true);
            view.OpenPopup();
        });
        // This widget gets a control of its own for popups, where other widgets are given the
        // canvas.
        Add<DungeonWidget>(static canvas => canvas.Place(new DungeonWidget(new Honeymoor.Engine.Ui.Control("Popups"))), static view =>
        {
            // InitializeWidget takes no dungeon, so the row has to be in DungeonData beforehand.
            DataManager.Instance.DungeonData.TableData = SampleDungeons.Row;
            view.InitializeWidget();
        });
        Add<SuppressionMissionPopup>(static view => view.OpenPopup());
        Add<SuppressionMissionQuickPopup>(static view =>
        {
            view.OpenPopup();
            view.SetData(TableManager.Instance.Rows<TableEventSummon>()[0], 6);
        });
        Add<MonsterLabPopup>(static view => view.OpenPopup());
        Add<MonsterLabMoveToRankPopup>(static view =>
        {
            view.OpenPopup();
            view.SetData(11);
        });
        Add<MonsterLabSubmitResultPopup>(static view =>
        {
            view.OpenPopup();
            // The numbers fit the levels set in Enter: study 4102 stood at 14 and comes to 15 by
            // 1, and 4103 stood at 9 and comes to 12 by 3.
            view.SetData([(4101, 20, 3), (4102, 15, 1), (4103, 12, 3)]);
        });
        // AutoClose is off so that the popup stays open to be looked at.
        Add(static canvas => canvas.Place(new MonsterLabNpcRewardPopup { AutoClose = false }), static view =>
        {
            view.SetReward(NpcReward());
            view.OpenPopup();
        });
    }

    /// <summary>Made up: no row of research brings a neighbour.</summary>
    public static RewardData NpcReward()
    {
        var reward = new RewardData();
        // Takes the first character marked as an NPC, and throws if the table has none.
        reward.Add(eDefineMetaType.NPC, TableManager.Instance.Rows<TableCharacter>().First(static row => row.IsNPC).ID, 1, isNew: true);
        return reward;
    }
}
