using Honeymoor.Engine;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.Features.Chat;
using SkiaSharp;
using static Honeymoor.Play.Tests.Play;
using static Honeymoor.Play.Tests.Screen;

namespace Honeymoor.Play.Tests;

public sealed class ChatTests
{
    private static readonly string Pictures = Path.Combine(AppContext.BaseDirectory, "pictures", "chat");

    [Fact]
    public void The_world_talks_on_the_field()
    {
        using var play = Begin(isHunting: true);
        play.EnterField();
        var panel = UIManager.Instance.RootCanvas!.GetComponentInChildren<ChatPanel>()!;
        play.Game.Host.RunSeconds(0.5f);
        play.Game.Host.SavePicture(Path.Combine(Pictures, "ticker.png"));

        panel.ToggleBy2Step();
        play.Game.Host.RunSeconds(0.5f);
        var chat = Find<ChatPopup>()!;
        var input = FindControl<InputField>(chat.Control)!;
        input.Text = "<size=200>hi";
        play.Tap(FindControl<Button>(chat.Control, static button => button.Name == "Send")!);
        Assert.Equal("", input.Text);
        play.Settle();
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

        // A keyboard on the screen doesn't cover what is typed.
        panel.ToggleExpand(expand: false);
        var keyboard = new ScreenKeyboard();
        play.Game.Host.Runtime.Services.Add<ITextInput>(keyboard);
        var place = Top();
        keyboard.IsKeyboardOnScreen = true;
        play.Game.Host.RunSeconds(0.5f);
        Assert.InRange(Top(), 0f, place - 200f);
        play.Game.Host.SavePicture(Path.Combine(Pictures, "keyboard.png"));
        keyboard.IsKeyboardOnScreen = false;
        play.Game.Host.RunSeconds(0.5f);
        Assert.Equal(place, Top());

        float Top() => input.CanvasBounds.Top;
    }

    private sealed class ScreenKeyboard : ITextInput
    {
        public bool IsKeyboardOnScreen { get; set; }

        public void Start(SKRect caret) { }

        public void Stop() { }
    }
}
