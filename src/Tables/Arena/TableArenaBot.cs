/*
 * Describes a bot opponent for one arena type: the name, profile, level and score it shows, and
 * the heroes it fields.
 */
namespace Shared.StaticData.Infos;

/// <summary>One bot opponent.</summary>
public sealed class TableArenaBot : StaticInfoBase
{
    public eDefineArenaType ArenaType { get; set; }
    public string BrevansName { get; set; } = "";
    [RowRef(typeof(TableProfile))] public long BrevansProfile { get; set; }
    public int BrevansLevel { get; set; }
    public double ArenaTierScore { get; set; }
    public List<Element> ArenaBotData { get; set; } = [];

    /// <summary>
    /// One hero of the bot, with its own level and grade and the slot it takes.
    /// </summary>
    public sealed class Element
    {
        [RowRef(typeof(TableCharacter))] public long Character { get; set; }
        public int Level { get; set; }
        public short Slot { get; set; }
        public short Grade { get; set; }
    }
}
