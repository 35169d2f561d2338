using Shared.Actor;

namespace Shared.Command;

/// <summary>Creates a hero or monster when a battle or one of its waves is set up.</summary>
public sealed partial class InitCharacterCommand : CharacterCommand
{
    public long TID { get; set; }

    public long Level { get; set; }

    public int Grade { get; set; }

    /// <summary>0 for no rune.</summary>
    public long RuneTID { get; set; }

    /// <summary>0 for no costume.</summary>
    public long CostumeTID { get; set; }

    [As<short>]
    public TeamType Team { get; set; }

    public Vector3 Position { get; set; }

    public Vector3 Direction { get; set; }

    /// <summary>Factors on single stats, applied in this order.</summary>
    public List<(eDefineStatType Stat, float Value)> StatCalibrate { get; } = [];

    /// <summary>Changes of stats to attach as states: row id and value.</summary>
    [WideCount]
    public List<(long TID, float Value)> AccrueStatusDeltaList { get; } = [];

    /// <summary>Mechanisms to attach; the values aren't used.</summary>
    [WideCount]
    public List<(long TID, float Value)> MechanismList { get; } = [];

    public override void Execute()
    {
        var transform = new SharedTransform { Direction = Direction };
        transform.SetPosition(Position, Context);
        if (Context.CreateCharacter(Serial, Team, TID, transform, Level, Grade) is not { } character) return;
        character.SetRuneTID(RuneTID);
        character.SetCostumeTID(CostumeTID);
        foreach (var (id, value) in AccrueStatusDeltaList) AttachStatusDelta(character, id, value);
        foreach (var (id, _) in MechanismList) character.AttachState(eDefineStateType.Mechanism, id);
        foreach (var (stat, value) in StatCalibrate) character.Stat.ApplyStatCalibrate(stat, value);
        character.Stat.SetHp(character.Stat.GetStat(eDefineStatType.Health), false);
        Context.AddCharacter(character);
    }

    protected internal override void ClearLists()
    {
        StatCalibrate.Clear();
        AccrueStatusDeltaList.Clear();
        MechanismList.Clear();
    }

    private static void AttachStatusDelta(Character character, long id, float value)
    {
        if (character.Context.StaticDataContext.Get<Infos.StatusDelta>(id) is { } row
            && character.CreateState(eDefineStateType.StatusDelta, id, character) is States.StatusDelta delta)
        {
            delta.SetParam(
                row.Group, row.Order, row.StatType, row.CalculationType, value, eDefineKeyword.Keyword_All, 0);
            character.AttachState(delta);
        }
    }
}
