namespace Shared.BehaviorTree.Conditionals;

/// <summary>True so many times in a hundred.</summary>
public sealed class Probability(int probability = 50) : Conditional
{
    protected override bool Check() => Blackboard.Character.Random.Next(100) < probability;
}
