namespace Honeymoor.Battle.Tests.Simulation;

/// <summary>
/// The curve of the game's first year says how strong a player is when he reaches a rank. With that strength, and
/// without a single lucky summon, a party chosen for the boss must beat it in its 60 seconds; with far less it must not.
/// </summary>
public sealed class PacingTests
{
    public static TheoryData<int, double, int, long[]> Curve => new()
    {
        { 10, 1.03e4, 17, [1101301, 1101101, 1100701, 1101201] },
        { 50, 2.62e5, 73, [1102001, 1100501, 1102201, 1101101, 1101501, 1100901, 1100701] },
        { 100, 3.20e6, 134, [1100601, 1100501, 1101501, 1102201, 1102401, 1101201, 1101901, 1100701] },
        { 150, 2.22e7, 181, [1100201, 1100801, 1101501, 1101101, 1102201, 1101901, 1100701, 1101201, 1100901] },
        { 200, 1.24e8, 222, [1100601, 1101501, 1102201, 1101101, 1101901, 1102401, 1101201, 1100701, 1101601, 1100901] },
        { 250, 5.83e8, 264, [1100801, 1101101, 1100501, 1101501, 1102201, 1100701, 1100901, 1101901, 1102401, 1101201] },
    };

    [Theory]
    [MemberData(nameof(Curve))]
    public void The_boss_of_a_rank_fits_the_curve(int rank, double power, int level, long[] party)
    {
        var trials = new BossTrials(GameData.Tables);
        Assert.True(trials.Beats(party, level, power, rank), "the stated strength does not suffice");
        Assert.False(trials.Beats(party, level, power * 0.4, rank), "the boss is far too weak");
    }

    /// <summary>The same band of heroes, with and without somebody who holds the boss back.</summary>
    [Theory]
    [InlineData(10, 17, 1.03e4, new long[] { 1100601, 1101201, 1101101, 1101301 }, new long[] { 1100501, 1101201, 1101101, 1101301 })]
    [InlineData(50, 73, 2.62e5,
        new long[] { 1102001, 1100501, 1102201, 1101101, 1101501, 1100901, 1100701 },
        new long[] { 1102301, 1100501, 1102201, 1101101, 1101501, 1100901, 1100701 })]
    [InlineData(150, 181, 2.22e7,
        new long[] { 1100201, 1100801, 1101501, 1101101, 1102201, 1101901, 1100701, 1101201, 1100901 },
        new long[] { 1102301, 1100501, 1101501, 1101101, 1102201, 1101901, 1100701, 1101201, 1100901 })]
    public void A_party_without_guards_needs_more_strength(int rank, int level, double power, long[] guarded, long[] unguarded)
    {
        var trials = new BossTrials(GameData.Tables);
        var (share, shareWithout) = (trials.LeastShare(guarded, level, power, rank), trials.LeastShare(unguarded, level, power, rank));
        Assert.True(shareWithout > share * 1.07, $"{shareWithout:0.00} of the curve's strength do without Guards, {share:0.00} with them");
    }
}
