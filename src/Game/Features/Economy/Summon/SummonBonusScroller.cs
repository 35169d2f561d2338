/*
 * Lists the milestones of one guest in a horizontal row, beside a label with the summons made and
 * the count of the last milestone. SetData chooses the guest, Load fetches that guest's rows, and
 * Show hands each cell its row together with the milestone before it. Events then either refresh
 * the visible cells or reload the rows in place.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>What many summons of one guest bring, from milestone to milestone.</summary>
public sealed class SummonBonusScroller : RowScroller<TableGachaBonus, SummonBonusCell>
{
    private readonly Label _gachaCountText = new() { Size = 32f, Align = TextAlign.Center };
    private GachaData? _selectedGachaData;

    public SummonBonusScroller() : base(static () => new SummonBonusCell())
    {
        CellSize = 230f;
        ListView.IsHorizontal = true;
        ListView.ShowsBar = false;
        ListView.Gap = 0f;
        ListView.Height = SummonBonusCell.Height;
        ListView.Grow = 1f;
    }

    /// <summary>Shows a guest's milestones from the last one that was claimed on. The same guest again leaves the player where they look.</summary>
    public void SetData(GachaData gachaData)
    {
        // The rows stay the same for this guest, so only the numbers are renewed and the scroll
        // position is left alone.
        if (gachaData == _selectedGachaData)
        {
            ShowCount();
            RefreshActiveCellViews();
            return;
        }
        _selectedGachaData = gachaData;
        ReloadData(keepPosition: false);
        // The jump needs the reloaded rows. An ID that isn't among them gives -1, which is raised
        // to 0, the first milestone.
        if (gachaData.RewardedTID != 0) ListView.JumpTo(Math.Max(0, DataList.ToList().FindLastIndex(row => row.ID == gachaData.RewardedTID)));
    }

    public override void ReloadData(bool keepPosition)
    {
        base.ReloadData(keepPosition);
        // Comes after the base call, because the total is read from the reloaded rows.
        ShowCount();
    }

    public override void UpdateEvent(EventData data)
    {
        // A claimed reward changes how cells look but not which rows there are, so no reload is
        // needed.
        if (data.Type == EventType.GachaRewardResult) RefreshActiveCellViews();
        else if (data.Type == EventType.GachaDataUpdate) ReloadData(keepPosition: true);
        else base.UpdateEvent(data);
    }

    protected override IEnumerable<TableGachaBonus> Load() =>
        TableManager.Instance.Group<GachaBonusDataGroup>()?.GetBonusList(_selectedGachaData?.TID ?? 0) ?? [];

    protected override void Show(SummonBonusCell cell, TableGachaBonus data)
    {
        if (_selectedGachaData is null) return;
        // Finds the last row with a smaller count, which relies on rows in ascending order: with
        // 10, 30 and 50, the cell of 30 gets 10 and the first cell gets 0.
        cell.SetData(data, _selectedGachaData, DataList.LastOrDefault(row => row.GachaCount < data.GachaCount)?.GachaCount ?? 0);
    }

    protected override Control CreateLayout() => new Plate("plate.plum")
    {
        Padding = new Edges(20f, 10f), Corner = 30f,
        Children = [new Row { Gap = 12f, ChildAnchor = Anchor.Middle, Children = [_gachaCountText, ListView] }],
    };

    private void ShowCount() => _gachaCountText.Text = $"{_selectedGachaData?.Exp ?? 0}/{DataList.LastOrDefault()?.GachaCount ?? 0}";
}
