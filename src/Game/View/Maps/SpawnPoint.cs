using System.Numerics;
using Honeymoor.Game.Field;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Pools;
using Orv;
using Shared;
using Shared.StaticData;

namespace Honeymoor.Game.View.Maps;

/// <summary>
/// A place of a map where characters appear. It knows who belongs there at the present rank, owns whom it made until they
/// retire, and makes new ones after a cool time. Distances are in world units, times in seconds.
/// </summary>
public sealed partial class SpawnPoint : BaseObject
{
    public const string WarpPointName = "PlayerVsBossPoint";

    private readonly List<Orv.Character> _characterList = [];
    private List<TableRegionRank>? _mapRankTableList;
    private Routine? _spawning;
    private float _remainSpawnCoolTime;
    private bool _spawnCooltimeAtStart;
    private bool _questRequested;
    private SceneObject? _heroWarpPoint;

    /// <summary>Where new characters look: 1 to the right, 0 to either side, else to the left.</summary>
    public int Direction { get; init; }

    /// <summary>Who appears at the points of neighbours and summoned monsters.</summary>
    public long CharacterID { get; private set; } = -1;

    /// <summary>The group of rows that say which monster stands here at which rank.</summary>
    public long MapRankGID { get; init; } = -1;

    /// <summary>The same for the floors of the labyrinth.</summary>
    public long LabyrinthGID { get; init; }

    public eDefineUnitType UnitType { get; internal set; }

    public SpawnPointGroup? Group { get; internal set; }

    /// <summary>Whose side the hero of a tower point is on.</summary>
    public TeamType TeamType { get; set; } = TeamType.None;

    /// <summary>The party of a tower point; none for its opponents.</summary>
    public FormationData? FormationData { get; set; }

    /// <summary>Quests that count a visit of the leader.</summary>
    public long[] QuestIDs { get; init; } = [];

    public ESpawnType SpawnType { get; init; }

    /// <summary>The most characters that the point owns at once.</summary>
    public int SpawnCount { get; init; }

    public int SpawnPerUnitCount { get; init; } = 1;

    public float SpawnRadius { get; init; } = 10f;

    /// <summary>0 for points that wait to be told.</summary>
    public float SpawnCoolTime { get; init; } = 1f;

    /// <summary>The point replaces whom it lost.</summary>
    public bool AutoSpawn { get; init; }

    public bool IgnoreCheckUnitType { get; init; }

    /// <summary>Its characters find their enemies however far away.</summary>
    public bool SetInfinitySearchRange { get; init; }

    /// <summary>The first ones come after a cool time, too.</summary>
    public bool UseSpawnCooltimeAtStart { get; init; }

    /// <summary>0 for characters that stay where they are.</summary>
    public int PatrolType { get; init; }

    public float PatrolMinDistance { get; init; }

    public float PatrolMaxDistance { get; init; }

    public float PatrolCoolTime { get; init; } = 1f;

    public float ReturnDistance { get; init; }

    public float ReturnRadius { get; init; }

    /// <summary>Characters are being made, one in a frame.</summary>
    public bool Waiting { get; private set; }

    /// <summary>The last run made all it had to.</summary>
    public bool SpawnComplete { get; private set; }

    public IReadOnlyList<Orv.Character> CharacterList => _characterList;

    private bool IsWaveHeld => UnitType == eDefineUnitType.NormalMonster && World.EventMonsterSummonTID != 0;

    private bool IsEffectViewer => Runtime.Services.Find<ICheats>() is { IsEffectViewerMode: true };

    private static WorldManager World => WorldManager.Instance;

    private static TableMap? Map => WorldManager.Instance.MapTable;

    public void SetCharacterID(long tID) => CharacterID = tID;

    /// <summary>Starts the cool time anew.</summary>
    public void Reset()
    {
        SpawnComplete = false;
        _spawnCooltimeAtStart = UseSpawnCooltimeAtStart;
        if (_spawnCooltimeAtStart) _remainSpawnCoolTime = SpawnCoolTime;
    }

    /// <summary>Makes those who belong here on the present map and rank.</summary>
    public void SpawnCharacter()
    {
        if (Object.IsActive && Map is not null && !_spawnCooltimeAtStart && ChooseCharacter() is > 0 and var id) SpawnCharacter(id);
    }

    /// <summary>Makes characters of a row, as many as the point still lacks. A run that is still under way ends.</summary>
    public void SpawnCharacter(long characterID)
    {
        _spawning?.Stop();
        if (TableManager.Instance.Get<TableCharacter>(characterID) is not { } row) return;
        if (!IgnoreCheckUnitType && (row.Type == eDefineUnitType.Hero || (UnitType != eDefineUnitType.None && UnitType != row.Type))) return;
        if (Map is { MapType: eDefineMapType.Field } && UnitType is eDefineUnitType.BossMonster or eDefineUnitType.EventMonster && _heroWarpPoint is not null
            && !World.HeroWarpPosition.Exists())
            World.HeroWarpPosition = _heroWarpPoint;
        _spawning = StartRoutine(Spawn(row, GetRunCount()));
    }

    /// <summary>A character of a row at this point; none without a row and while the game ends.</summary>
    /// <param name="team">None lets the kind of the character decide.</param>
    public Orv.Character? CreateCharacter(TableCharacter? table, TeamType team)
    {
        if (table is null || GlobalManager.Instance.Quitted) return null;
        if (ResourceManager.Instance.CharacterPool.GetResourceByTable(table, table.Template) is not { } character) return null;
        InitCharacter(character, table, team);
        return character;
    }

    /// <summary>The first one of a row.</summary>
    public Orv.Character? FindCharacter(long id) => _characterList.Find(character => character.Table?.ID == id);

    public Orv.Character? GetAnyAliveCharacter() => _characterList.Find(static character => character.IsAlive());

    public bool IsCharacterAlive() => _characterList.Exists(static character => IsAlive(character));

    public bool IsCharacterAlive(eDefineUnitType unitType)
    {
        foreach (var character in _characterList)
        {
            if (character.UnitType == unitType && character.IsAlive()) return true;
        }
        return false;
    }

    public (int Type, float MinDistance, float MaxDistance, float CoolTime) GetPatrolData() =>
        (PatrolType, PatrolMinDistance, PatrolMaxDistance, PatrolCoolTime);

    public (float Distance, float Radius) GetReturnData() => (ReturnDistance, ReturnRadius);

    /// <summary>While the boss is on the field, nobody else comes; while summoned monsters are there, no wave does.</summary>
    public bool CheckSpawnCondition() =>
        Map is not { MapType: eDefineMapType.Field } || UnitType == eDefineUnitType.BossMonster || !(World.BossRemainTimerEnabled || IsWaveHeld);

    /// <summary>Gives a character back that this point made.</summary>
    public void ResetCharacter(Orv.Character character)
    {
        if (_characterList.Remove(character)) ReturnResourceCharacter(character);
    }

    public void ResetCharacter(long id)
    {
        for (var i = _characterList.Count - 1; i >= 0; i--)
        {
            if (_characterList[i].Table?.ID == id) ResetCharacter(_characterList[i]);
        }
    }

    /// <summary>Takes everybody back.</summary>
    public override void ReturnResource()
    {
        _spawning?.Stop();
        base.ReturnResource();
        ReturnPet();
        while (_characterList.Count > 0) ResetCharacter(_characterList[^1]);
    }

    public override void SetPause(bool pause)
    {
        base.SetPause(pause);
        foreach (var character in _characterList) character.SetPause(pause);
    }

    /// <summary>Gives all characters of the point a part in the scene for which the world holds still.</summary>
    public void AddSemiPaused()
    {
        foreach (var character in _characterList) World.AddSemiPaused(character);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _heroWarpPoint = Object.Find(WarpPointName);
        Reset();
    }

    protected override void OnFrame()
    {
        if (!GlobalManager.Instance.Started || World.Pause || World.AutoSpawnPaused) return;
        if (Map is { MapType: eDefineMapType.Field } && UnitType == eDefineUnitType.NormalMonster && (World.BossRemainTimerEnabled || IsWaveHeld))
        {
            _remainSpawnCoolTime = SpawnCoolTime;
            return;
        }
        if (IsRespawnDue())
        {
            if (_remainSpawnCoolTime > 0f) _remainSpawnCoolTime -= Clock.Delta;
            if (_remainSpawnCoolTime <= 0f)
            {
                _spawnCooltimeAtStart = false;
                SpawnCharacter();
            }
        }
        if (QuestIDs.Length > 0) CheckVisit();
    }

    private static void ReturnResourceCharacter(Orv.Character character)
    {
        World.RemoveSemiPaused(character);
        ResourceManager.Instance.CharacterPool.ReturnResourceByName(character);
    }

    /// <summary>Heroes fall for the field only; elsewhere their health decides.</summary>
    private static bool IsAlive(Orv.Character character)
    {
        if (character.SimulationCharacter is { HasRevivalState: true }) return true;
        return Map is { MapType: eDefineMapType.Dungeon or eDefineMapType.Tower or eDefineMapType.Labyrinth }
            ? character.HealthPt > 0f && character.ActionType != CharacterActionType.Die
            : character.HeroStatus != eHeroStatus.Death;
    }

    private bool IsRespawnDue() =>
        (!Waiting || _spawnCooltimeAtStart)
        && (AutoSpawn || _spawnCooltimeAtStart || (UnitType == eDefineUnitType.EventMonster && World.EventMonsterSummonTID != 0))
        && _characterList.Count < SpawnCount
        && SpawnCoolTime > 0f;

    /// <summary>0 when nobody belongs here now.</summary>
    private long ChooseCharacter()
    {
        var player = DataManager.Instance;
        switch (Map!.MapType)
        {
            case eDefineMapType.Field when UnitType == eDefineUnitType.EventMonster
                || (UnitType == eDefineUnitType.NPC && player.GetNpcData(CharacterID) is not null):
                return CharacterID;
            case eDefineMapType.Field:
                return FindBand(player.MapRank, Map.ID)?.MobID ?? 0;
            case eDefineMapType.Dungeon:
                return FindBand(player.DungeonData.CurrentDungeonLevel, mapID: null)?.MobID ?? 0;
            case eDefineMapType.Labyrinth:
                return ChooseByFloor(player.LabyrinthFloor);
            default:
                return 0;
        }
    }

    private TableRegionRank? FindBand(long rank, long? mapID)
    {
        _mapRankTableList ??= TableManager.Instance.Group<RegionRankDataGroup>()?.FindTableByGID(MapRankGID) ?? [];
        foreach (var row in _mapRankTableList)
        {
            if (row.RankMax >= rank && (mapID is null || row.MapID == mapID)) return row;
        }
        return null;
    }

    private long ChooseByFloor(long floor)
    {
        var rows = TableManager.Instance.Group<LabyrinthFloorDataGroup>()?.GetDataListByGID(LabyrinthGID)?.FindAll(
            row => FloorBand.Holds(row.FloorMin, row.FloorMax, floor)) ?? [];
        if (rows.Count > 0) return rows[CharacterManager.Instance.Random.Next(rows.Count)].MobID;
        // Nobody lives here on this floor, so nobody is to be waited for.
        SpawnComplete = true;
        return 0;
    }

    private int GetRunCount()
    {
        var grown = Math.Min(_characterList.Count + SpawnPerUnitCount, SpawnCount);
        return SpawnType switch
        {
            ESpawnType.SpawnAtCount => SpawnCount,
            ESpawnType.SpawnAtEachCoolTime => grown,
            ESpawnType.SpawnOnlyOne => 1,
            ESpawnType.SpawnAtCountAfterEachCoolTime => SpawnComplete ? grown : SpawnCount,
            _ => 0,
        };
    }

    private IEnumerator<Wait> Spawn(TableCharacter row, int count)
    {
        (Waiting, SpawnComplete) = (true, false);
        try
        {
            while (_characterList.Count < count)
            {
                if (!CheckSpawnCondition() || CreateCharacter(row, TeamType.None) is not { } character) yield break;
                Place(character);
                if (_characterList.Count < count) yield return Wait.NextFrame;
            }
        }
        finally
        {
            (Waiting, SpawnComplete) = (false, _characterList.Count >= count);
        }
    }

    private void Place(Orv.Character character)
    {
        SetRandPosition(character);
        character.IsInfinitySearchRange = SetInfinitySearchRange;
        if (character.IsMonster)
        {
            CharacterManager.Instance.AddMonster(character);
            Context.ApplyPassiveSkill(character.SimulationCharacter, isReset: true);
        }
        else if (character.IsNpc) CharacterManager.Instance.AddNpc(character);
        if (character.IsNormalMonster || character.IsNpc) character.OptimizeSkeleton();
        character.EnableBehavior();
    }

    private void InitCharacter(Orv.Character character, TableCharacter table, TeamType team)
    {
        _remainSpawnCoolTime = SpawnCoolTime;
        character.SpawnPoint = this;
        character.ResetTransform(Object.Position);
        SetFacing(character);
        character.InitActor(team);
        var player = DataManager.Instance;
        if (table.Type is eDefineUnitType.Hero or eDefineUnitType.NPC) character.SetLevel(1, 0);
        else if (Map is { MapType: eDefineMapType.Dungeon }) character.SetLevel(player.DungeonData.CurrentDungeonLevel, 0);
        else if (Map is { MapType: eDefineMapType.Labyrinth }) character.SetLabyrinthLevel(player.LabyrinthFloor, 0);
        else if (Map is { MapType: eDefineMapType.Field } && table.Type == eDefineUnitType.EventMonster)
        {
            // Wanted monsters grow with the level at which they were called, not with the rank.
            character.SetLevel(World.EventMonsterSummonLevel, 0);
            character.SimulationCharacter?.SetMapRank(World.EventMonsterSummonLevel);
            character.SetMaxHP();
        }
        else character.SetLevel(1, 0);
        character.RefreshHud();
        if (IsEffectViewer) character.SetInvincibility(true);
        _characterList.Add(character);
    }

    private void SetFacing(Orv.Character character)
    {
        var right = Direction == 1 || (Direction == 0 && CharacterManager.Instance.Random.Next(100) < 50);
        character.SetLastDirection(character.Object.Position + (right ? Vector3.UnitX : -Vector3.UnitX));
        character.SetFaceDirection(right, forced: true);
    }

    /// <summary>Puts a character on the nearest floor.</summary>
    internal void SamplePosition(Orv.Character character)
    {
        if (Orv.Character.GetNavMeshSamplePosition(character.Object.Position, SpawnRadius, out var found)) character.WarpNavMesh(found);
        else character.Object.Position = Object.Position;
    }

    private void SetPosition(Orv.Character character, Vector3 position)
    {
        character.WarpNavMesh(position);
        SamplePosition(character);
    }

    private void SetRandPosition(Orv.Character character)
    {
        var random = CharacterManager.Instance.Random;
        var (x, z) = ((random.NextSingle() * 2f - 1f) * SpawnRadius, (random.NextSingle() * 2f - 1f) * SpawnRadius);
        character.Object.LocalPosition += new Vector3(x, 0f, z);
        SamplePosition(character);
    }

    /// <summary>Tells quests once for each time that the leader comes near.</summary>
    private void CheckVisit()
    {
        var isNear = CharacterManager.Instance.MyLeader is { } leader
            && Vector3.DistanceSquared(leader.Object.Position, Object.Position) <= TableManager.Instance.Context.TableConstant?.SqrStoppingDistance;
        if (isNear && !_questRequested)
        {
            foreach (var questID in QuestIDs) QuestManager.Instance.UpdateQuest(questID, eDefineConditionType.VisitSpecificArea, 0, 1);
        }
        _questRequested = isNear;
    }
}
