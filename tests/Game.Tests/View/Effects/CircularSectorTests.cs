/*
 * Checks how many vertices a sector has and where its rim ends.
 */
using Honeymoor.Game.View.Effects;

namespace Honeymoor.Game.Tests.View.Effects;

public sealed class CircularSectorTests
{
    /// <summary>
    /// The centre comes first: 180 / 5 gives 36 steps, 37 rim points and 38 in all. For 7 degrees
    /// the rim has 0, 5 and 7.
    /// </summary>
    [Theory]
    [InlineData(180f, 5f, 38, -10f, 0f)]
    [InlineData(7f, 5f, 4, 9.93f, 1.22f)]
    [InlineData(-90f, 5f, 20, 0f, -10f)]
    [InlineData(0f, 5f, 1, 0f, 0f)]
    public void A_sector_ends_where_its_angle_says(float degree, float interval, int points, float lastX, float lastZ)
    {
        var vertices = new CircularSectorMeshRenderer { Degree = degree, IntervalDegree = interval }.Vertices;
        Assert.Equal(points, vertices.Length);
        Assert.Equal(lastX, vertices[^1].X, 0.01f);
        Assert.Equal(lastZ, vertices[^1].Z, 0.01f);
    }
}
