/*
 * Draws one stat as a row that can be filled in two ways: from a stat with a finished value text
 * and an optional gain, or from a growth bonus that CharacterStatTypeHelper puts into words. Both
 * go through Write, which sets icon, name and value.
 */
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Game.Features.Heroes.Roster;

namespace Honeymoor.Game.Features.Heroes.Power;

/// <summary>One stat of a list: icon, name and value.</summary>
public sealed class StatLine : Control
{
    private readonly Image _icon = new() { Width = 46f, Height = 46f };
    private readonly Label _titleText = new() { Kind = TextKind.Body, Size = 28f, Grow = 1f, Fit = TextFit.TwoLines };
    private readonly Label _valueText = new() { Size = 32f, Align = TextAlign.Right };
    private readonly Label _gainText = new() { Size = 26f, Color = "leaf" };

    public StatLine() : base("Stat")
    {
        // The gain takes part in the row only once Show is given a text for it.
        _gainText.SetActive(false);
        Add(new Plate("well.dark")
        {
            Height = 68f, Padding = new Edges(12f, 0f, 16f, 0f),
            Children = [new Row { Gap = 10f, ChildAnchor = Anchor.Middle, Children = [_icon, _titleText, _valueText, _gainText] }],
        });
    }

    /// <param name="gain">What the next step brings; empty for nothing.</param>
    public void Show(eDefineStatType statType, string value, string gain = "")
    {
        Write(statType, CharacterStatTypeHelper.GetStatName(statType), value);
        _gainText.Text = gain;
        // An empty gain hides the label again, so a reused line does not show the former one.
        _gainText.SetActive(gain.Length > 0);
    }

    internal void Show(GrowthBonus bonus)
    {
        // Describe words the name itself, as it may include a keyword or mark a multiplier. For a
        // bonus that changes no stat it returns None and empty texts, which are written like the
        // others.
        var (statType, name, value) = CharacterStatTypeHelper.Describe(bonus);
        Write(statType, name, value);
    }

    private void Write(eDefineStatType statType, string name, string value)
    {
        _icon.Icon = HeroCards.StatIcon(statType);
        _titleText.Text = name;
        _valueText.Text = value;
    }
}
