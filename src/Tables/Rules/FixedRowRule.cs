/*
 * Reports fixed rows that are absent. Check works out each condition itself, by id through Has or
 * through a group's own lookup, and Missing only turns a false result into a fault.
 */
namespace Shared.StaticData.Rules;

/// <summary>The rows that the game asks for by a fixed id are there.</summary>
public sealed class FixedRowRule : IContentRule
{
    public IEnumerable<ContentFault> Check(ContentScope content)
    {
        var tables = content.Tables;
        // A group that isn't loaded gives null and so counts as missing. The profile frame passes
        // while there are no constants, because ConstantRule already reports that.
        return
        [
            .. Missing<TableMap>(tables.Has<TableMap>(999), 999, "the arena's map"),
            .. Missing<TableArenaTier>(tables.Has<TableArenaTier>(39), 39, "the highest arena tier"),
            .. Missing<TableChaosRuins>(tables.Has<TableChaosRuins>(1001), 1001, "the first chaos ruins"),
            .. Missing<TableLocalPush>(tables.Group<LocalPushDataGroup>()?.GetDataDict(1001) is not null, 1001, "the notification group of the away reward"),
            .. Missing<TableDialogEvent>(
                tables.Group<DialogEventDataGroup>()?.FindTable(eDefineDialogEventType.GameStart, 1, 1) is not null, 1, "the talk at the start of the game"),
            .. Missing<TableProfileFrame>(
                tables.TableConstant is not { } constants || tables.Has<TableProfileFrame>(constants.DefaultProfileFrameID),
                tables.TableConstant?.DefaultProfileFrameID ?? 0,
                "the profile frame everybody has"),
        ];
    }

    /// <summary>
    /// T supplies only the file name, and id is only printed: for the away reward it is the key of
    /// a group, not a row's ID.
    /// </summary>
    private static IEnumerable<ContentFault> Missing<T>(bool found, long id, string what) =>
        found ? [] : [new(Cell.FileOf(typeof(T)), $"{id}", "-", $"missing: {what}")];
}
