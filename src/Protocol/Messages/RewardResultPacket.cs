namespace Common;

/// <summary>What the server granted, in its order.</summary>
public sealed partial class RewardResultPacket : IMessage
{
    public List<Reward> Rewards { get; set; } = [];

    public int RewardCount => Rewards.Count;

    public sealed partial class Reward : IRecord
    {
        public eDefineMetaType Type { get; set; }

        /// <summary>For goods a value of <see cref="eDefineGoods"/>, else a row of the kind's table.</summary>
        public long TID { get; set; }

        public long Amount { get; set; }

        public bool IsNew { get; set; }

        public override string ToString() => Type == eDefineMetaType.Goods
            ? FormattableString.Invariant($"Type :{Type}, TID :{(eDefineGoods)TID}, Amount :{Amount}")
            : FormattableString.Invariant($"Type :{Type}, TID :{TID}, Amount :{Amount}, New :{IsNew}");
    }
}
