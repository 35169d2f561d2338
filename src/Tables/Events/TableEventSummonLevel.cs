namespace Shared.StaticData.Infos;

public sealed class TableEventSummonLevel : StaticInfoBase
{
    [RowRef(typeof(TableEventSummon))] public long EventSummonID { get; set; }
    public short EventSummonLevel { get; set; }

    /// <summary>The monster summoned at this level.</summary>
    [RowRef(typeof(TableCharacter))] public long EventSummonMonster { get; set; }
    [RowRef(typeof(TablePackage))] public long EventSummonReward { get; set; }

    /// <summary>Kills of event monsters the level asks for; the field shows the difference to the kills made.</summary>
    public int EventSummonKillCount { get; set; }
}
