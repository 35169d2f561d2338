using System.Numerics;
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Game.View.Characters;

namespace Honeymoor.Game.Tests.View.Characters;

public sealed class CustomJoystickTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly CustomJoystick _joystick = new();
    private int _clicks;

    public CustomJoystickTests()
    {
        var button = new Button("Box") { Anchor = Anchor.TopLeft, Width = 200f, Height = 100f, OnClick = () => _clicks++ };
        var world = new Control { Children = [button] };
        world.AddComponent(new Canvas(1));
        var screen = new Control { Children = [_joystick] };
        screen.AddComponent(new Canvas(2));
        _game.Host.Scene.Add(world);
        _game.Host.Scene.Add(screen);
        _game.Host.Run(2);
    }

    private Input Input => _game.Runtime.Input;

    [Fact]
    public void The_stick_stands_where_the_finger_is_and_leads_at_most_one_far()
    {
        Pointer(PointerAction.Down, 500f, 900f);
        Assert.True(_joystick.IsShown);
        Assert.False(_joystick.TryGetSteering(out _));
        Pointer(PointerAction.Move, 500f, 400f);
        Assert.True(_joystick.TryGetSteering(out var direction));
        Assert.Equal(Vector2.UnitY, direction);

        Pointer(PointerAction.Up, 500f, 400f);
        Assert.False(_joystick.IsShown || _joystick.TryGetSteering(out _));
    }

    [Fact]
    public void A_second_finger_taps_while_the_first_steers()
    {
        Pointer(PointerAction.Down, 500f, 900f, finger: 1);
        Pointer(PointerAction.Move, 700f, 900f, finger: 1);
        Pointer(PointerAction.Down, 100f, 50f, finger: 2);
        Pointer(PointerAction.Move, 100f, 80f, finger: 2);
        Pointer(PointerAction.Up, 100f, 80f, finger: 2);
        Assert.Equal((1, true, Vector2.UnitX), (_clicks, _joystick.IsShown, _joystick.Direction));

        Pointer(PointerAction.Up, 700f, 900f, finger: 1);
        Assert.False(_joystick.IsShown);
    }

    [Fact]
    public void Keys_go_before_the_stick()
    {
        Pointer(PointerAction.Down, 500f, 900f);
        Pointer(PointerAction.Move, 700f, 900f);
        Input.Press(Key.W);
        Assert.True(_joystick.TryGetSteering(out var direction));
        Assert.Equal(Vector2.One, direction);
        Input.Press(Key.Left);
        Assert.True(_joystick.TryGetSteering(out direction));
        Assert.Equal(new Vector2(-1f, 1f), direction);
    }

    [Fact]
    public void Letters_that_somebody_writes_steer_nobody()
    {
        var chat = new InputField();
        _game.Host.Scene.Roots.OfType<Control>().Last().Add(chat);
        chat.Focus();
        Input.Press(Key.W);
        Assert.False(_joystick.TryGetSteering(out _));
        chat.SetActive(false);
        Assert.True(_joystick.TryGetSteering(out _));
    }

    [Theory]
    [InlineData(120f, 60f, 1)]
    [InlineData(600f, 900f, 0)]
    public void A_tap_that_meant_a_button_of_the_world_reaches_it(float upX, float upY, int clicks)
    {
        Pointer(PointerAction.Down, 100f, 50f);
        Pointer(PointerAction.Up, upX, upY);

        Assert.Equal(clicks, _clicks);
    }

    public void Dispose() => _game.Dispose();

    private void Pointer(PointerAction action, float x, float y, int finger = 0)
    {
        Input.Push(new PointerEvent(action, finger, x, y));
        _game.Host.Run(1);
    }
}
