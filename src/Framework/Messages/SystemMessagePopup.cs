namespace Honeymoor.Framework;

/// <summary>The message box that every scene has ready, with one button or two.</summary>
public sealed partial class SystemMessagePopup(SystemMessagePopup.ButtonType buttonType) : BasePopup
{
    [ThreadStatic] private static SystemMessagePopup?[]? _instances;

    private object?[] _nameParam = [];
    private object?[] _descParam = [];
    private object?[] _confirmParam = [];
    private object?[] _cancelParam = [];

    public enum ButtonType
    {
        OneButton = 0,
        TwoButton = 1,
    }

    private static SystemMessagePopup?[] Instances => _instances ??= new SystemMessagePopup?[2];

    public static bool IsInit => GetInstance(ButtonType.OneButton) is not null;

    /// <summary>One of the boxes is open.</summary>
    public static bool IsAsking => GetInstance(ButtonType.OneButton) is { IsActive: true } || GetInstance(ButtonType.TwoButton) is { IsActive: true };

    protected internal override bool StartsAsleep => false;

    public static SystemMessagePopup? GetInstance(ButtonType buttonType) => Instances[(int)buttonType].OrNone();

    /// <summary>Opens an empty box; the caller sets texts with arguments and calls <see cref="SetText"/>, or sets literal ones.</summary>
    public static SystemMessagePopup? Show(ButtonType buttonType)
    {
        if (GetInstance(buttonType) is not { } popup) return null;
        popup.ClearEventHandler();
        popup.ClearLocale();
        popup.OpenPopup();
        return popup;
    }

    /// <summary>Opens the box, or gives the open one other texts and callbacks. None while no scene has one.</summary>
    public static SystemMessagePopup? Show(ButtonType buttonType, string titleTID, string descriptionTID, string confirmTID, string cancelTID)
    {
        if (GetInstance(buttonType) is not { } popup) return null;
        popup.ClearEventHandler();
        popup.SetNameTID(titleTID);
        popup.SetDescTID(descriptionTID);
        popup.SetConfirmTID(confirmTID);
        popup.SetCancelTID(cancelTID);
        popup.SetText();
        popup.OpenPopup();
        return popup;
    }

    /// <summary>Whether this very question is open.</summary>
    public bool Asks(string titleTID) => IsActive && nameTID == titleTID;

    public override void SetNameTID(string tid, params object?[] args) => (nameTID, _nameParam) = (tid, args);

    public override void SetDescTID(string tid, params object?[] args) => (descTID, _descParam) = (tid, args);

    public override void SetConfirmTID(string tid, params object?[] args) => (confirmTID, _confirmParam) = (tid, args);

    public override void SetCancelTID(string tid, params object?[] args) => (cancelTID, _cancelParam) = (tid, args);

    /// <summary>Puts those texts in place that have an id; literal ones stay.</summary>
    public override void SetText()
    {
        if (nameTID.Length > 0) nameText?.Text = Texts.Format(nameTID, _nameParam);
        if (descTID.Length > 0) descText?.Text = Texts.Format(descTID, _descParam);
        if (confirmTID.Length > 0) confirmText?.Text = Texts.Format(confirmTID, _confirmParam);
        if (cancelTID.Length > 0) cancelText?.Text = Texts.Format(cancelTID, _cancelParam);
    }

    public void SetForcedTitle(string text) => nameText?.Text = text;

    public void SetForcedDesc(string text) => descText?.Text = text;

    public void ClearLocale()
    {
        SetNameTID("");
        SetDescTID("");
        SetConfirmTID("");
        SetCancelTID("");
    }

    protected override void OnCreated()
    {
        if (GetInstance(buttonType) is not null)
        {
            Object.Destroy();
            return;
        }
        Instances[(int)buttonType] = this;
        Object.SetActive(false);
    }

    protected override void OnDestroyed()
    {
        if (Instances[(int)buttonType] == this) Instances[(int)buttonType] = null;
        base.OnDestroyed();
    }
}
