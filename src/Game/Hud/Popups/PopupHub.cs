namespace Honeymoor.Game.Hud;

/// <summary>
/// Opens and closes the popups over the field. One menu shows at a time: opening a popup closes the others first, and a
/// menu waits until the one before it has gone. Popups are made when they are first wanted.
/// </summary>
public sealed class PopupHub
{
    private readonly Component _owner;
    private readonly Control _layer;
    private readonly Action _closeAll;
    private readonly Place[] _places = new Place[Enum.GetValues<HudPopup>().Length];
    private readonly Place[] _closeOrder;

    /// <summary>Opens the menu that waits until the one before it has gone.</summary>
    private Action? _openReserved;

    /// <param name="owner">What waits for a popup ends with it.</param>
    /// <param name="layer">Where popups lie.</param>
    /// <param name="closeAll">Clears the screen for a popup; screens may have more to close than this.</param>
    public PopupHub(Component owner, Control layer, Action closeAll)
    {
        (_owner, _layer, _closeAll) = (owner, layer, closeAll);
        foreach (var row in PopupPlaces.All) _places[(int)row.Id] = new Place(row);
        _closeOrder = [.. _places.Where(static place => place.Row.CloseOrder > 0).OrderBy(static place => place.Row.CloseOrder)];
    }

    /// <summary>Its buttons answer also while a dialog of a menu lies over them. To be set before popups are made.</summary>
    public Control? Menu { get; set; }

    /// <summary>Something opened or began to close.</summary>
    public event Action? Changed;

    /// <summary>Popups without a place of their own that close with all others.</summary>
    public List<BasePopup> RegistOnlyPopupList { get; } = [];

    /// <summary>Says how a popup is made.</summary>
    /// <param name="entry">The entry that it lights, for a popup that stands for several.</param>
    public void Add(HudPopup id, Func<BasePopup> make, Func<MenuToggle>? entry = null)
    {
        var place = _places[(int)id];
        if (place.Make is not null) throw new InvalidOperationException($"{id} is registered twice.");
        (place.Make, place.Entry) = (make, entry);
    }

    /// <summary>All that open on this screen.</summary>
    public IEnumerable<HudPopup> Popups => _places.Where(static place => place.Make is not null).Select(static place => place.Row.Id);

    /// <summary>The popup, made if need be.</summary>
    public T Get<T>(HudPopup id) where T : BasePopup => (T)Get(id);

    public BasePopup Get(HudPopup id)
    {
        var place = _places[(int)id];
        if (place.Popup is not null) return place.Popup;
        if (place.Make is not { } make) throw new InvalidOperationException($"Nobody says how {id} is made.");
        place.Popup = _layer.Place(make());
        if (place.Row.Has(PopupRules.TellsMenu)) SetPopupEventHandler(place.Popup);
        if (place.Row.Menu != MenuToggle.None) place.Popup.Spare(Menu);
        return place.Popup;
    }

    /// <summary>A small popup of the screen's own, made when it is first wanted.</summary>
    public T Own<T>() where T : BasePopup, new()
    {
        if (RegistOnlyPopupList.Find(static popup => popup is T) is T known) return known;
        var popup = _layer.Place<T>();
        RegistOnlyPopupList.Add(popup);
        return popup;
    }

    /// <summary>Lets the menu buttons follow a popup, in place of whoever followed it before.</summary>
    public void SetPopupEventHandler(BasePopup popup)
    {
        popup.ClearEventHandler();
        popup.OnOpened += OnPopupOpened;
        popup.OnCloseStarted += OnPopupCloseStarted;
    }

    /// <summary>Opens a popup in place of all others. One that needs time is opened when it is ready.</summary>
    /// <param name="target">The mark on the button that was used; a guide quest may wait for it.</param>
    /// <param name="opened">Puts on the popup what is to lie on it: the popup may have to wait.</param>
    public void OpenPopup(HudPopup id, IGuideTarget? target = null, bool scrolled = false, Action? opened = null)
    {
        // Before the first rank there is nothing to train for.
        if (id == HudPopup.InfluencePopup && Player.DataManager.Instance.MapRank == 0) return;
        var popup = Get(id);
        if (popup.CanOpenDirectly) InternalOpenPopup(id, popup, target, scrolled, opened);
        else _owner.StartRoutine(WaitForCanOpenPopup(id, popup, target, scrolled, opened));
    }

    /// <summary>Opens a popup unless it is open already.</summary>
    /// <returns>The popup to be filled; none when it is open already.</returns>
    public T? OpenUnlessOpen<T>(HudPopup id) where T : BasePopup
    {
        if (IsPopupEnabled(id)) return null;
        var popup = Get<T>(id);
        popup.OpenPopup();
        return popup;
    }

    /// <summary>Opens a popup, or closes everything if it is open.</summary>
    public void ToggleMenu(HudPopup id, IGuideTarget? target = null)
    {
        if (Get(id) is { IsActive: true })
        {
            _closeAll();
            return;
        }
        OpenPopup(id);
        target?.UpdateQuest();
    }

    /// <summary>Closes a popup. One whose group holds others in line stays, so that they come in their turn.</summary>
    /// <returns>Whether there was something to close.</returns>
    public static bool ClosePopup(BasePopup? popup, bool closeAllChild = false)
    {
        if (!popup.Exists() || !popup.IsActive) return false;
        var ui = UIManager.Instance;
        if (ui.IsPopupQueuingUp(popup.GroupID, checkOnly: true) && ui.GetQueueCount(popup.GroupID) > 0) return true;
        if (closeAllChild) popup.CloseAllChildPopup();
        popup.ClosePopup();
        return true;
    }

    public bool ClosePopup(HudPopup id, bool closeAllChild = false) => ClosePopup(_places[(int)id].Popup, closeAllChild);

    public void CloseAllPopup()
    {
        foreach (var place in _closeOrder)
        {
            if (place.Row.Family == PopupFamily.None) ClosePopup(place.Popup, closeAllChild: true);
        }
        for (var i = 0; i < RegistOnlyPopupList.Count; i++) ClosePopup(RegistOnlyPopupList[i], closeAllChild: true);
        foreach (var place in _closeOrder)
        {
            if (place.Row.Family != PopupFamily.None) ClosePopup(place.Popup, closeAllChild: true);
        }
    }

    public void CloseFamily(PopupFamily family)
    {
        foreach (var place in _closeOrder)
        {
            if (place.Row.Family == family) ClosePopup(place.Popup, closeAllChild: true);
        }
    }

    public PopupPlace PlaceOf(HudPopup id) => _places[(int)id].Row;

    /// <summary>Open, or on its way to be.</summary>
    public bool IsPopupEnabled(HudPopup id) => _places[(int)id].IsEnabled;

    /// <summary>Asked in each frame, so it leaves no garbage.</summary>
    public bool IsAnyEnabled(PopupRules rule)
    {
        foreach (var place in _places)
        {
            if (place.Row.Has(rule) && place.IsEnabled) return true;
        }
        return false;
    }

    public bool IsFamilyEnabled(PopupFamily family) => Array.Exists(_places, place => place.Row.Family == family && place.IsEnabled);

    public bool IsAnyOtherMenuStillOpen() => IsAnyEnabled(PopupRules.HoldsMenu);

    /// <summary>Whether a menu or one of its entries is on view.</summary>
    public bool IsOnView(MenuToggle toggle) => toggle switch
    {
        MenuToggle.BottomMenuClose => IsAnyOtherMenuStillOpen(),
        MenuToggle.Back => IsAnyEnabled(PopupRules.GoesBack),
        _ => Array.Exists(_places, place => (place.Row.Menu == toggle || place.LitEntry == toggle) && place.IsEnabled),
    };

    /// <summary>The first open popup of a family closes; false when there is none.</summary>
    public bool EscapeFamily(PopupFamily family) =>
        Array.Find(_places, place => place.Row.Family == family && place.IsEnabled) is { } place && place.Popup!.ClosePopup();

    private IEnumerator<Wait> WaitForCanOpenPopup(HudPopup id, BasePopup popup, IGuideTarget? target, bool scrolled, Action? opened)
    {
        if (popup.WaitForOpen) yield break;
        try
        {
            yield return Wait.For(popup.WaitForOpenPopup());
        }
        finally
        {
            // The screen may fall asleep meanwhile, and this ends with it. The next tap begins anew.
            popup.WaitForOpen = false;
        }
        InternalOpenPopup(id, popup, target, scrolled, opened);
    }

    private void InternalOpenPopup(HudPopup id, BasePopup popup, IGuideTarget? target, bool scrolled, Action? opened)
    {
        _closeAll();
        var isMenu = _places[(int)id].Row.Menu != MenuToggle.None;
        if (isMenu && IsAnyOtherMenuStillOpen()) _openReserved = Open;
        else Open();

        void Open()
        {
            popup.OpenPopup(scrolled);
            target?.UpdateQuest();
            opened?.Invoke();
        }
    }

    private void OnPopupOpened() => Changed?.Invoke();

    private void OnPopupCloseStarted()
    {
        if (_openReserved is { } open)
        {
            _openReserved = null;
            open();
        }
        Changed?.Invoke();
    }

    private sealed class Place(PopupPlace row)
    {
        public PopupPlace Row { get; } = row;

        public Func<BasePopup>? Make { get; set; }

        public Func<MenuToggle>? Entry { get; set; }

        public BasePopup? Popup { get; set; }

        public MenuToggle LitEntry => Entry is not null && Popup is not null ? Entry() : Row.Entry;

        public bool IsEnabled => Popup.Exists() && Popup is { WaitForOpen: true } or { IsActive: true, Closing: false };
    }
}
