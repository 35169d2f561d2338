namespace Honeymoor.Game.Features.Chat;

/// <summary>The tabs of the world's chat.</summary>
public enum ChatTabType
{
    All = 0,
    Chat = 1,
    System = 2,
}

/// <summary>One line as the screens show it.</summary>
public sealed class ChatDataElement(ChatDataPacket packet)
{
    public ChatDataPacket PacketData { get; } = packet;

    /// <summary>Where the line belongs beside <see cref="ChatTabType.All"/>; lines of kinds from later days belong nowhere else.</summary>
    public ChatTabType TabType { get; } = packet.Type switch
    {
        0 => ChatTabType.Chat,
        1 => ChatTabType.System,
        _ => ChatTabType.All,
    };
}
