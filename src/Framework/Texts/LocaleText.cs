namespace Honeymoor.Framework;

/// <summary>
/// Keeps the text of its control in the player's language, wherever the control stands. Views have a shorter way for
/// their own texts.
/// </summary>
public sealed class LocaleText : Component, ILocaleListener
{
    private object?[] _args = [];

    public LocaleText(string tid = "")
    {
        TID = tid;
    }

    /// <summary>Told after each renewal.</summary>
    public event Action? OnReloaded;

    public string TID
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (HasStarted) ReloadText();
        }
    }

    public ITextHolder? Text => Object as ITextHolder;

    /// <summary>Fills the placeholders of the text.</summary>
    public void SetParams(params object?[] args)
    {
        _args = args;
        ReloadText();
    }

    /// <summary>Before there are any texts this does nothing.</summary>
    public void ReloadText()
    {
        if (TableManager.InstanceOrNone is null) return;
        Text?.Text = Texts.Format(TID, _args);
        OnReloaded?.Invoke();
    }

    /// <summary>Tells of a renewal without one.</summary>
    public void InvokeReloadEvent() => OnReloaded?.Invoke();

    protected override void OnCreated() => ReloadText();

    protected override void OnEnabled()
    {
        // The language may have changed while the text was out of sight.
        if (HasStarted) Join();
    }

    protected override void OnStart() => Join();

    protected override void OnDisabled() => UIManager.InstanceOrNone?.RemoveLocaleListener(this);

    private void Join()
    {
        UIManager.InstanceOrNone?.AddLocaleListener(this);
        ReloadText();
    }
}
