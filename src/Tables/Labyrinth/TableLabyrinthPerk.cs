/*
 * Describes a perk by its icon, its texts and a list of elements, each of which puts a condition
 * beside a function and its value.
 */
namespace Shared.StaticData.Infos;

/// <summary>A perk of a run.</summary>
public sealed class TableLabyrinthPerk : StaticInfoBase
{
    [AssetKey] public string Icon { get; set; } = "";
    [TextId] public string NameTID { get; set; } = "";
    [TextId] public string DescTID { get; set; } = "";
    /// <summary>
    /// Starts empty, so a row that leaves it out has no elements instead of null.
    /// </summary>
    public List<Element> TableData { get; set; } = [];

    public sealed class Element
    {
        [RowRef(typeof(TableKeyword))] public long Keyword { get; set; }
        public eDefineConditionType ConditionType { get; set; }
        public float ConditionValue { get; set; }
        public int FunctionType { get; set; }
        public float FunctionValue { get; set; }
        public long LinekedID { get; set; }
    }
}
