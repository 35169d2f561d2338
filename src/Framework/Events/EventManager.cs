namespace Honeymoor.Framework;

/// <summary>
/// The event bus. A sender's event reaches every active listener before the call returns: higher orders first, equal
/// ones as they registered. Belongs to the game's thread.
/// </summary>
public sealed class EventManager : PersistentManager<EventManager>
{
    /// <summary>Maps hear of everything before the screens do.</summary>
    public const int MapOrder = 10;

    public const int DefaultOrder = -1;

    private readonly List<Entry> _listenerList = [];
    private readonly Stack<EventData> _eventDataPool = [];

    /// <summary>For each dispatch under way, the outermost first, the place that it has reached in the list.</summary>
    private readonly List<int> _walks = [];

    public int ListenerCount => _listenerList.Count;

    /// <summary>Registers a listener as active. One that is known already keeps its order and its state.</summary>
    public void AddListener(IEventListener listener, int order = DefaultOrder)
    {
        if (IndexOf(listener) >= 0) return;
        var place = _listenerList.Count;
        while (place > 0 && _listenerList[place - 1].Order < order) place--;
        _listenerList.Insert(place, new Entry(listener, true, order));
        for (var i = 0; i < _walks.Count; i++)
        {
            if (place <= _walks[i]) _walks[i]++;
        }
    }

    /// <summary>An inactive listener keeps its place but hears nothing.</summary>
    public void ActiveListener(IEventListener listener, bool active)
    {
        var place = IndexOf(listener);
        if (place >= 0) _listenerList[place] = _listenerList[place] with { Active = active };
    }

    public void RemoveListener(IEventListener listener)
    {
        var place = IndexOf(listener);
        if (place < 0) return;
        _listenerList.RemoveAt(place);
        for (var i = 0; i < _walks.Count; i++)
        {
            if (place <= _walks[i]) _walks[i]--;
        }
    }

    /// <summary>Forgets all listeners, those for the language of texts and fonts included.</summary>
    public void ClearListener()
    {
        _listenerList.Clear();
        for (var i = 0; i < _walks.Count; i++) _walks[i] = -1;
        UIManager.InstanceOrNone?.ClearLocaleListener();
    }

    public void DispatchEvent(EventType type)
    {
        var data = TakeData();
        data.Init(type);
        DispatchEvent(data);
    }

    public void DispatchEvent(EventType type, params ReadOnlySpan<object?> args)
    {
        var data = TakeData();
        data.Init(type, args);
        DispatchEvent(data);
    }

    /// <summary>Sends a record and takes it over: it is recycled afterwards.</summary>
    public void DispatchEvent(EventData data)
    {
        // Listeners may read texts, so those are renewed before the first one hears of it.
        if (data.Type == EventType.Language) UIManager.InstanceOrNone?.RefreshLocale();
        var walk = _walks.Count;
        _walks.Add(0);
        for (; _walks[walk] < _listenerList.Count; _walks[walk]++)
        {
            var (listener, active, _) = _listenerList[_walks[walk]];
            if (!active) continue;
            try
            {
                listener.UpdateEvent(data);
            }
            catch (Exception error)
            {
                Runtime.Log.Error($"{listener.GetType().Name} on event {data.Type}", error);
            }
        }
        _walks.RemoveAt(walk);
        _eventDataPool.Push(data);
    }

    private EventData TakeData() => _eventDataPool.TryPop(out var data) ? data : new EventData();

    private int IndexOf(IEventListener listener)
    {
        for (var i = 0; i < _listenerList.Count; i++)
        {
            if (ReferenceEquals(_listenerList[i].Listener, listener)) return i;
        }
        return -1;
    }

    private readonly record struct Entry(IEventListener Listener, bool Active, int Order);
}
