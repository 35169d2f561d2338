/*
 * Plays the same ten minutes twice to show that the fight keeps its pace, the pools stop growing
 * and chance repeats itself.
 */
namespace Honeymoor.Game.Tests.View;

public sealed class FieldRunTests
{
    private const float Minute = 60f;

    [Fact]
    public void Waves_come_and_fall_for_ten_minutes_and_nothing_leaks()
    {
        var (hash, pooled, falls) = (0, 0, 0);
        using (var field = new FieldGame())
        {
            field.Run(4f * Minute);
            pooled = FieldGame.CountPooled();
            falls = field.Falls;
            field.Run(6f * Minute);
            Assert.Empty(field.Game.Host.Errors);
            // Ten minutes against four should bring about 2.5 times the falls.
            Assert.InRange(field.Falls, falls * 2, falls * 3);
            Assert.InRange(FieldGame.CountPooled(), pooled, pooled * 1.2f);
            // Taken before ExitMap empties the field.
            hash = FieldGame.GetStateHash();
            falls = field.Falls;

            EventManager.Instance.DispatchEvent(EventType.ExitMap);
            field.Run(1f);
            Assert.Equal(0, FieldGame.CountActive());
        }
        using var again = new FieldGame();
        // Split like the first run, so that rounding yields the same number of frames.
        again.Run(4f * Minute);
        again.Run(6f * Minute);
        Assert.Equal((falls, hash), (again.Falls, FieldGame.GetStateHash()));
    }
}
