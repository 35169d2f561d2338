/*
 * Shows pairs of name and value as a column of lines, which Show fills anew at each call and
 * reuses between calls.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Features.Heroes.Power;

/// <summary>What something gives, a line for each kind.</summary>
public sealed class GainList : Control
{
    private readonly Column _lines = new() { Gap = 8f };

    public GainList() : base("Gains")
    {
        Add(_lines);
    }

    public void Show(IReadOnlyList<(string Name, string Value)> gains)
    {
        while (_lines.Children.Count < gains.Count) _lines.Add(new GainLine());
        // Lines are added on demand and never removed. Two gains after five fill the first two
        // lines and hide the other three; an empty list hides all.
        for (var i = 0; i < _lines.Children.Count; i++)
        {
            // The cast holds because Show alone fills the column, and only with GainLine.
            var line = (GainLine)_lines.Children[i];
            line.SetActive(i < gains.Count);
            if (i < gains.Count) line.Show(gains[i].Name, gains[i].Value);
        }
    }

    private sealed class GainLine : Control
    {
        private readonly Label _titleText = new() { Kind = TextKind.Body, Grow = 1f };
        private readonly Label _valueText = new() { Color = "gain", Align = TextAlign.Right };

        public GainLine()
        {
            Add(new Plate("well.row")
            {
                Height = 68f, Padding = new Edges(22f, 0f), Children = [new Row { Gap = 16f, ChildAnchor = Anchor.Middle, Children = [_titleText, _valueText] }],
            });
        }

        public void Show(string name, string value) => (_titleText.Text, _valueText.Text) = (name, value);
    }
}
