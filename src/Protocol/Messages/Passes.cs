namespace Common;

public sealed partial class PassDataPacket : IMessage
{
    public long TID { get; set; }

    /// <summary>Taken on the free track.</summary>
    public int Step1 { get; set; }

    /// <summary>Taken on the paid track.</summary>
    public int Step2 { get; set; }

    /// <summary>1 once the paid track is open.</summary>
    [As<short>]
    public byte Unlock { get; set; }
}

public sealed class ReqPassList : EmptyPacket;

public sealed partial class AnsPassList : IMessage
{
    public List<PassDataPacket> PassList { get; set; } = [];
}

public sealed partial class ReqPassReward : IMessage
{
    public PassDataPacket Data { get; set; } = new();
}

public sealed partial class AnsPassReward : IMessage
{
    public PassDataPacket Data { get; set; } = new();
    public RewardResultPacket Reward { get; set; } = new();
}

public sealed class AnsPassUnlock : TIDPacket;
