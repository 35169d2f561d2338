namespace Common;

/// <summary>A message that carries the next value of a sequence which the server began.</summary>
public abstract partial class SecurePacket : IMessage
{
    /// <summary>Set by the client whenever it sends the message.</summary>
    public int Key { get; set; }
}
