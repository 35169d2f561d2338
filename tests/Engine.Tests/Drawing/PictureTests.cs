using Honeymoor.Engine.Drawing;

namespace Honeymoor.Engine.Tests.Drawing;

public sealed class PictureTests
{
    private static readonly Look Look = Gallery.Look();

    public static TheoryData<string> Names => [.. Look.Pictures.Names];

    /// <summary>Names and shapes are only read when a picture is painted, so each is painted here.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void Every_picture_can_be_painted(string name)
    {
        using var look = Gallery.Look();
        var area = look.Pictures[name].Area;
        var (width, height) = ((int)MathF.Ceiling(area.Width), (int)MathF.Ceiling(area.Height));
        using var picture = Gallery.Draw(width, height, canvas => look.Pictures[name].Draw(canvas, look.Images, new(0, 0, width, height), SKColors.White),
            name: "Picture-" + name);
    }
}
