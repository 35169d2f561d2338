namespace Shared.Command;

/// <summary>Starts a skill.</summary>
public sealed partial class UseSkill : CharacterCommand
{
    /// <summary>Two bytes in a log, unlike that of <see cref="SetTarget"/>.</summary>
    [As<short>]
    public eDefineSkillType SkillType { get; set; }

    public int SkillNum { get; set; }

    public override void Execute() => Character?.UseSkill(SkillType, SkillNum);
}
