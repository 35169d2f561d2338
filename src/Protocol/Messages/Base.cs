namespace Common;

/// <summary>A message that says everything with its name.</summary>
public partial class EmptyPacket : IMessage;

public partial class TIDPacket : IMessage
{
    public long TID { get; set; }
}

public partial class TIDValuePacket : IMessage
{
    public long TID { get; set; }
    public long Value { get; set; }
}

public partial class TIDListPacket : IMessage
{
    public List<long> TIDs { get; set; } = [];
}

/// <summary>The server refused a request.</summary>
public sealed partial class AnsNak : IMessage
{
    /// <summary>The class name of the request. May be empty.</summary>
    public string Type { get; set; } = "";

    public eErrorCode Error { get; set; }
}
