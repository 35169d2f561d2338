/*
 * Checks the course of a roulette spin without any screen, by advancing it frame by frame to its
 * end. The loop records each step that begins, how many cells the light passes and when it lands;
 * the checks afterwards compare these with the type of wheel, the prize and whether the spin was
 * skipped.
 */
using Honeymoor.Game.Features.Economy.Roulette;

namespace Honeymoor.Game.Tests.Features.Economy.Roulette;

public sealed class RouletteSpinTests
{
    private const float Frame = 1f / 60f;

    [Theory]
    [InlineData(eDefineRouletteType.Normal, 0, false, 8)]
    [InlineData(eDefineRouletteType.Normal, 7, false, 8)]
    [InlineData(eDefineRouletteType.Gold, 3, false, 15)]
    [InlineData(eDefineRouletteType.Normal, 5, true, 0)]
    [InlineData(eDefineRouletteType.Gold, 5, true, 0)]
    public void The_light_slows_down_and_rests_on_the_prize(eDefineRouletteType type, int prize, bool isSkipped, int rounds)
    {
        var spin = new RouletteSpin(type, prize, RouletteWheel.Cells, isSkipped);
        var steps = new List<EStep>();
        var (passed, last, seconds, landed) = (0, spin.Cell, 0f, 0f);
        while (spin.Step != EStep.End)
        {
            seconds += Frame;
            Assert.True(seconds < 60f, "It never ends.");
            if (spin.Advance(Frame)) steps.Add(spin.Step);
            // Adding Cells before the remainder makes the jump from the last cell to the first
            // count as one step forward. This holds as long as the light moves less than a full
            // round in a frame.
            if (spin.Cell != last) passed += (spin.Cell - last + RouletteWheel.Cells) % RouletteWheel.Cells;
            last = spin.Cell;
            // Zero means not landed yet, which works because seconds has already grown by a frame.
            // A normal spin to prize 0 must land after 8.5 to 10 seconds: one second a round, plus
            // the time for slowing down.
            if (landed == 0f && spin.Step >= EStep.Step_4) landed = seconds;
        }
        Assert.Equal(prize, spin.Cell);
        // A normal spin to prize 7 passes eight full rounds and seven cells. A skipped one passes
        // none, so it must already begin on the prize.
        Assert.Equal(isSkipped ? 0 : rounds * RouletteWheel.Cells + prize, passed);
        // Gold alone goes through the first two steps, a normal spin begins its report with the
        // third, and a skipped one with the fourth.
        Assert.Equal(type == eDefineRouletteType.Gold && !isSkipped ? [EStep.Step_1, EStep.Step_2, EStep.Step_3, EStep.Step_4, EStep.Step_5, EStep.End]
            : isSkipped ? [EStep.Step_4, EStep.Step_5, EStep.End] : [EStep.Step_3, EStep.Step_4, EStep.Step_5, EStep.End], steps);
        // The last places take longer than at full speed.
        if (!isSkipped) Assert.InRange(landed, rounds + (float)prize / RouletteWheel.Cells + 0.5f, rounds + (float)prize / RouletteWheel.Cells + 2f);
        // The rest after landing is equally long for all spins, skipped ones included.
        Assert.InRange(seconds - landed, 3.2f, 3.5f);
    }
}
