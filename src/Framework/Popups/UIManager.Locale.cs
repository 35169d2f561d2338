namespace Honeymoor.Framework;

public sealed partial class UIManager
{
    private readonly List<ILocaleListener> _localeListeners = [];

    /// <summary>Goes up with each change of the language, so that views out of sight can tell later.</summary>
    public int LocaleVersion { get; private set; }

    public void AddLocaleListener(ILocaleListener listener)
    {
        if (!_localeListeners.Contains(listener)) _localeListeners.Add(listener);
    }

    public void RemoveLocaleListener(ILocaleListener listener) => _localeListeners.Remove(listener);

    public void ClearLocaleListener() => _localeListeners.Clear();

    /// <summary>Renews every shown text and font after a change of the language. One that fails is logged and keeps none from the others.</summary>
    public void RefreshLocale()
    {
        LocaleVersion++;
        for (var i = 0; i < _localeListeners.Count; i++)
        {
            try
            {
                _localeListeners[i].ReloadText();
            }
            catch (Exception error)
            {
                Runtime.Log.Error($"{_localeListeners[i].GetType().Name} in another language", error);
            }
        }
    }
}
