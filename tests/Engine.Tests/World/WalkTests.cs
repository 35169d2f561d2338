/*
 * Builds a walkable ground of two touching areas and an island, asks it for straight ways and
 * nearest points, and lets an agent walk on it in a headless host. The areas meet along x = 10,
 * the second ends at x = 30, and the island begins at x = 50.
 */
using System.Numerics;

namespace Honeymoor.Engine.Tests.World;

public sealed class WalkTests : IDisposable
{
    private readonly HeadlessHost _host = new();
    private readonly WalkGround _ground = new();

    public WalkTests()
    {
        // Two rooms that touch, and an island.
        _ground.AddRectangle(-10f, -10f, 10f, 10f);
        _ground.AddArea(new Vector2(10f, 10f), new Vector2(30f, 5f), new Vector2(30f, -5f), new Vector2(10f, -10f));
        _ground.AddRectangle(50f, -5f, 60f, 5f);
    }

    public void Dispose() => _host.Dispose();

    /// <summary>
    /// The first way crosses the seam at x = 10 unhindered. The third aims at ground on the island,
    /// yet stops at 30, where the gap begins.
    /// </summary>
    [Theory]
    [InlineData(0f, 0f, 25f, 0f, 25f, false)]
    [InlineData(0f, 0f, 40f, 0f, 30f, true)]
    [InlineData(0f, 0f, 55f, 0f, 30f, true)]
    [InlineData(0f, 0f, 0f, 20f, 0f, true)]
    public void A_straight_way_ends_where_the_ground_does(float x, float z, float toX, float toZ, float endX, bool blocked)
    {
        Assert.Equal(blocked, _ground.Raycast(new Vector3(x, 0f, z), new Vector3(toX, 0f, toZ), out var end));
        Assert.Equal(endX, end.X, 0.01f);
    }

    [Fact]
    public void The_nearest_ground_is_found_within_reach_only()
    {
        Assert.True(_ground.TrySample(new Vector3(0f, 0f, 13f), 5f, out var near));
        Assert.Equal(new Vector3(0f, 0f, 10f), near);
        Assert.False(_ground.TrySample(new Vector3(0f, 0f, 13f), 2f, out _));
    }

    [Fact]
    public void An_agent_walks_at_its_speed_and_stops_on_arrival()
    {
        var agent = _host.Scene.AddNew("agent").AddComponent(new WalkAgent { Ground = _ground, Speed = 4f, StoppingDistance = 1f });
        Assert.True(agent.SetDestination(new Vector3(9f, 0f, 0f)));
        _host.Run(10, 0.1f);
        // Ten frames of 0.1 s at speed 4 cover 4 of the 9. The remaining 5 are counted to the goal
        // itself, not to where the agent will stop.
        Assert.Equal(4f, agent.Object.Position.X, 0.01f);
        Assert.Equal(5f, agent.RemainingDistance, 0.01f);
        _host.Run(20, 0.1f);
        Assert.False(agent.HasPath);
        Assert.Equal(8f, agent.Object.Position.X, 0.5f);
        Assert.True(agent.Warp(new Vector3(45f, 0f, 0f)));
        // Warp settles on the nearest ground, here the island's edge, 5 away.
        Assert.Equal(50f, agent.Object.Position.X);
    }
}
