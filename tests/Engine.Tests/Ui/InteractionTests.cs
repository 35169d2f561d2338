/*
 * Pins down which controls hear of a pointer, and in what order. Small components write each call
 * into one shared list as "name event"; the tests put them on squares of 100 by 100, send presses,
 * taps and drags through a UiStage and compare the whole list. A missing, extra or misplaced call
 * therefore fails a test. Where squares A and B appear together, A spans 0 to 100 across and B 200
 * to 300.
 */
using Honeymoor.Engine.Ui;

namespace Honeymoor.Engine.Tests.Ui;

public sealed class InteractionTests
{
    /// <summary>
    /// Hears presses, clicks, hovering and drops. Dragging is a component of its own, so that a
    /// test can leave it out and see what a control does that cannot be dragged.
    /// </summary>
    private sealed class Recorder(List<string> log, bool drags = true) : Component, IPressTarget, IClickTarget, IHoverTarget, IDropTarget
    {
        public void OnPointerDown(Pointer pointer) => log.Add($"{Object.Name} down");

        public void OnPointerUp(Pointer pointer) => log.Add($"{Object.Name} up");

        public void OnClick(Pointer pointer) => log.Add($"{Object.Name} click");

        public void OnPointerEnter(Pointer pointer) => log.Add($"{Object.Name} enter");

        public void OnPointerExit(Pointer pointer) => log.Add($"{Object.Name} exit");

        public void OnDrop(Pointer pointer) => log.Add($"{Object.Name} drop of {pointer.Dragged!.Name}");

        protected override void OnCreated()
        {
            if (drags) Object.AddComponent(new Dragger(log));
        }
    }

    private sealed class Dragger(List<string> log) : Component, IDragTarget
    {
        /// <summary>
        /// When set, the drag goes on with this control, and the one it began on gets neither the
        /// drags nor the end.
        /// </summary>
        public Control? HandTo { get; init; }

        public void OnBeginDrag(Pointer pointer)
        {
            // Logged before the drag is handed over, so that "begin" stands ahead of whatever the
            // handing over sets off.
            log.Add($"{Object.Name} begin");
            if (HandTo is not null) pointer.HandDragTo(HandTo);
        }

        public void OnDrag(Pointer pointer) => log.Add($"{Object.Name} drag");

        public void OnEndDrag(Pointer pointer) => log.Add($"{Object.Name} end");
    }

    private sealed class Holder(List<string> log) : Component, ILongPressTarget
    {
        public float LongPressSeconds => 0.5f;

        public void OnLongPress(Pointer pointer) => log.Add($"{Object.Name} long");
    }

    private static Control Square(string name, float left, params Component[] components)
    {
        var square = new Control(name) { Anchor = Anchor.TopLeft, Width = 100f, Height = 100f, Margin = new Edges(left, 0f, 0f, 0f) };
        foreach (var component in components) square.AddComponent(component);
        return square;
    }

    [Theory]
    [InlineData(true, "A down, B down, B up, B click, A up, A click")]
    [InlineData(false, "A down, A up, A click")]
    public void A_second_finger_counts_where_it_may(bool isMultiTouch, string expected)
    {
        var log = new List<string>();
        using var stage = new UiStage(Square("A", 0f, new Recorder(log, drags: false)), Square("B", 200f, new Recorder(log, drags: false)));
        var input = stage.Host.Runtime.Input;
        input.IsMultiTouch = isMultiTouch;
        // The second finger goes down on B and up again while the first still rests on A. Without
        // multi-touch both of its events must vanish.
        foreach (var (action, finger) in ((PointerAction, int)[])[(PointerAction.Down, 1), (PointerAction.Down, 2), (PointerAction.Up, 2), (PointerAction.Up, 1)])
        {
            input.Push(new PointerEvent(action, finger, finger == 1 ? 50f : 250f, 50f));
            stage.Host.Run(1);
        }
        // Hovering is left out, as only presses and clicks matter here.
        Assert.Equal(expected, string.Join(", ", log.Where(static happened => !happened.EndsWith("enter", StringComparison.Ordinal) && !happened.EndsWith("exit", StringComparison.Ordinal))));
    }

    [Fact]
    public void A_drop_comes_between_up_and_end_of_drag()
    {
        var log = new List<string>();
        using var stage = new UiStage(Square("A", 0f, new Recorder(log)), Square("B", 200f, new Recorder(log)));
        stage.Drag(50f, 50f, 250f, 50f, steps: 1);
        // One step takes the pointer straight from A to B, so the hover changes before the drag
        // begins. The drop has to come before the end, while the pointer still knows what it
        // drags.
        Assert.Equal(["A enter", "A down", "A exit", "B enter", "A begin", "A drag", "A up", "B drop of A", "A end"], log);
    }

    [Fact]
    public void A_click_needs_the_same_control_and_no_drag()
    {
        var log = new List<string>();
        var a = Square("A", 0f, new Recorder(log, drags: false));
        using var stage = new UiStage(a, Square("B", 200f, new Recorder(log, drags: false)));
        stage.Tap(a);
        Assert.Equal(["A enter", "A down", "A up", "A click"], log);
        log.Clear();
        stage.Drag(50f, 50f, 250f, 50f, steps: 1);
        // No "A enter" this time, as the pointer has rested on A since the tap. B hears of no
        // drop, because A cannot be dragged.
        Assert.Equal(["A down", "A exit", "B enter", "A up"], log);
    }

    [Fact]
    public void A_long_press_takes_the_place_of_the_click()
    {
        var log = new List<string>();
        using var stage = new UiStage(Square("A", 0f, new Recorder(log, drags: false), new Holder(log)));
        stage.Send(PointerAction.Down, 50f, 50f);
        // Longer than the 0.5 seconds that Holder asks for, so the long press comes while the
        // finger is still down.
        stage.Host.RunSeconds(0.6f);
        stage.Send(PointerAction.Up, 50f, 50f);
        Assert.Equal(["A enter", "A down", "A long", "A up"], log);
    }

    [Fact]
    public void A_cell_hands_its_drag_to_the_list()
    {
        var log = new List<string>();
        var list = Square("List", 0f, new Dragger(log));
        list.Add(Square("Cell", 0f, new Recorder(log, drags: false), new Dragger(log) { HandTo = list }));
        using var stage = new UiStage(list);
        stage.Drag(50f, 50f, 50f, 90f, steps: 2);
        // The cell gets its "up" when it gives the drag away, not when the finger lifts, and no
        // click follows. It still lies under the pointer at the end, so the list is dropped on it.
        Assert.Equal(["Cell enter", "Cell down", "Cell begin", "Cell up", "List begin", "List drag", "List drag", "Cell drop of List", "List end"], log);
    }

    [Fact]
    public void What_lies_on_top_or_is_switched_off_decides_who_answers()
    {
        var log = new List<string>();
        var below = Square("Below", 0f, new Recorder(log, drags: false));
        // Lies exactly over the other square but has no Recorder, so it leaves no trace in the log
        // itself.
        var above = Square("Above", 0f);
        using var stage = new UiStage(below, above);
        stage.Tap(below);
        Assert.Contains("Below click", log);

        log.Clear();
        above.BlocksPointer = true;
        stage.Tap(below);
        // The exit is left over from the tap before: the pointer was still on Below when the cover
        // began to block.
        Assert.Equal(["Below exit"], log);

        log.Clear();
        // BlocksPointer is still true here, so this shows that a control which takes no input does
        // not block either.
        above.TakesInput = false;
        stage.Tap(below);
        Assert.Contains("Below click", log);

        log.Clear();
        // This one blocks from another canvas, whose higher draw order puts it above the whole
        // stage.
        var front = new Control("Front") { BlocksPointer = true };
        front.AddComponent(new Canvas(drawOrder: 5));
        stage.Host.Scene.Add(front);
        stage.Host.Run(1);
        stage.Tap(below);
        Assert.Equal(["Below exit"], log);
    }

    [Fact]
    public void A_cancelled_press_ends_without_a_click()
    {
        var log = new List<string>();
        using var stage = new UiStage(Square("A", 0f, new Recorder(log)));
        stage.Send(PointerAction.Down, 50f, 50f);
        stage.Send(PointerAction.Cancel, 50f, 50f);
        // The target still hears "up", so it can undo what it did on "down". Only the click is
        // left out.
        Assert.Equal(["A enter", "A down", "A up"], log);
    }
}
