using Shared.Actor;

namespace Shared.Command;

/// <summary>Lets the boss of the chaos ruins enter. It can't fall: what counts is the damage dealt to it.</summary>
public sealed partial class ChaosRuinBossSpawnedCommand : CharacterCommand
{
    public long SpawnTID { get; set; }

    public float PositionX { get; set; }

    public float PositionZ { get; set; }

    public override void Execute()
    {
        var transform = new SharedTransform { Direction = -Vector3.UnitX };
        transform.SetPosition(new Vector3(PositionX, 0, PositionZ), Context);
        if (Context.CreateCharacter(Serial, TeamType.Team2, SpawnTID, transform, 1, 0) is not { } boss) return;
        boss.Stat.AttachStatusDelta(eDefineStatType.Health, float.MaxValue, false);
        boss.Stat.SetHp(float.MaxValue, true);
        boss.Stat.Undying = true;
        boss.Stat.ActivateUndying = true;
        Context.AddCharacter(boss);
    }
}
