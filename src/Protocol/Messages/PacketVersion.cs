namespace Common;

/// <summary>The protocol's version. A new one is that of this build.</summary>
public sealed partial class PacketVersion : IRecord
{
    public short Major { get; set; }

    public short Minor { get; set; } = 1;

    public short Build { get; set; } = 8;
}
