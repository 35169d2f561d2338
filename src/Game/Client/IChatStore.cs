namespace Network;

/// <summary>The lines of the world's and the crews' chats. Whoever keeps them puts itself under this type into the services of the running game.</summary>
public interface IChatStore
{
    /// <summary>Replaces the history of the world's chat.</summary>
    void SetList(IReadOnlyList<ChatDataPacket> chatList);

    void Append(ChatDataPacket chat);

    /// <summary>Adds the history of crews, the oldest line first.</summary>
    void SetCrewChatList(IReadOnlyList<ChatDataPacket> chatList);

    void SetBlockList(IReadOnlyList<ChatBlockDataPacket> blocks);

    /// <summary>Blocks a player and hides what they have written.</summary>
    void AddBlock(ChatBlockDataPacket block);

    void RemoveBlock(long kID);
}
