namespace Honeymoor.Framework;

/// <summary>
/// Base of scenes, panels, popups and lists. While it is shown it hears the event bus, and its texts speak the player's
/// language. Its controls are made by <see cref="CreateLayout"/>, by custom in a file of their own: Name.Layout.cs.
/// A view comes into being with <see cref="Views.Place{T}"/>.
/// </summary>
public abstract partial class BaseView : Component, IEventListener
{
    private readonly List<LocalTextData> _localTexts = [];

    /// <summary>The <see cref="UIManager.LocaleVersion"/> that the texts are in.</summary>
    private int _localeVersion;

    /// <summary>The control that carries the view.</summary>
    public Control Control => (Control)Object;

    /// <summary>
    /// Hears the event bus also while its screen sleeps, as for the story of a new area: it waits for answers that come only once.
    /// What is closed hears nothing.
    /// </summary>
    protected virtual bool HearsAsleep => false;

    /// <summary>Renews what is shown after a change of the data.</summary>
    public virtual void ReloadData() { }

    /// <summary>Puts every text in place, in the present language.</summary>
    public virtual void SetText()
    {
        foreach (var text in _localTexts) text.ReloadText();
    }

    public virtual void UpdateEvent(EventData data)
    {
        if (data.Type == EventType.Language) Translate();
    }

    protected override void OnStart()
    {
        EventManager.Instance.AddListener(this);
        Translate();
    }

    protected override void OnEnabled()
    {
        if (!HasStarted) return;
        EventManager.Instance.ActiveListener(this, true);
        if (_localeVersion != UIManager.Instance.LocaleVersion) Translate();
    }

    protected override void OnDisabled() => EventManager.InstanceOrNone?.ActiveListener(this, HearsAsleep && Object.ActiveSelf);

    protected override void OnDestroyed() => EventManager.InstanceOrNone?.RemoveListener(this);

    private void Translate()
    {
        _localeVersion = UIManager.Instance.LocaleVersion;
        SetText();
    }
}
