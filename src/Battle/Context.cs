using System.Globalization;
using Shared.Actor;
using Shared.Command;
using Shared.Pool;
using Shared.States;
using Shared.Util;

namespace Shared;

/// <summary>
/// One battle: its combatants and projectiles, the commands that change them and the tick. A host sets the data, the
/// area and the mode, adds combatants, calls <see cref="Start"/> once and <see cref="Update"/> once per step, and
/// decides when it is over. Everything happens inside those calls; the model knows no clock.
/// </summary>
public sealed partial class Context
{
    /// <summary>Seconds per tick for hosts that step at a fixed rate.</summary>
    public const float UPDATE_INTERVAL = 0.025f;

    /// <summary>Ticks after which such a battle is decided by the health that is left.</summary>
    public const long MAX_TICK = 4800;

    /// <summary>Degrees from one place around a target to the next.</summary>
    public const int STEP_ANGLE = 20;

    /// <summary>Seconds that no battle lasts.</summary>
    public const float FLOAT_INFINITY = 3.1536e10f;

    private static readonly TableConstant NoConstants = new();

    private readonly SlotMap<Projectile> _projectiles = new();
    private readonly HashSet<(Type Row, long ID)> _missingRows = [];
    private readonly ApproachSlots _approachSlots = new();

    /// <param name="staticDataContext">May be given later, before the first combatant.</param>
    /// <param name="seed">Two battles with the same set-up and seed run the same.</param>
    public Context(StaticDataContext? staticDataContext = null, ulong seed = 0)
    {
        StaticDataContext = staticDataContext ?? new StaticDataContext();
        Seed = seed;
    }

    public enum PlayModeType
    {
        /// <summary>Commands run and are forgotten.</summary>
        Client = 0,

        /// <summary>Only the commands of <see cref="SavedCommands"/> run.</summary>
        Replay = 1,

        /// <summary>Commands run and are kept in <see cref="SavedCommands"/>.</summary>
        Server = 2,
    }

    /// <summary>Raised after each executed command. In client mode the command is then used again: copy what you keep.</summary>
    public event Action<ICommand>? OnCommandRaised;

    /// <summary>Raised with the health that a hit really took, and with 0 for a miss.</summary>
    public event OnDamagedFunc? OnDamaged;

    public event Action<Character?, Character, float>? OnHeal;

    /// <summary>Raised with a line for the log, once for each row that the battle needed and did not find.</summary>
    public event Action<string>? OnWarning;

    public delegate void OnDamagedFunc(
        Character? target, Character attacker, float damage, HitType hitType, long skillTID);

    public StaticDataContext StaticDataContext { get; private set; }

    /// <summary>What the combatants' own generators start from.</summary>
    public ulong Seed { get; set; }

    /// <summary>0 before the first update.</summary>
    public long Tick { get; private set; }

    /// <summary>The wave of a boss battle.</summary>
    public int Phase { get; set; } = 1;

    /// <summary>The health that the wave has left, as a share.</summary>
    public float BossHpRatio { get; set; } = 1;

    public long MapID { get; private set; }

    public long MapRank { get; private set; }

    public long EventSummonTID { get; private set; }

    public short EventSummonLevel { get; private set; }

    public List<IInfluence>? InfluenceList { get; private set; }

    public ObjectFactory ObjectFactory { get; } = new();

    public Rect MapRect { get; private set; }

    public PlayModeType PlayMode { get; set; }

    /// <summary>Every combatant by serial, walked in slot order.</summary>
    public SlotMap<Character> Characters { get; } = new();

    /// <summary>Every projectile, in the order of creation.</summary>
    public List<Projectile> ProjectileList { get; } = [];

    /// <summary>The tuning record; its defaults while none is loaded.</summary>
    internal TableConstant Constants => StaticDataContext.TableConstant ?? NoConstants;

    public void SetStaticDataContext(StaticDataContext dataContext) => StaticDataContext = dataContext;

    public void SetMapRect(Rect rect) => MapRect = rect;

    /// <summary>Lets every combatant that grows with the map have the strength of the rank.</summary>
    public void SetMapRank(long mapID, long mapRank)
    {
        MapID = mapID;
        MapRank = mapRank;
        ApplyMapRank(mapRank);
    }

    /// <summary>As <see cref="SetMapRank"/>, with the level of a summoned event in place of the rank.</summary>
    public void SetEventSummonData(long tID, short level)
    {
        EventSummonTID = tID;
        EventSummonLevel = level;
        ApplyMapRank(level);
    }

    public void ApplyInfluenceList(IReadOnlyList<IInfluence> list)
    {
        InfluenceList ??= [];
        InfluenceList.Clear();
        InfluenceList.AddRange(list);
        foreach (var influence in InfluenceList) influence.OnLevelChanged = OnInfluenceLevelUp;
    }

    public void OnInfluenceLevelUp(IInfluence influence)
    {
        foreach (var character in Characters) character.Stat.OnInfluenceLevelChanged(influence, InfluenceList ?? []);
    }

    /// <summary>To be called when a battle begins.</summary>
    public void ApplyAuraAndPassiveSkills()
    {
        foreach (var character in Characters)
        {
            character.ApplyPassiveSkill(true);
            character.ApplyAura();
        }
    }

    public static void ApplyPassiveSkill(Character? character, bool isReset) => character?.ApplyPassiveSkill(isReset);

    public static void ApplyAuraSkill(Character? character) => character?.ApplyAura();

    public (int Phase, float BossHpRatio) GetPhaseData() => (Phase, BossHpRatio);

    /// <summary>A state of the kind, not set up yet; none outside the kinds.</summary>
    public State? InstantiateState(eDefineStateType type) => type switch
    {
        eDefineStateType.Heal => ObjectFactory.Create<States.Heal>(),
        eDefineStateType.StatusDelta => ObjectFactory.Create<States.StatusDelta>(),
        eDefineStateType.CrowdControl => ObjectFactory.Create<States.CrowdControl>(),
        eDefineStateType.DotDamage => ObjectFactory.Create<States.DotDamage>(),
        eDefineStateType.Mechanism => ObjectFactory.Create<States.Mechanism>(),
        eDefineStateType.Knockback => ObjectFactory.Create<States.Knockback>(),
        eDefineStateType.Teleport => ObjectFactory.Create<States.Teleport>(),
        eDefineStateType.Shield => ObjectFactory.Create<States.Shield>(),
        eDefineStateType.Immune => ObjectFactory.Create<States.Immune>(),
        eDefineStateType.Barrier => ObjectFactory.Create<States.Barrier>(),
        eDefineStateType.Block => ObjectFactory.Create<States.Block>(),
        eDefineStateType.Revival => ObjectFactory.Create<States.Revival>(),
        eDefineStateType.Vampiric => ObjectFactory.Create<States.Vampiric>(),
        eDefineStateType.Undying => ObjectFactory.Create<States.Undying>(),
        eDefineStateType.KeywordChange => ObjectFactory.Create<States.KeywordChange>(),
        eDefineStateType.SkillCooldown => ObjectFactory.Create<States.SkillCooldown>(),
        eDefineStateType.AddBuff => ObjectFactory.Create<AddBuff>(),
        eDefineStateType.Taunt => ObjectFactory.Create<Taunt>(),
        eDefineStateType.Stealth => ObjectFactory.Create<Stealth>(),
        eDefineStateType.SkillCooldownReset => ObjectFactory.Create<SkillCooldownReset>(),
        eDefineStateType.RemoveBuff => ObjectFactory.Create<RemoveBuff>(),
        eDefineStateType.RemoveDebuff => ObjectFactory.Create<RemoveDebuff>(),
        _ => null,
    };

    /// <summary>A buff to attach to the target; none without a row.</summary>
    public Buff? InstantiateBuff(long tID, Character? source, Character target)
    {
        if (Find<TableBuff>(tID) is not { } table) return null;
        var buff = ObjectFactory.Create<Buff>();
        buff.Init(table, source, target);
        return buff;
    }

    internal void RaiseDamaged(Character? target, Character attacker, float damage, HitType hitType, long skillTID) =>
        OnDamaged?.Invoke(target, attacker, damage, hitType, skillTID);

    internal void RaiseHealed(Character? target, Character attacker, float amount) =>
        OnHeal?.Invoke(target, attacker, amount);

    /// <summary>A row that the battle relies on; reported once when it doesn't exist.</summary>
    internal T? Find<T>(long tID) where T : StaticInfoBase
    {
        var row = StaticDataContext.Get<T>(tID);
        if (row is null) ReportMissing<T>(tID);
        return row;
    }

    internal void ReportMissing<T>(long tID) where T : StaticInfoBase
    {
        if (_missingRows.Add((typeof(T), tID)))
            OnWarning?.Invoke(string.Create(CultureInfo.InvariantCulture, $"A battle needs {typeof(T).Name} {tID}, which does not exist."));
    }

    private void ApplyMapRank(long mapRank)
    {
        foreach (var character in Characters) character.SetMapRank(mapRank);
    }
}
