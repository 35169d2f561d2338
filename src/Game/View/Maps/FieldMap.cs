/*
 * Keeps one MapRank arrangement in use and passes spawning and pausing on to it. OnCreated
 * collects the arrangements, hides them and sorts them, and InitializeMap relies on that order
 * when it retires the old one and picks the next. BeginRank then fills the chosen one with party,
 * pet, monsters and NPCs. Later spawns arrive as events through UpdateEvent. While no arrangement
 * is in use, the forwarding calls do nothing.
 */
using Honeymoor.Game.View.Pools;

namespace Honeymoor.Game.View.Maps;

/// <summary>
/// A map of the field, of a dungeon or of the special dungeon: it has an arrangement for each band of ranks and shows the
/// one that the player's rank needs.
/// </summary>
public sealed partial class FieldMap : BaseMap
{
    /// <summary>The child with what players with slow machines can do without.</summary>
    public const string EffectName = "Effect";

    private readonly List<MapRank> _mapRankList = [];
    private readonly List<SceneObject> _optimizeTargetList = [];

    /// <summary>The arrangement in use.</summary>
    public MapRank? MapRank { get; private set; }

    public override void InitializeMap()
    {
        base.InitializeMap();
        if (MapRank is { } old)
        {
            old.ReturnResources();
            old.Object.SetActive(false);
        }
        MapRank = null;
        if (World.MapTable is { } map)
        {
            var rank = GetRank(map.MapType);
            // Rank is the upper end of a band and the list ascends, so the first match is the
            // narrowest. With arrangements 10, 20 and 30, rank 15 or 20 takes 20, and rank 35
            // falls back to 30. An empty list gives null.
            MapRank = _mapRankList.Find(arrangement => arrangement.Rank >= rank) ?? _mapRankList.LastOrDefault();
            if (MapRank is not null) BeginRank(MapRank, map.ID, rank);
        }
        // BeginRank announces its own end with MapRankUpdateComplete, so this event goes out only
        // when nothing could begin.
        if (MapRank is null) EventManager.Instance.DispatchEvent(EventType.MapInitialized);
        // Set last, so that during BeginRank it still names the map before this one.
        World.MapTablePrev = World.MapTable;
    }

    public void SpawnNormalMonster() => MapRank?.SpawnCharacter(eDefineUnitType.NormalMonster);

    public void SpawnNpc() => MapRank?.SpawnCharacter(eDefineUnitType.NPC);

    public override void SetPause(bool pause) => MapRank?.SetPause(pause);

    public override void ReturnResources()
    {
        MapRank?.ReturnResources();
        base.ReturnResources();
        EntryEventSkeleton?.Player?.Reset();
    }

    public override void UpdateEvent(EventData data)
    {
        switch (data.Type)
        {
            case EventType.MonsterSpawn:
                SpawnNormalMonster();
                break;
            case EventType.NPCSpawn:
                SpawnNpc();
                Characters.MyHeroList.ForEach(static hero => hero.UpdateFieldNPCBuff());
                break;
            case EventType.BossMonsterSpawn:
                SpawnBossMonster();
                break;
            case EventType.EventMonsterSpawn:
                var (summon, level) = GameEvents.EventMonsterSpawn.Read(data);
                SpawnEventMonster(summon, level);
                break;
            case EventType.Optimize:
                var isHidden = GameEvents.Optimize.Read(data);
                foreach (var target in _optimizeTargetList) target.SetActive(!isHidden);
                break;
            default:
                base.UpdateEvent(data);
                break;
        }
    }

    protected override void OnCreated()
    {
        Object.CollectComponents(_mapRankList);
        foreach (var rank in _mapRankList) rank.Object.SetActive(false);
        _mapRankList.Sort(static (a, b) => a.Rank.CompareTo(b.Rank));
        // Arrangements stay out of the list, or an Optimize event would show them all at once.
        foreach (var child in Object.Children)
        {
            // Whoever welcomes the party comes and goes by himself.
            if (child.GetComponent<MapRank>() is not null || child == EntryEventSkeleton?.Object) continue;
            if (child.Name == EffectName && DataManager.Instance.IsLowSpec) child.SetActive(false);
            _optimizeTargetList.Add(child);
        }
    }

    /// <summary>
    /// A tower without a floor row counts as floor 0.
    /// </summary>
    private static long GetRank(eDefineMapType type) => type switch
    {
        eDefineMapType.Dungeon or eDefineMapType.Special => DataManager.Instance.DungeonData.CurrentDungeonLevel,
        eDefineMapType.Tower => DataManager.Instance.TowerFloorTable?.Floor ?? 0,
        _ => DataManager.Instance.MapRank,
    };

    private void BeginRank(MapRank arrangement, long mapID, long rank)
    {
        var context = SimulationManager.Instance.Context;
        context.Clear();
        ResourceManager.Instance.EffectPool.AllReturnToPool();
        arrangement.Object.SetActive(true);
        arrangement.SetWorldSpawnPoint();
        arrangement.SetHeroSpawnPoint();
        context.SetMapRank(mapID, rank);
        // Comes before SpawnHero, which gives no skills to dead heroes and leaves their
        // invincibility as it is.
        OnReviveAllMyHero();
        SpawnHero(reset: true);
        SpawnPet();
        SpawnNormalMonster();
        SpawnNpc();
        // An earlier pause reached only the arrangement then in use, so the new one is told the
        // present state.
        SetPause(World.Pause);
        EventManager.Instance.DispatchEvent(EventType.QuestUpdate);
        EventManager.Instance.DispatchEvent(EventType.MapRankUpdateComplete);
    }
}
