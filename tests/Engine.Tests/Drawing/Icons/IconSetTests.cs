/*
 * Draws the icons of a look onto one sheet and then reads the pixels back, so an icon that leaves
 * its cell almost empty fails under its own name. A second test checks that the error for an
 * unknown icon names it.
 */
using Honeymoor.Engine.Drawing;

namespace Honeymoor.Engine.Tests.Drawing.Icons;

public sealed class IconSetTests
{
    private static readonly Look Look = Gallery.Look();

    [Fact]
    public void All_icons()
    {
        const int columns = 16, cell = 84;
        using var picture = Gallery.Draw(columns * cell, (Look.Icons.Names.Count + columns - 1) / columns * cell, canvas =>
        {
            var n = 0;
            foreach (var name in Look.Icons.Names)
            {
                float x = n % columns * cell;
                float y = n++ / columns * cell;
                Look.Icons[name].Draw(canvas, x + 30, y + 36, 52);
                // n has already moved on here, so the fifth, tenth and so on are drawn disabled,
                // not the first.
                Look.Icons[name].Draw(canvas, x + 66, y + 66, 30, disabled: n % 5 == 0);
            }
        });
        for (var n = 0; n < Look.Icons.Names.Count; n++)
        {
            var x = n % columns * cell;
            var y = n / columns * cell;
            var ground = picture.GetPixel(0, 0);
            var painted = 0;
            // The samples cover the square of the large drawing, 52 wide around (30, 36): 26 by
            // 26, or 676 points, of which more than 60 must differ from the ground.
            for (var dx = 4; dx < 56; dx += 2)
            {
                for (var dy = 10; dy < 62; dy += 2)
                {
                    if (picture.GetPixel(x + dx, y + dy) != ground) painted++;
                }
            }
            Assert.True(painted > 60, Look.Icons.Names.ElementAt(n));
        }
    }

    [Fact]
    public void An_unknown_icon_is_named_in_the_complaint() =>
        Assert.Contains("pancake", Assert.Throws<KeyNotFoundException>(() => Look.Icons["pancake"]).Message);
}
