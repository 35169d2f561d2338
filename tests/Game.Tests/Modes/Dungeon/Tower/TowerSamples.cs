/*
 * Sets up the tower's screens for a player at floor 109, starting from the player of
 * SampleDungeons. Floor row and formation are stored in DataManager before a view opens. The enemy
 * popup, the result and the widget's enemy power take the same row directly, so they agree with
 * the lobby.
 */
using Honeymoor.Game.Modes.Dungeon.Common;
using Honeymoor.Game.Modes.Dungeon.Tower;
using Honeymoor.Game.Tests.Screens;

namespace Honeymoor.Game.Tests.Modes.Dungeon.Tower;

public sealed class TowerSamples : ScreenSamples
{
    private const int Floor = 109;

    public TowerSamples() : base(static () =>
    {
        SampleDungeons.Enter();
        var player = DataManager.Instance;
        player.BrevansData.TowerLevel = Floor;
        player.TowerFloorTable = Row;
        // Up to ten heroes fill the slots from 0 in the order the player has them.
        player.SetFormationData(eDefinePresetType.PresetTower, 0, "Rope team", [.. player.HeroDataList.Take(10).Select(static (hero, slot) => (hero.TID, (short)slot))]);
    })
    {
        Add<TowerLobbyPopup>(static view => view.OpenPopup());
        Add<TowerEnemyPopup>(static view => view.OpenPopup(Row));
        Add<TowerRewardListPopup>(static view => view.OpenPopup());
        Add<TowerResultPopup>(static view =>
        {
            view.SetReward(RewardData.CreateByPackageID(Row.RewardPackageID));
            view.OpenPopup();
        });
        Add(static canvas => canvas.Place(new TowerWidget(canvas)), static view =>
        {
            view.Begin();
            view.UpdateTimer(0.64f, 4);
            view.UpdateEnemyPower(Opponent.Of(Row));
            view.SetTimerEnabled(true);
        });
    }

    /// <summary>
    /// Indexes from 0, so floor 109 is row 108. This holds as long as the table lists its floors in
    /// order from 1 without gaps.
    /// </summary>
    private static TableTowerFloor Row => TableManager.Instance.Rows<TableTowerFloor>()[Floor - 1];
}
