namespace Honeymoor.Game.Features.Heroes.Growth;

/// <summary>What the next level or grade takes.</summary>
/// <param name="CanRise">All that it takes is there.</param>
/// <param name="IsWanted">The guide waits for it.</param>
public readonly record struct GrowthStep(long Held, long Cost, bool IsMax, bool CanRise, bool IsWanted = false);
