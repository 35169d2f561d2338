/*
 * Lists the outcome of a level-up run, one row for each relic. SetData hands the entries to the
 * scroller and has it reload; the scroller reads them through Load and makes
 * RelicLevelUpResultCell rows, which get one entry each. The level after the run isn't delivered
 * but added up in the cell.
 */
using Honeymoor.Game.Features.Economy.Rewards;

namespace Honeymoor.Game.Features.Heroes.Relics;

/// <summary>How a run through all relics went: for each the level before and now, and how many tries worked.</summary>
public sealed class RelicLevelUpResultPopup : BasePopup
{
    private readonly ResultScroller _scroller = new();

    public RelicLevelUpResultPopup()
    {
        nameTID = "UI_Relic_LevelUpAll";
    }

    public void SetData(IEnumerable<RelicLevelUpData> dataList)
    {
        // Copies the sequence into a list of its own, so it is run through once here. It has to be
        // set before ReloadData, which would otherwise show the entries from before.
        _scroller.Entries = [.. dataList];
        _scroller.ReloadData();
    }

    protected override Control CreateLayout()
    {
        var list = _scroller.AsControl();
        // At 150 a row this is room for about six; a longer list scrolls.
        list.MostHeight = 900f;
        return Wire(new Dialog { Content = [list], Buttons = [ConfirmButton()] });
    }

    private sealed class ResultScroller : RowScroller<RelicLevelUpData, RelicLevelUpResultCell>
    {
        public ResultScroller() : base(static () => new RelicLevelUpResultCell())
        {
            CellSize = 150f;
        }

        /// <summary>
        /// Starts empty, so the list can be built before SetData has been called.
        /// </summary>
        public List<RelicLevelUpData> Entries { get; set; } = [];

        protected override IEnumerable<RelicLevelUpData> Load() => Entries;
    }
}

/// <summary>
/// Shows one relic of the run: icon and name, tries and successes below the name, and the old and
/// new level at the right. SetData overwrites each changing text and color, so a row can take
/// another entry without traces of the last.
/// </summary>
internal sealed class RelicLevelUpResultCell : Control, IDataCell<RelicLevelUpData>
{
    private readonly RewardCell _relicIcon = new() { FrameSize = 120f };
    private readonly Label _nameText = new() { Size = 34f };
    private readonly Label _prevLevelText = new() { Size = 32f, Color = "soft" };
    private readonly Label _currentLevelText = new() { Size = 38f };
    private readonly Label _successCountText = new() { Kind = TextKind.Body, Size = 27f };

    public RelicLevelUpResultCell() : base("Result")
    {
        Add(new Plate("well.row")
        {
            Padding = new Edges(16f, 12f, 26f, 12f),
            Children =
            [
                new Row
                {
                    Gap = 18f, ChildAnchor = Anchor.Middle,
                    Children =
                    [
                        _relicIcon, new Column { Grow = 1f, Gap = 4f, Children = [_nameText, _successCountText] }, _prevLevelText,
                        new Image("next") { Width = 34f }, _currentLevelText,
                    ],
                },
            ],
        });
    }

    public void SetData(RelicLevelUpData data)
    {
        _relicIcon.SetDataWithoutCount(eDefineMetaType.Relic, data.TID);
        // A relic without a table row gets the text of an empty key instead of failing.
        _nameText.Text = Texts.Find(TableManager.Instance.Get<TableRelic>(data.TID)?.NameTID ?? "");
        _prevLevelText.Text = Texts.Format("UI_Common_Text_1", data.OrigLevel);
        // Each success counts as one level: from level 4, seven tries with three successes lead to
        // 7.
        _currentLevelText.Text = Texts.Format("UI_Common_Text_1", data.OrigLevel + data.SuccessCount);
        // With no success both levels are equal and both are drawn soft.
        _currentLevelText.Color = data.SuccessCount > 0 ? "gain" : "soft";
        _successCountText.Text = Texts.Format("UI_RelicLevelUpAllPopup_Title_1", data.TryCount, data.SuccessCount);
    }
}
