using Honeymoor.Game.Field.Popups;
using Network;
using Shared.StaticData;

namespace Honeymoor.Game.Field;

/// <summary>
/// The loop of the field: the boss of a rank comes, is fought against the clock and beaten, and the party climbs to the next
/// rank behind a banner. Monsters that the player summons are fought beside it.
/// </summary>
public partial class GameScene
{
    /// <summary>Each banner may be missing; the loop goes on without it.</summary>
    public BossAppearAnimator? BossAppearAnimator { get; set; }

    public EventBossAnimator? EventBossAnimator { get; set; }

    public RankChangeAnimator? RankChangeAnimator { get; set; }

    public RankUpAnimator? RankUpAnimator { get; set; }

    public RankUpRewardAnimator? RankUpRewardAnimator { get; set; }

    private static DataManager Player => DataManager.Instance;

    private static Client Client => NetworkManager.Instance.Client;

    private static bool IsField => World.MapTable is { MapType: eDefineMapType.Field };

    /// <summary>Summons the boss of the present rank for players who want that by itself.</summary>
    public static void ProcessAutoBossSummon()
    {
        if (World.BossRemainTimerEnabled || !World.IsAutoBossSummon || Player.MapRank < 1 || TableManager.Instance.Get<TableMap>(Player.MapID) is null) return;
        var bands = TableManager.Instance.Context.Group<RegionRankDataGroup>()?.FindTable(Player.MapID, (short)eDefineUnitType.BossMonster, Player.MapRank);
        if (bands?.Find(static row => row.MobID != 0) is { } boss) GameEvents.BossMonsterSpawn.Raise(0, boss.MobID);
    }

    /// <summary>The boss stands and the first blow has fallen.</summary>
    public static bool IsBossTimerEnable() =>
        World.IsBossPlaying && World.GetSpawnPoint(eDefineUnitType.BossMonster)?.Exists(
            static point => point.IsCharacterAlive(eDefineUnitType.BossMonster)) == true;

    /// <summary>Deals with the victory over the boss of the present rank.</summary>
    public virtual void ClearMap()
    {
        if (IsDungeon)
        {
            ClearDungeonMap();
            return;
        }
        FrameworkEvents.PortraitDialogSwitch.Raise(0L, false);
        var isHighest = Player.MapRank == Player.MaxMapRank;
        // What plays now goes on with the same step when it ends.
        if ((isHighest || Player.ForcedPlayDialogEvent) && UIManager.Instance.PlayDialogEvent(eDefineDialogEventType.BossKilled, Player.MapID, Player.MapRank))
            return;
        if (isHighest) Client.ReqClearMap();
        else if (TableManager.Instance.Context.Group<MapDataGroup>()?.GetTableByRegionRank(Player.MapRank + 1) is { } next)
            FrameworkEvents.MapRankChange.Raise(next.ID, Player.MapRank + 1);
    }

    /// <summary>Reports the victory as soon as the server can hear of it.</summary>
    public static void ClearDungeonMap()
    {
        // The report ends its recording, so it is made once.
        if (Player.DungeonData.LevelTable is { } level) Client.OweDungeonClear(level, Player.BattleReport.ToPacket());
    }

    /// <param name="fadeIn">False lets a banner that shows go.</param>
    public void PlayRankUpAnimator(bool enabled, bool fadeIn)
    {
        if (RankUpAnimator is { } banner)
        {
            if (fadeIn || banner.IsShown) banner.PlayAnimation(enabled, fadeIn, -1, 0f);
        }
        else if (enabled && fadeIn) Player.SetNextMapRank();
    }

    /// <param name="fadeIn">False lets a banner that shows go.</param>
    public void PlayEnterMapAnimator(bool enabled, bool fadeIn, long mapID, long mapRank, RewardResultPacket? rewardData, string titleText)
    {
        if (RankChangeAnimator is { } banner)
        {
            if (fadeIn || banner.IsShown) banner.PlayAnimation(enabled, fadeIn, mapID, mapRank, -1, 0f, rewardData, titleText);
        }
        else if (enabled && fadeIn) Client.ReqEnterMap(mapID, mapRank);
    }

    protected override void OnLateFrame()
    {
        if (World is { MapCleared: true, MapClearRequested: false, BossRemainTime: > 0f })
        {
            World.MapClearRequested = true;
            ClearMap();
        }
        if (World.EventSummonState != WorldManager.EEventSummonState.ClearReserved) return;
        World.EventSummonState = WorldManager.EEventSummonState.Rewarded;
        Client.ReportCalledMonster(World.EventMonsterSummonTID, World.EventMonsterSummonLevel);
    }

    private IEnumerable<Control> CreateBanners() =>
    [
        (BossAppearAnimator = new() { DungeonLevelTID = "UI_Dungeon_Level" }).AsControl(), (EventBossAnimator = new()).AsControl(), (RankUpAnimator = new()).AsControl(),
        (RankUpRewardAnimator = new()).AsControl(), (RankChangeAnimator = new()).AsControl(),
    ];

    private void UpdateBattleEvent(EventData data)
    {
        switch (data.Type)
        {
            case EventType.LeaderDeath:
                StopAutoBossSummon();
                FightLogs.ReportLostFights(FightEnd.PartyFell);
                World.EventSummonState = WorldManager.EEventSummonState.None;
                break;
            case EventType.MapRankUp:
                // Nobody climbs from a fight elsewhere. The way back to the field leads on.
                if (!World.IsElsewhere) PlayRankUpAnimator(enabled: true, fadeIn: true);
                if (GameEvents.MapRankUp.TryRead(data, out var reward)) RankUpRewardAnimator?.PlayAnimation(true, reward, "");
                break;
            case EventType.MapRankUpdateComplete:
                PlayRankUpAnimator(enabled: true, fadeIn: false);
                PlayEnterMapAnimator(true, false, 0, 0, null, "");
                break;
            case EventType.MapRankChange:
                // Whoever travels while a boss has his last words has beaten him all the same.
                UIManager.Instance.EndDialogEvent();
                var (map, rank) = FrameworkEvents.MapRankChange.Read(data);
                PlayEnterMapAnimator(true, true, map, rank, null, "");
                break;
            case EventType.BossMonsterSpawn when IsField:
                BossAppearAnimator?.SetData(GameEvents.BossMonsterSpawn.TryRead(data, out var boss) ? boss.Second : 0, Player.MapID, Player.MapRank);
                break;
            case EventType.BossMonsterSpawnedEvent when IsField:
                BossAppearAnimator?.PlayAnimation();
                break;
            case EventType.BossMonsterSpawnedComplete:
                BeginBossFight();
                break;
            case EventType.BossMonsterTimeOut:
                StopAutoBossSummon();
                break;
            case EventType.EventMonsterSpawn:
                var (summon, level) = GameEvents.EventMonsterSpawn.Read(data);
                EventBossAnimator?.PlayAnimation(summon, level);
                break;
            case EventType.EventMonsterSpawnedCompelete:
                EventManager.Instance.DispatchEvent(EventType.WarpToBossMonster);
                World.EventMonsterSummonRemainTime = TableManager.Instance.TableConstant?.EventSummonBattleTime ?? 0f;
                Player.BattleReport.Start();
                break;
            case EventType.EventMonsterTimeOut:
                World.EventSummonState = WorldManager.EEventSummonState.None;
                break;
            case EventType.EventMonsterRewarded:
                var (left, called, calledLevel, isQuick) = GameEvents.EventMonsterRewarded.Read(data);
                EndEventSummon(left, called, calledLevel, isQuick);
                break;
            case EventType.CheckAutoBossMonsterSpawn:
                ProcessAutoBossSummon();
                break;
        }
    }

    /// <summary>The clocks of the boss and of summoned monsters; both stand still with the world.</summary>
    private void UpdateBossRemainTime()
    {
        if (World.Pause) return;
        if (IsBossTimerEnable() && Runtime.Services.Find<ICheats>() is not { StopBossRemainTime: true })
        {
            World.BossRemainTime -= Clock.Delta;
            if (World.BossRemainTime < 0f)
            {
                FightLogs.ReportLostBoss(FightEnd.TimeOut);
                World.StopBossTimer();
                EventManager.Instance.DispatchEvent(EventType.BossMonsterTimeOut);
            }
        }
        if (World is not { EventSummonState: WorldManager.EEventSummonState.Playing, EventMonsterSummonRemainTimeStarted: true }) return;
        World.EventMonsterSummonRemainTime -= Clock.Delta;
        if (World.EventMonsterSummonRemainTime >= 0f) return;
        FightLogs.ReportLostSummon(FightEnd.TimeOut);
        World.EventMonsterSummonRemainTime = 0f;
        World.EventMonsterSummonRemainTimeStarted = false;
        EventManager.Instance.DispatchEvent(EventType.EventMonsterTimeOut);
    }

    private static void StopAutoBossSummon()
    {
        if (World.MapTable is not { MapType: eDefineMapType.Dungeon or eDefineMapType.Tower }) World.ChangeAutoBossSummon(false, raiseEvent: true);
    }

    private static void BeginBossFight()
    {
        if (IsField)
        {
            if (Player.MapRank == Player.MaxMapRank || Player.ForcedPlayDialogEvent)
                UIManager.Instance.PlayDialogEvent(eDefineDialogEventType.BossSpawned, Player.MapID, Player.MapRank);
            else EventManager.Instance.DispatchEvent(EventType.WarpToBossMonster);
        }
        World.BossRemainTime = World.GetBossBattleTime();
        Player.BattleReport.Start();
    }

    private void EndEventSummon(RewardResultPacket reward, long summonID, int level, bool isQuick)
    {
        // Whoever was called meanwhile is still to be beaten.
        if (isQuick) return;
        World.ResetEventMonsterSummonData();
        UISoundPlay.Play(UISoundPlay.Victory);
        if (TableManager.Instance.Context.Group<EventSummonLevelDataGroup>()?.FindData(summonID)?.LastOrDefault() is { } last)
            level = Math.Min(level, last.EventSummonLevel);
        var title = TableManager.Instance.Get<TableEventSummon>(summonID) is { } summon ? EventBossAnimator.TitleOf(summon, level) : "";
        // Whatever is open covers the banner; the reward is told afterwards.
        var isSeen = World.IsElsewhere || (Widget is { Object.IsActive: true } && !UIManager.Instance.IsPopupInFront);
        if (isSeen) World.News.TakeBack(EventType.EventMonsterRewarded);
        // Only the field has a rank that begins anew behind the banner.
        if (World.IsElsewhere) RankUpRewardAnimator?.PlayAnimation(true, reward, title);
        else PlayEnterMapAnimator(true, true, Player.MapID, Player.MapRank, isSeen ? reward : null, title);
    }
}
