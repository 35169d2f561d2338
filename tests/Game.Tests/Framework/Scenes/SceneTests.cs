/*
 * Checks what a scene brings along: the question before quitting, message boxes, toasts,
 * announcements, the loading curtain and the watermark. The constructor registers the player state
 * and a small scene, then loads it; tests drive it with events, keys and passing time and read the
 * results from the tree of objects. Loading replaces the scene, so the Scene and Toast properties
 * search anew on each use. A reference taken before a load may point to something destroyed.
 */
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Network;
using SkiaSharp;

namespace Honeymoor.Game.Tests.Framework;

public sealed class SceneTests : IDisposable
{
    private readonly TestGame _game = new TestGame().WithTables();
    private readonly TestPlayer _player = new();

    public SceneTests()
    {
        _game.Runtime.Services.Add<IPlayerState>(_player);
        BaseScene.Register<SomeScene>(_game.Runtime, "Some");
        Load();
    }

    /// <summary>
    /// Takes the first root that holds the scene, and throws if none does.
    /// </summary>
    private SomeScene Scene => _game.Host.Scene.Roots.Select(root => root.GetComponentInChildren<SomeScene>()).First(scene => scene is not null)!;

    [Fact]
    public void The_back_key_asks_before_the_game_ends()
    {
        PressBack();
        Assert.True(Scene.Exit.IsActive);
        // The same key that opened the question closes it again. Only confirming it asks the game
        // to quit.
        PressBack();
        Assert.False(Scene.Exit.IsActive);

        PressBack();
        Scene.Exit.OnClickConfirm();
        Assert.True(_game.Runtime.QuitRequested);
    }

    [Fact]
    public void The_back_key_closes_the_entries_of_a_field_before_anything_else()
    {
        var choice = new DropDown { Entries = ["A", "B"], Anchor = Anchor.TopLeft };
        UIManager.Instance.RootCanvas!.Add(choice);
        _game.Host.Run(1);
        // The frame before has laid out the field in the top left corner, so this tap hits it and
        // opens its entries.
        _game.Host.Tap(40f, 40f);
        Assert.True(choice.IsOpen);

        PressBack();
        Assert.False(choice.IsOpen);
        Assert.False(Scene.Exit.IsActive);

        PressBack();
        Assert.True(Scene.Exit.IsActive);
    }

    [Fact]
    public void Message_boxes_belong_to_their_scene_and_take_new_texts_while_open()
    {
        var told = new List<string>();
        var box = SystemMessagePopup.Show(SystemMessagePopup.ButtonType.TwoButton, "System_PopupTitle_1", "System_Popup_03", "System_Popup_11",
            "System_Popup_12")!;
        box.AddOnConfirmClicked(() => told.Add("first"));
        // A box that is open is handed out again for the same kind of buttons instead of a second
        // one being made.
        Assert.Same(box, SystemMessagePopup.Show(SystemMessagePopup.ButtonType.TwoButton));
        box.SetNameTID("UI_Common_Time_1", 5);
        box.SetForcedDesc("literal");
        box.SetText();
        box.AddOnConfirmClicked(() => told.Add("second"));
        _game.Host.Run(1);
        // A change of language sets the texts anew. The title must come again from its key and
        // number, as "5 d", and the forced text must survive as it is.
        EventManager.Instance.DispatchEvent(EventType.Language);

        Assert.Superset(new HashSet<string> { "5 d", "literal" }, TextsOf(box).ToHashSet());
        box.OnClickConfirm();
        // Showing the box again has dropped the first callback, so an earlier caller does not hear
        // the answer to a later question.
        Assert.Equal(["second"], told);

        Load();
        Assert.True(box.IsDestroyed);
        Assert.NotNull(SystemMessagePopup.GetInstance(SystemMessagePopup.ButtonType.OneButton));
    }

    [Fact]
    public void A_second_login_leaves_only_the_way_out()
    {
        EventManager.Instance.DispatchEvent(EventType.DuplicateLogin);
        // The game counts as quitted at once, but the program ends only when the player confirms
        // the box.
        Assert.True(GlobalManager.Instance.Quitted);
        Assert.False(_game.Runtime.QuitRequested);
        SystemMessagePopup.GetInstance(SystemMessagePopup.ButtonType.OneButton)!.OnClickConfirm();
        Assert.True(_game.Runtime.QuitRequested);
    }

    [Fact]
    public void Toasts_replace_each_other_and_go_by_themselves_in_real_time()
    {
        // At five times the speed 1.5 real seconds are 7.5 in the game. The second toast is still
        // there after 1.5 seconds and gone after 2.5, which fits only a toast timed by the real
        // clock.
        _game.Runtime.Clock.Scale = 5f;
        ToastMessage.ShowText("one");
        _game.Host.RunSeconds(1.5f);
        ToastMessage.ShowText("two");
        _game.Host.RunSeconds(1.5f);
        Assert.Equal("two", Toast?.Text.Text);
        _game.Host.RunSeconds(1f);
        Assert.Null(Toast);
    }

    [Fact]
    public void Announcements_run_at_their_times_until_their_end()
    {
        _player.CurrentServerTime = new DateTime(2026, 1, 1, 12, 0, 0);
        // Due at second 10 and, 60 later, at 70. The next would fall on 130, past the end at 90,
        // so there are two showings.
        _player.Announcement = new TestPlayer.Announce
        {
            Message = "Maintenance at noon", IntervalSec = 60, NextExposeTime = _player.CurrentServerTime.AddSeconds(10),
            EndTime = _player.CurrentServerTime.AddSeconds(90),
        };
        EventManager.Instance.DispatchEvent(EventType.AnnounceUpdate);
        // Sent twice on purpose: a repeated update must not start a second run of the same
        // announcement.
        EventManager.Instance.DispatchEvent(EventType.AnnounceUpdate);

        var shown = new List<int>();
        for (var second = 0; second < 200; second++)
        {
            if (_game.Host.Scene.Roots[0].Find("Announcement")!.IsActive) shown.Add(second);
            _game.Host.RunSeconds(1f, 0.25f);
            // The test moves the server's time by hand, one second for each second the game has
            // run; the player state does not do it.
            _player.CurrentServerTime = _player.CurrentServerTime.AddSeconds(1);
        }
        Assert.Equal(11, shown[0]);
        Assert.Contains(shown, second => second > 70);
        // The second showing may run past the end at 90 but must be gone before 110. Fewer than 60
        // seconds in all proves that the text also goes away between its showings.
        Assert.True(shown[^1] < 110 && shown.Count < 60);
        Assert.Empty(_game.Host.Errors);
    }

    [Fact]
    public void Loading_and_waiting_cover_the_screen()
    {
        EventManager.Instance.DispatchEvent(EventType.Loading, true);
        Assert.True(Scene.IsLoadingPopupEnabled());
        EventManager.Instance.DispatchEvent(EventType.Loading, false);
        Assert.False(Scene.IsLoadingPopupEnabled());
    }

    [Fact]
    public void A_curtain_goes_on_with_the_advice_of_the_last_scene()
    {
        var advice = new HashSet<string>();
        for (var way = 0; way < 10; way++)
        {
            var before = Open();
            Load();
            // The new scene has its own curtain, and after three seconds it must still show the
            // text that the old one showed before the load.
            Assert.Equal(before, Open());
            EventManager.Instance.DispatchEvent(EventType.Loading, false);
            _game.Host.Run(2);
            advice.Add(before);
        }
        // Without this a curtain that shows one fixed text would pass the comparison above in all
        // ten rounds.
        Assert.True(advice.Count > 1);

        string Open()
        {
            EventManager.Instance.DispatchEvent(EventType.Loading, true);
            _game.Host.RunSeconds(3f);
            return string.Join('\n', TextsOf(Scene.Curtain));
        }
    }

    [Fact]
    public void A_curtain_is_seen_at_once()
    {
        _game.Runtime.Services.Get<Device>().Graphics = "window";
        _game.Host.Run(1, draw: true);
        EventManager.Instance.DispatchEvent(EventType.Loading, true);
        // One frame is all the curtain gets before the picture is taken, so a slow fade from black
        // would fail.
        _game.Host.Run(1);
        using var picture = _game.Host.TakePicture();
        using var pixels = SKBitmap.FromImage(picture);
        Assert.NotEqual(SKColors.Black, pixels.GetPixel(pixels.Width / 2, 10));
    }

    [Fact]
    public void Only_marked_players_see_who_they_are_all_over_the_screen()
    {
        NetworkManager.Instance.Client.HxID = "staff-17";
        Assert.Null(Scene.Overlay.Find("Watermark"));
        _player.ShowsWatermark = true;
        Scene.SetWatermark();
        // The second call must find the mark that is already there; the overlay is checked for
        // exactly one.
        Scene.SetWatermark();
        _game.Host.Run(1, draw: true);
        Assert.Single(Scene.Overlay.Children, child => child is Watermark);
        _player.ShowsWatermark = false;
        Scene.SetWatermark();
        _game.Host.Run(1);
        Assert.Null(Scene.Overlay.Find("Watermark"));
    }

    [Fact]
    public void A_new_scene_starts_without_the_popups_of_the_last()
    {
        var popup = Scene.Control.Place<SomePopup>();
        popup.OpenPopup();
        // The second popup of group 3 has to wait behind the first. After the load neither the
        // line nor the back key may still know of them.
        Scene.Control.Place<SomePopup>().OpenPopup();
        Assert.Equal(1, UIManager.Instance.GetQueueCount(3));
        Load();
        Assert.False(UIManager.Instance.IsPopupQueuingUp(3, checkOnly: true));
        Assert.False(UIManager.Instance.TryEscapeTargetPopup());
        Assert.Empty(_game.Host.Errors);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Null both when there is no notice and when it is inactive, so a toast counts as gone in
    /// either case.
    /// </summary>
    private Notice? Toast => _game.Host.Scene.Roots[0].Find("ToastMessage/Notice") is Notice { IsActive: true } notice ? notice : null;

    /// <summary>
    /// Walks the whole tree below the popup, inactive objects included, and leaves out empty texts.
    /// The stack gives later children first; that order is the same for equal trees, which the
    /// comparison of curtains needs.
    /// </summary>
    private static IEnumerable<string> TextsOf(BasePopup popup)
    {
        var pending = new Stack<SceneObject>([popup.Object]);
        var texts = new List<string>();
        while (pending.TryPop(out var at))
        {
            if (at is ITextHolder { Text.Length: > 0 } holder) texts.Add(holder.Text);
            foreach (var child in at.Children) pending.Push(child);
        }
        return texts;
    }

    /// <summary>
    /// Two frames follow the call, so that the new scene stands when a test goes on.
    /// </summary>
    private void Load()
    {
        GlobalManager.Instance.LoadScene("Some");
        _game.Host.Run(2);
    }

    private void PressBack()
    {
        _game.Runtime.Input.Press(Key.Back);
        _game.Runtime.Input.Release(Key.Back);
        _game.Host.Run(1);
    }

    private sealed class SomeScene : BaseScene
    {
        public BasePopup Curtain => loadingPopup!;

        public BasePopup Exit => ExitPopup!;
    }

    private sealed class SomePopup : BasePopup
    {
        public SomePopup() => GroupID = 3;
    }
}
