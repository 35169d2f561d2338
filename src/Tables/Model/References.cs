namespace Shared.StaticData;

/// <summary>
/// The column (or each entry of a list column) names a row of <paramref name="table"/> by id or, with
/// <paramref name="key"/>, every row that carries the value in that column. 0 and below name nothing.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class RowRefAttribute(Type table, string? key = null) : Attribute
{
    public Type Table { get; } = table;
    public string? Key { get; } = key;
}

/// <summary>The column holds a text id; empty for no text.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class TextIdAttribute : Attribute;

/// <summary>The column holds an asset key; empty for no asset.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class AssetKeyAttribute : Attribute;

/// <summary>The column names a row of the table that the meta type in column <paramref name="typeColumn"/> selects.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class MetaRefAttribute(string typeColumn) : Attribute
{
    public string TypeColumn { get; } = typeColumn;
}

/// <summary>The column names a row of the table that the state type in column <paramref name="typeColumn"/> selects.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class StateRefAttribute(string typeColumn) : Attribute
{
    public string TypeColumn { get; } = typeColumn;
}
