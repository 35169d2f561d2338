namespace Shared.StaticData.Rules;

/// <summary>One thing that is wrong in the game's data: which file, row and field, and why.</summary>
public readonly record struct ContentFault(string File, string Row, string Field, string Reason)
{
    public static ContentFault In(StaticInfoBase row, string field, string reason) =>
        new(Cell.FileOf(row.GetType()), $"{row.ID}", field, reason);

    public static ContentFault InText(string language, string id, string reason) =>
        new($"texts/{language}", id, nameof(TextTable.Text), reason);

    public override string ToString() => $"{File}, row {Row}, {Field}: {Reason}";
}
