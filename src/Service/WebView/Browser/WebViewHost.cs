using Honeymoor.Engine.Ui;

namespace Korvath.Service.Internal;

/// <summary>Shows a web page, as large as it stands on the screen, and takes pointers and the keyboard to it.</summary>
public sealed class WebViewHost : Control, IPressTarget, IDragTarget, IWheelTarget, IHoverTarget, IFocusTarget
{
    private const float WheelStep = 60f;

    /// <summary>Pixels by which a picture may miss the size of its place.</summary>
    private const float MostRounding = 3f;

    private readonly IWebPage _page;
    private readonly float _scrollingSensitivityFactor;
    private readonly SKPaint _ink = new();
    private SKImage? _picture;
    private WebPageSize _size;
    private SKPoint _pointerPlace;
    private bool _isHovered;

    public WebViewHost(IWebPage page, float scrollingSensitivityFactor) : base("Page")
    {
        _page = page;
        _scrollingSensitivityFactor = scrollingSensitivityFactor > 0f ? scrollingSensitivityFactor : 1f;
        ClipsChildren = true;
    }

    public bool HoldsKeyboard { get; private set; }

    bool IFocusTarget.KeepsTab => true;

    bool IFocusTarget.TakesTexts => true;

    private float UnitsPerPoint => Bounds.Width / WebPageSize.Width;

    /// <summary>Takes over a new picture and follows the size of the window; called once a frame.</summary>
    public void Update()
    {
        if (_page.TakePicture() is { } picture)
        {
            _picture?.Dispose();
            _picture = picture;
        }
        if (Bounds.Width <= 0f) return;
        var size = new WebPageSize((int)MathF.Round(Bounds.Height / UnitsPerPoint), Runtime.Screen.Scale * UnitsPerPoint);
        if (size != _size) _page.Resize(_size = size);
        MoveMouse();
    }

    /// <summary>Asks for texts, too. A page that only opens doesn't: on some machines a keyboard would cover it.</summary>
    public void BeginTyping()
    {
        if (HoldsKeyboard) Runtime.Services.Find<ITextInput>()?.Start(CaretAt(_pointerPlace));
    }

    /// <summary>Lets go of the picture, which is large.</summary>
    public void Forget()
    {
        _picture?.Dispose();
        _picture = null;
    }

    void IPressTarget.OnPointerDown(Pointer pointer) => Send(PointerAction.Down, pointer);

    void IPressTarget.OnPointerUp(Pointer pointer) => Send(PointerAction.Up, pointer);

    void IDragTarget.OnDrag(Pointer pointer) => Send(PointerAction.Move, pointer);

    void IWheelTarget.OnWheel(Pointer pointer) => Send(PointerAction.Wheel, pointer, -pointer.Wheel * WheelStep * _scrollingSensitivityFactor);

    void IHoverTarget.OnPointerEnter(Pointer pointer) => _isHovered = true;

    void IHoverTarget.OnPointerExit(Pointer pointer) => _isHovered = false;

    void IFocusTarget.OnFocusChanged(bool focused)
    {
        HoldsKeyboard = focused;
        if (!focused) Runtime.Services.Find<ITextInput>()?.Stop();
    }

    // The browser asks for the keys itself, once a frame.
    void IFocusTarget.OnKeys(Input input) { }

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        if (_picture is null) return;
        _ink.Color = SKColors.White.WithAlpha((byte)(255f * opacity));
        var onScreen = canvas.TotalMatrix.MapRect(Box);
        if (MathF.Abs(onScreen.Width - _picture.Width) > MostRounding || MathF.Abs(onScreen.Height - _picture.Height) > MostRounding)
        {
            canvas.DrawImage(_picture, Box, new SKSamplingOptions(SKFilterMode.Linear), _ink);
            return;
        }
        // Pixel for pixel the letters stay sharp, and the picture is only copied.
        canvas.Save();
        canvas.ResetMatrix();
        canvas.DrawImage(_picture, MathF.Round(onScreen.Left), MathF.Round(onScreen.Top), SKSamplingOptions.Default, _ink);
        canvas.Restore();
    }

    protected override void OnActiveChanged()
    {
        base.OnActiveChanged();
        if (!IsActive && HoldsKeyboard) Interaction.Of(Runtime).SetFocus(null);
    }

    /// <summary>Candidates of an input method stand beside what was tapped last.</summary>
    private SKRect CaretAt(SKPoint place) => ToCanvas(place) is var caret ? new SKRect(caret.X, caret.Y - 30f, caret.X + 2f, caret.Y + 30f) : default;

    private void MoveMouse()
    {
        if (!_isHovered || Runtime.Input.Pointers is not [.., { Action: PointerAction.Move, Id: 0 } moved]) return;
        var place = FromCanvas(new SKPoint(moved.X, moved.Y));
        _page.SendPointer(new WebPointer(PointerAction.Move, place.X / UnitsPerPoint, place.Y / UnitsPerPoint, IsFinger: false));
    }

    private void Send(PointerAction action, Pointer pointer, float wheel = 0f)
    {
        _pointerPlace = pointer.PositionIn(this);
        if (action == PointerAction.Down) BeginTyping();
        _page.SendPointer(new WebPointer(action, _pointerPlace.X / UnitsPerPoint, _pointerPlace.Y / UnitsPerPoint, pointer.Id != 0, wheel));
    }
}
