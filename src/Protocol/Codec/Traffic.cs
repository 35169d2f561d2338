namespace Common;

/// <summary>What has gone over a connection so far, as the game sees it.</summary>
/// <param name="Port">The game's own, by which the server knows the connection.</param>
/// <param name="Sent">Messages to the server.</param>
/// <param name="Received">Messages that have come from there.</param>
public readonly record struct Traffic(int Port, int Sent, int Received);
