using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Framework;

/// <summary>A banner in the middle of the fight: a boss appears, a wave begins.</summary>
public sealed class CautionText : BaseView
{
    private readonly Label _text = new() { Kind = TextKind.Title, Align = TextAlign.Center, Outline = 6f };
    private readonly Control _banner;

    public CautionText()
    {
        _banner = new Plate("plate.warning")
        {
            Name = "Banner", Anchor = Anchor.Middle, Margin = new Edges(0f, 0f, 0f, 320f), Padding = new Edges(40f, 22f), Children = [_text],
        };
    }

    /// <summary>Texts that are shown by their place in this list.</summary>
    public IReadOnlyList<string> Tids { get; init; } = [];

    protected internal override bool StartsAsleep => true;

    public void ShowText(int index)
    {
        if (index >= 0 && index < Tids.Count) ShowText(Tids[index]);
    }

    public void ShowText(string tid, params object?[] args)
    {
        Object.SetActive(true);
        _text.Text = Texts.Format(tid, args);
        _banner.ShowForAWhile().Then(() => Object.SetActive(false));
    }

    protected override Control CreateLayout()
    {
        Control.TakesInput = false;
        return _banner;
    }
}
