namespace Shared.StaticData.Infos;

/// <summary>The display name of a mastery kind; the row id is the <see cref="eDefineMasteryType"/> value.</summary>
public sealed class TableMasteryType : StaticInfoBase
{
    [TextId] public string NameTID { get; set; } = "";
}
