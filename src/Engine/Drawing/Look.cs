using Honeymoor.Engine.Drawing.Colors;
using Honeymoor.Engine.Drawing.Data;
using Honeymoor.Engine.Drawing.Effects;
using Honeymoor.Engine.Drawing.Figures;
using Honeymoor.Engine.Drawing.Grounds;
using Honeymoor.Engine.Drawing.Icons;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Lettering;
using Honeymoor.Engine.Drawing.Pictures;
using Honeymoor.Engine.Drawing.Surfaces;

namespace Honeymoor.Engine.Drawing;

/// <summary>
/// All that gives a game its look, read from one folder. Everything draws on a canvas whose units are those of the data;
/// <see cref="PixelScale"/> says how many pixels one of them has, so that images are sharp.
/// </summary>
public sealed class Look : IDisposable
{
    private const int FramesToRest = 15;

    /// <summary>A screen that opens again within this time still has the images of its texts.</summary>
    private const int FramesToPass = 1800;

    private float _followed;
    private int _frames;
    private int _restingFrames = FramesToRest;

    /// <summary>Reads and checks all files. A mistake in them is a <see cref="ContentException"/> with file, place and reason.</summary>
    public Look(string folder, string fontFolder)
    {
        var data = new DataFolder(folder);
        Palette = new(data);
        Theme = Theme.Load(data);
        Type = new(data, fontFolder, Images);
        Icons = new(data, Palette, Images);
        Surfaces = new(Theme, Palette, Images, Icons);
        Gauge = new(Theme, Palette, Images);
        Figures = new(data, Palette, Images);
        Grounds = new(data, Palette, Images);
        Effects = new(data, Palette, Images, Icons, Figures);
        Pictures = new(data, Palette, Theme, Type, Icons, Figures, Grounds);
        Numbers = new(Effects, Type, Palette, Images);
    }

    public Palette Palette { get; }
    public Theme Theme { get; }
    public Typesetter Type { get; }
    public ImageStore Images { get; } = new();
    public IconSet Icons { get; }
    public SurfaceSet Surfaces { get; }
    public Gauge Gauge { get; }
    public FigureSet Figures { get; }
    public GroundSet Grounds { get; }
    public EffectSet Effects { get; }
    public PictureSet Pictures { get; }
    public NumberPainter Numbers { get; }

    /// <summary>All images are made anew when it changes; see <see cref="Follow"/>.</summary>
    public float PixelScale
    {
        get => Images.PixelScale;
        set
        {
            if (value == Images.PixelScale) return;
            Images.PixelScale = value;
            Figures.Frames.Forget();
        }
    }

    /// <summary>
    /// Called in each frame with the scale of the window. A single change is taken over at once; while somebody drags the edge of the
    /// window, the images stay and only stretch.
    /// </summary>
    public void Follow(float scale)
    {
        var rests = _restingFrames >= FramesToRest;
        if (scale != _followed) (_followed, _restingFrames) = (scale, 0);
        else if (!rests) _restingFrames++;
        if (rests || _restingFrames == FramesToRest) PixelScale = scale;
        if (++_frames % FramesToPass == 0) Images.DropPassed();
    }

    /// <summary>
    /// Lets go of images that nobody has seen since the last call. Called now and then, it keeps a game that runs for days
    /// as small as what it shows.
    /// </summary>
    public void ForgetUnseen()
    {
        Figures.Frames.ForgetUnseen();
        Images.ForgetUnseen();
    }

    public void Dispose()
    {
        Figures.Dispose();
        Images.Dispose();
    }
}
