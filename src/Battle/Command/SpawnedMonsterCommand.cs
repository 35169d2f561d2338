using Shared.Actor;

namespace Shared.Command;

/// <summary>Creates a monster in the middle of a battle.</summary>
public sealed partial class SpawnedMonsterCommand : CharacterCommand
{
    public long SpawnTID { get; set; }

    public TeamType TeamType { get; set; } = TeamType.None;

    public long Level { get; set; }

    public int Grade { get; set; }

    public float PositionX { get; set; }

    public float PositionZ { get; set; }

    /// <summary>Amounts to add to stats. Unlike those of a set-up they are keyed by stat, not by row.</summary>
    [WideCount]
    public List<(eDefineStatType Stat, float Delta)> AccrueStatusDeltaList { get; } = [];

    /// <summary>Who causes the buffs; may be nobody.</summary>
    public long BuffGeneratorSerial { get; set; }

    [WideCount]
    public List<long> AttachBuffList { get; } = [];

    public override void Execute()
    {
        var transform = new SharedTransform { Direction = -Vector3.UnitX };
        transform.SetPosition(new Vector3(PositionX, 0, PositionZ), Context);
        if (Context.CreateCharacter(Serial, TeamType, SpawnTID, transform, Level, Grade) is not { } monster) return;
        foreach (var (stat, delta) in AccrueStatusDeltaList) monster.Stat.AttachStatusDelta(stat, delta, false);
        var source = Context.GetCharacter(BuffGeneratorSerial);
        foreach (var id in AttachBuffList)
        {
            if (Context.InstantiateBuff(id, source, monster) is { } buff) monster.AttachBuff(buff);
        }
        monster.Stat.SetHp(monster.Stat.GetStat(eDefineStatType.Health), false);
        Context.AddCharacter(monster);
    }

    protected internal override void ClearLists()
    {
        AccrueStatusDeltaList.Clear();
        AttachBuffList.Clear();
    }
}
