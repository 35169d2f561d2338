/*
 * Sets up the labyrinth's trader and its widget for a player on floor 12 with 120 coins, on top of
 * the player from SampleDungeons.
 */
using Honeymoor.Game.Modes.Dungeon.Labyrinth;
using Honeymoor.Game.Tests.Screens;

namespace Honeymoor.Game.Tests.Modes.Dungeon.Labyrinth;

public sealed class LabyrinthSamples : ScreenSamples
{
    public LabyrinthSamples() : base(static () =>
    {
        SampleDungeons.Enter();
        var player = DataManager.Instance;
        player.LabyrinthFloor = 12;
        player.BrevansData.SetGoods(eDefineGoods.LabyrinthCoin, 120);
        var wares = TableManager.Instance.Rows<TableLabyrinthTraderItem>();
        player.LabyrinthTradeItems.Clear();
        // Offers the last five wares of the table. A hero ware also needs a hero, for which the
        // player's first one stands in; the others get 0.
        player.LabyrinthTradeItems.AddRange(wares.TakeLast(5).Select(ware => (ware.ID, ware.TraderItemType == eDefineMetaType.LabyrinthHero ? player.HeroDataList[0].TID : 0)));
        // The last ware but one is among the five on offer, so one of them shows as bought.
        player.LabyrinthTradePurchaseList.Add(wares[^2].ID);
    })
    {
        Add<LabyrinthTradePopup>(static view => view.OpenPopup());
        Add(static canvas => canvas.Place(new LabyrinthWidget(canvas) { EnterNextFloor = static () => { }, GoHome = static () => { } }), static view =>
        {
            view.BeginFloor();
            view.SetStageName();
        });
    }
}
