using Shared.Actor;

namespace Honeymoor.Game.Player;

/// <summary>
/// Notes during a boss fight who hit whom, how often and how hard, and with which stats: the server asks for it before
/// it grants the victory.
/// </summary>
public sealed class BattleReportData
{
    /// <summary>By hero, then by target and skill; all of them rows of their tables.</summary>
    private readonly Dictionary<long, Dictionary<(long TargetTID, long SkillTID), HitReportData>> _hitReports = [];

    /// <summary>The heroes' own stats, to be read at the end.</summary>
    private readonly Dictionary<long, StatController> _statCache = [];

    private DateTime _startTime;
    private bool _isRecording;

    public readonly record struct HitReportData(int Count, float Damage);

    public void Start()
    {
        _startTime = DataManager.Instance.CurrentServerTime;
        _isRecording = true;
        _hitReports.Clear();
        _statCache.Clear();
    }

    /// <summary>Notes a hit of a hero. Whatever else changes health is passed over.</summary>
    public void AddHit(Character? attacker, Character? defender, long skillTID, float damage)
    {
        if (!_isRecording || attacker?.Info is not { IsHero: true } hero || defender?.Info is not { } target) return;
        if (!_hitReports.TryGetValue(hero.ID, out var hits)) _hitReports.Add(hero.ID, hits = []);
        var (count, sum) = hits.GetValueOrDefault((target.ID, skillTID));
        hits[(target.ID, skillTID)] = new HitReportData(count + 1, sum + damage);
        CacheStat(attacker);
    }

    public void CacheStat(Character? target)
    {
        if (target is not null) _statCache.TryAdd(target.Info.ID, target.Stat);
    }

    /// <summary>Ends the recording. Without one the report is empty.</summary>
    public BattleReportPacket ToPacket()
    {
        var packet = new BattleReportPacket();
        if (!_isRecording) return packet;
        _isRecording = false;
        packet.Duration = (float)(DataManager.Instance.CurrentServerTime - _startTime).TotalSeconds;
        packet.BattlePower = DataManager.Instance.GetCurrentMapBattlePower();
        foreach (var (hero, hits) in _hitReports)
            packet.HitReport.HitReport.Add(hero, [.. hits.Select(static hit => (hit.Key.TargetTID, hit.Key.SkillTID, hit.Value.Count, hit.Value.Damage))]);
        foreach (var (hero, stat) in _statCache)
        {
            packet.StatReport.RecordingStat.Add(hero, new BattleReportPacket.StatReportPacket.RecordingStatPacket
            {
                MaxHealth = stat.MaxHealth,
                Attack = stat.Attack,
                Defense = stat.Defense,
                AttackSpeed = stat.AttackSpeed,
                MoveSpeed = stat.MoveSpeed,
                Hit = stat.Hit,
                Dodge = stat.Dodge,
                CriticalRate = stat.CriticalRate,
                CriticalFactor = stat.CriticalFactor,
                IncreaseDamage = stat.IncreaseDamage,
                SkillCooldownRate = stat.SkillCooldownRate,
                SkillCooldownDelta = stat.SkillCooldownDelta,
            });
        }
        return packet;
    }
}
