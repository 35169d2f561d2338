using Honeymoor.Game.Field;
using Honeymoor.Game.View.Behaviour;
using Honeymoor.Game.View.Maps;
using Orv;

namespace Honeymoor.Game.View.Characters;

/// <summary>
/// Knows who is in the world: the player's party, its opponents and the guests of the field. It lets them think about
/// thirty times a second and asks the server, once a frame, for the loot of those who died.
/// </summary>
public sealed partial class CharacterManager : PersistentManager<CharacterManager>
{
    public const float UPDATE_AI_INTERVAL = 0.03333f;

    /// <summary>Distances are measured anew at every third thought.</summary>
    public const int UPDATE_DISTANCE_INTERVAL_COUNT = 3;

    private readonly DistanceCache _distanceCache = new();
    private readonly CrowdSpacing _spacing = new();
    private float _updateAITime;
    private int _updateDistanceCount = UPDATE_DISTANCE_INTERVAL_COUNT;

    /// <summary>The kills of this frame in their order: the serial of the drop and the character's row.</summary>
    public List<(int Serial, long TID)> DyingCharacters { get; } = [];

    /// <summary>Whom the party follows.</summary>
    public Character? MyLeader { get; private set; }

    /// <summary>Where the party enters the present map.</summary>
    public SpawnPoint? MySpawnPoint { get; set; }

    public List<Character> MyHeroList { get; } = [];

    public Character? MyPet { get; set; }

    /// <summary>The party's opponents.</summary>
    public List<Character> MonsterList { get; } = [];

    public List<Character> NpcList { get; } = [];

    /// <summary>The developer protects the party.</summary>
    public bool EnableInvincibility { get; set; }

    /// <summary>Characters think; the scene says so once its map stands.</summary>
    public bool NeedUpdateBehaviorManager { get; set; }

    public BehaviorManager Behaviors { get; } = new();

    internal FigureZoom FigureZoom { get; } = new();

    /// <summary>Everything that the view leaves to chance. It belongs to the battle on the field: the same one gives the same again.</summary>
    public Random Random
    {
        get => field ??= new Random((int)SimulationManager.Instance.Context.Seed);
        set;
    }

    public override int FrameOrder => ManagerOrder.Character;

    public override int LateOrder => ManagerOrder.LateDrops;

    /// <summary>Without a leader the party counts as dead.</summary>
    public eHeroStatus MyLeaderStatus => MyLeader?.HeroStatus ?? eHeroStatus.Death;

    private static WorldManager World => WorldManager.Instance;

    /// <summary>False for one who is listed already.</summary>
    public bool AddMyHero(Character? character)
    {
        if (character is null || MyHeroList.Contains(character)) return false;
        character.SetCharacterLayer();
        MyHeroList.Add(character);
        return true;
    }

    public void RemoveMyHero(Character character)
    {
        if (!MyHeroList.Remove(character)) return;
        _distanceCache.Remove(character);
        _distanceCache.NeedCalculate = true;
        if (character == MyLeader) SetMyLeader(null);
    }

    /// <summary>False for one who is listed already.</summary>
    public bool AddMonster(Character? character)
    {
        if (character is null || MonsterList.Contains(character)) return false;
        if (World.IsSimulationMap) character.SetCharacterLayer();
        else character.SetMonsterLayer();
        MonsterList.Add(character);
        return true;
    }

    public void RemoveMonster(Character character)
    {
        if (MonsterList.Remove(character)) _distanceCache.Remove(character);
    }

    public void AddNpc(Character? character)
    {
        if (character is null || NpcList.Contains(character)) return;
        character.SetNpcLayer();
        NpcList.Add(character);
    }

    public void RemoveNpc(Character character) => NpcList.Remove(character);

    /// <summary>The whole party follows a new leader, who follows nobody.</summary>
    public void SetMyLeader(Character? character)
    {
        if (character == MyLeader) return;
        foreach (var hero in MyHeroList)
        {
            if (hero != character) hero.SetFollowTarget(character);
        }
        character?.SetFollowTarget(null);
        MyLeader = character;
        SetMyLeaderPivot();
    }

    public void SetMyLeaderPivot() => World.WorldBendPivot = MyLeader?.Object;

    /// <summary>Forgets everybody, as when a map begins or ends. Those who died in this frame are still paid for.</summary>
    public void ClearAllCharacter()
    {
        SetMyLeader(null);
        MyHeroList.Clear();
        MonsterList.Clear();
        NpcList.Clear();
        _distanceCache.Clear();
        Hud.CrowdHud.Current?.EndFight();
    }

    public void UseItem(long tID) => MyHeroList.ForEach(hero => hero.UseItem(tID));

    public void AddGlobalBuff(long buffTID, DateTime endTime) => MyHeroList.ForEach(hero => hero.AddBuff(buffTID, endTime));

    public void RefreshHeroHud() => MyHeroList.ForEach(static hero => hero.RefreshHud());

    /// <summary>The map is cleared: all who stand there idle begin anew, as those do who have won.</summary>
    public void Cheer() => MyHeroList.ForEach(static hero =>
    {
        if (hero.IsAnimationActionRunning(CharacterActionType.Idle)) hero.PlaySkeletonAnimation(CharacterActionType.Idle, forced: true);
    });

    public void ResetHeroNextTarget() => MyHeroList.ForEach(static hero => hero.ResetNextTarget());

    protected override void OnBecameInstance()
    {
        CharacterTemplate.Register(Runtime);
        Runtime.Services.Add<Field.Hud.IFieldFight>(this);
    }

    protected override void OnFrame() => UpdateBehaviorManager();

    protected override void OnLateFrame()
    {
        if (!World.Pause || World.SemiPause) _spacing.Update(MyHeroList, MonsterList, SimulationManager.Instance.Context.MapRect, Clock.Delta);
        FigureZoom.Update(CameraManager.Instance.MainCamera, MyHeroList, MonsterList, Clock.RealDelta);
        if (DyingCharacters.Count == 0) return;
        Runtime.Services.Find<IFieldRequests>()?.ReqDrop(DyingCharacters);
        DyingCharacters.Clear();
    }

    private void UpdateBehaviorManager()
    {
        if (!NeedUpdateBehaviorManager || MyLeader is not { SimulationCharacter: not null }) return;
        _updateAITime += Clock.Delta;
        if (_updateAITime < UPDATE_AI_INTERVAL) return;
        if (++_updateDistanceCount >= UPDATE_DISTANCE_INTERVAL_COUNT)
        {
            _distanceCache.NeedCalculate = true;
            _updateDistanceCount = 0;
        }
        _distanceCache.Calculate(this);
        Behaviors.Update();
        _updateAITime = 0f;
    }
}
