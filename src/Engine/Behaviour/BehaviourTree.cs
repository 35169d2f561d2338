namespace Honeymoor.Engine.Behaviour;

/// <summary>Lets a tree decide what its object does. Whoever directs the characters steps all enabled trees.</summary>
public sealed class BehaviourTree : Component
{
    private BehaviourNode? _root;
    private bool _created;

    /// <summary>May be swapped while the tree runs; the new one begins with the next step.</summary>
    public BehaviourNode? Root
    {
        get => _root;
        set
        {
            _root = value;
            _created = false;
        }
    }

    public BehaviourResult LastResult { get; private set; }

    public BehaviourResult Step()
    {
        if (!IsActiveAndEnabled || _root is null) return BehaviourResult.Failure;
        if (!_created)
        {
            _created = true;
            _root.Create(Object);
        }
        return LastResult = _root.Step();
    }
}
