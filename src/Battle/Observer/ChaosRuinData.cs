namespace Shared.Observer;

/// <summary>How a battle in the chaos ruins stands.</summary>
public sealed class ChaosRuinData : IObserverData
{
    public long BossSerialKey { get; set; }

    /// <summary>Damage dealt to the boss so far.</summary>
    public float AccureTotalDamage { get; set; }

    public TableChaosRuins? TableData { get; set; }

    /// <summary>The band that the level lies in.</summary>
    public long LevelTID { get; set; }

    public int ProgressLevel { get; set; }

    /// <summary>Seconds since the start.</summary>
    public float TotalTime { get; set; }
}
