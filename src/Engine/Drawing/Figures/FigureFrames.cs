/*
 * Puts figures on the canvas as ready images of single moments, so that a crowd rarely needs its
 * limbs assembled anew. Draw works out opacity, filter and lift, then looks for the frame of the
 * nearest thirtieth of a second; a missing one is posed by the rig and painted from the figure's
 * sheet of limbs. Figures too tall for this go from the sheet straight to the canvas. Sheets and
 * frames made on other threads wait in two queues, and TakePrepared moves them into the caches on
 * the caller's thread.
 */
using System.Collections.Concurrent;
using System.Numerics;
using Honeymoor.Engine.Drawing.Data;
using Honeymoor.Engine.Drawing.Images;

namespace Honeymoor.Engine.Drawing.Figures;

/// <summary>How a figure is shown this time.</summary>
internal readonly record struct FigureView(
    FigureArt Art, Clip Clip, float Time, string Mood, float Scale, bool FacesRight, float Opacity, SKColor Tint, SKColor Cover, float Flash);

/// <summary>
/// Draws figures in motion. Each moment of a clip is put together once and kept as an image, so a crowd costs one image for
/// each figure. Large figures are put together anew each time; there are never many of them.
/// </summary>
internal sealed class FigureFrames(ImageStore images) : IDisposable
{
    /// <summary>
    /// LargestKept is a height in pixels: bounds 150 units high are still kept at sharpness 2, and
    /// drawn directly above that.
    /// </summary>
    private const float StepsPerSecond = 30, LargestKept = 300;
    private const long MostBytes = 192L << 20;
    private const int MostSheets = 160, FlashSteps = 16;

    private readonly record struct SheetKey(FigureArt Art, float Sharpness);
    /// <summary>
    /// Place, opacity, colours, flash and the size of the move are left out, because they are
    /// applied when the image is put down. Anything that changes the image itself has to be in
    /// here, or figures would share wrong frames.
    /// </summary>
    private readonly record struct FrameKey(FigureArt Art, float Sharpness, Clip Clip, int Step, string Mood, bool FacesRight);

    /// <summary>
    /// Left and Top are whole pixels from the feet to the corner of the image, usually negative.
    /// </summary>
    private sealed record Frame(SKImage Image, float Left, float Top) : IDisposable
    {
        public void Dispose() => Image.Dispose();
    }

    private readonly BoundedCache<SheetKey, FigureSheet> _sheets = new(MostSheets);
    /// <summary>
    /// Weighs a frame by its pixels at four bytes each: one of 200 by 300 counts 240,000.
    /// </summary>
    private readonly BoundedCache<FrameKey, Frame> _frames = new(MostBytes, frame => 4L * frame.Image.Width * frame.Image.Height);
    private readonly ConcurrentQueue<(FrameKey Key, Frame Frame)> _preparedFrames = [];
    private readonly ConcurrentQueue<(SheetKey Key, FigureSheet Sheet)> _preparedSheets = [];
    private readonly SKPaint _layer = new();
    /// <summary>
    /// Has 17 entries, so that the steps 0 to 16 index it directly; 0 means no filter.
    /// </summary>
    private readonly SKColorFilter?[] _flashes = [.. Enumerable.Range(0, FlashSteps + 1).Select(step => step == 0 ? null : Flash((float)step / FlashSteps))];
    private Matrix3x2[] _matrices = new Matrix3x2[32];

    /// <summary>Draws with the feet at x, y.</summary>
    public void Draw(SKCanvas canvas, float x, float y, in FigureView view)
    {
        if (view.Opacity <= 0 || view.Scale <= 0) return;
        var move = view.Clip.MoveAt(view.Time);
        var opacity = view.Opacity * move.Opacity;
        var sharpness = Sharpness(view.Scale);
        if (opacity <= 0 || sharpness <= 0) return;
        // In this mode nothing is painted; the call only orders the limbs that the figure will
        // need.
        if (images.Ahead is not null)
        {
            Note(new(view.Art, sharpness), view.Mood);
            return;
        }
        var alpha = (byte)Math.Clamp(view.Tint.Alpha * opacity, 0, 255);
        // The stronger flash wins and is capped at 1, which keeps the index within the table: 0.5
        // gives 8, and 0.03 rounds to 0.
        var flash = (int)MathF.Round(Math.Min(1, Math.Max(move.Flash, view.Flash)) * FlashSteps);
        // Only one filter applies: a cover beats a flash, and a flash beats the tint. The alpha of
        // the tint counts in each case, since it went into alpha above.
        var filter = view.Cover.Alpha > 0 ? images.Cover(view.Cover) : flash > 0 ? _flashes[flash] : images.Tint(view.Tint);
        y -= move.Lift * view.Scale;

        TakePrepared();
        if (view.Art.Bounds.Height * sharpness > LargestKept)
        {
            DrawLarge(canvas, x, y, view, sharpness, move.Size, alpha, filter);
            return;
        }
        // Whoever is seen keeps the limbs, for clips that are still to come.
        _sheets.TryGet(new(view.Art, sharpness), out _);
        // The step is rounded just as in Prepare, or prepared frames would not be found. At 0.51
        // seconds it is 15.
        var key = new FrameKey(view.Art, sharpness, view.Clip, (int)(view.Time * StepsPerSecond + 0.5f), view.Mood, view.FacesRight);
        if (!_frames.TryGet(key, out var frame)) frame = _frames.Add(key, Make(key, Sheet(key.Art, sharpness), Scratch(key.Art)));
        if (move.Size == 1)
        {
            images.Put(canvas, frame.Image, x + frame.Left / images.PixelScale, y + frame.Top / images.PixelScale, alpha, filter);
            return;
        }
        // Moving to the feet before scaling makes the figure grow from the ground and not from a
        // corner of the canvas.
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(move.Size);
        images.Put(canvas, frame.Image, frame.Left / images.PixelScale, frame.Top / images.PixelScale, alpha, filter);
        canvas.Restore();
    }

    public void Forget()
    {
        _frames.Clear();
        _sheets.Clear();
    }

    /// <summary>Lets go of the moments and limbs that nobody has seen since the last call.</summary>
    public void ForgetUnseen()
    {
        TakePrepared();
        _frames.DropUnused();
        _sheets.DropUnused();
    }

    /// <summary>Puts all frames of some clips together beside the game, so that the first fight doesn't stutter.</summary>
    public Task Prepare(FigureArt art, float scale, bool facesRight, IReadOnlyList<Clip> clips)
    {
        // The scale has to be the one that Draw will get in its view, with the scale of the art
        // included, because the sharpness is part of the key.
        var sharpness = Sharpness(scale);
        if (art.Bounds.Height * sharpness > LargestKept) return Task.CompletedTask;
        // A hidden window draws nothing, so what is ready would pile up.
        TakePrepared();
        return Task.Run(() =>
        {
            // The game may let go of the sheet before all frames are made.
            using var sheet = new FigureSheet(art, sharpness);
            // Two now hold the sheet: this task until its last frame, and the cache. The images go
            // when both have let go.
            _preparedSheets.Enqueue((new(art, sharpness), sheet.Hold()));
            // The task needs its own matrices, since the shared scratch array belongs to drawing.
            var pose = new Matrix3x2[art.Rig.Count];
            foreach (var clip in clips)
            {
                // The last step is included, as Draw can ask for it at the very end: a clip of 0.5
                // seconds gets steps 0 to 15, thus 16 frames.
                for (var step = 0; step <= (int)(clip.Duration * StepsPerSecond + 0.5f); step++)
                {
                    var key = new FrameKey(art, sharpness, clip, step, art.MoodFor(clip.Mood), facesRight);
                    _preparedFrames.Enqueue((key, Make(key, sheet, pose)));
                }
            }
        });
    }

    public void Dispose()
    {
        Forget();
        _layer.Dispose();
    }

    /// <summary>Colours burst into white while the dark outline stays.</summary>
    private static SKColorFilter Flash(float strength)
    {
        // At strength 1 a channel of 0.4 goes past full, while a dark one of 0.05 only reaches
        // 0.21. The last row leaves alpha as it is.
        var more = 1 + strength * 1.6f;
        var lift = strength * 0.08f;
        return SKColorFilter.CreateColorMatrix([more, 0, 0, 0, lift, 0, more, 0, 0, lift, 0, 0, more, 0, lift, 0, 0, 0, 1, 0]);
    }

    /// <summary>
    /// If the game has meanwhile made the same thing itself, the cached one stays and the newcomer
    /// is disposed of.
    /// </summary>
    private void TakePrepared()
    {
        while (_preparedSheets.TryDequeue(out var made))
        {
            if (_sheets.TryGet(made.Key, out _)) made.Sheet.Dispose();
            else _sheets.Add(made.Key, made.Sheet);
        }
        while (_preparedFrames.TryDequeue(out var made))
        {
            if (_frames.TryGet(made.Key, out _)) made.Frame.Dispose();
            else _frames.Add(made.Key, made.Frame);
        }
    }

    /// <summary>The limbs take most of the time; putting them together is quick.</summary>
    private void Note(SheetKey key, string mood)
    {
        if (_sheets.TryGet(key, out _)) return;
        images.Ahead!.Add(key, key.Art.Bounds.Width * key.Art.Bounds.Height, () =>
        {
            var sheet = new FigureSheet(key.Art, key.Sharpness);
            // A new sheet has no faces yet, so this one is made here too and not during the first
            // drawing.
            sheet.PrepareFace(mood);
            _preparedSheets.Enqueue((key, sheet));
        });
    }

    /// <summary>
    /// Rounding lets scales that differ by a hair share their images. A scale so tiny that it gives
    /// 0 isn't drawn.
    /// </summary>
    private float Sharpness(float scale) => MathF.Round(images.PixelScale * scale, 3);

    /// <summary>
    /// Uses no fields, so the task in Prepare can run it beside the game, given a pose array of its
    /// own.
    /// </summary>
    private static Frame Make(in FrameKey key, FigureSheet sheet, Matrix3x2[] pose)
    {
        // Rounding can step past the end: a clip of 0.49 seconds has step 15, which would be 0.5.
        var time = Math.Min(key.Clip.Duration, key.Step / StepsPerSecond);
        key.Art.Rig.Pose(key.Clip, time, pose);
        var swung = key.Art.IsSwung(key.Clip, time);
        var reach = sheet.Reach(pose);
        // The art faces left, so turning it mirrors the room: -10 to 30 becomes -30 to 10.
        if (key.FacesRight) reach = new(-reach.Right, reach.Top, -reach.Left, reach.Bottom);
        // Edges go outward to whole pixels so that nothing is cut: at sharpness 2, -10.3 to 5.2
        // becomes -21 to 11, 32 wide.
        var left = (int)MathF.Floor(reach.Left * key.Sharpness);
        var top = (int)MathF.Floor(reach.Top * key.Sharpness);
        var wide = (int)MathF.Ceiling(reach.Right * key.Sharpness) - left;
        var high = (int)MathF.Ceiling(reach.Bottom * key.Sharpness) - top;

        using var surface = SKSurface.Create(new SKImageInfo(Math.Max(1, wide), Math.Max(1, high)));
        surface.Canvas.Translate(-left, -top);
        surface.Canvas.Scale(key.FacesRight ? -key.Sharpness : key.Sharpness, key.Sharpness);
        sheet.Draw(surface.Canvas, pose, swung, key.Mood);
        return new(surface.Snapshot(), left, top);
    }

    private void DrawLarge(SKCanvas canvas, float x, float y, in FigureView view, float sharpness, float size, byte alpha, SKColorFilter? filter)
    {
        var sheet = Sheet(view.Art, sharpness);
        var pose = Scratch(view.Art);
        view.Art.Rig.Pose(view.Clip, view.Time, pose);
        var start = canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(view.FacesRight ? -view.Scale * size : view.Scale * size, view.Scale * size);
        // The layer fades and colours the figure as a whole; limb by limb, overlapping parts would
        // show through each other.
        if (alpha < 255 || filter is not null)
        {
            _layer.Color = SKColors.White.WithAlpha(alpha);
            _layer.ColorFilter = filter;
            canvas.SaveLayer(sheet.Reach(pose), _layer);
        }
        sheet.Draw(canvas, pose, view.Art.IsSwung(view.Clip, view.Time), view.Mood);
        // Undoes the save and, if there was one, the layer, which is only then blended onto the
        // canvas.
        canvas.RestoreToCount(start);
    }

    /// <summary>
    /// The array may be longer than the rig, and the next caller overwrites it, so a pose has to be
    /// used up before another is asked for.
    /// </summary>
    private Matrix3x2[] Scratch(FigureArt art)
    {
        if (_matrices.Length < art.Rig.Count) _matrices = new Matrix3x2[art.Rig.Count];
        return _matrices;
    }

    private FigureSheet Sheet(FigureArt art, float sharpness)
    {
        var key = new SheetKey(art, sharpness);
        return _sheets.TryGet(key, out var sheet) ? sheet : _sheets.Add(key, new FigureSheet(art, sharpness));
    }
}
