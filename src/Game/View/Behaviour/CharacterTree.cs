using Honeymoor.Engine.Behaviour;

namespace Honeymoor.Game.View.Behaviour;

/// <summary>How characters decide what to do.</summary>
public static class CharacterTree
{
    /// <summary>
    /// The tree of all characters, friend or foe; each step begins at its top. A blow that can't be struck, because the target
    /// hides or the player steers, must not end the step, or the character would wait for that target for ever.
    /// </summary>
    public static BehaviourNode Create() => new Selector(
        new PauseAction(),
        new DieAction(),
        new AppearAction(),
        new FailOnSuccess(new AttackAction()),
        new MoveAction(),
        new ReturnAction(),
        new SearchAction(),
        new ChaseAction(),
        new PatrolAction(),
        new IdleAction());

    /// <summary>The developer's effect viewer: the leader shows the chosen skill again and again.</summary>
    public static BehaviourNode CreateEffectViewer() => new Sequence(
        new AliveConditional(),
        new Selector(
            new PauseCheckAction(),
            new AppearAction(),
            new FailOnSuccess(new SearchAction()),
            new EffectViewerAction(),
            new IdleAction()));
}
