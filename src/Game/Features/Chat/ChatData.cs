namespace Honeymoor.Game.Features.Chat;

/// <summary>What was said lately in the world and in the player's crews, and whom the player doesn't want to hear.</summary>
public sealed class ChatData : ICrewChat
{
    private const short Boast = 2;

    private long _kID;

    /// <summary>Holds all tabs once there was a first list, and nothing before.</summary>
    public Dictionary<ChatTabType, Queue<ChatDataElement>> ChatDataByTab { get; } = [];

    /// <summary>The tab that the world's chat shows.</summary>
    public ChatTabType CurrentSelectTab { get; set; }

    /// <summary>The first list has come; before it, screens show nothing.</summary>
    public bool IsInit => ChatDataByTab.Count > 0;

    /// <summary>
    /// The last line that was read: the field has shown it long enough, or the open chat did. It stands for the player, whatever scene
    /// shows the field.
    /// </summary>
    public (long KID, DateTime ChatTime)? ReadOnField { get; set; }

    /// <summary>In the order in which they were blocked.</summary>
    public List<ChatBlockDataPacket> BlockList { get; } = [];

    /// <summary>By crew.</summary>
    public Dictionary<long, Queue<ChatDataElement>> CrewChat { get; } = [];

    public Queue<ChatDataElement>? CurrentTabChat => ChatDataByTab.GetValueOrDefault(CurrentSelectTab);

    private static CrewData Crews => DataManager.Instance.CrewData;

    public Queue<ChatDataElement>? GetCrewChatData(long crewID) => CrewChat.GetValueOrDefault(crewID);

    /// <summary>Another player than before forgets what was said, and whom the other one didn't want to hear.</summary>
    public void Select(long kID)
    {
        if (_kID == kID) return;
        _kID = kID;
        ChatDataByTab.Clear();
        CrewChat.Clear();
        BlockList.Clear();
        CurrentSelectTab = ChatTabType.All;
        ReadOnField = null;
    }

    /// <summary>Replaces the history of the world's chat.</summary>
    public void SetList(IReadOnlyList<ChatDataPacket> chatList)
    {
        foreach (var tab in Enum.GetValues<ChatTabType>()) ChatDataByTab[tab] = new Queue<ChatDataElement>();
        foreach (var element in chatList.SelectMany(Copies))
        {
            ChatDataByTab[ChatTabType.All].Enqueue(element);
            if (element.TabType != ChatTabType.All) ChatDataByTab[element.TabType].Enqueue(element);
        }
    }

    public void Append(ChatDataPacket chat)
    {
        if (chat.CrewID > 0)
        {
            AppendCrewChat(new ChatDataElement(chat), inceaseUnread: true);
            Raise(EventType.UpdateCrewChat);
            return;
        }
        // What is said before the first list stands in it.
        if (!IsInit) return;
        foreach (var element in Copies(chat))
        {
            Append(element, ChatTabType.All);
            if (element.TabType != ChatTabType.All) Append(element, element.TabType);
        }
        Raise(EventType.Chat_Update);
    }

    /// <summary>Replaces the history of a crew's chat, the oldest line first. From now on its lines are kept.</summary>
    public void SetCrewChatList(long crewID, IReadOnlyList<ChatDataPacket> chatList)
    {
        // The player may have left meanwhile.
        if (Crews.GetCrewDataByCrewID(crewID) is not { } crew) return;
        crew.Init = true;
        CrewChat.Remove(crewID);
        foreach (var line in chatList) AppendCrewChat(new ChatDataElement(line), inceaseUnread: false);
        Raise(EventType.UpdateCrewChat);
    }

    public void SetBlockList(IReadOnlyList<ChatBlockDataPacket> blocks)
    {
        foreach (var block in blocks) AddBlock(block, raiseEvent: false);
    }

    /// <summary>Blocks a player and hides what they have written.</summary>
    public void AddBlock(ChatBlockDataPacket block) => AddBlock(block, raiseEvent: true);

    public void RemoveBlock(long kID)
    {
        if (BlockList.FindIndex(block => block.KID == kID) is >= 0 and var index) BlockList.RemoveAt(index);
        Raise(EventType.Chat_Block_Update);
    }

    public void RemoveQueue(long crewID) => CrewChat.Remove(crewID);

    public (long KID, DateTime ChatTime)? FindNewest(long crewID) =>
        GetCrewChatData(crewID)?.LastOrDefault() is { PacketData: var line } ? (line.KID, line.ChatTime) : null;

    private static void Raise(EventType type) => EventManager.Instance.DispatchEvent(type);

    private static int Limit => Math.Max(1, TableManager.Instance.Constants.ChatBoxLimitValue);

    /// <summary>A boast may want to be shown several times, or not at all. Every other line stands once.</summary>
    private static IEnumerable<ChatDataElement> Copies(ChatDataPacket chat)
    {
        var count = chat is { Type: 1, ChatSubType: Boast } ? Math.Min(chat.Value, Limit) : 1;
        for (var i = 0L; i < count; i++) yield return new ChatDataElement(chat);
    }

    private static void Enqueue(Queue<ChatDataElement> queue, ChatDataElement chat)
    {
        while (queue.Count >= Limit) queue.Dequeue();
        queue.Enqueue(chat);
    }

    private void Append(ChatDataElement chat, ChatTabType tabType) => Enqueue(ChatDataByTab[tabType], chat);

    /// <summary>Until the earlier lines of a crew were fetched, new ones are only counted; they come with the others.</summary>
    private void AppendCrewChat(ChatDataElement chat, bool inceaseUnread)
    {
        var crewID = chat.PacketData.CrewID;
        if (inceaseUnread)
        {
            if (Crews.GetCrewDataByCrewID(crewID) is not { } crew) return;
            crew.IncreaseUnread();
            if (!crew.Init) return;
        }
        if (!CrewChat.TryGetValue(crewID, out var queue)) CrewChat.Add(crewID, queue = new Queue<ChatDataElement>());
        Enqueue(queue, chat);
    }

    private void AddBlock(ChatBlockDataPacket block, bool raiseEvent)
    {
        if (BlockList.Exists(known => known.KID == block.KID)) return;
        BlockList.Add(block);
        if (!raiseEvent) return;
        foreach (var tab in (ChatTabType[])[ChatTabType.All, ChatTabType.Chat])
        {
            if (ChatDataByTab.TryGetValue(tab, out var queue)) RemoveChatByBlock(block.KID, queue);
        }
        Raise(EventType.Chat_Block_Update);
    }

    private static void RemoveChatByBlock(long blockKID, Queue<ChatDataElement> queue)
    {
        for (var left = queue.Count; left > 0; left--)
        {
            var chat = queue.Dequeue();
            if (chat.PacketData.KID != blockKID) queue.Enqueue(chat);
        }
    }
}
