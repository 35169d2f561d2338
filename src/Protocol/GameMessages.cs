namespace Common;

/// <summary>Every message of the game server that this assembly declares.</summary>
[MessageTable]
public static partial class GameMessages;
