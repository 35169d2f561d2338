using Honeymoor.Engine.Ui.Kit;

namespace Honeymoor.Engine.Ui;

/// <summary>
/// Takes pointers and keys to the controls of all canvases of a running game, the uppermost canvas first. While a pointer
/// is held its events come in this order: down, then either click or long press, or begin drag, drag, end drag. When it is
/// let go, up reaches the pressed control first, then drop (or click) the one below, then end drag the dragged one.
/// </summary>
public sealed class Interaction
{
    /// <summary>Units a held pointer may move before it drags.</summary>
    public const float DragThreshold = 16f;

    private const int MousePointer = 0;

    /// <summary>How long a player needs to see that something else lies under the finger now.</summary>
    private const double SecondsToNotice = 0.3;

    /// <summary>After so many seconds without a picture nobody is taken to look, and taps count as they come.</summary>
    private const double SecondsUnseen = 1.0;

    /// <summary>Units between the two taps of a double tap, at most.</summary>
    private const float DoubleTapReach = 48f;

    private readonly Runtime _runtime;
    private readonly List<Canvas> _canvases = [];
    private readonly List<Pointer> _pointers = [];
    private readonly List<Control> _chain = [];
    private bool _hoverIsStale;
    private long _handledFrame = -1;
    private double _ignoresPressesUntil;
    private double _ignoresSecondTapUntil;
    private double _seenUntil = double.NegativeInfinity;
    private long _changeShowsIn;
    private bool _changeIsPlayers;
    private SKPoint _lastPlace;
    private SKPoint _lastTap;
    private Control? _clicked;

    /// <summary>What opened last, and what was clicked before.</summary>
    private Control? _opening, _opener;

    private Interaction(Runtime runtime)
    {
        _runtime = runtime;
    }

    /// <summary>The control that holds the keyboard.</summary>
    public Control? Focused { get; private set; }

    /// <summary>The field whose entries lie over everything else.</summary>
    public DropDown? OpenDropDown { get; internal set; }

    /// <summary>Somebody writes, so letters are no commands.</summary>
    public bool IsTyping => Focused is IFocusTarget { TakesTexts: true };

    /// <summary>The player taps or presses a key right now: what comes of it at once is their doing, all else happens by itself.</summary>
    public bool IsHandling { get; private set; }

    /// <summary>Focus is worth showing only to those who use keys.</summary>
    public bool ShowsFocus { get; private set; }

    public static Interaction Of(Runtime runtime) => runtime.Services.GetOrMake(runtime, static runtime => new Interaction(runtime));

    /// <summary>The uppermost control that answers or blocks pointers at a place of the screen.</summary>
    public Control? HitTest(SKPoint position)
    {
        for (var i = _canvases.Count - 1; i >= 0; i--)
        {
            if (_canvases[i].Root.HitTest(position) is { } hit) return hit;
        }
        return null;
    }

    /// <summary>Whether a tap on the middle of a control would be its own: it may lie under something else.</summary>
    public bool Reaches(Control control) => Answering<IFocusTarget>(HitTest(MiddleOf(control))) == control;

    /// <summary>Does what a tap on the middle of a control would, if it is its own. A part of it may answer in its place, such as the lock on it.</summary>
    public void TapMiddle(Control control)
    {
        if (!Reaches(control)) return;
        var place = MiddleOf(control);
        Click(Answering<IClickTarget>(HitTest(place)), new Pointer(this, MousePointer) { Position = place });
    }

    public void SetFocus(Control? control)
    {
        if (Focused == control) return;
        var before = Focused;
        Focused = control;
        // A screen asks for the keyboard while it is still opening, and has lost it when it is closed already.
        Tell<IFocusTarget, bool>(before, false, static (target, focused) => target.OnFocusChanged(focused), evenHidden: true);
        if (Focused == control) Tell<IFocusTarget, bool>(control, true, static (target, focused) => target.OnFocusChanged(focused), evenHidden: true);
    }

    /// <summary>False while the player hasn't had the time to see what changed at a place of the screen.</summary>
    public bool HeedsPresses(SKPoint position)
    {
        var now = _runtime.Clock.RealTime;
        if (IsChangeNew || now < _ignoresPressesUntil) return false;
        if (now < _ignoresSecondTapUntil && SKPoint.Distance(position, _lastTap) <= DoubleTapReach) return false;
        if (now >= _seenUntil + SecondsUnseen) return true;
        var pressed = HitTest(position);
        if (IsComing(pressed)) return false;
        // The button beside it that has opened it would close it again.
        return _opening is not { IsActive: true, IsComing: true } || _opener is null || _opener != Answering<IClickTarget>(pressed);
    }

    /// <summary>
    /// Something came or went on the screen. A press that was meant for what was there before doesn't count: any if it
    /// happened by itself, and only the second one of a double tap if the player did it just now. The time for that begins
    /// with the picture that shows the change.
    /// </summary>
    public void GiveTimeToNotice()
    {
        if (IsHandling) _lastTap = _lastPlace;
        ShowChangeIn(_runtime.Pictures + 1, IsHandling);
    }

    /// <summary>The same for what opens, which may take some pictures to come to light. Nobody can press it before.</summary>
    public void GiveTimeToNotice(Control opening)
    {
        GiveTimeToNotice();
        (_opening, _opener) = (opening, _clicked);
        var (isPlayers, place) = (IsHandling, _lastPlace);
        opening.WhenSeen(() =>
        {
            if (isPlayers) _lastTap = place;
            ShowChangeIn(_runtime.Pictures, isPlayers);
        });
    }

    internal void Add(Canvas canvas)
    {
        var place = _canvases.Count;
        while (place > 0 && _canvases[place - 1].DrawOrder > canvas.DrawOrder) place--;
        _canvases.Insert(place, canvas);
        _hoverIsStale = true;
    }

    internal void Remove(Canvas canvas)
    {
        _canvases.Remove(canvas);
        _hoverIsStale = true;
    }

    internal void CheckHover() => _hoverIsStale = true;

    /// <summary>Every canvas calls it; only the first call in a frame counts, and serves them all.</summary>
    internal void HandleInput()
    {
        if (_handledFrame == _runtime.Clock.Frame) return;
        _handledFrame = _runtime.Clock.Frame;
        if (_runtime.IsSeen) _seenUntil = _runtime.Clock.RealTime;
        if (IsChangeNew) BeginToNotice();
        IsHandling = true;
        var events = _runtime.Input.Pointers;
        for (var i = 0; i < events.Count; i++) Handle(events[i]);
        for (var i = 0; i < _pointers.Count; i++) WatchHeld(_pointers[i]);
        _hoverIsStale = false;
        HandleKeys();
        IsHandling = false;
    }

    internal void HandDrag(Pointer pointer, Control? to)
    {
        pointer.Dragged = Answering<IDragTarget>(to);
        if (pointer.Dragged is null) return;
        if (pointer.Pressed is not null && pointer.Pressed != pointer.Dragged) Release(pointer);
        if (pointer.IsDragging) Tell<IDragTarget>(pointer.Dragged, pointer, static (target, p) => target.OnBeginDrag(p));
    }

    internal static Control? Answering<T>(Control? from) where T : class
    {
        for (var at = from; at is not null; at = at.ParentControl)
        {
            if (at.Answers<T>()) return at;
        }
        return null;
    }

    /// <summary>
    /// No picture was drawn yet after the one that shows the last change, so whatever is pressed was aimed at without knowing of it.
    /// </summary>
    private bool IsChangeNew => _runtime.IsSeen && _runtime.Pictures <= _changeShowsIn;

    private void ShowChangeIn(long picture, bool isPlayers)
    {
        (_changeShowsIn, _changeIsPlayers) = (picture, isPlayers);
        BeginToNotice();
    }

    private void BeginToNotice()
    {
        var until = _runtime.Clock.RealTime + SecondsToNotice;
        if (_changeIsPlayers) _ignoresSecondTapUntil = until;
        else _ignoresPressesUntil = until;
    }

    private static bool IsComing(Control? control)
    {
        while (control is { IsComing: false }) control = control.ParentControl;
        return control is not null;
    }

    private static SKPoint MiddleOf(Control control) => control.ToCanvas(new SKPoint(control.Bounds.Width / 2f, control.Bounds.Height / 2f));

    private void Handle(in PointerEvent happened)
    {
        var pointer = PointerOf(happened.Id);
        var position = new SKPoint(happened.X, happened.Y);
        pointer.Delta = position - pointer.Position;
        pointer.Position = position;
        _lastPlace = position;
        Hover(pointer, HitTest(position));
        switch (happened.Action)
        {
            case PointerAction.Down when HeedsPresses(position):
                Press(pointer);
                break;
            case PointerAction.Move when pointer.IsDown:
                Drag(pointer);
                break;
            case PointerAction.Up when pointer.IsDown:
                LetGo(pointer, cancelled: false);
                break;
            case PointerAction.Cancel when pointer.IsDown:
                LetGo(pointer, cancelled: true);
                break;
            case PointerAction.Wheel:
                pointer.Wheel = happened.Wheel;
                Tell<IWheelTarget>(Answering<IWheelTarget>(pointer.Over), pointer, static (target, p) => target.OnWheel(p));
                pointer.Wheel = 0f;
                break;
        }
        if (happened.Id == MousePointer || pointer.IsDown) return;
        Hover(pointer, null);
        _pointers.Remove(pointer);
    }

    private void Press(Pointer pointer)
    {
        if (pointer.IsDown) LetGo(pointer, cancelled: true);
        ShowsFocus = false;
        pointer.IsDown = true;
        pointer.PressPosition = pointer.Position;
        pointer.PressTime = _runtime.Clock.RealTime;
        pointer.ClickTarget = Answering<IClickTarget>(pointer.Over);
        pointer.LongPressTarget = Answering<ILongPressTarget>(pointer.Over);
        pointer.Dragged = Answering<IDragTarget>(pointer.Over);
        pointer.Pressed = Answering<IPressTarget>(pointer.Over);
        SetFocus(Answering<IFocusTarget>(pointer.Over));
        Tell<IPressTarget>(pointer.Pressed, pointer, static (target, p) => target.OnPointerDown(p));
        Tell<IDragTarget>(pointer.Dragged, pointer, static (target, p) => target.OnBeforeDrag(p));
    }

    private void Drag(Pointer pointer)
    {
        if (!pointer.IsDragging)
        {
            if (pointer.Dragged is null || SKPoint.Distance(pointer.Position, pointer.PressPosition) < DragThreshold) return;
            pointer.IsDragging = true;
            pointer.ClickTarget = null;
            pointer.LongPressTarget = null;
            if (pointer.Pressed != pointer.Dragged) Release(pointer);
            Tell<IDragTarget>(pointer.Dragged, pointer, static (target, p) => target.OnBeginDrag(p));
        }
        Tell<IDragTarget>(pointer.Dragged, pointer, static (target, p) => target.OnDrag(p));
    }

    private void LetGo(Pointer pointer, bool cancelled)
    {
        pointer.IsDown = false;
        Release(pointer);
        if (!cancelled && pointer.IsDragging)
        {
            Tell<IDropTarget>(Answering<IDropTarget>(pointer.Over), pointer, static (target, p) => target.OnDrop(p));
        }
        else if (!cancelled && pointer.ClickTarget is { } clicked && Answering<IClickTarget>(pointer.Over) == clicked)
        {
            Click(clicked, pointer);
        }
        if (pointer.IsDragging) Tell<IDragTarget>(pointer.Dragged, pointer, static (target, p) => target.OnEndDrag(p));
        pointer.IsDragging = false;
        pointer.Dragged = null;
        pointer.ClickTarget = null;
        pointer.LongPressTarget = null;
    }

    private void Click(Control? clicked, Pointer pointer)
    {
        _clicked = clicked;
        Tell<IClickTarget>(clicked, pointer, static (target, p) => target.OnClick(p));
    }

    private void Release(Pointer pointer)
    {
        var pressed = pointer.Pressed;
        Tell<IPressTarget>(pressed, pointer, static (target, p) => target.OnPointerUp(p));
        pointer.Pressed = null;
    }

    private void WatchHeld(Pointer pointer)
    {
        if (_hoverIsStale) Hover(pointer, HitTest(pointer.Position));
        if (pointer is not { IsDown: true, IsDragging: false, LongPressTarget: { } target }) return;
        if (Answering<ILongPressTarget>(pointer.Over) != target)
        {
            pointer.LongPressTarget = null;
            return;
        }
        var seconds = LongPressSecondsOf(target);
        if (seconds < 0f || _runtime.Clock.RealTime - pointer.PressTime < seconds) return;
        pointer.LongPressTarget = null;
        pointer.ClickTarget = null;
        Tell<ILongPressTarget>(target, pointer, static (answering, p) =>
        {
            if (answering.LongPressSeconds >= 0f) answering.OnLongPress(p);
        });
    }

    private void Hover(Pointer pointer, Control? over)
    {
        if (pointer.Over == over) return;
        pointer.Over = over;
        _chain.Clear();
        for (var at = over; at is not null; at = at.ParentControl) _chain.Add(at);
        for (var i = pointer.Hovered.Count - 1; i >= 0; i--)
        {
            var left = pointer.Hovered[i];
            if (_chain.Contains(left)) continue;
            pointer.Hovered.RemoveAt(i);
            Tell<IHoverTarget>(left, pointer, static (target, p) => target.OnPointerExit(p));
        }
        for (var i = _chain.Count - 1; i >= 0; i--)
        {
            var entered = _chain[i];
            if (pointer.Hovered.Contains(entered)) continue;
            pointer.Hovered.Add(entered);
            Tell<IHoverTarget>(entered, pointer, static (target, p) => target.OnPointerEnter(p));
        }
    }

    private void HandleKeys()
    {
        if (_runtime.Input.WasPressed(Key.Tab) && Focused is not IFocusTarget { KeepsTab: true })
        {
            ShowsFocus = true;
            SetFocus(FocusOrder.After(Focused, _canvases, this));
        }
        if (Focused is null) return;
        if (!Focused.Exists() || !Focused.IsActive) SetFocus(null);
        else Tell<IFocusTarget, Input>(Focused, _runtime.Input, static (target, input) => target.OnKeys(input));
    }

    private Pointer PointerOf(int id)
    {
        for (var i = 0; i < _pointers.Count; i++)
        {
            if (_pointers[i].Id == id) return _pointers[i];
        }
        var made = new Pointer(this, id);
        _pointers.Add(made);
        return made;
    }

    private static float LongPressSecondsOf(Control control)
    {
        var shortest = control is ILongPressTarget own ? own.LongPressSeconds : -1f;
        for (var i = 0; i < control.Components.Count; i++)
        {
            if (control.Components[i] is ILongPressTarget { LongPressSeconds: >= 0f } target && (shortest < 0f || target.LongPressSeconds < shortest))
                shortest = target.LongPressSeconds;
        }
        return shortest;
    }

    private void Tell<T>(Control? control, Pointer pointer, Action<T, Pointer> tell) where T : class => Tell<T, Pointer>(control, pointer, tell);

    private void Tell<T, TWhat>(Control? control, TWhat what, Action<T, TWhat> tell, bool evenHidden = false) where T : class
    {
        if (!control.Exists() || (!control.IsActive && !evenHidden)) return;
        if (control is T own) Guarded(control, own, what, tell);
        for (var i = 0; i < control.Components.Count; i++)
        {
            if (control.Components[i] is { IsActiveAndEnabled: true } component and T target) Guarded(control, target, what, tell);
        }
    }

    private void Guarded<T, TWhat>(Control control, T target, TWhat what, Action<T, TWhat> tell)
    {
        try
        {
            tell(target, what);
        }
        catch (Exception error)
        {
            _runtime.Log.Error($"{control.Path} answering {typeof(T).Name}", error);
        }
    }
}
