/*
 * Looks up the access row of a content type by comparing ContentType across Rows.
 */
namespace Shared.StaticData;

public sealed class TableContentAccessGroup : StaticDataGroup<TableContentAccess>
{
    public TableContentAccess? FindTable(eDefineContentsType contentsType) =>
        Rows.FirstWhere(contentsType, static (row, wanted) => row.ContentType == wanted);
}
