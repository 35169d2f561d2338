using Honeymoor.Engine.Ui;

namespace Honeymoor.Game.Framework;

/// <summary>A text id and the label that shows its text.</summary>
public sealed record LocalTextData(string Tid, Label Label)
{
    public void ReloadText() => Label.Text = Texts.Find(Tid);
}
