namespace Shared.StaticData;

/// <summary>
/// The loaded design data: every table by its row type, and the tuning constants. Filled on one thread and from then
/// on only read.
/// </summary>
public sealed partial class StaticDataContext
{
    private const float DefaultKeepAliveTime = 30;

    private OrderedDictionary<Type, IDataGroup> _groups = [];
    private Dictionary<Type, IDataGroup> _groupsByClass = [];
    private List<string> _warnings = [];

    /// <summary>Null until the design tables are loaded.</summary>
    public TableConstant? TableConstant { get; private set; }

    /// <summary>Seconds between two keep-alive messages, also while no constants are loaded.</summary>
    public float KeepAliveTime => TableConstant is { KeepAlivePacketTime: > 0 and var time } ? time : DefaultKeepAliveTime;

    /// <summary>What the last post-processing found odd in the data and put right.</summary>
    public IReadOnlyList<string> Warnings => _warnings;

    /// <summary>The row of an id; null when the table or the id is absent.</summary>
    public T? Get<T>(long tID) where T : StaticInfoBase => GetGroup<T>()?.Get(tID);

    public bool Has<T>(long tID) where T : StaticInfoBase => Get<T>(tID) is not null;

    /// <summary>The table of a row type; null when it isn't loaded.</summary>
    public StaticDataGroup<T>? GetGroup<T>() where T : StaticInfoBase => _groups.GetValueOrDefault(typeof(T)) as StaticDataGroup<T>;

    /// <summary>A table by its own class, for the look-ups that only it has; null when it isn't loaded.</summary>
    public TGroup? Group<TGroup>() where TGroup : class, IDataGroup => _groupsByClass.GetValueOrDefault(typeof(TGroup)) as TGroup;

    /// <summary>The tables in the order in which they were loaded.</summary>
    public IReadOnlyDictionary<Type, IDataGroup> GetGroups() => _groups;

    public void LoopAllGroups(Action<Type, IDataGroup>? action)
    {
        foreach (var (rowType, group) in _groups) action?.Invoke(rowType, group);
    }

    /// <summary>The animation and effect that show a state on its carrier; empty and 0 where it has none.</summary>
    public (string AniName, long EffectID) GetStateAniEff(eDefineStateType type, long tid) => type switch
    {
        eDefineStateType.Heal => ("", Get<Heal>(tid)?.EffectID ?? 0),
        eDefineStateType.CrowdControl => Get<CrowdControl>(tid) is { } row ? (row.AniName, row.EffectID) : ("", 0),
        eDefineStateType.DotDamage => ("", Get<DotDamage>(tid)?.EffectID ?? 0),
        eDefineStateType.Barrier => ("", Get<Barrier>(tid)?.EffectID ?? 0),
        eDefineStateType.Taunt => ("", TableConstant?.Effect_Taunt ?? 0),
        eDefineStateType.Stealth => ("", TableConstant?.Effect_Stealth ?? 0),
        _ => ("", 0),
    };

    internal void Warn(StaticInfoBase row, string message) => _warnings.Add($"{row.GetType().Name} {row.ID}: {message}");
}
