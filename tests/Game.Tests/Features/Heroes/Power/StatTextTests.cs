/*
 * Checks how stat values become the text that players read. The unit depends on the stat as well
 * as on the calculation type: some values are fractions, some are hundredths of a percent and some
 * are plain numbers. The cases go through the text helpers of CharacterStatTypeHelper with the
 * tables loaded, and pin down signs, percent signs and empty results.
 */
using Honeymoor.Game.Features.Heroes.Power;

namespace Honeymoor.Game.Tests.Features.Heroes.Power;

public sealed class StatTextTests : IDisposable
{
    private readonly TestGame _game = new TestGame().WithTables();

    [Fact]
    public void Stats_read_as_players_know_them()
    {
        // A rate is a fraction: 0.125 times 100 gives 12.5. A calculation type outside the known
        // ones gives an empty text.
        Assert.Equal("+12.5%", CharacterStatTypeHelper.GetStatValueText(0.125, eDefineCalculationType.Rate, plusSymbol: true));
        Assert.Equal("", CharacterStatTypeHelper.GetStatValueText(5, (eDefineCalculationType)7, plusSymbol: true));
        // CriticalRate counts in hundredths of a percent, so 1500 reads 15%, while IncreaseDamage
        // is a fraction even when its type is Value.
        Assert.Equal("15%", CharacterStatTypeHelper.GetStatValueText(1500, eDefineStatType.CriticalRate, eDefineCalculationType.Value, plusSymbol: false));
        Assert.Equal("5%", CharacterStatTypeHelper.GetStatValueText(0.05, eDefineStatType.IncreaseDamage, eDefineCalculationType.Value, plusSymbol: false));
        Assert.Equal("-15%", CharacterStatTypeHelper.GetStatValueText(-0.15, eDefineStatType.IncreasedDamageTaken, eDefineCalculationType.Value,
            plusSymbol: true));
        // The plus sign is for gains only; a negative number keeps just its minus.
        Assert.Equal("-3", CharacterStatTypeHelper.GetStatValueText(-3, eDefineStatType.Attack, eDefineCalculationType.Value, plusSymbol: true));

        Assert.Equal("15%", CharacterStatTypeHelper.GetDisplayStat(eDefineStatType.CriticalRate, 1500, eDefineCalculationType.Value, includeSymbol: true));
        Assert.Equal("10%", CharacterStatTypeHelper.GetDisplayStat(eDefineStatType.Attack, 0.1f, eDefineCalculationType.Rate, includeSymbol: true));
        // Unlike CriticalRate, its resistance stays a plain number, even with the symbol asked
        // for.
        Assert.Equal("1500", CharacterStatTypeHelper.GetDisplayStat(eDefineStatType.CriticalRateResist, 1500, eDefineCalculationType.Value,
            includeSymbol: true));

        // The skill's frame divides the speed: 12,000 / 1.5 = 8,000, which reads 80.
        Assert.Equal("80", CharacterStatTypeHelper.GetStatText(eDefineStatType.AttackSpeed, 12_000, new TableSkill { SkillFrame = 1.5f },
            appendStatName: false));
        // The name comes from the helper, so the expectation holds in whichever language the
        // tables are.
        var name = CharacterStatTypeHelper.GetStatName(eDefineStatType.CriticalRate);
        Assert.Equal($"{name}: 12.34%", CharacterStatTypeHelper.GetStatText(eDefineStatType.CriticalRate, 1234, null, appendStatName: true));
        Assert.Equal("", CharacterStatTypeHelper.GetStatText(eDefineStatType.None, 5, null, appendStatName: true));
    }

    public void Dispose() => _game.Dispose();
}
