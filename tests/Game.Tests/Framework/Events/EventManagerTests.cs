/*
 * Drives the event bus of a fresh TestGame and checks who hears an event, in which order, and what
 * happens when listeners change, fail or dispatch events themselves. Listeners made by Ear append
 * their name to _heard, so the order of that list is the order of delivery that the tests compare.
 * Bus goes through EventManager.Instance and therefore needs _game to be alive. xUnit creates the
 * class anew for each test, so _heard starts empty.
 */
namespace Honeymoor.Game.Tests.Framework;

public sealed class EventManagerTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly List<string> _heard = [];

    private static EventManager Bus => EventManager.Instance;

    [Fact]
    public void Maps_hear_first_and_all_others_as_they_registered()
    {
        var (a, b, c, map) = (Ear("a"), Ear("b"), Ear("c"), Ear("map"));
        foreach (var ear in (Listener[])[a, b, c]) Bus.AddListener(ear);
        Bus.AddListener(map, EventManager.MapOrder);
        // c is registered already, so this call must neither move it to the front nor make it hear
        // twice: it still comes after a.
        Bus.AddListener(c, EventManager.MapOrder);
        Bus.ActiveListener(b, false);
        // Adding b again while it is switched off must not switch it on, which is why the first
        // event goes to map, a and c alone.
        Bus.AddListener(b);

        Bus.DispatchEvent(EventType.Pause);
        Assert.Equal(["map", "a", "c"], _heard);

        _heard.Clear();
        // A listener that is switched off keeps its place: b returns between map and c, not at the
        // end.
        Bus.ActiveListener(b, true);
        Bus.RemoveListener(a);
        Bus.DispatchEvent(EventType.Pause);
        Assert.Equal(["map", "b", "c"], _heard);
    }

    /// <summary>While "b" of a, b, c handles an event, one listener comes or goes; nobody may be skipped or told twice.</summary>
    [Theory]
    [InlineData("add last", "a b c new")]
    [InlineData("add first", "a b c")]
    [InlineData("remove a", "a b c")]
    [InlineData("remove b", "a b c")]
    [InlineData("remove c", "a b")]
    [InlineData("clear", "a b")]
    public void Listeners_may_come_and_go_during_an_event(string change, string heard)
    {
        var ears = "abc".ToDictionary(name => name.ToString(), name => Ear(name.ToString()));
        foreach (var ear in ears.Values) Bus.AddListener(ear);
        // Runs once b has noted its name. Removing a or b shifts c forward in a plain list, and c
        // must still be heard; a new listener behind b is reached by the running event, one in
        // front of it is not.
        ears["b"].Then = () =>
        {
            if (change == "clear") Bus.ClearListener();
            else if (change[0] == 'r') Bus.RemoveListener(ears[change[^1..]]);
            else Bus.AddListener(Ear("new"), change == "add last" ? -1 : 10);
        };

        Bus.DispatchEvent(EventType.Pause);

        Assert.Equal(heard.Split(' '), _heard);
    }

    [Fact]
    public void An_event_within_an_event_is_told_to_all_first_with_arguments_of_its_own()
    {
        var outer = new Listener(data =>
        {
            // outer hears the inner ItemUpdate too; without this return it would dispatch again
            // without end.
            if (data.Type != EventType.Popup) return;
            Bus.DispatchEvent(EventType.ItemUpdate, 2L);
            // Read after the inner event on purpose: if both shared one argument list, index 0
            // would now hold 2L instead of "one".
            _heard.Add($"outer still has {data.Get<string>(0)}");
        });
        Bus.AddListener(outer);
        Bus.AddListener(new Listener(data => _heard.Add($"{data.Type} {data.ArgList[0]}")));

        Bus.DispatchEvent(EventType.Popup, "one");

        Assert.Equal(["ItemUpdate 2", "outer still has one", "Popup one"], _heard);
    }

    [Fact]
    public void A_listener_that_fails_is_logged_and_stops_nobody()
    {
        Bus.AddListener(new Listener(data => data.Get<long>(0)));
        Bus.AddListener(Ear("after"));

        // The 5 is boxed as an Int32, and Get does not widen it to the long that the first
        // listener asks for, so that listener throws and the error ends up in the host's log.
        Bus.DispatchEvent(EventType.MapRankChange, 5);

        Assert.Equal(["after"], _heard);
        Assert.Contains("carries a Int32 at 0, not a Int64", Assert.Single(_game.Host.Errors));
    }

    [Fact]
    public void Texts_speak_the_new_language_before_any_listener_hears_of_it()
    {
        // The failing text is registered first, to show that its exception keeps neither the next
        // text nor the listener from being told.
        UIManager.Instance.AddLocaleListener(new Text(() => throw new FormatException()));
        UIManager.Instance.AddLocaleListener(new Text(() => _heard.Add("text")));
        Bus.AddListener(Ear("listener"));

        Bus.DispatchEvent(EventType.Language);
        Assert.Equal(["text", "listener"], _heard);

        // Clearing drops the texts along with the listeners: the second Language event adds
        // nothing, so the count stays at 2.
        Bus.ClearListener();
        Bus.DispatchEvent(EventType.Language);
        Assert.Equal(2, _heard.Count);
    }

    [Fact]
    public void Warm_events_allocate_nothing()
    {
        Bus.AddListener(new Listener(static _ => { }));
        // Lets whatever is set up on first use be allocated before the measurement, which then has
        // to stay at zero over 100 events.
        Bus.DispatchEvent(EventType.Pause);

        Assert.Equal(0, Allocations.Of(() =>
        {
            for (var i = 0; i < 100; i++) Bus.DispatchEvent(EventType.Pause);
        }));
    }

    public void Dispose() => _game.Dispose();

    private Listener Ear(string name) => new(_ => _heard.Add(name));

    private sealed class Listener(Action<EventData> hear) : IEventListener
    {
        public Action? Then { get; set; }

        public void UpdateEvent(EventData data)
        {
            hear(data);
            Then?.Invoke();
        }
    }

    private sealed class Text(Action reload) : ILocaleListener
    {
        public void ReloadText() => reload();
    }
}
