namespace Common;

/// <summary>One line of world or crew chat.</summary>
public sealed partial class ChatDataPacket : IMessage
{
    public int World { get; set; }

    /// <summary>0 a player's line, 1 the system's.</summary>
    public int Type { get; set; }

    public long KID { get; set; }
    public long ProfileTID { get; set; }
    public long ProfileFrameTID { get; set; }
    public string Name { get; set; } = "";
    public int Rank { get; set; }

    /// <summary>Above 0 the line shows an emoticon in place of its text.</summary>
    public long EmoticonTID { get; set; }

    /// <summary>What a line of the system announces.</summary>
    public eDefineMetaType MetaType { get; set; }

    public long MetaTID { get; set; }
    public long Grade { get; set; }
    public string Message { get; set; } = "";
    public DateTime ChatTime { get; set; }

    /// <summary>Of a line of the system: 1 hall of fame, 2 a boast, else an announcement.</summary>
    public short ChatSubType { get; set; }

    public long Value { get; set; }

    /// <summary>Below 1 in world chat.</summary>
    public long CrewID { get; set; }
}

/// <summary>A player whose lines are hidden.</summary>
public sealed partial class ChatBlockDataPacket : IMessage
{
    public long KID { get; set; }
    public long ProfileTID { get; set; }
    public string Name { get; set; } = "";
    public long ProfileFrameTID { get; set; }
}

public sealed partial class ReqChat : IMessage
{
    public short Type { get; set; }
    public long EmoticonTID { get; set; }
    public string Message { get; set; } = "";
    public long CrewID { get; set; }
}

public partial class AnsChat : IMessage
{
    public ChatDataPacket Chat { get; set; } = new();
}

public sealed class NtfChat : AnsChat;

public sealed partial class AnsChatList : IMessage
{
    public List<ChatDataPacket> ChatList { get; set; } = [];
}

public sealed partial class AnsChatBlockList : IMessage
{
    public List<ChatBlockDataPacket> Blocks { get; set; } = [];
}

public partial class ReqChatBlock : IMessage
{
    public ChatBlockDataPacket Block { get; set; } = new();
}

public sealed class AnsChatBlock : ReqChatBlock;

public partial class ReqUnChatBlock : IMessage
{
    public long KID { get; set; }
}

public sealed class AnsUnChatBlock : ReqUnChatBlock;
