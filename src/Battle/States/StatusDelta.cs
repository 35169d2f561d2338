/*
 * Holds at most one change in the carrier's stats, known by _appliedSerial, where 0 means none.
 * Start and the updates call Execute, which attaches the change if it's allowed and missing;
 * Deactivate and release call TakeBack. StateContainer sorts these states by Group and Order, and
 * each tick it activates the first running one of a group and deactivates the others.
 */
using Shared.Actor;

namespace Shared.States;

/// <summary>Changes a stat. Of the changes in one group only the one with the lowest order acts.</summary>
public sealed class StatusDelta : TableState<Infos.StatusDelta>, IHasOrder
{
    private eDefineStatType _statType;
    private eDefineCalculationType _calculationType;
    private float _value;
    private eDefineKeyword _keyword;
    private long _skillID;
    private long _appliedSerial;
    private bool _isActivate;

    public override eDefineStateType StateType => eDefineStateType.StatusDelta;

    /// <summary>
    /// The container sorts by Group and Order on attaching, so both must be set before that and
    /// stay unchanged while attached.
    /// </summary>
    public long Group { get; private set; }

    public long Order { get; private set; }

    public override void Init(Context context, Character? generator, Character target, long tID)
    {
        _appliedSerial = 0;
        _isActivate = true;
        base.Init(context, generator, target, tID);
    }

    public override void SetTable(Infos.StatusDelta row) => SetParam(
        row.Group, row.Order, row.StatType, row.CalculationType, row.Value, eDefineKeyword.Keyword_All, 0);

    /// <param name="keyword">Only against targets with this keyword; 0 for all.</param>
    /// <param name="skillID">Only for this skill; 0 for all.</param>
    public void SetParam(
        long group,
        long order,
        eDefineStatType statType,
        eDefineCalculationType calculationType,
        float value,
        eDefineKeyword keyword,
        long skillID)
    {
        Group = group;
        Order = order;
        _statType = statType;
        _calculationType = calculationType;
        _value = value;
        _keyword = keyword;
        _skillID = skillID;
        Run();
    }

    /// <summary>
    /// A newcomer behind a running state of its group was deactivated just before this call, so
    /// nothing is attached then.
    /// </summary>
    public override void Start() => Execute();

    public override void Update(float dt)
    {
        if (Target.IsActivate) Execute();
        else Release();
    }

    /// <summary>Takes effect again with the next update.</summary>
    public override void OnStatsBuilt() => _appliedSerial = 0;

    /// <summary>Takes effect with the next update.</summary>
    public void Activate() => _isActivate = true;

    public void Deactivate()
    {
        _isActivate = false;
        TakeBack();
    }

    protected override void OnReleased() => TakeBack();

    private bool IsBound => _keyword != eDefineKeyword.Keyword_All || _skillID != 0;

    private void Execute()
    {
        // The serial test keeps the call in each update from stacking the change.
        if (!_isActivate || _appliedSerial != 0) return;
        // A rate is worked out when the change is attached, not every tick: 0.1 of a source stat
        // of 200 adds 20.
        var delta = _calculationType == eDefineCalculationType.Rate ? _value * Target.Stat.GetSrcStat(_statType) : _value;
        _appliedSerial = IsBound
            ? Target.Stat.AttachKeywordStatusDelta(_keyword, _skillID, _statType, delta)
            : Target.Stat.AttachStatusDelta(_statType, delta, _calculationType == eDefineCalculationType.Multiple);
    }

    private void TakeBack()
    {
        if (_appliedSerial == 0) return;
        var serial = _appliedSerial;
        // Cleared so that a release after a deactivation does nothing. IsBound must still answer
        // as it did in Execute, since each kind of serial has its own detach method.
        _appliedSerial = 0;
        if (IsBound) Target.Stat.DetachKeywordStatusDelta(serial);
        else Target.Stat.DetachStatusDelta(serial);
    }
}
