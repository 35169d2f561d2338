/*
 * Tests how a FigurePlayer runs its clips: events and rounds, speed and pause, the lookup of clip
 * names, points on the body, and images made ahead of time. Most tests take a fresh player from
 * the shared Look, start a clip with Play and move it on with Update. Tests that prepare images or
 * change the pixel scale build a Look of their own, because such changes would reach every user of
 * the shared one.
 */
using Honeymoor.Engine.Drawing;
using Honeymoor.Engine.Drawing.Figures;

namespace Honeymoor.Engine.Tests.Drawing.Figures;

public sealed class FigurePlayerTests
{
    private static readonly Look Look = Gallery.Look();

    /// <summary>
    /// Returns a player together with a log of what it reports, in order: the bare name for an
    /// event, and name and round, such as "attack 1", for a finished round.
    /// </summary>
    private static (FigurePlayer Player, List<string> Log) Player(string id = "bram")
    {
        var player = Look.Figures[id].CreatePlayer();
        var log = new List<string>();
        player.Happened += (_, happening) => log.Add(happening.Name);
        player.Completed += entry => log.Add($"{entry.Clip.Name} {entry.Rounds}");
        return (player, log);
    }

    [Theory]
    [InlineData(0.01f)]
    [InlineData(0.1f)]
    [InlineData(1.3f)]
    public void A_clip_tells_its_events_once_and_ends(float step)
    {
        var (player, log) = Player();
        player.Play("Attack");
        // Small steps meet the hit and the end in separate updates, while a step of 1.3 can leap
        // over much of the clip at once. The log must be the same for all of them.
        for (var time = 0f; time < 1.5f; time += step) player.Update(step);
        Assert.Equal(["hit", "attack 1"], log);
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void A_loop_tells_each_round()
    {
        var (player, log) = Player();
        var entry = player.Play("Move", loops: true);
        // A single update covers two full rounds and 0.6 of a third. Each round it passes must be
        // told in order, and both steps of the third come before the 0.6.
        player.Update(entry.Clip.Duration * 2.6f);
        Assert.Equal(["step", "step", "move 1", "step", "step", "move 2", "step", "step"], log);
        // TrackTime runs on through the rounds and does not start again with each of them.
        Assert.Equal(entry.Clip.Duration * 2.6f, entry.TrackTime, 0.001f);
        Assert.True(player.IsPlaying);
    }

    [Fact]
    public void A_listener_may_start_the_next_clip()
    {
        var (player, log) = Player();
        player.Play("Attack");
        // Starts a clip from inside the update that ended the last one. The log was subscribed
        // first and so has its entry by then.
        player.Completed += entry =>
        {
            if (entry.Clip.Name == "attack") player.Play("Idle", loops: true);
        };
        player.Update(5);
        Assert.Equal(["hit", "attack 1"], log);
        Assert.Equal("idle", player.Entry!.Clip.Name);
        // What is left of the 5 seconds is not handed to the new clip.
        Assert.Equal(0, player.Entry.ClipTime);
    }

    [Fact]
    public async Task Images_that_are_made_beside_the_game_survive_a_change_of_scale()
    {
        using var own = Gallery.Look();
        foreach (var figure in own.Figures.All.Take(8))
        {
            var making = figure.PrepareAsync(1, facesRight: true);
            while (!making.IsCompleted)
            {
                // Drops images and changes the scale again and again while the work is under way,
                // to provoke a clash between the two.
                own.ForgetUnseen();
                own.PixelScale = own.PixelScale == 1 ? 1.01f : 1;
            }
            // The task is already complete; awaiting it brings out any exception that it holds.
            await making;
        }
    }

    [Theory]
    [InlineData("IDLE", "idle")]
    [InlineData("Stiff", "stiff")]
    [InlineData("Victory", "win")]
    [InlineData("Juggle", "idle")]
    public void Names_of_clips_are_found(string asked, string played)
    {
        var (player, _) = Player();
        // Case does not matter, "Victory" leads to "win", and a name that nobody knows falls back
        // to "idle".
        Assert.Equal(played, player.Play(asked, loops: true).Clip.Name);
        // The fallback does not loop, although a loop was asked for.
        Assert.Equal(asked != "Juggle", player.Entry!.Loops);
    }

    [Theory]
    [InlineData("liri", "shoot")]
    [InlineData("odo", "cast")]
    [InlineData("korr", "smash")]
    [InlineData("capling", "attack")]
    public void Each_role_attacks_in_its_own_way(string id, string clip) =>
        Assert.Equal(clip, Look.Figures[id].FindClip("Attack")!.Name);

    [Fact]
    public void Speed_and_pause_change_the_time()
    {
        var (player, _) = Player();
        var entry = player.Play("Idle", loops: true);
        player.Speed = 2;
        player.Update(0.1f);
        entry.Speed = 0.5f;
        player.Update(0.1f);
        player.Speed = 0;
        player.Update(0.1f);
        // The speeds of player and entry multiply: 0.1 × 2 gives 0.2, 0.1 × 2 × 0.5 adds 0.1, and
        // a player speed of 0 adds nothing.
        Assert.Equal(0.3f, entry.ClipTime, 0.0001f);
    }

    [Fact]
    public void A_reduced_figure_moves_on_every_second_update()
    {
        var (player, _) = Player();
        var entry = player.Play("Idle", loops: true);
        player.Reduced = true;
        var times = new List<float>();
        for (var i = 0; i < 4; i++)
        {
            player.Update(0.1f);
            times.Add(MathF.Round(entry.ClipTime, 3));
        }
        // The time of a skipped update is kept and added to the next one, so the figure moves in
        // coarser steps but does not fall behind.
        Assert.Equal([0, 0.2f, 0.2f, 0.4f], times);
    }

    [Fact]
    public void Points_follow_the_pose_and_the_side()
    {
        var (player, _) = Player();
        player.Scale = 2;
        Assert.True(player.TryPoint("M", out var left));
        // Points are relative to the feet, with negative y above them, and include the player's
        // scale of 2.
        Assert.InRange(left.Y, -140, -110);
        Assert.True(player.TryPoint("weaponN", out var hand));
        player.FacesRight = true;
        Assert.True(player.TryPoint("weaponN", out var mirrored));
        Assert.Equal(-hand.X, mirrored.X, 0.01f);
        player.Play("Death").ClipTime = 0.5f;
        Assert.True(player.TryPoint("M", out var fallen));
        // y grows downwards, so a larger value means that the fallen figure's point lies lower.
        Assert.True(fallen.Y > left.Y + 10);
        Assert.False(player.TryPoint("tentacle", out _));
    }

    [Fact]
    public void A_crowd_in_motion_costs_no_allocation_once_all_frames_are_made()
    {
        using var surface = SKSurface.Create(new SKImageInfo(540, 960));
        // Twelve players share three figures, so the frames made for one can serve the others.
        var players = Enumerable.Range(0, 12).Select(i => Look.Figures.All.ElementAt(i % 3).CreatePlayer()).ToList();
        foreach (var player in players)
        {
            player.Scale = 0.47f;
            player.Play("Move", loops: true);
        }
        void Frame()
        {
            foreach (var player in players)
            {
                player.Update(0.0333f);
                player.Draw(surface.Canvas, 200, 400);
            }
        }
        // 400 frames of 0.0333 are about 13 seconds of walking, which lets every frame be made
        // before anything is counted.
        for (var i = 0; i < 400; i++) Frame();
        Assert.Equal(0, Allocations.Of(() =>
        {
            for (var i = 0; i < 60; i++) Frame();
        }));
    }

    [Fact]
    public async Task Prepared_figures_look_the_same()
    {
        using var fresh = Gallery.Look();
        SKColor[] Draw(Look from)
        {
            using var bitmap = new SKBitmap(new SKImageInfo(200, 200));
            using var canvas = new SKCanvas(bitmap);
            var player = from.Figures["korr"].CreatePlayer();
            player.FacesRight = true;
            player.Play("Move").ClipTime = 0.2f;
            player.Draw(canvas, 100, 180);
            return bitmap.Pixels;
        }
        // The fresh Look prepares its images before the first draw, the shared one makes them as
        // it draws. Scale and side match what Draw uses, so the prepared images are the ones
        // compared.
        await fresh.Figures["korr"].PrepareAsync(1, facesRight: true);
        Assert.Equal(Draw(Look), Draw(fresh));
    }
}
