namespace Network;

/// <summary>Makes the codecs of connections. All of them share one table of messages.</summary>
public static class PacketHelper
{
    private static readonly DefaultTypeHeader TypeHeader = new(GameMessages.Table, BattleMessages.Table);

    public static DefaultClientPacket RegisterClientPacket() => new(TypeHeader);

    /// <summary>The other end's codec, for whoever plays the server.</summary>
    public static DefaultPacket RegisterServerPacket() => new(TypeHeader);
}
