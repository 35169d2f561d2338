using Honeymoor.Game.Field.Hud;

namespace Honeymoor.Game.Tests.View;

/// <summary>The whole field as the player leaves it running: land, figures, numbers, loot, all panels, and their drawing.</summary>
public sealed class WarmFieldTests
{
    private const float Seconds = 10f;
    private const int Frames = 300;
    private const int Attempts = 15;

    /// <summary>
    /// Bytes a frame. Most frames allocate nothing at all; each monster that comes or falls starts a few routines, and a
    /// figure seen in a new moment is painted once. On a very busy machine code that isn't optimised yet was seen to add
    /// some; one small object in each frame would still be too much.
    /// </summary>
    private const long Tolerance = 40;

    [Fact]
    public void Hours_on_the_field_leave_next_to_no_garbage()
    {
        using var field = new FieldGame(rank: 5);
        field.Game.WithSounds();
        field.Run(60f, draw: true);
        Assert.InRange(FindGarbage(field), 0, Tolerance);
        Assert.True(field.Falls > 20);

        var hud = Assert.IsType<GameWidget>(FieldGame.Scene.Widget);
        hud.OnClickHeroList();
        field.Run(2f, draw: true);
        Assert.InRange(FindGarbage(field), 0, Tolerance);

        // The night shows the time, and writes it anew each second. A slow machine takes many of them for one run.
        field.Game.Runtime.Services.Add<TimeProvider>(new ClockOnTheWall(DateTime.UnixEpoch, TimeZoneInfo.Utc));
        hud.CloseAllPopup();
        EventManager.Instance.DispatchEvent(EventType.SleepModePopup);
        field.Run(2f, draw: true);
        Assert.InRange(FindGarbage(field), 0, Tolerance);
    }

    /// <summary>
    /// Bytes a frame in the leanest of several runs. The counter takes in what other threads leave of a buffer, and on a busy machine
    /// code stays long without the optimisations that spare some of them.
    /// </summary>
    private static long FindGarbage(FieldGame field)
    {
        var least = long.MaxValue;
        for (var attempt = 0; attempt < Attempts && least > Tolerance; attempt++)
        {
            var before = field.Garbage;
            field.Run(Seconds, draw: true);
            least = Math.Min(least, (field.Garbage - before) / Frames);
        }
        return least;
    }
}
