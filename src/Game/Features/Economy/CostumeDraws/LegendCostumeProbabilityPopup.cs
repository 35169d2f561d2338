/*
 * Shows the reward chances of one costume gacha, one page per draw, with two buttons to leaf
 * through them. Opening stores the gacha's ID and turns to the page that matches the player's draw
 * count. Every change of page runs through Turn, which limits the index, rewrites the page label
 * and hands the rows with their total rate to the scroller. The scroller keeps both for its cells,
 * and each cell turns its row's rate into a share of that total.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Economy.CostumeDraws;

/// <summary>The chances of each draw, a page for every one of them.</summary>
public sealed class LegendCostumeProbabilityPopup : BasePopup
{
    private readonly Label _countText = new() { Size = 36f, Align = TextAlign.Center, Grow = 1f };
    private readonly ChanceScroller _scroller = new();
    private long _gachaTID;
    private int _page;

    public LegendCostumeProbabilityPopup()
    {
        nameTID = "UI_Summon_Chances";
    }

    private static GachaCostumeRewardDataGroup? Rewards => TableManager.Instance.Group<GachaCostumeRewardDataGroup>();

    /// <summary>
    /// Pages count from 0, so a maximum of 8 draws gives 7. Without table data, or with a maximum
    /// of 0, it stays at 0 and Turn still gets a valid range.
    /// </summary>
    private int LastPage => Math.Max(0, (Rewards?.FindGachaMaxCount(_gachaTID) ?? 0) - 1);

    public void OpenPopup(long gachaTID)
    {
        if (DataManager.Instance.GachaCostumeData.GachaCostumeList.Count == 0) return;
        // Must be set before Turn, because LastPage and both table lookups there depend on it.
        _gachaTID = gachaTID;
        base.OpenPopup();
        // The count serves as a page index: a count of 3 opens page 3, labelled 4. A count that
        // has reached the maximum is brought back to the last page.
        Turn(DataManager.Instance.GachaCostumeData.GetGachaCount(gachaTID));
    }

    public void OnClickPrev() => Turn(_page - 1);

    public void OnClickNext() => Turn(_page + 1);

    public override void SetText()
    {
        base.SetText();
        _countText.Text = Texts.Format("UI_GachaCostume_Percent_Page", _page + 1);
    }

    protected override Control CreateLayout()
    {
        var list = _scroller.AsControl();
        list.Height = 420f;
        return Wire(new Dialog
        {
            Content =
            [
                new Row
                {
                    Gap = 16f, ChildAnchor = Anchor.Middle,
                    Children = [new RoundButton("next") { IsMirrored = true, OnClick = OnClickPrev }, _countText, new RoundButton("next") { OnClick = OnClickNext }],
                },
                list,
            ],
        });
    }

    private void Turn(int page)
    {
        // The buttons pass on indexes beyond either end, such as -1 from the first page. Clamping
        // makes such a tap show the same page again instead of wrapping round.
        _page = Math.Clamp(page, 0, LastPage);
        SetText();
        _scroller.SetData(Rewards?.FindData(_gachaTID, _page) ?? [], Rewards?.FindMaxRate(_gachaTID, _page) ?? 0);
    }

    private sealed class ChanceScroller : GridScroller<TableGachaCostumeReward, ChanceCell>
    {
        private List<TableGachaCostumeReward> _rewards = [];
        private long _total;

        public ChanceScroller() : base(static () => new ChanceCell())
        {
            CellSize = 196f;
        }

        public void SetData(List<TableGachaCostumeReward> rewards, long total)
        {
            (_rewards, _total) = (rewards, total);
            ReloadData();
        }

        protected override IEnumerable<TableGachaCostumeReward> Load() => _rewards;

        protected override void Show(ChanceCell cell, TableGachaCostumeReward data) => cell.SetData(data, _total);
    }

    private sealed class ChanceCell : Control
    {
        private readonly RewardCell _reward = new() { FrameSize = 140f };
        private readonly Label _chanceText = new() { Kind = TextKind.Small, Align = TextAlign.Center };

        public ChanceCell() : base("Chance")
        {
            Add(new Column { Gap = 4f, Children = [_reward, _chanceText] });
        }

        public void SetData(TableGachaCostumeReward row, long total)
        {
            if (TableManager.Instance.Get<TablePackage>(row.PackageID) is { } package) _reward.SetData(package);
            // A rate of 25 in a total of 2000 reads "1.25%", and 1 in 3 reads "33.3333%". The
            // check for 0 keeps an empty total from producing NaN or infinity.
            _chanceText.Text = (total == 0 ? 0d : row.ViewRateValue * 100d / total).ToString("0.####", Texts.Culture) + "%";
        }
    }
}
