namespace Shared.Command;

/// <summary>Chooses a target and the skill meant for it.</summary>
public sealed partial class SetTarget : CharacterCommand
{
    public long TargetSerial { get; set; }

    public eDefineSkillType SkillType { get; set; }

    /// <summary>The place in the list of active skills; not used for attacks.</summary>
    public int SkillNum { get; set; }

    public override void Execute()
    {
        if (Character is not { } character) return;
        character.SetTarget(Context.GetCharacter(TargetSerial));
        character.ReservedSkillType = SkillType;
        character.ReservedSkillNum = SkillNum;
    }
}
