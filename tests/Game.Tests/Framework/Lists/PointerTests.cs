/*
 * Sends pointer events through the game's input and checks how lists, sliders and maps follow the
 * fingers, and how a TargetTracer points at something out of sight. Touch pushes one event and
 * runs one frame, so its effect can be read right after the call. A test adds its control to
 * _canvas and runs a frame before touching it, because bounds and positions come from the layout.
 * Dispose also fails the test if the host has logged an error.
 */
using System.Numerics;
using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;
using Honeymoor.Engine.Ui.Lists;

namespace Honeymoor.Game.Tests.Framework;

/// <summary>What a finger does to lists, maps and pointers, through the real input.</summary>
public sealed class PointerTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly Control _canvas = new Control("Canvas").With(new Canvas());
    private readonly List<string> _told = [];

    public PointerTests() => _game.Host.Scene.Add(_canvas);

    /// <summary>
    /// Held for half a second, the press takes the item, and a move then drags the item while the
    /// list stays put; without the wait the same move scrolls the list and the trigger tells
    /// nothing.
    /// </summary>
    [Theory]
    [InlineData(0f, true, "", true)]
    [InlineData(0.5f, false, "begin 7, end 7", false)]
    [InlineData(0.5f, true, "begin 7, drag 7, end 7", false)]
    public void A_swipe_moves_the_list_and_a_long_press_takes_the_item(float heldSeconds, bool moves, string told, bool listMoves)
    {
        var trigger = new LongPressDragEventTrigger(7);
        trigger.OnBeginDrag += (id, _) => _told.Add($"begin {id}");
        trigger.OnDrag += (id, _) => _told.Add($"drag {id}");
        trigger.OnEndDrag += id => _told.Add($"end {id}");
        // The press at 300 lands on the first item, which is 400 high. The 4000 below it make the
        // content taller than the view, so that there is something to scroll.
        var list = new ScrollView
        {
            Content = new Column { Children = [new Control { Height = 400f, BlocksPointer = true }.With(trigger), new Control { Height = 4000f }] },
        };
        _canvas.Add(list);
        _game.Host.Run(1);

        Push(PointerAction.Down, 300f);
        _game.Host.RunSeconds(heldSeconds);
        if (moves) Push(PointerAction.Move, 200f);
        // Read before the finger lifts, so that nothing the release sets off can count as the
        // swipe.
        var moved = list.ScrollPosition > 0d;
        Push(PointerAction.Up, moves ? 200f : 300f);

        Assert.Equal(told, string.Join(", ", _told));
        Assert.Equal(listMoves, moved);
    }

    [Fact]
    public void Of_two_fingers_on_a_list_the_last_one_moves_it()
    {
        var list = new ScrollView { Content = new Control { Height = 9000f } };
        _canvas.Add(list);
        _game.Host.Run(1);
        Touch(PointerAction.Down, 1, 300f, 1500f);
        Touch(PointerAction.Move, 1, 300f, 1400f);
        Assert.Equal(100d, list.ScrollPosition, 1d);

        Touch(PointerAction.Down, 2, 700f, 900f);
        Touch(PointerAction.Move, 2, 700f, 850f);
        // Finger 2 has taken over and added 50 (900 to 850) to the first 100. This jump of 400 by
        // finger 1 must add nothing.
        Touch(PointerAction.Move, 1, 300f, 1000f);
        Assert.Equal(150d, list.ScrollPosition, 1d);

        // The other one goes on from where it is.
        Touch(PointerAction.Up, 2, 700f, 850f);
        Touch(PointerAction.Move, 1, 300f, 990f);
        // The first move after the change of fingers may be partly used up in taking hold again,
        // hence the wide range for this value. The next one, 990 to 960, has to count in full as
        // 30.
        var before = list.ScrollPosition;
        Touch(PointerAction.Move, 1, 300f, 960f);
        Assert.Equal(before + 30d, list.ScrollPosition, 1d);
        Assert.InRange(before, 140d, 170d);
    }

    [Fact]
    public void Of_two_fingers_on_a_slider_the_last_one_moves_it()
    {
        var slider = new Slider { Anchor = Anchor.Center, Width = 446f, Most = 10f, IsWhole = true };
        _canvas.Add(slider);
        _game.Host.Run(1);
        // With 23 left out at each end, 400 of the 446 remain for values 0 to 10, so a step is 40
        // wide: 320 gives 8 and 120 gives 3.
        var (left, middle) = (slider.CanvasBounds.Left + 23f, slider.CanvasBounds.MidY);
        Touch(PointerAction.Down, 1, left + 40f, middle);
        Touch(PointerAction.Down, 2, left + 280f, middle);
        Touch(PointerAction.Move, 2, left + 320f, middle);
        // Would give 2 (80 / 40) if the first finger still counted; the slider must stay at the 8
        // of the second.
        Touch(PointerAction.Move, 1, left + 80f, middle);
        Assert.Equal(8f, slider.Value);

        Touch(PointerAction.Up, 2, left + 320f, middle);
        Touch(PointerAction.Move, 1, left + 120f, middle);
        Assert.Equal(3f, slider.Value);
    }

    [Fact]
    public void A_map_never_shows_its_edge()
    {
        var content = new Control { Width = 1200f, Height = 1500f };
        var map = new SizeController(content);
        _canvas.Add(map);
        _game.Host.Run(1);
        // The content has to cover a canvas of 1080 by 1920: the width needs 1080 / 1200 = 0.9,
        // the height 1920 / 1500 = 1.28, and the larger one decides.
        Assert.Equal(1920f / 1500f, map.BaseScale, 3);

        // The map is not reset between the cases, so the last one zooms out from where the second
        // left it. The places lie far beyond the edge, and the map has to hold them back; half a
        // unit is allowed for rounding.
        foreach (var (zoom, x, y) in ((float, float, float)[])[(0f, 5000f, 5000f), (9f, -5000f, 0f), (-9f, 0f, 0f)])
        {
            map.Zoom(zoom);
            map.SetPosition(x, y);
            var shown = content.CanvasBounds;
            Assert.True(shown.Left <= 0.5f && shown.Top <= 0.5f && shown.Right >= 1079.5f && shown.Bottom >= 1919.5f, $"{shown}");
        }
    }

    [Fact]
    public void Two_fingers_stretch_a_map_and_keep_hold_of_it()
    {
        var content = new Control { Width = 2000f, Height = 2000f };
        var map = new SizeController(content);
        _canvas.Add(map);
        _game.Host.Run(1);

        Touch(PointerAction.Down, 1, 440f, 960f);
        Touch(PointerAction.Down, 2, 640f, 960f);
        // The points of the content that lie under the two fingers before the stretch. They must
        // stay under them: the fingers go from 200 to 300 apart, so the map grows by half.
        var (left, right) = (content.FromCanvas(new(440f, 960f)), content.FromCanvas(new(640f, 960f)));
        Touch(PointerAction.Move, 2, 740f, 960f);
        Assert.Equal((left.X, right.X), (content.FromCanvas(new(440f, 960f)).X, content.FromCanvas(new(740f, 960f)).X));

        // A finger that left no longer counts: the other one only moves the map.
        Touch(PointerAction.Up, 1, 440f, 960f);
        Touch(PointerAction.Move, 2, 700f, 960f);
        Assert.Equal(right.X, content.FromCanvas(new(700f, 960f)).X, 0.01f);

        var wide = content.CanvasBounds.Width;
        // The release alone triggers the zoom, with no press before it. One step takes DeltaScale
        // off the scale, which makes content of 2000 narrower by 2000 times that.
        _game.Runtime.Input.Release(Key.Minus);
        _game.Host.Run(1);
        Assert.Equal(wide - 2000f * map.DeltaScale, content.CanvasBounds.Width, 0.1f);
    }

    [Theory]
    [InlineData(0f, 0f, false, 0f)]
    [InlineData(60f, 0f, true, 440f)]
    [InlineData(-60f, 0f, true, -440f)]
    [InlineData(0f, 900f, true, 0f)]
    public void A_pointer_at_the_edge_shows_the_way_to_what_is_out_of_sight(float x, float z, bool shown, float place)
    {
        // 50 up, 50 back and tilted by 45 degrees, the camera looks straight at the origin, so a
        // target there is in sight and needs no pointer. At x = 60 or -60 the pointer stops at 440
        // to that side; a target far ahead keeps it in the middle.
        var camera = new WorldCamera { Place = new Vector3(0f, 50f, -50f), Pitch = 45f };
        _game.Host.Scene.AddNew("Camera").AddComponent(camera);
        CameraManager.Instance.MainCamera = camera;
        var target = _game.Host.Scene.AddNew("Boss");
        target.Position = new Vector3(x, 0f, z);
        var tracer = new TargetTracer();
        _canvas.Add(tracer);
        _game.Host.Run(1);

        Assert.Equal(shown, tracer.Set(target));
        Assert.Equal((shown, place), (tracer.IsActive, MathF.Round(tracer.LocalPosition.X)));
    }

    public void Dispose()
    {
        Assert.Empty(_game.Host.Errors);
        _game.Dispose();
    }

    private void Push(PointerAction action, float y) => Touch(action, 0, 500f, y);

    private void Touch(PointerAction action, int finger, float x, float y)
    {
        _game.Runtime.Input.Push(new PointerEvent(action, finger, x, y));
        _game.Host.Run(1);
    }
}
