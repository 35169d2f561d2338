/*
 * Drives the world chat through its panel on the field: the ticker with the newest line, the small
 * and the tall chat, stickers, the news tab, the typing line and the screen keyboard. A test
 * begins a game, enters the field, opens the chat and types or taps, while a guest on the same
 * server can speak as a second player. What was said is read from the chat data, and what is seen
 * is read from the controls. Timing matters throughout, since popups take a moment to open, the
 * server's wait time lies between two lines, and the ticker fades by itself.
 */
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Features.Chat;
using Honeymoor.Game.Features.Heroes.Details;
using Honeymoor.Game.Modes;
using Honeymoor.Game.Modes.Dungeon.Tower;
using SkiaSharp;

namespace Honeymoor.Play.Tests;

public sealed class ChatTests
{
    /// <summary>
    /// The hero given at the start. The same number is looked for later in the link inside the news
    /// line.
    /// </summary>
    private const long Saffron = 1103201;

    /// <summary>
    /// Pictures are saved here for people to look at; no test compares them.
    /// </summary>
    private static readonly string Pictures = Path.Combine(AppContext.BaseDirectory, "pictures", "chat");

    [Fact]
    public void The_world_talks_on_the_field()
    {
        using var play = Begin(With(new ReqAdminCommand { Type = eAdminCommandType.AddHero, Variable1 = Saffron, Variable2 = 1 }), isHunting: true);
        play.EnterField();
        var panel = UIManager.Instance.RootCanvas!.GetComponentInChildren<ChatPanel>()!;
        play.Game.Host.RunSeconds(0.5f);
        play.Game.Host.SavePicture(Path.Combine(Pictures, "ticker.png"));

        panel.ToggleBy2Step();
        play.Game.Host.RunSeconds(0.5f);
        var chat = Find<ChatPopup>()!;
        var input = FindControl<InputField>(chat.Control)!;
        // A line with markup in it, as a player might type it. The saved pictures show how it is
        // drawn.
        input.Text = "<size=200>hi";
        play.Tap(FindControl<Button>(chat.Control, static button => button.Name == "Send")!);
        Assert.Equal("", input.Text);
        play.Settle();
        // A second player on the same server, so that the chat holds lines of somebody else as
        // well.
        using var other = Guest.Join(play, "Pebbin");
        other.Everything(new ReqChat { Message = "Is anybody awake? I have soup, and a spoon that walks about at night." });
        other.Everything(new ReqChat { EmoticonTID = 102 });
        play.Settle();
        play.Game.Host.RunSeconds(0.5f);
        play.Game.Host.SavePicture(Path.Combine(Pictures, "small.png"));
        panel.ToggleExpand(expand: true);
        play.Game.Host.RunSeconds(0.5f);
        panel.OnClickEmotPopup();
        play.Game.Host.RunSeconds(0.5f);
        play.Game.Host.SavePicture(Path.Combine(Pictures, "tall.png"));

        // The world has heard of the player's new hero, whose name explains them.
        panel.OnClickEmotPopup();
        var tall = Find<ChatPopup>()!;
        play.Tap(FindControl<Tab>(tall.Control, static tab => tab.Text == "News")!);
        play.Game.Host.RunSeconds(0.5f);
        play.Game.Host.SavePicture(Path.Combine(Pictures, "news.png"));
        var news = FindControl<Label>(tall.Control, static label => label.Text.Contains($"<link=Hero.{Saffron}>", StringComparison.Ordinal))!;
        // The tap goes 20 to the left and 16 up from the label's lower right corner, where the
        // linked name is expected. A new wording or line break in the news may move the link away
        // from there.
        play.Game.Host.Tap(news.CanvasBounds.Right - 20f, news.CanvasBounds.Bottom - 16f);
        play.Until(static () => Find<HeroInformationPopup>() is not null);
        Find<HeroInformationPopup>()!.ClosePopup();
        play.Game.Host.RunSeconds(0.5f);

        // A keyboard on the screen doesn't cover what is typed.
        panel.ToggleExpand(expand: false);
        var keyboard = new ScreenKeyboard();
        play.Game.Host.Runtime.Services.Add<ITextInput>(keyboard);
        // The resting place of the typing line. Top reads the bounds anew at each call, so later
        // calls see where the line has moved.
        var place = Top();
        keyboard.IsKeyboardOnScreen = true;
        play.Game.Host.RunSeconds(0.5f);
        // The line must rise by at least 200 and still be on the screen. With a resting place of
        // 900, anything from 0 to 700 would pass.
        Assert.InRange(Top(), 0f, place - 200f);
        play.Game.Host.SavePicture(Path.Combine(Pictures, "keyboard.png"));
        keyboard.IsKeyboardOnScreen = false;
        play.Game.Host.RunSeconds(0.5f);
        Assert.Equal(place, Top());

        float Top() => input.CanvasBounds.Top;
    }

    [Fact]
    public void As_much_as_the_field_takes_is_said()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        UIManager.Instance.RootCanvas!.GetComponentInChildren<ChatPanel>()!.ToggleBy2Step();
        play.Game.Host.RunSeconds(0.5f);
        var chat = Find<ChatPopup>()!;
        var input = FindControl<InputField>(chat.Control)!;
        // Signs that are one picture but several chars: the family takes 8, the flag and the hand
        // 4 each, the last one 2. Cutting a long line at a fixed number of chars could split any
        // of them.
        const string family = "\U0001F469\u200D\U0001F469\u200D\U0001F467", flag = "\U0001F1E9\U0001F1EA", darkerHand = "\U0001F44B\U0001F3FD", inNoFont = "\U0010FFFD";
        foreach (var sign in (string[])["z", family, flag, darkerHand, inNoFont])
        {
            input.Text = string.Concat(Enumerable.Repeat(sign, 200));
            // Worked out from what the field really took of the 200 signs, and before the tap,
            // because sending empties the field.
            var line = ChatHelper.ConvertValidateString(input, input.Text);
            play.Tap(FindControl<Button>(chat.Control, static button => button.Name == "Send")!);
            play.Settle();
            // Picks the player's own last line, as others may have spoken in the same tab.
            Assert.Equal(line, play.Game.Runtime.Services.Get<ChatData>().CurrentTabChat!.Last(static said => said.PacketData.KID == Player.BrevansID).PacketData.Message);
            // Without this pause the next line would come too early and stay in the field.
            play.Game.Host.RunSeconds(TableManager.Instance.Constants.ChatWaitTime);
        }
    }

    /// <summary>On a phone each tap beside the line sends its keyboard away, and the chat would slide down with it.</summary>
    [Fact]
    public void Whoever_opens_the_chat_types_and_goes_on_whatever_they_tap()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        play.Game.Host.Runtime.Services.Add<ITextInput>(new ScreenKeyboard());
        var panel = UIManager.Instance.RootCanvas!.GetComponentInChildren<ChatPanel>()!;
        TapButton("Bubble");
        Type("Who ");
        // Text that is still being composed is provisional. The same word is handed over for good
        // after the tap on "Expand", and must then stand in the line once, not twice.
        Type("took ", isComposing: true);
        TapButton("Expand");
        // Some input methods hand over what they were composing, and late.
        Type("took ");
        play.Tap(FindControl<Tab>(panel.Control, static tab => tab.Text == "Players")!);
        Type("my ");
        TapButton("Stickers");
        // A sticker is a message of its own without text, which is the empty first entry in the
        // list checked at the end. The half-typed line has to survive it.
        play.Tap(FindControl<Control>(panel.Control, static control => control.Name == "Sticker")!);
        play.Game.Host.RunSeconds(TableManager.Instance.Constants.ChatWaitTime);
        TapButton("Expand");
        Type("spo");
        // Opened and closed again: neither tap may take the typing away from the line.
        TapButton("Stickers");
        TapButton("Stickers");
        Type("on?");
        TapButton("Send");
        Type("You?");
        // Too early: the line stays.
        TapButton("Send");
        play.Game.Host.RunSeconds(TableManager.Instance.Constants.ChatWaitTime);
        // Enter sends the line that was refused a moment ago, which also shows that the field
        // still has the keyboard.
        play.Game.Runtime.Input.Press(Key.Enter);
        play.Game.Host.Run(1);
        play.Game.Runtime.Input.ReleaseAll();
        play.Settle();
        // The pieces "Who ", "took ", "my ", "spo" and "on?" join into one line, although a
        // button, a tab or a sticker was tapped between them.
        Assert.Equal(["", "Who took my spoon?", "You?"], play.Game.Runtime.Services.Get<ChatData>().CurrentTabChat!
            .Where(static said => said.PacketData.KID == Player.BrevansID).Select(static said => said.PacketData.Message));

        void TapButton(string name)
        {
            var button = FindControl<Pressable>(panel.Control, button => button.Name == name)!;
            // A button that has slid off the smallest screen couldn't be tapped by a player, so
            // its place is checked first.
            Assert.InRange(button.CanvasBounds.Top, 0f, Honeymoor.Engine.Screen.LeastHeight);
            play.Tap(button);
        }

        void Type(string text, bool isComposing = false)
        {
            // The text goes to the game's input and not into a field, so it arrives just if the
            // typing line has kept the focus.
            play.Game.Runtime.Input.Push(new TextEvent(text, isComposing));
            play.Game.Host.Run(1);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_a_story_only_the_newest_line_shows_and_what_was_half_typed_is_kept(bool isTall)
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        var panel = UIManager.Instance.RootCanvas!.GetComponentInChildren<ChatPanel>()!;
        OpenChat();
        var input = FindControl<InputField>(Find<ChatPopup>()!.Control)!;
        input.Text = "Who took";
        play.Tap(FindControl<RoundButton>(panel.Control, static button => button.Name == "Stickers")!);
        Assert.NotNull(Find<EmotPopup>());

        play.TellStory();
        play.Game.Host.RunSeconds(0.5f);
        Assert.Null(Find<ChatPopup>());
        Assert.Null(Find<EmotPopup>());
        OpenChat();
        // This is the control found before the story, so the check covers two things: the chat
        // uses the same field again, and the half-typed text is still in it.
        Assert.Equal((true, "Who took"), (input.IsActive, input.Text));

        void OpenChat()
        {
            play.Tap(FindControl<RoundButton>(panel.Control, static button => button.Name == "Bubble")!);
            panel.ToggleExpand(isTall);
            play.Game.Host.RunSeconds(0.5f);
        }
    }

    [Fact]
    public void The_newest_line_covers_the_field_until_it_was_read()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        Read();

        Player.TowerFloorTable = TableManager.Instance.Rows<TableTowerFloor>()[0];
        Player.EnterTower();
        play.Until(static () => UIManager.Instance.RootCanvas?.GetComponentInChildren<TowerScene>() is { State: SimulationScene.Phase.Running });
        // Coming back from the tower builds the field and its chat panel anew. A line that was
        // read before must not come up again there, nor after the reconnect below.
        Player.ExitTower(mapLoadReserved: true);
        play.Until(static () => UIManager.Instance.RootCanvas?.GetComponentInChildren<ChatPanel>() is { HasStarted: true });
        Assert.False(IsLineShown());
        play.Reconnect();
        play.Settle();
        Assert.False(IsLineShown());

        using var other = Guest.Join(play, "Pebbin");
        // The guest speaks while the story hides the field, so the player can't have read this
        // line yet.
        play.TellStory(() => other.Everything(new ReqChat { Message = "Who took my spoon?" }));
        Assert.True(IsLineShown());
        Read();
        Panel().ToggleBy2Step();
        // Moves the server's time on, so that the next line is later than the one before.
        play.Server.Clock.Advance(TimeSpan.FromSeconds(1));
        other.Everything(new ReqChat { Message = "It walked." });
        play.Settle();
        play.Game.Host.RunSeconds(0.5f);
        // Closing the chat by hand leaves its newest line on the ticker, whereas the story that
        // follows clears it.
        Find<ChatPopup>()!.OnClickClose();
        Assert.True(IsLineShown());
        // It stood in the open chat.
        play.TellStory();
        Assert.False(IsLineShown());

        // Looked up at each call, since a change of scene replaces the panel.
        static ChatPanel Panel() => UIManager.Instance.RootCanvas!.GetComponentInChildren<ChatPanel>()!;
        // A ticker that is missing counts as not shown, just like one that has faded to nothing.
        static bool IsLineShown() => FindControl<Control>(Panel().Control, static control => control.Name == "Ticker") is { Opacity: > 0f };

        // Thirteen seconds are enough for the ticker to fade by itself, after which its line
        // counts as read.
        void Read()
        {
            play.Game.Host.RunSeconds(13f);
            Assert.False(IsLineShown());
        }
    }

    /// <summary>
    /// Stands in for the keyboard of a phone. The game raises and lowers it through Start and Stop
    /// when a field gains or loses the focus, and a test can set the flag itself to move the chat
    /// without typing.
    /// </summary>
    private sealed class ScreenKeyboard : ITextInput
    {
        public bool IsKeyboardOnScreen { get; set; }

        public void Start(SKRect caret) => IsKeyboardOnScreen = true;

        public void Stop() => IsKeyboardOnScreen = false;
    }
}
