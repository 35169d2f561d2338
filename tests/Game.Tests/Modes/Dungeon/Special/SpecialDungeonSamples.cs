/*
 * Sets up the screens of a special dungeon, with the player at level 8 of it. The base step starts
 * from SampleDungeons, then moves the clock and stores passes, rubies and the current rows. The
 * views read that state and are also given the dungeon or its reward directly.
 */
using Honeymoor.Game.Modes.Dungeon.Special;
using Honeymoor.Game.Tests.Screens;
using Shared.StaticData;

namespace Honeymoor.Game.Tests.Modes.Dungeon.Special;

public sealed class SpecialDungeonSamples : ScreenSamples
{
    private const long Rehearsal = 4006;
    private const int Level = 8;

    public SpecialDungeonSamples() : base(static () =>
    {
        SampleDungeons.Enter();
        var player = DataManager.Instance;
        var row = TableManager.Instance.Get<TableDungeon>(Rehearsal)!;
        // Special dungeons have a start time, so the clock is put two days after it.
        player.SetServerTime(row.StartTime.AddDays(2));
        player.DungeonData.SetLevel(Rehearsal, Level, checkPopupPackage: false);
        player.DungeonData.SetPassInfo(Rehearsal, 4, 2, 5);
        player.DungeonData.SetServerInfo(default, 7, 3);
        player.BrevansData.SetGoods(eDefineGoods.Ruby, 2400);
        (player.DungeonData.TableData, player.DungeonData.LevelTable) = (row, Row);
    })
    {
        Add<SpecialDungeonLobbyPopup>(static view =>
        {
            view.SetData(Rehearsal);
            view.OpenPopup();
        });
        Add<SpecialDungeonRewardPopup>(static view =>
        {
            view.OpenPopup();
            view.SetData(Rehearsal);
        });
        Add<SpecialDungeonClearPopup>(static view =>
        {
            // The reward is the package named by the row of the level just played.
            view.SetData(TableManager.Instance.Get<TablePackage>(Row.DungeonClearReward), hasNextLevel: true);
            view.OpenPopup();
        });
        // EnterNextLevel does nothing here, as there is no dungeon to go on to.
        Add(static canvas => canvas.Place(new SpecialDungeonWidget(canvas) { EnterNextLevel = static () => { } }), static view =>
        {
            view.Begin();
            view.BeginTimer();
            view.UpdateTimer(0.64f, 4);
        });
    }

    /// <summary>
    /// This is the row of the level, not of the dungeon, and is found by both numbers together.
    /// Enter stores it as LevelTable.
    /// </summary>
    private static TableDungeonLevel Row => TableManager.Instance.Group<DungeonLevelDataGroup>()!.GetLevelTable(Rehearsal, Level)!;
}
