namespace Shared.BehaviorTree.Actions;

/// <summary>Marks a place in a tree for those who watch it run; it always succeeds.</summary>
public sealed class Log(string text = "Log") : Action
{
    public override TaskStatus OnUpdate(float dt) => TaskStatus.Success;

    public override string ToString() => text;
}
