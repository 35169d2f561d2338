namespace Shared.Simulation;

/// <summary>One combatant of a line-up and its place on the floor.</summary>
/// <param name="StatusDeltas">Its own changes of stats: row id and value.</param>
public sealed record HeroEntry(
    long TID,
    int Level,
    short Grade,
    long RuneTID,
    long CostumeTID,
    IReadOnlyDictionary<long, float>? StatusDeltas,
    float X,
    float Z)
{
    /// <summary>Issues the combatant with what its whole side has.</summary>
    /// <returns>Its serial.</returns>
    public long Join(Context context, TeamType team, SideBonuses? bonuses = null) => context.AddCharacter(
        team,
        TID,
        Level,
        Grade,
        RuneTID,
        CostumeTID,
        new Vector3(X, 0, Z),
        bonuses?.StatusDeltas,
        bonuses?.Mechanisms,
        StatusDeltas,
        bonuses?.StatCalibrate);
}

/// <summary>What every combatant of one side gets.</summary>
public sealed record SideBonuses
{
    /// <summary>Changes of stats: row id and value.</summary>
    public IReadOnlyDictionary<long, float>? StatusDeltas { get; init; }

    /// <summary>Mechanism ids; the values aren't used.</summary>
    public IReadOnlyDictionary<long, float>? Mechanisms { get; init; }

    /// <summary>Factors on single stats.</summary>
    public IReadOnlyList<(eDefineStatType Stat, float Value)>? StatCalibrate { get; init; }

    /// <summary>The factors of a table row.</summary>
    public static IReadOnlyList<(eDefineStatType Stat, float Value)> Calibrate(IEnumerable<TableArenaTier.StatRate> rates) =>
        [.. rates.Select(rate => (rate.Stat, rate.Value))];
}
