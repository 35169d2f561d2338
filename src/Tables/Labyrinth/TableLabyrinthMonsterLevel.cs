namespace Shared.StaticData.Infos;

/// <summary>The stat curve of labyrinth monsters over a band of floors.</summary>
public sealed class TableLabyrinthMonsterLevel : TableLevel
{
    /// <summary>First floor of the band (no wildcard).</summary>
    public int MinFloorCount { get; set; }
    /// <summary>Last floor of the band; -1 for none.</summary>
    public int MaxFloorCount { get; set; }
    public float SearchRadiusWeight { get; set; }
    public float MoveSpeedWeight { get; set; }
    public float AttackSpeedWeight { get; set; }
    public float HealthWeight { get; set; }
    public float AttackWeight { get; set; }
    public float DefenseWeight { get; set; }
    public float HitWeight { get; set; }
    public float DodgeWeight { get; set; }
    public float CriticalRateWeight { get; set; }
    public float CriticalFactorWeight { get; set; }
    public float HealthRegenWeight { get; set; }
}
