using Honeymoor.Engine.Ui;

namespace Honeymoor.Game.Framework;

/// <summary>
/// Base of scenes, panels, popups and lists. While it is shown it hears the event bus, and its texts speak the player's
/// language. What it shows is built by <see cref="CreateLayout"/>, by custom in a file of its own: Name.Layout.cs.
/// </summary>
public abstract class BaseView : Component, IEventListener
{
    /// <summary>Labels with a text of their own, renewed with the language. Filled by <see cref="Text"/>.</summary>
    protected List<LocalTextData> localTexts { get; } = [];

    /// <summary>Renews what is shown after a change of the data.</summary>
    public virtual void ReloadData() { }

    /// <summary>Puts every text in place, in the present language.</summary>
    public virtual void SetText()
    {
        foreach (var text in localTexts) text.ReloadText();
    }

    public virtual void UpdateEvent(EventData data)
    {
        if (data.Type == EventType.Language) SetText();
    }

    /// <summary>The controls of the view; called once, when the view is put in its place and before any hook.</summary>
    protected internal virtual Control? CreateLayout() => null;

    protected override void OnStart()
    {
        EventManager.Instance.AddListener(this);
        SetText();
    }

    protected override void OnEnabled()
    {
        if (HasStarted) EventManager.Instance.ActiveListener(this, true);
    }

    protected override void OnDisabled() => EventManager.InstanceOrNone?.ActiveListener(this, false);

    protected override void OnDestroyed() => EventManager.InstanceOrNone?.RemoveListener(this);

    /// <summary>A label that shows the text of an id for as long as the view lives.</summary>
    protected Label Text(string tid, TextKind kind = TextKind.Label)
    {
        var label = new Label { Kind = kind };
        localTexts.Add(new LocalTextData(tid, label));
        return label;
    }
}
