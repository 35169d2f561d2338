namespace Shared.Command;

/// <summary>Throws a buff on everybody alive whom it is meant for, on both sides.</summary>
public sealed partial class ChaosRuinBuffCommand : BattleCommand
{
    /// <summary>Who causes the buffs.</summary>
    public long BossSerial { get; set; }

    /// <summary>None for every kind.</summary>
    public eDefineUnitType TargetUnit { get; set; }

    /// <summary>0 for every keyword.</summary>
    public long TargetKeywordID { get; set; }

    public long BuffID { get; set; }

    public override void Execute()
    {
        if (Context.Find<TableBuff>(BuffID) is null || Context.GetCharacter(BossSerial) is not { } boss) return;
        foreach (var character in Context.Characters)
        {
            if (!character.IsDead
                && Context.CheckKeyword(character, (eDefineKeyword)TargetKeywordID)
                && (TargetUnit == eDefineUnitType.None || character.Info.Type == TargetUnit)
                && Context.InstantiateBuff(BuffID, boss, character) is { } buff)
            {
                character.AttachBuff(buff);
            }
        }
    }
}
