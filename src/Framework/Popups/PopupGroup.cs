namespace Honeymoor.Framework;

/// <summary>The popups that a screen owns, by type or by name. Walks go through the named ones first.</summary>
public sealed class PopupGroup
{
    private readonly OrderedDictionary<string, BasePopup> _namePopupDict = [];
    private readonly OrderedDictionary<Type, BasePopup> _popupDict = [];

    /// <summary>Registers a popup under type T, in place of an earlier one.</summary>
    public void AddPopup<T>(T? popup) where T : BasePopup
    {
        if (popup.Exists()) _popupDict[typeof(T)] = popup;
    }

    /// <summary>Registers the first T below an object, sleeping ones included.</summary>
    public void AddPopup<T>(SceneObject parent) where T : BasePopup => AddPopup(parent.GetComponentInChildren<T>());

    /// <summary>Registers the T on a child under the child's name.</summary>
    public void AddPopup<T>(SceneObject parent, string name) where T : BasePopup
    {
        if (parent.Find(name)?.GetComponent<T>() is { } popup) _namePopupDict[name] = popup;
    }

    public T? GetPopup<T>() where T : BasePopup => _popupDict.GetValueOrDefault(typeof(T)) as T;

    public T? GetPopup<T>(string name) where T : BasePopup => _namePopupDict.GetValueOrDefault(name) as T;

    /// <summary>Whether this very popup is the one of its own type.</summary>
    public bool Contains(BasePopup popup) => _popupDict.GetValueOrDefault(popup.GetType()) == popup;

    public bool Contains(BasePopup popup, string name) => _namePopupDict.GetValueOrDefault(name) == popup;

    public bool IsEnabled<T>() where T : BasePopup => IsOpen(GetPopup<T>());

    public bool IsEnabled<T>(string name) where T : BasePopup => IsOpen(GetPopup<T>(name));

    public bool IsAnyEnabled() => Find(IsOpen) is not null;

    /// <summary>The back key: closes the first active popup. True when there was none, so that the key goes on to others.</summary>
    public bool EscapePopup()
    {
        if (Find(static popup => popup.Exists() && popup.IsActive) is not { } popup) return true;
        popup.ClosePopup();
        return false;
    }

    public void ForEach(Action<BasePopup> action)
    {
        Find(popup =>
        {
            if (popup.Exists()) action(popup);
            return false;
        });
    }

    private static bool IsOpen(BasePopup? popup) => popup.Exists() && popup is { IsActive: true, Closing: false };

    private BasePopup? Find(Func<BasePopup, bool> condition)
    {
        for (var i = 0; i < _namePopupDict.Count; i++)
        {
            if (_namePopupDict.GetAt(i).Value is var popup && condition(popup)) return popup;
        }
        for (var i = 0; i < _popupDict.Count; i++)
        {
            if (_popupDict.GetAt(i).Value is var popup && condition(popup)) return popup;
        }
        return null;
    }
}
