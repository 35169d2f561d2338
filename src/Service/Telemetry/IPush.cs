namespace Korvath.Service;

/// <summary>Messages that reach the player while the game is closed.</summary>
public interface IPush;

/// <summary>Whether the player wants a kind of messages.</summary>
public enum AllowType
{
    /// <summary>Nobody has said so yet.</summary>
    None = -1,
    Off = 0,
    On = 1,
}
