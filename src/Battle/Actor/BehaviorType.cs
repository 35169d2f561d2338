namespace Shared.Actor;

/// <summary>What a combatant is doing.</summary>
public enum BehaviorType
{
    Idle = 0,
    Move = 1,
    Attack = 2,
}

/// <summary>What crowd control can forbid; each is counted.</summary>
public enum CCType
{
    None = 0,
    Move = 1,
    Attack = 2,
    Skill = 3,
    Recovery = 4,
}

/// <summary>The outcome of a hit, and what the view shows as one.</summary>
[Flags]
public enum HitType : short
{
    None = 0,
    Hit = 1,
    Critical = 2,
    Miss = 4,
    Block = 8,
    Barrier = 16,
    Immune = 32,
    Heal = 64,
    Lethal = 128,
    Reduction = 256,

    /// <summary>A hit that landed: it may attach states and stiffen.</summary>
    AttachState = Hit | Critical,
}
