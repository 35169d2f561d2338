namespace Common;

/// <summary>The server's codec: accepts bodies of up to 8192 bytes unless told otherwise.</summary>
public sealed class DefaultPacket(DefaultTypeHeader typeHeader) : FixedHeaderPacket(typeHeader, 8192);
