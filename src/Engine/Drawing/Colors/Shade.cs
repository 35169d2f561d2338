namespace Honeymoor.Engine.Drawing.Colors;

/// <summary>The two functions that make every shade, and their helpers.</summary>
public static class Shade
{
    public static SKColor Mix(SKColor a, SKColor b, float t)
    {
        byte Part(byte x, byte y) => (byte)Math.Clamp(x + (y - x) * t, 0, 255);
        return new(Part(a.Red, b.Red), Part(a.Green, b.Green), Part(a.Blue, b.Blue), Part(a.Alpha, b.Alpha));
    }

    /// <summary>Shadows lean to plum.</summary>
    public static SKColor Darker(this SKColor color, float amount) => Darker(color, amount, 0.46f, 0.34f, 0.62f);

    /// <summary>Skin gets red shadows in place of plum ones.</summary>
    public static SKColor DarkerSkin(this SKColor color, float amount) => Darker(color, amount, 0.86f, 0.52f, 0.50f);

    /// <summary>Lights lean to warm cream.</summary>
    public static SKColor Lighter(this SKColor color, float amount) => Mix(color, new(255, 248, 220, color.Alpha), amount);

    public static SKColor Fade(this SKColor color, float opacity) => color.WithAlpha((byte)Math.Clamp(color.Alpha * opacity, 0, 255));

    /// <summary>Darker below 0, lighter above.</summary>
    public static SKColor Shaded(this SKColor color, float shade) => shade < 0 ? color.Darker(-shade) : shade > 0 ? color.Lighter(shade) : color;

    private static SKColor Darker(SKColor c, float amount, float red, float green, float blue) =>
        Mix(c, new((byte)(c.Red * red), (byte)(c.Green * green), (byte)(c.Blue * blue), c.Alpha), amount);
}
