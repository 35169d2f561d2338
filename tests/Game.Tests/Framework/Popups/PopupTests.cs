/*
 * Checks the rules by which popups queue, close, call back and answer the back key, all without
 * drawing. Make hangs each popup on an inactive object below one shared root; a test opens and
 * closes them and compares the names of those that are active, or the list of recorded events.
 * Popups of group 0, the default, open beside others, while those that share a group such as 5
 * wait in a line kept by the UIManager. That is why its counts are checked along with the popups.
 */
using Honeymoor.Engine;

namespace Honeymoor.Game.Tests.Framework;

public sealed class PopupTests : IDisposable
{
    private readonly TestGame _game = new();
    /// <summary>
    /// Filled by the game's recorder; the test of the callbacks adds its own entries to the same
    /// list, so their order can be compared as a whole.
    /// </summary>
    private readonly List<string> _events;
    private readonly List<Popup> _popups = [];

    public PopupTests() => _events = _game.RecordEvents();

    private static UIManager Ui => UIManager.Instance;

    /// <summary>
    /// Names stand in the order in which the popups were made, not opened: "bt" says nothing about
    /// which of the two came last.
    /// </summary>
    private string Shown => string.Concat(_popups.Where(popup => popup.IsActive).Select(popup => popup.Object.Name));

    [Fact]
    public void Popups_of_a_group_show_one_after_the_other()
    {
        var (a, b, c, other) = (Make("a", 5), Make("b", 5), Make("c", 5), Make("o"));
        // Group 5 shows a and lets b and c wait. The second call for b adds nothing, so the count
        // is two and not three.
        foreach (var popup in (Popup[])[a, b, c, b, other]) popup.OpenPopup();
        Assert.Equal("ao", Shown);
        Assert.Equal(2, Ui.GetQueueCount(5));

        a.ClosePopup();
        Assert.Equal("bo", Shown);
        // Destroyed while it waits in line: closing b must then pass over it and leave the line
        // empty.
        c.Object.DestroyNow();
        b.ClosePopup();
        Assert.Equal("o", Shown);
        Assert.False(Ui.IsPopupQueuingUp(5, checkOnly: true));
    }

    [Fact]
    public void A_popup_may_pass_by_the_line_once()
    {
        var (a, b) = (Make("a", 5), Make("b", 5));
        a.OpenPopup();
        // Lets b open although a holds the place of group 5. Closing b takes the permission back,
        // so it serves for one showing.
        b.IgnoreEnQueuingTemporary = true;
        b.OpenPopup();
        Assert.Equal("ab", Shown);

        b.ClosePopup();
        Assert.False(b.IgnoreEnQueuingTemporary);
    }

    [Fact]
    public void A_popup_hidden_with_its_screen_keeps_its_place()
    {
        var (a, b) = (Make("a", 5), Make("b", 5));
        a.OpenPopup();
        b.OpenPopup();

        // Hiding the root also hides a, but this must not count as closing it, or b would move up
        // and the line would be empty.
        _game.Host.Scene.Roots[0].SetActive(false);
        _game.Host.Scene.Roots[0].SetActive(true);

        Assert.Equal("a", Shown);
        Assert.Equal(1, Ui.GetQueueCount(5));
    }

    /// <summary>The back key against two open popups, "below" and "top", and what is open afterwards.</summary>
    [Theory]
    [InlineData("", true, "b")]
    [InlineData("top ignores it", true, "t")]
    [InlineData("both ignore it", false, "bt")]
    [InlineData("others wait for top", true, "bt")]
    [InlineData("top has a child", true, "bt")]
    [InlineData("top destroyed", true, "")]
    public void The_back_key_closes_the_latest_popup_that_heeds_it(string special, bool taken, string open)
    {
        var (below, top, waiting, child) = (Make("b"), Make("t", 5), Make("w", 5), Make("c"));
        below.OpenPopup();
        top.OpenPopup();
        top.IgnoreEscapeTarget = special is "top ignores it" or "both ignore it";
        below.IgnoreEscapeTarget = special == "both ignore it";
        // Shares group 5 with top and so has to wait. The key then counts as taken, but top stays
        // open and the waiting popup does not appear.
        if (special == "others wait for top") waiting.OpenPopup();
        // With the latest popup gone the key goes to the one below, which leaves nothing open.
        if (special == "top destroyed") top.Object.DestroyNow();
        if (special == "top has a child")
        {
            top.RegistChildPopup(child);
            // The child does not heed the key itself, so the key goes to top. Since an open child
            // closes before its popup, c disappears and "bt" remains.
            child.IgnoreEscapeTarget = true;
            child.OpenPopup();
        }
        Assert.Equal(taken, Ui.TryEscapeTargetPopup());
        Assert.Equal(open, Shown);
    }

    [Fact]
    public void Open_children_close_before_their_popup()
    {
        var (parent, child) = (Make("p"), Make("c"));
        parent.RegistChildPopup(child);
        parent.OpenPopup();
        child.OpenPopup();

        // The result tells whether the popup itself has closed. The first call closes only the
        // child, the second the popup, and the third finds nothing left to close.
        Assert.False(parent.ClosePopup());
        Assert.Equal("p", Shown);
        Assert.True(parent.ClosePopup());
        Assert.False(parent.ClosePopup());
    }

    [Fact]
    public void Callbacks_come_once_for_each_showing()
    {
        var popup = Make("a");
        popup.AddOnOpened(() => _events.Add("opened")).AddOnCloseStarted(() => _events.Add("closing")).AddOnClosed(() => _events.Add("closed"))
            .AddOnCloseClicked(() => _events.Add("clicked")).AddOnConfirmClicked(() => _events.Add("confirmed"));
        for (var i = 0; i < 2; i++)
        {
            popup.OpenPopup();
            // Opening what is already open must not call back again: "opened" stands in the list
            // once per round.
            popup.OpenPopup();
            _game.Host.Run(2);
            if (i == 0) popup.OnClickClose();
            else popup.OnClickConfirm();
        }
        // The click comes before the closing it causes. Round one ends by the close button and
        // round two by the confirm button, with the same two entries after it.
        Assert.Equal(["opened", "clicked", "closing", "closed", "opened", "confirmed", "closing", "closed"], _events);

        _events.Clear();
        popup.ClearEventHandler();
        popup.OpenPopup();
        popup.OnClickClose();
        Assert.Empty(_events);
    }

    [Fact]
    public void Full_screen_popups_tell_when_they_cover_the_screen()
    {
        var popup = Make("f", fullScreen: true);
        popup.OpenPopup();
        popup.ClosePopup();
        Assert.Equal(["FullScreenPopupOpen", "FullScreenPopupClose"], _events);
    }

    [Theory]
    [InlineData(5, "bo")]
    [InlineData(0, "abo")]
    public void An_event_closes_all_popups_of_a_group(int group, string open)
    {
        foreach (var popup in (Popup[])[Make("a", 5), Make("b", 6), Make("o")]) popup.OpenPopup();
        _game.Host.Run(1);

        // Group 5 takes a with it. Group 0 closes nothing, not even "o", which was made with that
        // number.
        EventManager.Instance.DispatchEvent(EventType.ClosePopupByGroupID, group);

        Assert.Equal(open, Shown);
    }

    [Fact]
    public void A_popup_that_outlives_its_scene_hears_events_once_it_opens_again()
    {
        var popup = Make("a", 7);
        popup.OpenPopup();
        _game.Host.Run(1);
        popup.ClosePopup();
        // Drops the listeners while the popup lives on closed. It has to sign up again when it
        // opens, since the event right after that must close it.
        EventManager.Instance.ClearListener();

        popup.OpenPopup();
        EventManager.Instance.DispatchEvent(EventType.ClosePopupByGroupID, 7);
        Assert.Equal("", Shown);
    }

    [Fact]
    public void A_popup_group_knows_its_popups_by_type_and_name()
    {
        var (typed, named) = (Make("t"), Make("n"));
        var group = new PopupGroup();
        group.AddPopup(typed);
        group.AddPopup<Popup>(_game.Host.Scene.Roots[0], "n");
        Assert.Same(typed, group.GetPopup<Popup>());
        Assert.Same(named, group.GetPopup<Popup>("n"));
        // Popups added by name and those added by type are kept apart: t was added without a name,
        // so asking for it by name finds nothing.
        Assert.Null(group.GetPopup<Popup>("t"));
        Assert.True(group.Contains(typed) && group.Contains(named, "n") && !group.Contains(named));
        // True means that nothing was open to close. While popups are open each call closes one,
        // the latest first, and returns false, even for the last of them.
        Assert.True(group.EscapePopup());

        typed.OpenPopup();
        named.OpenPopup();
        Assert.True(group.IsEnabled<Popup>() && group.IsEnabled<Popup>("n"));
        Assert.False(group.EscapePopup());
        Assert.Equal("t", Shown);
        Assert.False(group.EscapePopup());
        Assert.False(group.IsAnyEnabled());
    }

    [Fact]
    public void A_popup_that_must_be_prepared_opens_after_that()
    {
        var popup = Make("a");
        popup.Slow = true;
        popup.StartOpening(_game);
        Assert.Equal("", Shown);
        _game.Host.Run(2);
        Assert.Equal("a", Shown);
    }

    public void Dispose()
    {
        Assert.Empty(_game.Host.Errors);
        _game.Dispose();
    }

    private Popup Make(string name, int group = 0, bool fullScreen = false)
    {
        // The shared root comes with the first popup, so a test that uses the first root must have
        // made one before.
        if (_popups.Count == 0) _game.Host.Scene.AddNew("Popups");
        var owner = new SceneObject(name);
        // Switched off before the popup is attached, so that it starts closed and only opening it
        // makes it count as shown.
        owner.SetActive(false);
        _game.Host.Scene.Roots[0].Add(owner);
        var popup = owner.AddComponent(new Popup { GroupID = group, IsFullScreen = fullScreen });
        _popups.Add(popup);
        return popup;
    }

    private sealed class Popup : BasePopup
    {
        public bool Slow { get; set; }

        /// <summary>
        /// While this is false, opening through the routine shows nothing at once; the popup is up
        /// two frames later.
        /// </summary>
        public override bool CanOpenDirectly => !Slow;

        public void StartOpening(TestGame game) => UIManager.Instance.StartRoutine(UIManager.OpenPopup(this));
    }
}
