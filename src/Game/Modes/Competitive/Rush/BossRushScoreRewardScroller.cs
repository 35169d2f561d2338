/*
 * Shows the season's score rewards as a horizontal track and lets the player claim those within
 * reach. The scroller loads the steps of the running season, passes each cell its own step and the
 * one before, and jumps to the last step reached. A cell derives its whole look from two shared
 * values, the world score and the ID of the last claimed step. A tap sends a claim to the server,
 * and the lobby reloads the track when those values change.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Network;
using Shared.Extensions;
using Shared.StaticData;

namespace Honeymoor.Game.Modes.Competitive.Rush;

/// <summary>The rewards that the points of the season open, one after the other.</summary>
public sealed class BossRushScoreRewardScroller : RowScroller<TableBossRushScoreReward, BossRushScoreRewardCell>
{
    public BossRushScoreRewardScroller() : base(static () => new BossRushScoreRewardCell())
    {
        // The list runs sideways, so the size along it is the cell's width and the height is given
        // to the list itself.
        CellSize = BossRushScoreRewardCell.CellWidth;
        ListView.IsHorizontal = true;
        ListView.ShowsBar = false;
        ListView.Height = BossRushScoreRewardCell.CellHeight;
        ListView.Padding = 0f;
    }

    private static BossRushData Rush => DataManager.Instance.BossRushData;

    /// <summary>Begins with the last step that the player has reached.</summary>
    public override void ReloadData(bool keepPosition)
    {
        // Nothing is loaded while hidden; the track must be reloaded once it is active.
        if (!Object.IsActive) return;
        base.ReloadData(keepPosition);
        // Counts the steps from the front and stops at the first that is out of reach, so the rows
        // must rise in NeedScore. With steps at 100, 200 and 300 and a score of 250, two are
        // reached and the list jumps to index 1. With none or one reached it stays where the base
        // left it.
        var reached = 0;
        while (reached < DataList.Count && DataList[reached].NeedScore <= Rush.BossRushWorldScore) reached++;
        if (reached > 1) ListView.JumpTo(reached - 1);
    }

    protected override IEnumerable<TableBossRushScoreReward> Load() =>
        TableManager.Instance.Group<BossRushScoreRewardDataGroup>()?.FindGroupData(Rush.BossRushTable?.ScoreRewardGID ?? 0) ?? [];

    /// <summary>
    /// Takes the last row in the list with a lower Order, which is the neighbour as long as the
    /// list is sorted by Order. The first step gets null.
    /// </summary>
    protected override void Show(BossRushScoreRewardCell cell, TableBossRushScoreReward data) =>
        cell.SetData(data, DataList.LastOrDefault(row => row.Order < data.Order));
}

/// <summary>A reward, the points that it takes, and how far the player is on the way there.</summary>
public sealed class BossRushScoreRewardCell : Control
{
    public const float CellWidth = 196f, CellHeight = 158f;

    private const int ShownDigits = 3;

    private readonly ClaimCell _rewardCell = new() { FrameSize = 104f, Anchor = Anchor.TopRight, Offset = new(0f, 10f) };
    private readonly Image _completeMark = new("check") { Width = 62f, Height = 62f, Anchor = Anchor.TopRight, Offset = new(-21f, 31f), TakesInput = false };
    private readonly Label _scoreText = new() { Size = 28f, Align = TextAlign.Center, Width = 120f, Anchor = Anchor.BottomRight, Offset = new(8f, 0f), Color = "butter", Fit = TextFit.Shrink };
    private readonly Gauge _progressBar = new() { Width = 84f, Height = 18f, Anchor = Anchor.TopLeft, Offset = new(4f, 53f) };
    private TableBossRushScoreReward? _rewardTable;

    public BossRushScoreRewardCell() : base("Step")
    {
        _rewardCell.Claim = Claim;
        foreach (var part in (Control[])[_progressBar, _rewardCell, _completeMark, _scoreText]) Add(part);
    }

    private static BossRushData Rush => DataManager.Instance.BossRushData;

    private static Client Client => NetworkManager.Instance.Client;

    /// <summary>
    /// One ID stands for all claimed steps, so IDs must rise along the track: a claimed ID of 12
    /// completes 10, 11 and 12. Before a row is set the comparison with null is false.
    /// </summary>
    private bool IsComplete => Rush.BossRushScoreRewardTID >= _rewardTable?.ID;

    /// <summary>A tap would claim it.</summary>
    public bool IsOn => !IsComplete && Rush.BossRushWorldScore >= _rewardTable?.NeedScore;

    /// <param name="previous">The step before; none for the first one.</param>
    public void SetData(TableBossRushScoreReward row, TableBossRushScoreReward? previous)
    {
        _rewardTable = row;
        if (TableManager.Instance.Get<TablePackage>(row.PackageID) is { } package) _rewardCell.SetData(package);
        // The bar covers just the stretch from the previous step to this one. From 100 to 200, a
        // score of 150 fills half; scores outside are clamped to empty or full. The first step
        // counts from 0.
        var from = previous?.NeedScore ?? 0;
        _progressBar.Value = Math.Clamp((float)(Rush.BossRushWorldScore - from) / (row.NeedScore - from), 0f, 1f);
        _scoreText.Text = row.NeedScore.ToPrettyString(ShownDigits);
        _rewardCell.IsReady = IsOn;
        _rewardCell.IsGrey = IsComplete;
        _rewardCell.ShowBadge(IsOn);
        // Set on each call, like the states above, so a cell given another row keeps no mark of
        // the old one.
        _completeMark.SetActive(IsComplete);
    }

    private bool Claim()
    {
        // False tells that there is nothing to claim: the step is unset, out of reach or already
        // taken. The ID is copied here, so the deferred request keeps its step even if the cell
        // has moved on to another row.
        if (!IsOn || _rewardTable is not { ID: var id }) return false;
        // Whoever taps twice asks once.
        Client.Owe(() => Rush.BossRushScoreRewardTID < id && Client.ReqBossRushWorldReward(id), outlivesConnection: true);
        return true;
    }
}
