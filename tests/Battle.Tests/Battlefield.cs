/*
 * Sets up small battles for tests: rows are gathered by type, loaded into one table set when first
 * needed, and used by a context in which fighters are placed. Any Add marks the tables as stale,
 * and the next read of Tables loads all rows again into the same StaticDataContext, the one the
 * context was created with. The context is made once, at its first use, so rows added later reach
 * it only after Tables is read again, which Place does. Place fighters first, then let Run move
 * the time on.
 */
using Shared.Actor;
using Shared.Util;

namespace Honeymoor.Battle.Tests;

/// <summary>
/// A battle on plain ground between fighters made for one test. A fighter attacks anybody within 10 for its whole
/// attack, half a second into a skill of one second; what a test needs beyond that it adds as rows.
/// </summary>
internal sealed class Battlefield
{
    public const long Attack = 1;
    public const long CriticalAttack = 2;

    /// <summary>
    /// Keyed by the exact runtime type of a row, because Load looks the lists up by the row type of
    /// each registered table.
    /// </summary>
    private readonly Dictionary<Type, List<StaticInfoBase>> _rows = [];
    /// <summary>
    /// Kinds get IDs from 1001 on, away from the small numbers that tests write by hand.
    /// </summary>
    private long _lastID = 1000;
    private readonly StaticDataContext _tables = new();
    private bool _isLoaded;
    private Context? _context;

    /// <summary>
    /// These rows must exist before a kind is placed: fighters from AddKind name the two skills as
    /// basic and critical attack, and both skills fire the projectile with ID 1.
    /// </summary>
    public Battlefield()
    {
        AddProjectile(Attack);
        Add(new TableHeroGrade());
        AddSkill(Attack, skill => skill.SkillType = eDefineSkillType.Attack_Normal);
        AddSkill(CriticalAttack, skill => skill.SkillType = eDefineSkillType.Attack_Critical);
    }

    public static Rect Area { get; } = new(Top: 100, Bottom: -100, Left: -100, Right: 100);

    /// <summary>
    /// Load passes this object on, so a test that wants other values sets them before Tables or
    /// Context is first read.
    /// </summary>
    public TableConstant Constants { get; } = new()
    {
        HitConstant = 2,
        HealthRegenTime = 5,
        StiffStateID = 1,
        StiffDuration = 0.5f,
        LethalFactorConstant = 13000,
        ReductionFactorConstant = 5000,
        ArenaSkillDelayPercentage = 0,
    };

    /// <summary>The rows so far.</summary>
    public StaticDataContext Tables
    {
        get
        {
            // Loading waits for a read, so a chain of Adds costs one load.
            if (!_isLoaded) Load();
            return _tables;
        }
    }

    /// <summary>A battle in client mode, unless the test sets another.</summary>
    public Context Context => _context ??= CreateContext();

    public Battlefield Add(params StaticInfoBase[] rows)
    {
        foreach (var row in rows)
        {
            if (!_rows.TryGetValue(row.GetType(), out var list))
            {
                list = [];
                _rows.Add(row.GetType(), list);
            }
            list.Add(row);
        }
        _isLoaded = false;
        return this;
    }

    /// <summary>
    /// The change runs on the finished defaults, so a test names only what differs, for instance a
    /// CoolTime.
    /// </summary>
    public TableSkill AddSkill(long id, Action<TableSkill>? change = null)
    {
        var skill = new TableSkill
        {
            ID = id,
            SkillType = eDefineSkillType.Skill_Active,
            SkillRange = 10,
            SkillFactor = 10000,
            SkillFrame = 1,
            TargetingCondition = [eDefineTargetingCondition.Enemy_All],
            ProjectileGroup =
            [
                new() { ProjectileID = Attack, RangeType = eDefineRangeType.Target, ProjectileStartTime = 0.5f },
            ],
        };
        change?.Invoke(skill);
        Add(skill);
        return skill;
    }

    public TableProjectile AddProjectile(long id, Action<TableProjectile>? change = null)
    {
        var projectile = new TableProjectile { ID = id, FactorPercentage = 1, HitTiming = [0] };
        change?.Invoke(projectile);
        Add(projectile);
        return projectile;
    }

    /// <summary>A kind of fighter with one level.</summary>
    public TableCharacter AddKind(Action<TableCharacter>? change = null, Action<TableLevel>? changeStats = null)
    {
        // One number ties the two rows together: it is the ID of both, the LevelLink of the kind
        // and the GroupID of its level. A change to one link has to be made in the other row too.
        var id = ++_lastID;
        var kind = new TableCharacter
        {
            ID = id,
            Type = eDefineUnitType.Hero,
            Tier = 0,
            LevelLink = id,
            BasicSkill01 = Attack,
            Critical = CriticalAttack,
        };
        var stats = new TableLevel
        {
            ID = id,
            GroupID = id,
            Level = 1,
            Health = 1000,
            Attack = 100,
            Defense = 0,
            AttackSpeed = 10000,
            MoveSpeed = 20,
            Hit = 100,
            Dodge = 0,
            CriticalRate = 0,
            CriticalFactor = 20000,
            HealthRegen = 0,
        };
        change?.Invoke(kind);
        changeStats?.Invoke(stats);
        Add(kind, stats);
        return kind;
    }

    /// <summary>Puts a fighter on the ground at once, without a will of its own.</summary>
    public Character Place(TeamType team, float x, float z = 0, TableCharacter? kind = null)
    {
        // Without a kind the fighter gets one of its own, so two fighters placed like this share
        // no row.
        var row = kind ?? AddKind();
        // Reading Tables here loads rows added since the last load, before Init looks for them. It
        // also fails early if another row holds the same ID.
        Assert.Same(row, Tables.Get<TableCharacter>(row.ID));
        var character = Context.ObjectFactory.Create<Character>();
        // Team1 looks along +X and every other team along -X, so a Team1 fighter on the left faces
        // its enemies on the right.
        var transform = new SharedTransform { Direction = team == TeamType.Team1 ? Vector3.UnitX : -Vector3.UnitX };
        transform.SetPosition(new Vector3(x, 0, z), Context);
        character.Team = team;
        Assert.True(character.Init(Context, row.ID, transform, createBehavior: false));
        // Level 1 is the only level row that AddKind makes.
        Assert.True(character.SetLevel(1, 0));
        Context.AddCharacter(character);
        return character;
    }

    /// <summary>
    /// Counts in ticks of UPDATE_INTERVAL; a projectile with a start time of 0.5 hits 20 ticks
    /// after its skill began.
    /// </summary>
    public void Run(int ticks)
    {
        for (var tick = 0; tick < ticks; tick++) Context.Update(Context.UPDATE_INTERVAL);
    }

    private Context CreateContext()
    {
        // The fixed seed gives the same chances in every run.
        var context = new Context(Tables, seed: 1);
        context.SetMapRect(Area);
        return context;
    }

    /// <summary>
    /// Only registered tables that have rows are handed over; without the filter Typed would fail
    /// on a missing key.
    /// </summary>
    private void Load()
    {
        _isLoaded = true;
        _tables.Replace(new StaticInfoAsset
        {
            TableConstant = Constants,
            Lists = [.. TableRegistry.GameTables
                .Where(table => _rows.ContainsKey(table.RowType))
                .Select(table => (table, Typed(table)))],
        });
    }

    /// <summary>
    /// A List&lt;StaticInfoBase&gt; would hide the row type, so the rows are copied into an array
    /// of the real type, such as TableSkill[]. Array covariance lets it pass as a list of the base
    /// type.
    /// </summary>
    private IReadOnlyList<StaticInfoBase> Typed(TableType table)
    {
        var rows = Array.CreateInstance(table.RowType, _rows[table.RowType].Count);
        ((System.Collections.IList)_rows[table.RowType]).CopyTo(rows, 0);
        return (IReadOnlyList<StaticInfoBase>)rows;
    }
}
