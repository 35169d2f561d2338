using Honeymoor.Game.Modes.Dungeon.Common;
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Modes.Dungeon.Tower;

/// <summary>The floors of the tower, from the lowest to the top, and the way onto them.</summary>
internal static class TowerFloors
{
    public static IReadOnlyList<TableTowerFloor> All => TableManager.Instance.GetGroup<TableTowerFloor>()?.GetList() ?? [];

    /// <summary>The floor to fight next; above the top one when all are done.</summary>
    public static int Current => DataManager.Instance.BrevansData.TowerLevel;

    public static bool IsAllCleared => All is [.., var top] && top.Floor < Current;

    /// <summary>So many floors that follow each other, without running past the top.</summary>
    /// <param name="first">The number of the lowest one, if there are enough above it.</param>
    public static IEnumerable<TableTowerFloor> Window(int first, int count) => All.Skip(Math.Max(0, Math.Min(All.Count - count, first - 1))).Take(count);

    /// <summary>The power of a floor's enemies, worked out once.</summary>
    public static long PowerOf(TableTowerFloor floor)
    {
        var groups = TableManager.Instance.Group<TableTowerEnemyGroupGroup>();
        if (groups?.GetPower(floor.EnemyGroupID, floor.Floor) is > 0 and var known) return known;
        var power = Opponent.PowerOf(Opponent.Of(floor));
        groups?.SetPower(floor.EnemyGroupID, floor.Floor, power);
        return power;
    }

    /// <summary>Asks the server whether the tower is open, as soon as the client is idle.</summary>
    /// <param name="enter">Called when it is.</param>
    /// <returns>To ask whether the answer may still come.</returns>
    public static OwedRequest? Ask(Action enter) => NetworkManager.Instance.Client.AskAccess(ContentAccessData.GetTable(eDefineContentsType.Tower), enter);
}
