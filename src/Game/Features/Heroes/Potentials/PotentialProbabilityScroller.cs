/*
 * Lists the potential tiers as foldable cells, reading them from the static tables at each access.
 * Unfold has to run first: it sizes the fold flags to the number of tiers, and that length is the
 * number of cells. Heights and contents are then asked for by tier index, and a GroupCell finds
 * both its tier and its flag through that same index. A tap flips the flag and reloads, since the
 * height of the cell depends on it.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Economy.Rewards;
using Honeymoor.Game.Features.Heroes.Power;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Potentials;

/// <summary>The tiers from the best on, each with its lines. A tap on a tier folds it.</summary>
public sealed class PotentialProbabilityScroller : Scroller
{
    private const float FoldingHeight = 120f;
    /// <summary>
    /// Used both for StatItem's own height and in GetCellViewSize, so that a cell is as tall as the
    /// lines in it.
    /// </summary>
    private const float StatElementHeight = 80f;

    private readonly CellTemplate _template;
    /// <summary>
    /// True at a tier's index while its lines are hidden. Empty until Unfold, so that the list has
    /// no cells before then.
    /// </summary>
    private bool[] _isFolding = [];

    public PotentialProbabilityScroller()
    {
        _template = new CellTemplate(() => GroupCell.Create(this));
    }

    /// <summary>
    /// Without the table group this is an empty list, and Unfold then leaves no cells.
    /// </summary>
    private static IReadOnlyList<(eDefineTier Tier, float Rate, List<TableHeroPotentialPower> Options)> Tiers =>
        TableManager.Instance.Group<TableHeroPotentialPowerGroup>()?.TierGroup ?? [];

    public void Unfold()
    {
        // A new array is all false, which means unfolded, so folds from an earlier opening are
        // dropped.
        _isFolding = new bool[Tiers.Count];
        ReloadData();
    }

    public override int GetNumberOfCells() => _isFolding.Length;

    /// <summary>
    /// A tier with three lines takes 120 + 80 * 3 = 360 unfolded and 120 folded.
    /// </summary>
    public override float GetCellViewSize(int index) => FoldingHeight + (_isFolding[index] ? 0f : StatElementHeight * Tiers[index].Options.Count);

    public override ListCell GetCellView(int index)
    {
        var cell = (GroupCell)ListView.TakeCell(_template);
        cell.SetData(index);
        return cell;
    }

    private void Fold(int index)
    {
        _isFolding[index] = !_isFolding[index];
        ReloadData(keepPosition: true);
    }

    /// <summary>
    /// Takes a share, not a percentage, and writes four decimals: 0.0125 becomes 1.2500%.
    /// </summary>
    private static string Percent(float rate) => (rate * 100f).ToString("F4", Texts.Culture) + "%";

    /// <summary>One tier with the lines that it may bring.</summary>
    private sealed class GroupCell : ListCell
    {
        private readonly PotentialProbabilityScroller _list;
        private readonly TierLabel _tierText = new() { Anchor = Anchor.Middle };
        private readonly Label _rateText = new() { Size = 34f, Align = TextAlign.Right, Grow = 1f };
        private readonly Image _arrow = new("down") { Width = 44f, Height = 44f };
        private readonly Column _stats = new();
        private int _index;

        private GroupCell(PotentialProbabilityScroller list) => _list = list;

        public static Control Create(PotentialProbabilityScroller list)
        {
            var cell = new GroupCell(list);
            return new Plate("well.row")
            {
                Children =
                [
                    new Column
                    {
                        Padding = new Edges(24f, 0f),
                        Children =
                        [
                            new Control
                            {
                                Height = FoldingHeight,
                                Children =
                                [
                                    new TapArea(() => list.Fold(cell._index)),
                                    new Row { Gap = 20f, ChildAnchor = Anchor.Middle, Children = [cell._tierText, cell._rateText, cell._arrow] },
                                ],
                            },
                            cell._stats,
                        ],
                    },
                ],
            }.With(cell);
        }

        public void SetData(int index)
        {
            // Refresh looks up both the tier and its flag by this index, so it has to be set
            // first.
            _index = index;
            Refresh();
        }

        public override void Refresh()
        {
            var (tier, rate, options) = Tiers[_index];
            var isFolded = _list._isFolding[_index];
            _tierText.ShowTier((int)tier);
            _rateText.Text = Percent(rate);
            // The picture points down for an unfolded tier; a quarter turn marks a folded one.
            _arrow.LocalTurn = isFolded ? -90f : 0f;
            _stats.SetActive(!isFolded);
            while (_stats.Children.Count < options.Count) _stats.Add(new StatItem());
            // Lines are added when a tier needs more but never removed, so a cell may hold more
            // than its present tier has. After a tier of five lines, one of three reuses the first
            // three and hides the other two.
            for (var i = 0; i < _stats.Children.Count; i++)
            {
                var item = (StatItem)_stats.Children[i];
                item.SetActive(i < options.Count);
                if (i < options.Count) item.Show(options[i]);
            }
        }
    }

    private sealed class StatItem : Control
    {
        private readonly Label _descriptionText = new() { Kind = TextKind.Body, Grow = 1f };
        private readonly Label _rateText = new() { Kind = TextKind.Body, Align = TextAlign.Right };

        public StatItem()
        {
            Height = StatElementHeight;
            Add(new Row { Gap = 16f, ChildAnchor = Anchor.Middle, Children = [_descriptionText, _rateText] });
        }

        public void Show(TableHeroPotentialPower row)
        {
            if (TableManager.Instance.Get<StatusDelta>(row.OptionID) is not { } delta) return;
            _descriptionText.Text = Texts.Format(row.DescriptionTID, CharacterStatTypeHelper.GetStatNameText(delta.StatType, delta.CalculationType),
                CharacterStatTypeHelper.GetStatValueText(delta.Value, delta.StatType, delta.CalculationType, plusSymbol: true));
            _rateText.Text = Percent(row.Rate);
        }
    }
}
