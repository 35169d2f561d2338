namespace Shared.Observer;

/// <summary>
/// A rule of a battle that belongs to no combatant. It is updated after each tick and acts only by commands, so a
/// replay needs none: there its commands run one tick earlier than in the battle that recorded them.
/// </summary>
public interface IContextObserver
{
    void SetContext(Context context);

    void Update(float dt);
}

/// <summary>What the observers of one battle share.</summary>
public interface IObserverData;
