/*
 * Finds the world row whose LanguageID equals the device's language code.
 */
namespace Shared.StaticData;

public sealed class WorldListDataGroup : StaticDataGroup<TableWorldList>
{
    public TableWorldList? FindWorldData(short languageID) =>
        Rows.FirstWhere(languageID, static (row, wanted) => row.LanguageID == wanted);
}
