namespace Honeymoor.Game.Features.Chat;

/// <summary>The breath that players take between two lines.</summary>
internal sealed class ChatWait
{
    private double? _prevChatInputTime;

    /// <summary>Whether the player may say something now, which they then do.</summary>
    /// <param name="time">Seconds of the game's clock.</param>
    public bool CanChat(double time)
    {
        if (_prevChatInputTime is { } last && time - last < TableManager.Instance.Constants.ChatWaitTime) return false;
        _prevChatInputTime = time;
        return true;
    }
}
