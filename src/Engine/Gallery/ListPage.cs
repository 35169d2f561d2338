/*
 * Shows a list of 100,000 rows to try out scrolling and the reuse of cells. The page holds a list
 * view whose source answers with the count, a fixed height and a filled cell for an index. Row
 * contents are computed from the index alone, so no data is stored per row.
 */
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Engine.Ui.Lists;

namespace Honeymoor.Engine.Gallery;

/// <summary>A list far longer than any of the game.</summary>
internal static class ListPage
{
    public static Page Build(GalleryTexts texts)
    {
        var list = new ListView { Gap = 12f, Grow = 1f };
        list.Source = new Rows(texts);
        return new Page("Lists")
        {
            Content = [new Plate("sheet") { Grow = 1f, Padding = new Edges(34f, 34f, 42f, 34f), Children = [list] }],
        };
    }

    private sealed class Rows(GalleryTexts texts) : IListSource
    {
        private readonly CellTemplate _template = new(static () => new RewardRow());

        public int CountCells(ListView list) => 100_000;

        public float SizeOfCell(ListView list, int index) => 112f;

        /// <summary>
        /// The cast holds because the template passed to TakeCell makes only RewardRow controls;
        /// change both together.
        /// </summary>
        public ListCell CellFor(ListView list, int index)
        {
            var cell = list.TakeCell(_template);
            ((RewardRow)cell.Control).Show(texts, index);
            return cell;
        }
    }

    private sealed class RewardRow : Control
    {
        private static readonly string[] Icons = ["calendar", "gift", "mail", "chest", "trophy"];

        private readonly Plate _plate = new("well.row") { Padding = new Edges(14f, 10f) };
        private readonly Slot _slot = new() { Width = 88f };
        private readonly Label _name = new();
        private readonly Gauge _progress = new() { Height = 16f };
        private readonly Button _button = new() { Width = 200f, Height = 76f };

        public RewardRow()
        {
            _plate.Add(new Row
            {
                Gap = 20f,
                Children = [_slot, new Column { Grow = 1f, Gather = 0.5f, Gap = 6f, Children = [_name, _progress] }, _button],
            });
            Add(_plate);
        }

        /// <summary>
        /// Sets all that depends on the index, so nothing of an earlier index remains. Index 4
        /// gives state 1, tier 5, "trophy", number 5, progress 0.88 and an enabled Claim button
        /// with a dot.
        /// </summary>
        public void Show(GalleryTexts texts, int index)
        {
            var state = index % 3;
            _plate.Surface = state == 1 ? "well.now" : "well.row";
            (_slot.Tier, _slot.Icon) = (1 + index % 6, Icons[index % Icons.Length]);
            _name.Text = $"{texts.DailyReward} {index + 1}";
            // Runs through five steps from 0.2 to 0.88, staying below 1.
            _progress.Value = 0.2f + index % 5 * 0.17f;
            (_button.Text, _button.Kind) = state == 1 ? (texts.Claim, ButtonKind.Primary) : (texts.Start, ButtonKind.Info);
            (_button.IsEnabled, _button.HasDot) = (state != 2, state == 1);
        }
    }
}
