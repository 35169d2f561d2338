namespace Orv;

/// <summary>What a character of the view is doing, and so which animation it plays.</summary>
public enum CharacterActionType
{
    None = -1,
    Begin = 0,
    Idle = 0,
    Patrol = 1,
    Chase = 2,
    Attack = 3,
    Return = 4,
    Move = 5,
    Appear = 6,
    Die = 7,
    Stun = 8,
    Stiff = 9,
    Victory = 10,
    End = 11,
}
