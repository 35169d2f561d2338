namespace Shared.StaticData;

public sealed class TableChatRankColorGroup : StaticDataGroup<TableChatRankColor>
{
    private const int Unranked = 9999999;

    /// <summary>The name colour of a ranking position; empty when no band holds it. Positions below 1 mean unranked.</summary>
    public string GetColorCode(int rank) => Rows.FirstWhere(
        rank < 1 ? Unranked : rank, static (row, position) => row.RankMax <= position && position <= row.RankMin)?.ColorCode ?? "";
}
