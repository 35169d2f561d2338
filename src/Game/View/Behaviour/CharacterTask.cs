/*
 * Ties the leaves of a behaviour tree to the character they steer and gives them short ways to the
 * shared managers. Create has to run before the first Step, since it looks up the character on the
 * owner that all later calls rely on. The conditionals turn a question into Success or Failure,
 * which the surrounding sequence or selector acts on.
 */
using Honeymoor.Engine.Behaviour;
using Honeymoor.Game.Field;
using Honeymoor.Game.View.Characters;
using Orv;
using Combatant = Shared.Actor.Character;

namespace Honeymoor.Game.View.Behaviour;

/// <summary>A leaf of a character's tree.</summary>
public abstract class CharacterTask : BehaviourNode
{
    /// <summary>
    /// Stays null if the owner has no such component; the first access to Character then throws,
    /// not Create.
    /// </summary>
    private Character? _character;

    protected Character Character => _character ?? throw new InvalidOperationException("A task belongs to a character from its creation on.");

    /// <summary>None for pets.</summary>
    protected Combatant? Actor => Character.SimulationCharacter;

    protected static CharacterManager Characters => CharacterManager.Instance;

    protected static WorldManager World => WorldManager.Instance;

    protected static TableConstant Constants => TableManager.Instance.Constants;

    public override void Create(SceneObject owner) => _character = owner.GetComponent<Character>();

    /// <summary>Falls over once its health is gone.</summary>
    protected bool DieWithoutHealth()
    {
        // Exactly 0 counts as dead. Target and path are cleared first, so the body neither aims
        // nor walks on while it falls.
        if (Character.HealthPt > 0f) return false;
        Character.ResetTarget();
        Character.StopNavMeshPath();
        Character.PlaySkeletonAnimation(CharacterActionType.Die);
        return true;
    }
}

/// <summary>Asks something.</summary>
public abstract class CharacterConditional : CharacterTask;

/// <summary>Alive; whoever isn't falls over.</summary>
public sealed class AliveConditional : CharacterConditional
{
    public override BehaviourResult Step() => DieWithoutHealth() ? BehaviourResult.Failure : BehaviourResult.Success;
}

public sealed class PauseConditional : CharacterConditional
{
    /// <summary>
    /// Success means that the world is paused, not that the character may go on.
    /// </summary>
    public override BehaviourResult Step() => World.Pause ? BehaviourResult.Success : BehaviourResult.Failure;
}
