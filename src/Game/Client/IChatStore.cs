namespace Network;

/// <summary>The lines of the world's and the crews' chats. Whoever keeps them puts itself under this type into the services of the running game.</summary>
public interface IChatStore
{
    /// <summary>Another player than before forgets what was said, and whom the other one didn't want to hear.</summary>
    void Select(long kID);

    /// <summary>Replaces the history of the world's chat.</summary>
    void SetList(IReadOnlyList<ChatDataPacket> chatList);

    void Append(ChatDataPacket chat);

    /// <summary>Replaces the history of a crew's chat, the oldest line first. From now on its lines are kept.</summary>
    void SetCrewChatList(long crewID, IReadOnlyList<ChatDataPacket> chatList);

    void SetBlockList(IReadOnlyList<ChatBlockDataPacket> blocks);

    /// <summary>Blocks a player and hides what they have written.</summary>
    void AddBlock(ChatBlockDataPacket block);

    void RemoveBlock(long kID);
}
