namespace Shared.StaticData.Infos;

/// <summary>One influence panel.</summary>
public sealed class TableInfluence : StaticInfoBase
{
    /// <summary>Display order of the panel and its step in the influence progression.</summary>
    public int Order { get; set; }
    [AssetKey] public string PannelImage { get; set; } = "";
    /// <summary>Map rank from which the panel opens.</summary>
    public int UnLockFieldRank { get; set; }

    /// <summary>The panel's stat lines.</summary>
    public List<InfluenceTableElement> TableData { get; set; } = [];

    /// <summary>One stat line.</summary>
    public sealed class InfluenceTableElement
    {
        /// <summary>The stat the line raises.</summary>
        public eDefineStatType StatusType { get; set; }

        /// <summary>Highest level of the line.</summary>
        public int MaxLV { get; set; }

        /// <summary>How the stat gain applies (value, rate or multiple).</summary>
        public eDefineCalculationType CalculationType { get; set; }

        /// <summary>Stat gained per level.</summary>
        public float IncreaseStatusQnt { get; set; }

        /// <summary>Cost of the first level-up.</summary>
        public long FirstReinforceCost { get; set; }

        /// <summary>Growth of the cost, in ten-thousandths (10000 keeps the cost flat).</summary>
        public int CostRate { get; set; }
        [AssetKey] public string IconLink { get; set; } = "";
        [TextId] public string NameTID { get; set; } = "";
    }
}
