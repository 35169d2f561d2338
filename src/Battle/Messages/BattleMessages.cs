namespace Common;

/// <summary>The messages that carry battles, to be registered beside those of the game server.</summary>
[MessageTable]
public static partial class BattleMessages;
