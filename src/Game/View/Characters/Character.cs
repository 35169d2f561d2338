using Honeymoor.Game.Field;
using Honeymoor.Game.View;
using Honeymoor.Game.View.Characters;
using Honeymoor.Game.View.Hud;
using Honeymoor.Game.View.Maps;
using Shared.Actor;
using Shared.StaticData;
using Combatant = Shared.Actor.Character;

namespace Orv;

/// <summary>
/// What the player sees of one combatant: hero, monster, guest, object or pet. It is the combatant's place in the battle
/// and shows whatever happens to it; its behaviour tree steers it where the battle doesn't. Pets have no combatant.
/// </summary>
public sealed partial class Character : BaseObject, ITransform
{
    private TableLevel? _levelTableLv1;
    private TableHeroTier? _tierTable;

    /// <summary>The floor of a labyrinth for those who live there, else 0.</summary>
    private long _levelContent;

    /// <summary>Only the player's own heroes have a record.</summary>
    public HeroData? HeroData { get; private set; }

    /// <summary>Where it came from and goes back to; none for those whom a scene made itself.</summary>
    public SpawnPoint? SpawnPoint { get; set; }

    /// <summary>None without a child "Hud".</summary>
    public CharacterHud? Hud { get; private set; }

    /// <summary>None without a child "Skeleton".</summary>
    public Skeleton? Skeleton { get; private set; }

    public Combatant? SimulationCharacter { get; private set; }

    public TableHeroGrade? GradeTable { get; private set; }

    /// <summary>None for pets.</summary>
    public TableCharacter? CharacterTable { get; private set; }

    public eDefineUnitType UnitType => CharacterTable?.Type ?? eDefineUnitType.None;

    public bool IsHero => UnitType == eDefineUnitType.Hero;

    /// <summary>A hero on the player's side.</summary>
    public bool IsMyHero => IsHero && IsSameTeam(TeamType.Team1);

    /// <summary>A hero whom the tower sends against the player.</summary>
    public bool IsMonsterHero => UnitType == eDefineUnitType.TowerMonster;

    public bool IsNpc => UnitType == eDefineUnitType.NPC;

    public bool IsObject => UnitType == eDefineUnitType.Object;

    public bool IsNormalMonster => UnitType == eDefineUnitType.NormalMonster;

    public bool IsBossMonster => UnitType == eDefineUnitType.BossMonster;

    public bool IsEventMonster => UnitType == eDefineUnitType.EventMonster;

    /// <summary>The boss of a rank or a mode, or one whom the player has called.</summary>
    public bool IsLord => IsBossMonster || IsEventMonster;

    public bool IsMonster => IsNormalMonster || IsBossMonster || IsEventMonster;

    public bool IsPet => Table is TablePet;

    public bool IsEnemy => !IsSameTeam(TeamType.Team1);

    public bool IsLeader => Characters.MyLeader == this;

    /// <summary>Without a record a character counts as dead: only heroes of the player are asked.</summary>
    public eHeroStatus HeroStatus => HeroData?.GetStatus() ?? eHeroStatus.Death;

    private static CharacterManager Characters => CharacterManager.Instance;

    private static WorldManager World => WorldManager.Instance;

    private static TableConstant Constants => TableManager.Instance.Constants;

    public bool IsSameTeam(TeamType team) => SimulationCharacter?.Team == team;

    public void SetHeroData(HeroData? data) => HeroData = data;

    /// <summary>Shows a row from its first level on: a character's or a pet's.</summary>
    public override void SetTable(StaticInfoBase? table)
    {
        base.SetTable(table);
        CharacterTable = table as TableCharacter;
        UpdateSkeletonSkin();
        SetLevel(1, 0);
        ResetStat();
        ResetSkill();
        ResetNavMesh();
    }

    public void SetLevel(long level, int grade)
    {
        ClearLevelTables();
        if (CharacterTable is { } row)
        {
            _levelTableLv1 = TableManager.Instance.Group<LevelDataGroup>()?.FindTable(row.LevelLink, 1);
            SetTierTables(row.Tier, level, grade);
        }
        SimulationCharacter?.SetLevel(level, grade);
        ResetStat();
    }

    /// <summary>Takes the strength that its kind has on a floor of the labyrinth.</summary>
    public void SetLabyrinthLevel(long currentFloor, int grade)
    {
        ClearLevelTables();
        if (CharacterTable is { } row)
        {
            _levelTableLv1 = TableManager.Instance.Group<LabyrinthMonsterLevelDataGroup>()?.FindTable(row.LabyrinthLevelLink, currentFloor);
            _levelContent = currentFloor;
            SetTierTables(row.Tier, 1, grade);
        }
        SimulationCharacter?.SetLabyrinthLevel(currentFloor, grade);
        ResetStat();
    }

    /// <summary>-1 without a row.</summary>
    public long GetLevel() => _tierTable?.Level ?? -1;

    /// <summary>The level that it fights with: in a simulated battle its combatant alone knows that.</summary>
    public long GetFightingLevel() => SimulationCharacter?.Level ?? GetLevel();

    public int GetGrade() => SimulationCharacter?.Grade ?? 0;

    /// <summary>The stat in effect; 1 without a combatant.</summary>
    public float GetStat(eDefineStatType type) => SimulationCharacter?.Stat.GetStat(type) ?? 1f;

    /// <summary>What the stat was on the first level, before anything grew; 1 without rows.</summary>
    public float GetSrcStat_Lv1(eDefineStatType type) =>
        _levelTableLv1 is { } level && GradeTable is { } grade ? level.GetStat(type, _levelContent) * (1f + grade.GetStat(type)) : 1f;

    public float GetRadius() => CharacterTable?.Radius ?? 0f;

    /// <summary>Full health and a fresh display, which stays hidden until the character is near enough.</summary>
    public void ResetStat()
    {
        if (Hud is null) AwakeStat();
        if (Hud is { } hud)
        {
            hud.ResetHud();
            hud.Object.SetActive(false);
        }
        SetMaxHP();
    }

    /// <summary>All skills are ready, and nobody waits to hear of them.</summary>
    public void ResetSkill()
    {
        SimulationCharacter?.ResetSkillCooltime(0f);
        _auraEffects.Clear();
        OnUseSkillEvent = null;
    }

    public void ResetFormation()
    {
        SetFollowTarget(null);
        ClearFollowerList();
    }

    public void ResetTarget()
    {
        Attacker = null;
        SetBattleTarget(null);
        NextBattleTarget = null;
    }

    private void ClearLevelTables()
    {
        (_levelTableLv1, _tierTable, GradeTable) = (null, null, null);
        _levelContent = 0;
    }

    private void SetTierTables(int tier, long level, int grade)
    {
        _tierTable = TableManager.Instance.Group<HeroTierDataGroup>()?.FindTable(tier, level);
        GradeTable = TableManager.Instance.Group<HeroGradeDataGroup>()?.FindTable(tier, grade);
    }
}
