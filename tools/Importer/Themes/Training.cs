/*
 * Turns each row of the training sheet into one board whose three lines share the row's maximum
 * level, increase and costs, and differ only in stat, icon and name key.
 */
using Honeymoor.Importer.Design;
using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The training boards, each with a line for attack, health and defense.</summary>
public static class Training
{
    /// <summary>
    /// Import takes IDs from the sheet while Board computes them, so the sheet must number its
    /// boards consecutively from 7001 for Board(2), 7003, to name the third.
    /// </summary>
    private const long FirstBoard = 7001;

    /// <summary>
    /// The order here is the order of the lines in TableData.
    /// </summary>
    private static readonly (eDefineStatType Stat, string Icon)[] Lines =
        [(eDefineStatType.Attack, "attack"), (eDefineStatType.Health, "health"), (eDefineStatType.Defense, "defense")];

    /// <summary>
    /// Name keys use the stat's numeric enum value, so renumbering the enum changes them.
    /// </summary>
    public static void Import(DesignFolder design, GameContent content) => content.AddAll(design.Sheet("training").Select(board => new TableInfluence
    {
        ID = board.ID,
        Order = board.Int("Order"),
        PannelImage = AssetKey.Icon("training"),
        UnLockFieldRank = board.Int("UnLockFieldRank"),
        TableData = [.. Lines.Select(line => new TableInfluence.InfluenceTableElement
        {
            StatusType = line.Stat,
            MaxLV = board.Int("MaxLV"),
            CalculationType = eDefineCalculationType.Rate,
            IncreaseStatusQnt = board.Float("IncreaseStatusQnt"),
            FirstReinforceCost = board.Long("FirstReinforceCost"),
            CostRate = board.Int("CostRate"),
            IconLink = AssetKey.Icon(line.Icon),
            NameTID = FormattableString.Invariant($"Stat_Name_{(int)line.Stat}"),
        })],
    }));

    /// <summary>The board at a position, counted from 0.</summary>
    public static long Board(int position) => FirstBoard + position;
}
