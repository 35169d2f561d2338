/*
 * Lists what each phase of the running season pays, one row for each reward entry, with the lord's
 * face, the phase name and up to three packages. The popup owns a scroller and reloads it on
 * opening; the scroller takes its rows from the cell class, which looks them up by the season's
 * reward group. The quick match popup uses the same lookup and the same Show method for its own
 * cells.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Shared.StaticData;

namespace Honeymoor.Game.Modes.Competitive.Rush;

/// <summary>What each phase of the season pays.</summary>
public sealed class BossRushRewardPopup : BasePopup
{
    private readonly BossRushRewardScroller _scroller = new();

    public BossRushRewardPopup()
    {
        nameTID = "UI_BossRush_Rewards";
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        // Reads the rows at each opening, so a season table that has changed since the last time
        // is picked up.
        _scroller.ReloadData();
    }

    protected override Control CreateLayout()
    {
        var list = _scroller.AsControl();
        list.Height = 1080f;
        return Wire(new Dialog { Content = [list] });
    }
}

public sealed class BossRushRewardScroller : RowScroller<TableBossRushReward, BossRushRewardCell>
{
    public BossRushRewardScroller() : base(static () => new BossRushRewardCell())
    {
        // The height of a row must match the cell's own constant, as the list is laid out by it.
        CellSize = BossRushRewardCell.RowHeight;
        ListView.Gap = 12f;
    }

    protected override IEnumerable<TableBossRushReward> Load() => BossRushRewardCell.Rows;
}

/// <summary>A phase with the face of its lord and up to three rewards.</summary>
public sealed class BossRushRewardCell : Control, IDataCell<TableBossRushReward>
{
    public const float RowHeight = 148f;

    private readonly Portrait _face = new() { Tier = 6, Width = 108f };
    private readonly Label _phaseText = new() { Grow = 1f, Fit = TextFit.Shrink };
    private readonly RewardCell[] _rewardCells = [.. Enumerable.Range(0, 3).Select(static _ => new RewardCell { FrameSize = 104f })];

    public BossRushRewardCell() : base("Phase")
    {
        Add(new Plate("well.row") { Padding = new Edges(18f, 14f), Children = [new Row { Gap = 16f, ChildAnchor = Anchor.Middle, Children = [_face, _phaseText, .. _rewardCells] }] });
    }

    /// <summary>Those of the running season, by phase.</summary>
    public static List<TableBossRushReward> Rows =>
        TableManager.Instance.Group<BossRushRewardDataGroup>()?.FindGroupData(DataManager.Instance.BossRushData.BossRushTable?.RewardGID ?? 0) ?? [];

    /// <summary>
    /// A phase without a lord falls back to an empty icon name, while its phase text and rewards
    /// are still shown.
    /// </summary>
    public void SetData(TableBossRushReward data)
    {
        (_face.FigureId, _face.Skin) = GameAssets.FigureIn(BossRushQueue.FindLord((int)data.Phase)?.Icon ?? "");
        _phaseText.Text = BossRushQueue.NameOf(data.Phase);
        Show(data, _rewardCells);
    }

    /// <summary>Shows the packages of a phase; what it lacks leaves no gap.</summary>
    public static void Show(TableBossRushReward row, IReadOnlyList<RewardCell> cells)
    {
        // Cells and packages are matched by index, so callers may pass three cells at most; a
        // fourth would read past this array.
        long[] packages = [row.PackageID_1, row.PackageID_2, row.PackageID_3];
        for (var i = 0; i < cells.Count; i++)
        {
            var package = TableManager.Instance.Get<TablePackage>(packages[i]);
            // Set both ways, because cells are used again: one hidden for a row without a package
            // must come back for a row that has one.
            cells[i].SetActive(package is not null);
            if (package is not null) cells[i].SetData(package);
        }
    }
}
