using Honeymoor.Engine.Ui.Kit;

namespace Honeymoor.Engine.Ui;

/// <summary>
/// The dark behind dialogs. Where one takes the place of another it takes the dark over, too: two that fade past each other
/// would let the screen blink.
/// </summary>
internal sealed class Darkness
{
    private Dim? _coming, _going;

    /// <summary>Whose dark the coming one has taken over.</summary>
    private Dim? _last;

    public static Darkness Of(Runtime runtime) => runtime.Services.GetOrMake(runtime, static _ => new Darkness());

    /// <summary>A dialog opens: its dark begins where that of the last one is.</summary>
    public void Come(Dim dim)
    {
        var dark = PopupMotion.BarelyThere;
        if (_going.Exists()) (dark, _going.Opacity) = (MathF.Max(dark, _going.Opacity), 0f);
        dim.Opacity = dark;
        (_coming, _last, _going) = (dim, _going, null);
    }

    /// <summary>A dialog closes. What it had to say may have opened the next one already.</summary>
    public void Go(Dim dim)
    {
        _going = dim;
        if (_coming == dim || !_coming.Exists() || !_coming.IsActive || _coming.Opacity >= 1f) return;
        (_coming.Opacity, dim.Opacity, _last, _going) = (MathF.Max(dim.Opacity, _coming.Opacity), 0f, dim, null);
    }

    /// <summary>As long as nothing is seen of the next dialog, the dark lies below what is left of the one before.</summary>
    public void DrawHandedOn(Dim dim, SKCanvas canvas, float opacity)
    {
        if (dim == _last && _coming is { IsActive: true, ParentControl.WaitsForImages: true }) _coming.DrawTree(canvas, opacity);
    }
}
