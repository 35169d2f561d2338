namespace Common;

/// <summary>The client's codec: accepts bodies of up to 16 MiB unless told otherwise.</summary>
public sealed class DefaultClientPacket(DefaultTypeHeader typeHeader) : FixedHeaderPacket(typeHeader, 16 << 20);
