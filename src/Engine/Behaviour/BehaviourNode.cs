namespace Honeymoor.Engine.Behaviour;

public enum BehaviourResult
{
    Failure,
    Success,
    Running,
}

/// <summary>One node of a behaviour tree. Every tree has its own nodes, so a node may keep what it needs between steps.</summary>
public abstract class BehaviourNode
{
    /// <summary>Called once, when the tree gets its owner.</summary>
    public virtual void Create(SceneObject owner) { }

    public abstract BehaviourResult Step();
}

/// <summary>Tries its children from the first one at each step, and stops at the first that does not fail.</summary>
public sealed class Selector(params BehaviourNode[] children) : BehaviourNode
{
    public override void Create(SceneObject owner)
    {
        foreach (var child in children) child.Create(owner);
    }

    public override BehaviourResult Step()
    {
        foreach (var child in children)
        {
            var result = child.Step();
            if (result != BehaviourResult.Failure) return result;
        }
        return BehaviourResult.Failure;
    }
}

/// <summary>Runs its children from the first one at each step, and stops at the first that does not succeed.</summary>
public sealed class Sequence(params BehaviourNode[] children) : BehaviourNode
{
    public override void Create(SceneObject owner)
    {
        foreach (var child in children) child.Create(owner);
    }

    public override BehaviourResult Step()
    {
        foreach (var child in children)
        {
            var result = child.Step();
            if (result != BehaviourResult.Success) return result;
        }
        return BehaviourResult.Success;
    }
}

/// <summary>Turns success into failure, so that a selector goes on with its next child.</summary>
public sealed class FailOnSuccess(BehaviourNode child) : BehaviourNode
{
    public override void Create(SceneObject owner) => child.Create(owner);

    public override BehaviourResult Step() => child.Step() == BehaviourResult.Running ? BehaviourResult.Running : BehaviourResult.Failure;
}
