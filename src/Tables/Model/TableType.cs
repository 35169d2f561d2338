namespace Shared.StaticData;

/// <summary>One kind of design table: its row type, which also names its file, and how to make it.</summary>
public abstract class TableType(Type rowType)
{
    public Type RowType { get; } = rowType;

    public string Name { get; } = rowType.Name;

    public abstract IDataGroup NewGroup();

    /// <summary>The rows of a table text.</summary>
    public abstract IReadOnlyList<StaticInfoBase> ReadRows(ReadOnlySpan<byte> utf8);

    internal sealed class Of<TRow, TGroup>() : TableType(typeof(TRow)) where TRow : StaticInfoBase
        where TGroup : StaticDataGroup<TRow>, new()
    {
        public override IDataGroup NewGroup() => new TGroup();

        public override IReadOnlyList<StaticInfoBase> ReadRows(ReadOnlySpan<byte> utf8) =>
            TableJson.ReadRows<TRow>(utf8);
    }
}
