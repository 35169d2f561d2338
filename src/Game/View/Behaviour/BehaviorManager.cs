using Honeymoor.Engine.Behaviour;

namespace Honeymoor.Game.View.Behaviour;

/// <summary>Steps the behaviour trees of all characters, each once, in the order in which they were added.</summary>
public sealed class BehaviorManager
{
    private readonly List<BehaviourTree> _trees = [];

    public void Add(BehaviourTree tree)
    {
        if (!_trees.Contains(tree)) _trees.Add(tree);
    }

    public void Update()
    {
        // A step may end its own tree or another one, and may add new ones.
        for (var i = 0; i < _trees.Count; i++) _trees[i].Step();
        _trees.RemoveAll(static tree => !tree.IsActiveAndEnabled);
    }
}
