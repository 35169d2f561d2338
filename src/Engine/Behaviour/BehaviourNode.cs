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

/// <summary>Steps its children from the first one each time, for as long as they all answer alike.</summary>
public abstract class Composite(BehaviourResult goesOn, BehaviourNode[] children) : BehaviourNode
{
    public sealed override void Create(SceneObject owner)
    {
        foreach (var child in children) child.Create(owner);
    }

    public sealed override BehaviourResult Step()
    {
        foreach (var child in children)
        {
            var result = child.Step();
            if (result != goesOn) return result;
        }
        return goesOn;
    }
}

/// <summary>Stops at the first child that does not fail.</summary>
public sealed class Selector(params BehaviourNode[] children) : Composite(BehaviourResult.Failure, children);

/// <summary>Stops at the first child that does not succeed.</summary>
public sealed class Sequence(params BehaviourNode[] children) : Composite(BehaviourResult.Success, children);

/// <summary>Turns success into failure, so that a selector goes on with its next child.</summary>
public sealed class FailOnSuccess(BehaviourNode child) : BehaviourNode
{
    public override void Create(SceneObject owner) => child.Create(owner);

    public override BehaviourResult Step() => child.Step() == BehaviourResult.Running ? BehaviourResult.Running : BehaviourResult.Failure;
}
