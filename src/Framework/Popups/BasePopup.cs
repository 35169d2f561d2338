namespace Honeymoor.Framework;

/// <summary>
/// Base of every popup. It sleeps until it is opened and is opened and closed many times. Popups of one group other than 0
/// show one at a time, the others wait in line. The uppermost one is what the back key closes.
/// </summary>
public abstract partial class BasePopup : BaseView
{
    private bool _comesByItself;

    /// <summary>The field in which somebody wrote when the popup came, and goes on.</summary>
    private Control? _typed;

    /// <summary>0 for none.</summary>
    public int GroupID { get; set; }

    /// <summary>Covers the whole screen, so that what lies below needn't be drawn.</summary>
    public bool IsFullScreen { get; init; }

    /// <summary>The back key passes this popup by.</summary>
    public virtual bool IgnoreEscapeTarget { get; set; }

    /// <summary>
    /// Toasts begin at the upper edge of this control, for a popup whose top is what the player looks at. None for the usual place.
    /// </summary>
    public Control? ToastPlace { get; protected init; }

    /// <summary>For features that mustn't ask twice for a popup on its way.</summary>
    public bool WaitForOpen { get; set; }

    /// <summary>Set while it closes, and before it was first shown.</summary>
    public bool Closing { get; protected set; } = true;

    /// <summary>The next opening passes by the line of its group.</summary>
    public bool IgnoreEnQueuingTemporary { get; set; }

    /// <summary>Popups that lie on this one: they close before it, and when it opens.</summary>
    public List<BasePopup> ChildList { get; } = [];

    public bool IsActive => Object.IsActive;

    /// <summary>Lies beside the game, which is played and heard of meanwhile.</summary>
    public virtual bool IsAside => false;

    public bool IsStarted => HasStarted;

    /// <summary>Once for each showing, when the popup has its texts.</summary>
    public event Action? OnOpened;

    public event Action? OnClosed;

    public event Action? OnCloseStarted;

    public event Action? OnCloseClicked;

    public event Action? OnConfirmClicked;

    /// <summary>False for a popup that must be prepared first; <see cref="WaitForOpenPopup"/> does that.</summary>
    public virtual bool CanOpenDirectly => true;

    /// <summary>Opens only for a player who asked for it, even if the answer of the server was awaited first.</summary>
    protected virtual bool IsAskedFor => false;

    /// <summary>It is seen once all its images are painted. False for one that has nothing behind it that could be looked at meanwhile.</summary>
    protected virtual bool WaitsForImages => true;

    public virtual IEnumerator<Wait> WaitForOpenPopup()
    {
        yield return Wait.NextFrame;
    }

    /// <summary>Shows the popup, or puts it in the line of its group.</summary>
    public virtual void OpenPopup()
    {
        if (Object.ActiveSelf) return;
        var ui = UIManager.Instance;
        if (GroupID != 0 && ui.IsPopupQueuingUp(GroupID, checkOnly: false) && !IgnoreEnQueuingTemporary)
        {
            ui.EnQueuePopup(GroupID, this);
            return;
        }
        Closing = false;
        // Whoever closed the one before in the line didn't ask for the next.
        _comesByItself = !IsAskedFor && (IgnoreEnQueuingTemporary || !Interaction.Of(Runtime).IsHandling);
        IgnoreEnQueuingTemporary = false;
        // What opens last lies on top.
        Object.SiblingIndex = int.MaxValue;
        Object.SetActive(true);
        CloseAllChildPopup();
        // The change of a scene empties the bus, but not every popup ends with its scene.
        EventManager.Instance.AddListener(this);
        if (IsFullScreen) EventManager.Instance.DispatchEvent(EventType.FullScreenPopupOpen);
        ui.RegistEscapePopupTarget(this);
    }

    public virtual void OpenPopup(bool flag) => OpenPopup();

    /// <summary>
    /// Closes the popup, or only the child popup that lies open on it. True when this popup closes: at once, or when the
    /// animation of the given name has ended.
    /// </summary>
    public virtual bool ClosePopup(string aniName = "")
    {
        if (!IsActive || Closing) return false;
        if (ChildList.Find(static child => child.Exists() && child.IsActive) is { } child)
        {
            child.ClosePopup();
            return false;
        }
        Closing = true;
        _closingWith = aniName;
        if (!PlayAnimation(aniName)) FinishClosing();
        return true;
    }

    /// <summary>The back key chose this popup. True when it closed.</summary>
    public virtual bool EscapePopup() => ClosePopup();

    public void SetPopupEnabled(bool enabled)
    {
        if (enabled) OpenPopup();
        else ClosePopup();
    }

    public void RegistChildPopup(BasePopup? child)
    {
        if (child is not null) ChildList.Add(child);
    }

    public void UnRegistChildPopup(BasePopup? child)
    {
        if (child is not null) ChildList.Remove(child);
    }

    public void CloseAllChildPopup()
    {
        for (var i = 0; i < ChildList.Count; i++)
        {
            if (ChildList[i].Exists()) ChildList[i].ClosePopup();
        }
    }

    public virtual void OnClickClose()
    {
        OnCloseClicked?.Invoke();
        ClosePopup();
    }

    public virtual void OnClickConfirm()
    {
        OnConfirmClicked?.Invoke();
        ClosePopup();
    }

    /// <summary>Drops every callback of the five events.</summary>
    public virtual void ClearEventHandler() => OnOpened = OnClosed = OnCloseStarted = OnCloseClicked = OnConfirmClicked = null;

    public BasePopup AddOnOpened(Action handler)
    {
        OnOpened += handler;
        return this;
    }

    public BasePopup AddOnClosed(Action handler)
    {
        OnClosed += handler;
        return this;
    }

    public BasePopup AddOnCloseStarted(Action handler)
    {
        OnCloseStarted += handler;
        return this;
    }

    public BasePopup AddOnCloseClicked(Action handler)
    {
        OnCloseClicked += handler;
        return this;
    }

    public BasePopup AddOnConfirmClicked(Action handler)
    {
        OnConfirmClicked += handler;
        return this;
    }

    public override void UpdateEvent(EventData data)
    {
        base.UpdateEvent(data);
        if (data.Type == EventType.ClosePopupByGroupID && GroupID != 0 && data.Get<int>(0) == GroupID) ClosePopup();
    }

    protected override void OnStart()
    {
        base.OnStart();
        OnOpened?.Invoke();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Closing = false;
        PlayOpening();
        TakeKeyboard();
        if (!HasStarted) return;
        OnOpened?.Invoke();
        SetText();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Closing = false;
        // A popup that only went out of sight with its screen is still the one that its group shows.
        if (GroupID != 0 && !Object.ActiveSelf && UIManager.InstanceOrNone?.DeQueuePopup(GroupID) is { } next)
        {
            next.IgnoreEnQueuingTemporary = true;
            next.OpenPopup();
        }
        OnClosed?.Invoke();
    }

    protected override void OnDestroyed()
    {
        ChildList.Clear();
        if (_isFading) Layout!.Destroy();
        base.OnDestroyed();
    }

    private void FinishClosing()
    {
        // Whatever happened while the animation ran may have closed it already.
        if (!Closing || !Object.ActiveSelf) return;
        OnCloseStarted?.Invoke();
        PassKeyboardOn();
        FadeAway();
        Object.SetActive(false);
        if (IsFullScreen) EventManager.Instance.DispatchEvent(EventType.FullScreenPopupClose);
        UIManager.Instance.UnRegistEscapePopupTarget(this);
    }

    private void TakeKeyboard()
    {
        if (closeButton is null) return;
        var interaction = Interaction.Of(Runtime);
        // Somebody may also write on a canvas above, such as that of the developers' tools.
        var goesOn = interaction.IsTyping && (_comesByItself || interaction.Focused?.Canvas?.DrawOrder > Control.Canvas?.DrawOrder);
        _typed = goesOn ? interaction.Focused : null;
        if (!goesOn) interaction.SetFocus(closeButton);
    }

    /// <summary>
    /// Whoever wrote when the popup came goes on, though the tap that closes it has taken the keyboard. A field in here gives it to
    /// the popup that has left it alone so far, and at once: its picture still fades.
    /// </summary>
    private void PassKeyboardOn()
    {
        var interaction = Interaction.Of(Runtime);
        var (held, typed) = (interaction.Focused, _typed);
        _typed = null;
        var isOwn = held?.GetComponentInParent<BasePopup>() == this;
        if (typed.Exists() && typed.IsActive && (held is null || isOwn)) interaction.SetFocus(typed);
        else if (isOwn)
            interaction.SetFocus(UIManager.Instance.LatestPopup is { } above && above._typed == held ? above.closeButton : null);
    }
}
