/*
 * Fills a fixed set of cells with rewards and puts a sign in the last place when they don't all
 * fit. The constructor makes the cells and the sign; Show then only fills, hides and counts, so it
 * can be called again with another list. A tap on the sign goes through its own Clicked to
 * MoreClicked, where the owner can answer it.
 */
using System.Globalization;
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Features.Economy.Rewards;

/// <summary>Rewards in rows of a fixed number of places. When there are more of them, the last place tells how many, and a tap on it asks for all.</summary>
public sealed class RewardGrid : Control
{
    private const float Gap = 14f;

    private readonly List<RewardCell> _cells = [];
    private readonly Grid _grid;
    private readonly MoreSign _more;
    private readonly int _columns;
    private readonly float _frameSize;

    public RewardGrid(int columns, int rows, float frameSize = 148f) : base("Rewards")
    {
        (_columns, _frameSize) = (columns, frameSize);
        _more = new MoreSign(frameSize);
        _more.Clicked += () => MoreClicked?.Invoke();
        for (var i = 0; i < columns * rows; i++) _cells.Add(new RewardCell { FrameSize = frameSize });
        // The sign comes after all cells, so with the last cell hidden it stands in that cell's
        // place.
        Add(_grid = new Grid { Columns = columns, ColumnGap = Gap, RowGap = 18f, Children = [.. _cells, _more] });
        // Hides all cells and the sign until there are rewards.
        Show([]);
    }

    public event Action? MoreClicked;

    /// <summary>A few rewards stand in the middle; else they begin at the left.</summary>
    public bool IsCentred { get; init; }

    /// <summary>How many rewards have no place of their own.</summary>
    public int Overflow { get; private set; }

    public void Show(IReadOnlyList<IRewardDataElement> rewards)
    {
        // The sign costs one place: with 8 cells, 8 rewards all show, but of 10 only 7 show and
        // Overflow is 3.
        var shown = rewards.Count > _cells.Count ? _cells.Count - 1 : rewards.Count;
        Overflow = rewards.Count - shown;
        for (var i = 0; i < _cells.Count; i++)
        {
            _cells[i].SetActive(i < shown);
            if (i < shown) _cells[i].SetData(rewards[i].MetaType, rewards[i].TID, rewards[i].GetAmount());
        }
        if (IsCentred && rewards.Count > 0)
        {
            // Narrows the grid to the columns in use, so that it can stand in the middle: 2
            // rewards with frames of 148 take 2 * 162 - 14 = 310. An empty list keeps the former
            // width.
            _grid.Columns = Math.Min(_columns, rewards.Count);
            (_grid.Anchor, _grid.Width) = (Anchor.TopCenter, _grid.Columns * (_frameSize + Gap) - Gap);
        }
        _more.SetActive(Overflow > 0);
        // One reward too many also gives up a cell, so Overflow is at least 2 here and both
        // indexes exist.
        if (Overflow > 0) _more.Show(Overflow, rewards[shown], rewards[shown + 1]);
    }

    /// <summary>The number of the others, below a glance at two of them.</summary>
    private sealed class MoreSign : Control, Engine.Ui.IClickTarget
    {
        private readonly RewardCell _first;
        private readonly RewardCell _second;
        private readonly Label _number = new() { Align = TextAlign.Center, Color = "butter", Size = 40f };

        public MoreSign(float size) : base("More")
        {
            _first = new RewardCell { FrameSize = size * 0.36f, TakesInput = false };
            _second = new RewardCell { FrameSize = size * 0.36f, TakesInput = false };
            Add(new Plate("plate.menu")
            {
                Corner = size * 0.24f, Width = size, Height = size, Anchor = Anchor.TopCenter,
                Children = [new Column
                {
                    Gather = 0.5f, Gap = 4f,
                    Children = [new Row { Gather = 0.5f, Gap = 6f, Children = [_first, _second] }, _number],
                }],
            });
        }

        public event Action? Clicked;

        public void Show(int number, IRewardDataElement first, IRewardDataElement second)
        {
            // No count is set, so the glance shows pictures without numbers.
            _first.SetDataWithoutCount(first.MetaType, first.TID);
            _second.SetDataWithoutCount(second.MetaType, second.TID);
            _number.Text = string.Create(CultureInfo.InvariantCulture, $"+{number}");
        }

        void Engine.Ui.IClickTarget.OnClick(Pointer pointer) => Clicked?.Invoke();
    }
}
