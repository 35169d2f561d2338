namespace Shared.Command;

/// <summary>
/// Lets every combatant decide for itself again when the next wave of a boss battle enters. They stand idle by then;
/// a replay, which knows nothing of the wave before this command, brings that about here.
/// </summary>
public sealed class BossSpawnCommand : BattleCommand
{
    public override void Execute()
    {
        var isReplay = Context.PlayMode == Context.PlayModeType.Replay;
        foreach (var character in Context.Characters)
        {
            if (isReplay) character.Idle();
            character.CreateBehavior();
        }
    }
}
