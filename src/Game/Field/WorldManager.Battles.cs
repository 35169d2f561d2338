using System.Numerics;

namespace Honeymoor.Game.Field;

/// <summary>The clocks of the boss, of summoned monsters and of the labyrinth, and how far each of these fights is.</summary>
public sealed partial class WorldManager
{
    public enum EEventSummonState
    {
        None = 0,

        /// <summary>The summoned monsters stand on the field.</summary>
        Playing = 1,
        TimeOut = 2,
        AllDeath = 3,

        /// <summary>Enough of them are beaten; the reward is still to be asked for.</summary>
        ClearReserved = 4,
        Rewarded = 5,
    }

    /// <summary>Told with the new value when the automatic summon of bosses is switched.</summary>
    public event Action<bool>? OnChangeBossSummon;

    /// <summary>The boss of the current rank is beaten.</summary>
    public bool MapCleared { get; set; }

    /// <summary>That victory has been dealt with.</summary>
    public bool MapClearRequested { get; set; }

    /// <summary>The boss stands on the field.</summary>
    public bool BossRemainTimerEnabled { get; set; }

    /// <summary>The first blow between a hero and the boss has fallen.</summary>
    public bool BossRemainTimerStarted { get; set; }

    /// <summary>In seconds.</summary>
    public float BossRemainTime { get; set; }

    public bool IsBossPlaying => BossRemainTimerEnabled && BossRemainTimerStarted && !MapCleared;

    /// <summary>How many banners cover a step to another rank.</summary>
    public int RankBannersShown { get; set; }

    /// <summary>So from the last blow on, while the boss is still falling.</summary>
    public bool IsRankEnding => MapCleared || RankBannersShown > 0 || (IsBossPlaying && !GameScene.IsBossTimerEnable());

    /// <summary>A new rank begins with its boss.</summary>
    public bool IsAutoBossSummon { get; private set; }

    /// <summary>The summon that is being fought; 0 when none is.</summary>
    public long EventMonsterSummonTID { get; set; }

    public short EventMonsterSummonLevel { get; set; }

    public bool IsCalledMonsterFought => EventMonsterSummonTID != 0 && EventSummonState == EEventSummonState.Playing;

    /// <summary>Its reward is on its way.</summary>
    public bool IsCalledMonsterBeaten => EventSummonState is EEventSummonState.ClearReserved or EEventSummonState.Rewarded;

    public int EventMonsterKillCount { get; set; }

    public EEventSummonState EventSummonState { get; set; }

    public bool EventMonsterSummonRemainTimeStarted { get; set; }

    public float EventMonsterSummonRemainTime { get; set; }

    public bool LabyrinthRemainTimerEnabled { get; set; }

    public float LabyrinthRemainTime { get; set; }

    /// <summary>Somebody fell in the labyrinth: the scene looks whether the fight is decided.</summary>
    public bool LabyrinthBattleCheckReserved { get; set; }

    /// <summary>Where the last monster of the floor fell.</summary>
    public Vector3 LabyrinthBoxSpawnPosition { get; set; }

    /// <summary>Seconds for a boss fight on the current map.</summary>
    public float GetBossBattleTime()
    {
        var player = DataManager.Instance;
        return MapTable?.MapType switch
        {
            eDefineMapType.Dungeon or eDefineMapType.Special => player.DungeonData.TableData?.DungeonBattleTime ?? 0,
            eDefineMapType.Tower => player.TowerFloorTable?.BattleTime ?? 0,
            eDefineMapType.RuinsOfChaos => player.ChaosRuinData.TableData?.BattleTime ?? 0,
            eDefineMapType.BossRush => player.BossRushData.GetBossRushBattleTime(),
            _ => TableManager.Instance.Context.TableConstant?.FeudBossTime ?? 0,
        };
    }

    public void ChangeAutoBossSummon(bool enable, bool raiseEvent)
    {
        if (IsAutoBossSummon == enable) return;
        IsAutoBossSummon = enable;
        if (raiseEvent) OnChangeBossSummon?.Invoke(enable);
    }

    /// <summary>Forgets every fight that has a clock.</summary>
    public void ResetData()
    {
        StopBossTimer();
        ChangeAutoBossSummon(false, raiseEvent: false);
        EventSummonState = EEventSummonState.None;
        EventMonsterSummonTID = 0;
    }

    public void ResetEventMonsterSummonData()
    {
        EventMonsterSummonTID = 0;
        EventMonsterSummonLevel = 0;
        EventMonsterKillCount = 0;
        EventSummonState = EEventSummonState.None;
        EventMonsterSummonRemainTimeStarted = false;
        EventMonsterSummonRemainTime = 0f;
    }

    public void StopBossTimer()
    {
        BossRemainTimerEnabled = false;
        BossRemainTimerStarted = false;
        BossRemainTime = 0f;
    }
}
