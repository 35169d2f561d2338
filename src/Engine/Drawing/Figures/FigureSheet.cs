using System.Collections.Concurrent;
using System.Numerics;

namespace Honeymoor.Engine.Drawing.Figures;

/// <summary>An image and its place in the space of its bone.</summary>
internal sealed record Sprite(SKImage Image, SKRect Place) : IDisposable
{
    public void Dispose() => Image.Dispose();
}

/// <summary>
/// The limbs of a figure as images, each twice: its outline and itself. Placed by the bones, they make any pose. The images
/// stay until all who hold the sheet have disposed of it.
/// </summary>
internal sealed class FigureSheet : IDisposable
{
    // How much sharper than the screen the images are, since they will be turned.
    private const float Spare = 1.25f, SpareWhenSmall = 2;

    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    private readonly FigureArt _art;
    private readonly float _sharpness;
    private readonly Sprite?[] _outlines, _limbs, _swungLimbs;
    private readonly ConcurrentDictionary<(Limb, string), Sprite?> _faces = [];
    private int _holders = 1;

    public FigureSheet(FigureArt art, float pixelsPerUnit)
    {
        (_art, _sharpness) = (art, pixelsPerUnit * (pixelsPerUnit < 1 ? SpareWhenSmall : Spare));
        _outlines = Array.ConvertAll(art.Outlines, limb => Draw(limb, FigureArt.Outline, canvas => art.PaintOutline(canvas, limb)));
        _limbs = Array.ConvertAll(art.Limbs, Draw);
        _swungLimbs = art.SwungLimbs == art.Limbs ? _limbs : Array.ConvertAll(art.SwungLimbs, Draw);
    }

    /// <summary>Keeps the images for one more who will dispose of the sheet.</summary>
    public FigureSheet Hold()
    {
        Interlocked.Increment(ref _holders);
        return this;
    }

    /// <summary>Makes the images of a face, which otherwise come about when it is first drawn.</summary>
    public void PrepareFace(string mood)
    {
        foreach (var limb in _art.Limbs)
        {
            if (limb.Face is not null) Face(limb, mood);
        }
    }

    /// <summary>Draws the figure in a pose, with its feet at 0, 0.</summary>
    public void Draw(SKCanvas canvas, ReadOnlySpan<Matrix3x2> matrices, bool swung, string mood)
    {
        for (var i = 0; i < _outlines.Length; i++) Put(canvas, _outlines[i], matrices[_art.Outlines[i].Bone]);
        var order = swung ? _art.SwungLimbs : _art.Limbs;
        var sprites = swung ? _swungLimbs : _limbs;
        for (var i = 0; i < order.Length; i++) Put(canvas, order[i].Face is null ? sprites[i] : Face(order[i], mood), matrices[order[i].Bone]);
    }

    /// <summary>The room that a pose takes.</summary>
    public SKRect Reach(ReadOnlySpan<Matrix3x2> matrices)
    {
        var all = SKRect.Empty;
        void Add(Sprite? sprite, in Matrix3x2 matrix)
        {
            if (sprite is null) return;
            var area = Rig.ToSkia(matrix).MapRect(sprite.Place);
            all = all.IsEmpty ? area : SKRect.Union(all, area);
        }
        for (var i = 0; i < _outlines.Length; i++) Add(_outlines[i], matrices[_art.Outlines[i].Bone]);
        for (var i = 0; i < _limbs.Length; i++) Add(_limbs[i], matrices[_art.Limbs[i].Bone]);
        return all;
    }

    public void Dispose()
    {
        if (Interlocked.Decrement(ref _holders) > 0) return;
        foreach (var sprite in _outlines.Concat(_limbs).Concat(_swungLimbs).Concat(_faces.Values)) sprite?.Dispose();
    }

    private static void Put(SKCanvas canvas, Sprite? sprite, in Matrix3x2 matrix)
    {
        if (sprite is null) return;
        canvas.Save();
        canvas.Concat(Rig.ToSkia(matrix));
        canvas.DrawImage(sprite.Image, sprite.Place, Smooth, null);
        canvas.Restore();
    }

    private Sprite? Face(Limb limb, string mood)
    {
        if (!_faces.TryGetValue((limb, mood), out var face)) _faces[(limb, mood)] = face = DrawFace(limb, mood);
        return face;
    }

    private Sprite? Draw(Limb limb) => limb.Face is not null ? null : Draw(limb, Margin(limb), canvas => _art.PaintLimb(canvas, limb, _art.Mood));

    private Sprite? DrawFace(Limb limb, string mood)
    {
        if (limb.Face is not [var x, var y, var scale]) return null;
        var area = SKRect.Empty;
        foreach (var piece in _art.FaceOf(mood)) area = area.IsEmpty ? piece.Area : SKRect.Union(area, piece.Area);
        area = new(x + area.Left * scale, y + area.Top * scale, x + area.Right * scale, y + area.Bottom * scale);
        return Draw(area, 8 * scale, canvas => _art.PaintLimb(canvas, limb, mood));
    }

    private static float Margin(Limb limb) => limb.Pieces.Max(p => Math.Max(3, p.Part.Stroke / 2) + p.Part.Blur * 3);

    private Sprite? Draw(Limb limb, float margin, Action<SKCanvas> paint)
    {
        var area = limb.Pieces[0].Area;
        foreach (var piece in limb.Pieces) area = SKRect.Union(area, piece.Area);
        return Draw(area, margin, paint);
    }

    private Sprite? Draw(SKRect area, float margin, Action<SKCanvas> paint)
    {
        // One empty pixel on each side keeps turned edges Smooth.
        margin += 2 / _sharpness;
        var wide = (int)MathF.Ceiling((area.Width + margin * 2) * _sharpness);
        var high = (int)MathF.Ceiling((area.Height + margin * 2) * _sharpness);
        using var surface = SKSurface.Create(new SKImageInfo(wide, high));
        surface.Canvas.Scale(_sharpness);
        surface.Canvas.Translate(margin - area.Left, margin - area.Top);
        paint(surface.Canvas);
        var left = area.Left - margin;
        var top = area.Top - margin;
        return new(surface.Snapshot(), new(left, top, left + wide / _sharpness, top + high / _sharpness));
    }
}
