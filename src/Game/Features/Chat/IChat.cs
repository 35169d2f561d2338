namespace Honeymoor.Game.Features.Chat;

/// <summary>One of the views between which the chat of the field switches.</summary>
public interface IChat
{
    /// <summary>Told when the view closes by itself.</summary>
    Action<IChat>? OnClosedChat { get; set; }

    void Open();

    /// <param name="raiseEvent">Tells <see cref="OnClosedChat"/>.</param>
    void Close(bool raiseEvent);

    void ReloadData(bool scrollDown);

    /// <summary>What the player says is on its way.</summary>
    /// <param name="isSticker">What they have typed meanwhile still waits.</param>
    void OnChatInputSuccess(bool isSticker);
}

/// <summary>No chat at all.</summary>
internal sealed class DummyChat : IChat
{
    public Action<IChat>? OnClosedChat { get; set; }

    public void Open() { }

    public void Close(bool raiseEvent) { }

    public void ReloadData(bool scrollDown) { }

    public void OnChatInputSuccess(bool isSticker) { }
}
