/*
 * Carries influence levels, kept per stat type within each influence, and the upgrade of one such
 * level.
 */
namespace Common;

public sealed partial class InfluenceDataPacket : IMessage
{
    public long TID { get; set; }
    public List<(eDefineStatType Type, int Level)> Levels { get; set; } = [];
}

public sealed partial class AnsInfluences : IMessage
{
    public List<InfluenceDataPacket> Influences { get; set; } = [];
}

public sealed partial class ReqUpgradeInfluence : IMessage
{
    public long TID { get; set; }
    public eDefineStatType Type { get; set; }
    public int Level { get; set; }
}

public sealed partial class AnsUpgradeInfluence : IMessage
{
    public long TID { get; set; }
    public eDefineStatType Type { get; set; }
    /// <summary>
    /// A long here but an int in the request and in InfluenceDataPacket, so storing it there needs
    /// a cast.
    /// </summary>
    public long Level { get; set; }
}
