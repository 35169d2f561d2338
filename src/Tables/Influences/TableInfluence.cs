namespace Shared.StaticData.Infos;

/// <summary>One influence panel.</summary>
public sealed class TableInfluence : StaticInfoBase
{
    /// <summary>Display order of the panel and its step in the influence progression.</summary>
    public int Order { get; set; }
    [AssetKey] public string PannelImage { get; set; } = "";

    /// <summary>Map rank from which the panel opens.</summary>
    public int UnLockFieldRank { get; set; }
    public List<InfluenceTableElement> TableData { get; set; } = [];

    /// <summary>The gold for the step up from a level: it grows by the same share of the first cost each time.</summary>
    /// <param name="costRate">Growth in ten-thousandths; 10000 keeps the cost as it is.</param>
    public static long CalculateCost(long firstReinforceCost, int costRate, int level) =>
        firstReinforceCost + (long)Math.Round((costRate * 0.0001 - 1) * level * firstReinforceCost, MidpointRounding.ToEven);

    /// <summary>One stat line.</summary>
    public sealed class InfluenceTableElement
    {
        public eDefineStatType StatusType { get; set; }
        public int MaxLV { get; set; }

        /// <summary>How the stat gain applies (value, rate or multiple).</summary>
        public eDefineCalculationType CalculationType { get; set; }
        public float IncreaseStatusQnt { get; set; }
        public long FirstReinforceCost { get; set; }

        /// <summary>Growth of the cost, in ten-thousandths (10000 keeps the cost flat).</summary>
        public int CostRate { get; set; }
        [AssetKey] public string IconLink { get; set; } = "";
        [TextId] public string NameTID { get; set; } = "";
    }
}
