using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Features.Economy.Summon;

/// <summary>A group of things with the chance of them all and, while it is open, of each. A tap on its head opens and closes it.</summary>
public abstract class ProbabilityGroupCell : ListCell
{
    public const float HeadHeight = 92f;

    private const int Columns = 5;
    private const float RowHeight = 190f;

    private readonly Label _totalProbabilityText = new() { Size = 34f, Align = TextAlign.Right, Grow = 1f };
    private readonly Image _toggleStatus = new("down") { Width = 40f, Height = 40f };
    private readonly Grid _cellContainer = new("Rewards") { Columns = Columns, ColumnGap = 10f, RowGap = 24f, Margin = new Edges(0f, 14f, 0f, 0f) };
    private readonly List<SummonProbabilityCell> _elementList = [];
    private bool _isSpreadGroup;

    /// <param name="title">Names the group at the left of its head.</param>
    protected ProbabilityGroupCell(Control title)
    {
        title.Anchor = Anchor.MiddleLeft;
        var head = new Control
        {
            Height = HeadHeight - 10f,
            Children =
            [
                new Plate("well.row")
                {
                    Padding = new Edges(16f, 0f),
                    Children = [new Row { Gap = 16f, ChildAnchor = Anchor.Middle, Children = [title, _totalProbabilityText, _toggleStatus] }],
                },
                new TapArea(OnToggleSpread),
            ],
        };
        new Column { Children = [head, _cellContainer] }.AddComponent(this);
    }

    /// <summary>Told whether the group is to be open from now on.</summary>
    public Action<bool>? OnSpreadGroupDelegate { get; set; }

    /// <summary>What an open group needs below its head.</summary>
    public static float HeightOf(int rewards) => (rewards + Columns - 1) / Columns * RowHeight + 20f;

    public void OnToggleSpread() => OnSpreadGroupDelegate?.Invoke(!_isSpreadGroup);

    /// <param name="percent">The chance of the whole group.</param>
    /// <param name="fill">Fills the cell of a reward, whose number counts from 0.</param>
    protected void Show(string percent, bool isSpread, int rewards, Action<SummonProbabilityCell, int> fill)
    {
        _isSpreadGroup = isSpread;
        _totalProbabilityText.Text = percent + "%";
        _toggleStatus.IsGrey = !isSpread;
        _toggleStatus.LocalTurn = isSpread ? 0f : -90f;
        _cellContainer.SetActive(isSpread);
        if (!isSpread) return;
        while (_elementList.Count < rewards)
        {
            _elementList.Add(new SummonProbabilityCell());
            _cellContainer.Add(_elementList[^1]);
        }
        for (var i = 0; i < _elementList.Count; i++)
        {
            _elementList[i].SetActive(i < rewards);
            if (i < rewards) fill(_elementList[i], i);
        }
    }
}
