/*
 * Keeps the text ids of a popup apart from the labels that show them. The setters here only store
 * an id; SetText looks up the stored ids and writes the results, so an id changed after that shows
 * only once SetText runs again.
 */
using Honeymoor.Engine.Ui;

namespace Honeymoor.Game.Framework;

/// <summary>The parts that most popups have in common, each of which may be absent.</summary>
public abstract partial class BasePopup
{
    protected string nameTID = "";
    protected string descTID = "";
    protected string confirmTID = "UI_Common_1";
    protected string cancelTID = "UI_Common_2";

    protected ITextHolder? nameText;
    protected ITextHolder? descText;
    protected ITextHolder? confirmText;
    protected ITextHolder? cancelText;

    /// <summary>Holds the keyboard whenever the popup is shown.</summary>
    protected Control? closeButton;

    /// <summary>
    /// The base ignores args, here and in the setters below.
    /// </summary>
    public virtual void SetNameTID(string tid, params object?[] args) => nameTID = tid;

    public virtual void SetDescTID(string tid, params object?[] args) => descTID = tid;

    public virtual void SetConfirmTID(string tid, params object?[] args) => confirmTID = tid;

    public virtual void SetCancelTID(string tid, params object?[] args) => cancelTID = tid;

    public override void SetText()
    {
        // Without a label the lookup is skipped too.
        nameText?.Text = Texts.Find(nameTID);
        descText?.Text = Texts.Find(descTID);
        confirmText?.Text = Texts.Find(confirmTID);
        cancelText?.Text = Texts.Find(cancelTID);
        base.SetText();
    }
}
