using Honeymoor.Game.Features.Heroes.Power;
using Shared.StaticData;

namespace Honeymoor.Game.Modes.Dungeon.Common;

/// <summary>Somebody of a line-up that the tables set against the player.</summary>
/// <param name="TID">Of the character.</param>
/// <param name="Slot">The place in the line-up.</param>
public readonly record struct Opponent(long TID, int Level, int Slot)
{
    public TableCharacter? Row => TableManager.Instance.Get<TableCharacter>(TID);

    /// <summary>Who fights on a floor of the tower.</summary>
    public static IReadOnlyList<Opponent> Of(TableTowerFloor floor) =>
    [
        .. (TableManager.Instance.Group<TableTowerEnemyGroupGroup>()?.FindData(floor.EnemyGroupID)?.Values ?? Enumerable.Empty<TableTowerEnemyGroup>())
            .Select(row => new Opponent(row.Character, floor.Floor, row.Slot)),
    ];

    /// <summary>Who fights on a level of the special dungeon.</summary>
    public static IReadOnlyList<Opponent> Of(TableDungeonLevel level) =>
    [
        .. (TableManager.Instance.Group<SpecialDungeonEnemyDataGroup>()?.FindDatas(level.ID) ?? Enumerable.Empty<TableSpecialDungeonEnemy>())
            .Select(row => new Opponent(row.Character, level.DungeonLevel, row.Slot)),
    ];

    /// <summary>Their power without anything but their levels. Who has no row for it adds nothing.</summary>
    public static long PowerOf(IEnumerable<Opponent> opponents)
    {
        var levels = TableManager.Instance.Group<LevelDataGroup>();
        return opponents.Sum(one => one.Row is { } row && levels?.FindTable(row.LevelLink, one.Level) is { } level ? CharacterStatTypeHelper.GetPower(level) : 0);
    }
}
