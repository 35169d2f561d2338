namespace Shared.StaticData;

/// <summary>
/// One row of a design table. A row's public settable members are its columns; a table text that leaves one out
/// keeps the value a new row has. Everything a row derives after the load has no public setter.
/// </summary>
public abstract class StaticInfoBase
{
    /// <summary>The row's key within its table.</summary>
    public long ID { get; set; } = -1;

    /// <summary>
    /// Checks what the column attributes can't express.
    /// </summary>
    public virtual bool Verify(StaticDataContext context) => true;

    /// <summary>Links the row to rows of other tables. Every table is filled before the first call.</summary>
    public virtual void PostProcess(StaticDataContext context) { }
}

/// <summary>Marks the single records, which are no rows: they have no id and belong to no table.</summary>
public interface ISpecificInfo;
