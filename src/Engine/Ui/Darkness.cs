using Honeymoor.Engine.Ui.Kit;

namespace Honeymoor.Engine.Ui;

/// <summary>
/// The dark behind dialogs. Where one takes the place of another it takes the dark over, too: two that fade past each other
/// would let the screen blink.
/// </summary>
internal sealed class Darkness
{
    private Dim? _coming, _going;

    public static Darkness Of(Runtime runtime) => runtime.Services.GetOrMake(runtime, static _ => new Darkness());

    /// <summary>A dialog opens: its dark begins where that of the last one is.</summary>
    public void Come(Dim dim)
    {
        var dark = PopupMotion.BarelyThere;
        if (_going.Exists()) (dark, _going.Opacity) = (MathF.Max(dark, _going.Opacity), 0f);
        dim.Opacity = dark;
        (_coming, _going) = (dim, null);
    }

    /// <summary>A dialog closes. What it had to say may have opened the next one already.</summary>
    public void Go(Dim dim)
    {
        _going = dim;
        if (_coming == dim || !_coming.Exists() || !_coming.IsActive || _coming.Opacity >= 1f) return;
        (_coming.Opacity, dim.Opacity, _going) = (MathF.Max(dim.Opacity, _coming.Opacity), 0f, null);
    }
}
