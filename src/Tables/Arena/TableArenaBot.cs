namespace Shared.StaticData.Infos;

/// <summary>One bot opponent.</summary>
public sealed class TableArenaBot : StaticInfoBase
{
    /// <summary>The arena board the bot serves.</summary>
    public eDefineArenaType ArenaType { get; set; }

    /// <summary>The bot's displayed player name.</summary>
    public string BrevansName { get; set; } = "";

    /// <summary>The bot's profile picture.</summary>
    [RowRef(typeof(TableProfile))] public long BrevansProfile { get; set; }
    /// <summary>The bot's player level.</summary>
    public int BrevansLevel { get; set; }
    public double ArenaTierScore { get; set; }

    /// <summary>The bot's heroes.</summary>
    public List<Element> ArenaBotData { get; set; } = [];

    public sealed class Element
    {
        [RowRef(typeof(TableCharacter))] public long Character { get; set; }
        public int Level { get; set; }
        public short Slot { get; set; }
        public short Grade { get; set; }
    }
}
