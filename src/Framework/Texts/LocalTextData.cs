namespace Honeymoor.Framework;

/// <summary>A text id and the control that shows its text.</summary>
public sealed record LocalTextData(string Tid, ITextHolder Target)
{
    public void ReloadText() => Target.Text = Texts.Find(Tid);
}
