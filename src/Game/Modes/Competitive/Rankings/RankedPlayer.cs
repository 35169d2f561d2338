namespace Honeymoor.Game.Modes.Competitive.Rankings;

/// <summary>Another player as lists show them.</summary>
/// <param name="ProfileTID">Their picture.</param>
/// <param name="ProfileFrameTID">What it hangs in.</param>
public sealed record RankedPlayer(string Name, long Level, long ProfileTID, long ProfileFrameTID = 0);
