using Shared.Pool;
using Shared.States;
using Shared.Util;
using BattleTree = Shared.BehaviorTree.BattleTree;
using BehaviorController = Shared.BehaviorTree.BehaviorController;

namespace Shared.Actor;

/// <summary>
/// One combatant: its row, stats, states, buffs and cool times, what it is doing and to whom, and the tree that
/// decides. On the field the view creates its combatants itself, steers them and is their transform. Every callback
/// has one listener, the view object bound to the combatant.
/// </summary>
public sealed partial class Character : IObject
{
    private readonly StateContainer _states;
    private Context? _context;
    private TableCharacter? _info;
    private CharacterHandle _target;
    private CharacterHandle _tauntTarget;
    private Vector3 _reservedTargetPosition;
    private BehaviorController? _behavior;
    private bool _isBehaviorEnabled;

    public Character() => _states = new StateContainer(this);

    public long Serial { get; set; }

    public bool IsRunning { get; private set; }

    /// <summary>To be set before the combatant is registered.</summary>
    public TeamType Team { get; set; } = TeamType.None;

    public ITransform Transform { get; private set; } = new SharedTransform();

    /// <summary>Whom it acts on; none once that one has left the battle.</summary>
    public Character? Target => _target.Character;

    /// <summary>Whom it must attack.</summary>
    public Character? TauntTarget
    {
        get => _tauntTarget.Character;
        set => _tauntTarget = new CharacterHandle(value);
    }

    public long Level { get; private set; }

    public int Grade { get; private set; }

    /// <summary>Kept for the view.</summary>
    public long CostumeTID { get; private set; }

    public eDefineSkillType ReservedSkillType { get; set; }

    public int ReservedSkillNum { get; set; }

    /// <summary>Will come back to life: counts as active while dead.</summary>
    public bool HasRevivalState { get; set; }

    /// <summary>A paused combatant skips its whole tick.</summary>
    public bool Paused { get; set; }

    /// <summary>Its death has been announced.</summary>
    public bool RaiseDeadEvent { get; set; }

    public StatController Stat { get; } = new();

    public BehaviorType CurrentType { get; private set; }

    /// <summary>Attackers with this keyword are blocked; 0 for nobody.</summary>
    public eDefineKeyword BlockKeyword { get; set; }

    public eDefineKeyword Keyword_Race { get; private set; }

    public eDefineKeyword Keyword_Weapon { get; private set; }

    public eDefineKeyword Keyword_Party { get; private set; }

    public eDefineKeyword Keyword_CombatStyle { get; private set; }

    /// <summary>Race, weapon, party and combat style.</summary>
    public eDefineKeyword[] Keywords { get; } = new eDefineKeyword[4];

    public Action? OnUseSkill { get; set; }

    public Action<Projectile, TableSkill?>? OnCreateProjectile { get; set; }

    public Action<Projectile?, Character, Command.HitProjectile.DamageInfo>? OnHitProjectile { get; set; }

    /// <summary>Raised for damage over time with its source, and with Immune when a state was refused.</summary>
    public Action<Character?, HitType, int>? OnDamage { get; set; }

    public Action? OnRevive { get; set; }

    public Action? OnStiff { get; set; }

    public Action<(eDefineStateType Type, long ID)>? OnStateAttached { get; set; }

    public Action<(eDefineStateType Type, long ID)>? OnStateDetached { get; set; }

    public Context Context =>
        _context ?? throw new InvalidOperationException("A combatant belongs to a battle from its set-up on.");

    public TableCharacter Info =>
        _info ?? throw new InvalidOperationException("A combatant has a row from its set-up on.");

    public bool IsDead => Stat.CurrentHealth <= 0;

    /// <summary>In the battle, and alive or about to revive.</summary>
    public bool IsActivate => IsRunning && (!IsDead || HasRevivalState);

    public bool TauntTargetAlive => TauntTarget is { IsActivate: true };

    /// <summary>The own generator: what one combatant rolls never shifts the rolls of another.</summary>
    internal BattleRandom Random { get; } = new();

    /// <summary>The serial of the current target, kept after it has left.</summary>
    internal long TargetSerial => _target.Serial;

    /// <summary>Binds the combatant to its battle, its row and its transform, and sets it running.</summary>
    /// <returns>False when there is no such row; the combatant then takes no part.</returns>
    public bool Init(Context context, long tID, ITransform transform, bool createBehavior)
    {
        _context = context;
        _info = context.Find<TableCharacter>(tID);
        if (_info is null) return false;
        Transform = transform;
        Random.Seed(context.Seed, Serial);
        InitData();
        if (createBehavior) CreateBehavior();
        IsRunning = true;
        return true;
    }

    public void InitData()
    {
        ClearData();
        InitKeywords();
        ResetSkillCooltime(0);
    }

    /// <summary>Drops everything a battle has put on the combatant.</summary>
    public void ClearData()
    {
        Paused = false;
        _skillUseCount = 0;
        _projectileCount = 0;
        _stiffStateSerial = 0;
        _attackClock = 0;
        RunningSkillTable = null;
        CostumeTID = 0;
        RaiseDeadEvent = false;
        HasRevivalState = false;
        ReservedSkillType = eDefineSkillType.None;
        _auraStateSerials.Clear();
        AttachedAuraSkillList.Clear();
        ClearBuffs();
        _states.Clear();
        RemainActiveSkillCoolTimes.Clear();
        CurrentType = BehaviorType.Idle;
    }

    /// <summary>Takes the stats of a level and a grade.</summary>
    /// <returns>False when the level has no row; the combatant then keeps the stats it had.</returns>
    public bool SetLevel(long level, int grade)
    {
        Level = level;
        Grade = grade;
        var levelTable = FindLevel(level);
        if (!InitStat(levelTable, Info.LevelLink, 0)) return false;
        RefreshInfluence();
        SetMapRank(Context.MapRank);
        return true;
    }

    /// <summary>Takes the stats that the combatant's kind has on a floor of the labyrinth.</summary>
    public bool SetLabyrinthLevel(long currentFloor, int grade)
    {
        Grade = grade;
        var levelTable = Context.StaticDataContext.Group<LabyrinthMonsterLevelDataGroup>()
            ?.FindTable(Info.LabyrinthLevelLink, currentFloor);
        return InitStat(levelTable, Info.LabyrinthLevelLink, currentFloor);
    }

    public void SetMapRank(long mapRank) =>
        Stat.ApplyMapRank(FindLevel(0), mapRank);

    /// <summary>Applies the account-wide bonuses: to heroes, and only on a field map.</summary>
    public void RefreshInfluence()
    {
        if (Info.Type != eDefineUnitType.Hero) return;
        var isField = Context.StaticDataContext.Get<TableMap>(Context.MapID)?.MapType == eDefineMapType.Field;
        Stat.ApplyInfluence(isField ? Context.InfluenceList : []);
    }

    public void SetRuneTID(long runeTID)
    {
        if (Context.StaticDataContext.Get<TableRune>(runeTID) is not { } rune) return;
        foreach (var effect in rune.RuneEffect) AttachState(effect.Type, effect.ID);
    }

    public void SetCostumeTID(long costumeTID) => CostumeTID = costumeTID;

    /// <summary>Takes the keywords of the row.</summary>
    public void InitKeywords()
    {
        Keyword_Race = Info.Keyword_Race;
        Keyword_Weapon = Info.Keyword_Weapon;
        Keyword_Party = Info.Keyword_Party;
        Keyword_CombatStyle = Info.Keyword_CombatStyle;
        ListKeywords();
    }

    /// <summary>Replaces the keywords that are given; 0 keeps the present one.</summary>
    public void ChangeKeywords(
        eDefineKeyword race, eDefineKeyword weapon, eDefineKeyword party, eDefineKeyword combatStyle)
    {
        Keyword_Race = race == eDefineKeyword.Keyword_All ? Keyword_Race : race;
        Keyword_Weapon = weapon == eDefineKeyword.Keyword_All ? Keyword_Weapon : weapon;
        Keyword_Party = party == eDefineKeyword.Keyword_All ? Keyword_Party : party;
        Keyword_CombatStyle = combatStyle == eDefineKeyword.Keyword_All ? Keyword_CombatStyle : combatStyle;
        ListKeywords();
    }

    /// <summary>Lets another object be the place of the combatant.</summary>
    /// <param name="carryOver">It first goes where the combatant stands.</param>
    public void SetTransform(ITransform transform, bool carryOver)
    {
        if (carryOver)
        {
            transform.SetPosition(Transform.Position, Context);
            transform.Direction = Transform.Direction;
        }
        Transform = transform;
    }

    /// <summary>Lets the combatant decide for itself. In a replay the log decides and there is no tree.</summary>
    public void CreateBehavior()
    {
        if (_isBehaviorEnabled || Context.PlayMode == Context.PlayModeType.Replay) return;
        _behavior ??= BattleTree.Create(this);
        _behavior.EnableBehavior();
        _isBehaviorEnabled = true;
    }

    public void DisableBehavior()
    {
        _behavior?.DisableBehavior();
        _isBehaviorEnabled = false;
    }

    /// <summary>Leaves the battle and takes its aura along; the context hands the combatant back at the end of the tick.</summary>
    public void Release()
    {
        ClearAura();
        IsRunning = false;
        DisableBehavior();
        ClearData();
    }

    private TableLevel? FindLevel(long level) =>
        Context.StaticDataContext.Group<LevelDataGroup>()?.FindTable(Info.LevelLink, level);

    private bool InitStat(TableLevel? levelTable, long levelLink, long content)
    {
        if (levelTable is null)
        {
            Context.ReportMissing<TableLevel>(levelLink);
            return false;
        }
        var gradeTable = Context.StaticDataContext.Group<HeroGradeDataGroup>()?.FindTable(Info.Tier, Grade);
        if (gradeTable is null) Context.ReportMissing<TableHeroGrade>(Grade);
        Stat.Init(levelTable, gradeTable, this, content);
        _states.OnStatsBuilt();
        Stat.SetHealthRegenTime(Context.Constants.HealthRegenTime);
        return true;
    }

    private void ListKeywords()
    {
        Keywords[0] = Keyword_Race;
        Keywords[1] = Keyword_Weapon;
        Keywords[2] = Keyword_Party;
        Keywords[3] = Keyword_CombatStyle;
    }
}
