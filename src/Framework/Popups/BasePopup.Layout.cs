using Honeymoor.Engine.Motion;

namespace Honeymoor.Framework;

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

    /// <summary>Gets the keyboard whenever the popup is shown, unless somebody writes while it comes by itself.</summary>
    protected Control? closeButton;

    private Dialog? _dialog;
    private Page? _page;
    private Fuse? _fuse;
    private string _closingWith = "";
    private bool _isFading;

    protected internal override bool StartsAsleep => true;

    /// <summary>What comes to light when the popup opens. Other popups may sleep beside its dialog.</summary>
    private Control? Opening => (Control?)_dialog ?? Layout;

    /// <summary>Its images are still being painted, so no picture shows it yet.</summary>
    internal bool IsComing => Opening is { WaitsForImages: true };

    /// <summary>Plays the states of the popup, in real time whatever the speed of the game.</summary>
    protected AnimationPlayer? animator
    {
        get;
        set
        {
            field = value;
            if (value is null) return;
            value.UsesRealTime = true;
            value.Finished += state =>
            {
                if (Closing && state == _closingWith) FinishClosing();
            };
        }
    }

    public virtual void SetNameTID(string tid, params object?[] args) => nameTID = tid;

    public virtual void SetDescTID(string tid, params object?[] args) => descTID = tid;

    public virtual void SetConfirmTID(string tid, params object?[] args) => confirmTID = tid;

    public virtual void SetCancelTID(string tid, params object?[] args) => cancelTID = tid;

    /// <summary>Leaves the buttons of a menu in reach while the dialog is open.</summary>
    public void Spare(Control? menu) => _dialog?.Dim.Spared = menu;

    public override void SetText()
    {
        nameText?.Text = Texts.Find(nameTID);
        descText?.Text = Texts.Find(descTID);
        confirmText?.Text = Texts.Find(confirmTID);
        cancelText?.Text = Texts.Find(cancelTID);
        base.SetText();
    }

    /// <summary>Shows on the close button how long the popup stays by itself.</summary>
    public virtual void LightFuse(float seconds)
    {
        if (closeButton is null) return;
        if (_fuse is null) closeButton.Add(_fuse = new Fuse());
        _fuse.Light(seconds);
    }

    public bool PlayAnimation(string name, int layer = -1, float time = 0f) =>
        !string.IsNullOrWhiteSpace(name) && animator.Exists() && animator.Play(name, layer, time);

    /// <summary>A tap beside the dialog closes it, too.</summary>
    protected virtual bool ClosesFromBeside => true;

    /// <summary>Makes a dialog this popup's own: its ribbon shows the name, its close button and the dark beside it close.</summary>
    protected Dialog Wire(Dialog dialog)
    {
        _dialog = dialog;
        nameText = dialog.Title;
        closeButton = dialog.CloseButton;
        dialog.CloseButton.Clicked += OnClickClose;
        dialog.Dim.Clicked += () =>
        {
            if (ClosesFromBeside && dialog.CloseButton.ActiveSelf) OnClickClose();
        };
        return dialog;
    }

    /// <summary>The same for a popup that is a screen of its own.</summary>
    protected Page Wire(Page page)
    {
        _page = page;
        nameText = page.Title;
        closeButton = page.BackButton;
        page.BackButton.Clicked += OnClickClose;
        return page;
    }

    /// <summary>The text that explains the popup.</summary>
    protected Label Description()
    {
        var label = Paragraph();
        descText = label;
        return label;
    }

    protected Button ConfirmButton(ButtonKind kind = ButtonKind.Primary)
    {
        var button = new Button(kind: kind) { Name = "Confirm", OnClick = OnClickConfirm };
        confirmText = button;
        return button;
    }

    protected Button CancelButton(ButtonKind kind = ButtonKind.Plain)
    {
        var button = new Button(kind: kind) { Name = "Cancel", OnClick = OnClickClose };
        cancelText = button;
        return button;
    }

    private void PlayOpening()
    {
        ComeBack();
        var opening = _dialog?.Open() ?? _page?.SlideIn();
        if (opening is not null) Interaction.Of(Runtime).GiveTimeToNotice(Opening!);
        if (WaitsForImages) Opening?.ShowWhenPainted(opening);
    }

    /// <summary>A closed popup is gone for the game at once. Only its picture stays a moment longer beside it and fades.</summary>
    private void FadeAway()
    {
        if (_page is not null) Interaction.Of(Runtime).GiveTimeToNotice();
        if (_dialog is null || Control.ParentControl is not { IsActive: true } around || around.Bounds.Size != Control.Bounds.Size) return;
        // Nobody has seen it yet.
        if (_dialog.WaitsForImages) return;
        _isFading = true;
        Interaction.Of(Runtime).GiveTimeToNotice();
        Layout!.TakesInput = false;
        around.Add(Layout);
        // What opened meanwhile lies on top.
        Layout.SiblingIndex = Object.SiblingIndex + 1;
        _dialog.Close().Then(ComeBack);
    }

    private void ComeBack()
    {
        if (!_isFading || IsDestroyed) return;
        _isFading = false;
        Layout!.TakesInput = true;
        Object.Add(Layout);
    }
}
