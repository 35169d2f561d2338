/*
 * Lists the bonuses an ancient relic has at a level; AncientRelicLevelDataGroup finds the row by
 * relic and level.
 */
namespace Shared.StaticData.Infos;

/// <summary>The bonuses of one ancient relic at one level.</summary>
public sealed class TableAncientRelicLevel : StaticInfoBase
{
    [RowRef(typeof(TableAncientRelic))] public long AncientRelicID { get; set; }
    public int Level { get; set; }
    public List<Element> TableData { get; set; } = [];

    public sealed class Element
    {
        [TextId] public string DescTID { get; set; } = "";
        public eDefineStateType Type { get; set; }
        /// <summary>
        /// Type decides what this id refers to, so the two must be changed together.
        /// </summary>
        [StateRef(nameof(Type))] public long LinkedID { get; set; }
        public float Value { get; set; }
    }
}
