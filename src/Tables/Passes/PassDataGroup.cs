/*
 * Finds a pass by the product that opens its paid track.
 */
namespace Shared.StaticData;

public sealed class PassDataGroup : StaticDataGroup<TablePass>
{
    public TablePass? FindTableByProductID(long productID) =>
        Rows.FirstWhere(productID, static (row, wanted) => row.ProductID == wanted);
}
