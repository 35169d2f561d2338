namespace Common;

/// <summary>The summary of a fight that the client sends when it claims the victory.</summary>
public sealed partial class BattleReportPacket : IMessage
{
    public HitReportPacket HitReport { get; } = new();

    public StatReportPacket StatReport { get; } = new();

    /// <summary>In seconds of server time.</summary>
    public float Duration { get; set; }

    /// <summary>The battle power of the formation that fought.</summary>
    public long BattlePower { get; set; }

    /// <summary>What each hero hit, by the hero's character id.</summary>
    public sealed partial class HitReportPacket : IMessage
    {
        public Dictionary<long, List<(long TargetTID, long SkillTID, int Count, float Damage)>> HitReport
        {
            get;
            set;
        } = [];
    }

    /// <summary>The stats of each hero that hit, by its character id.</summary>
    public sealed partial class StatReportPacket : IMessage
    {
        public Dictionary<long, RecordingStatPacket> RecordingStat { get; set; } = [];

        public sealed partial class RecordingStatPacket : IMessage
        {
            public float MaxHealth { get; set; }
            public float Attack { get; set; }
            public float Defense { get; set; }
            public float AttackSpeed { get; set; }
            public float MoveSpeed { get; set; }
            public float Hit { get; set; }
            public float Dodge { get; set; }
            public float CriticalRate { get; set; }
            public float CriticalFactor { get; set; }
            public float IncreaseDamage { get; set; }
            public float SkillCooldownRate { get; set; }
            public float SkillCooldownDelta { get; set; }
        }
    }
}
