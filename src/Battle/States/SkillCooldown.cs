/*
 * Changes cool times in one of two ways, chosen by type. The Max types shift a rate or a delta in
 * the carrier's stats, and release shifts it back. The Now types rewrite the remaining times in
 * Start and end there. Apply serves both, and its result in _isApplied tells release and a stat
 * rebuild whether a lasting shift exists.
 */
using Shared.Actor;

namespace Shared.States;

/// <summary>Shortens the cool times with which active skills start while it lasts, or those that run, once.</summary>
public sealed class SkillCooldown : RunningState
{
    private eDefineSkillCooldownType _type;
    private float _value;
    private eDefineKeyword _hasKeyword;
    private bool _isApplied;

    public override eDefineStateType StateType => eDefineStateType.SkillCooldown;

    public override void Init(Context context, Character? generator, Character target, long tID)
    {
        base.Init(context, generator, target, tID);
        _isApplied = false;
        // Overwrites what a recycled state held, so it must come before the row is read. Without a
        // row the type None stays, and the state runs without effect unless SetParam follows.
        SetParam(eDefineSkillCooldownType.None, 0, eDefineKeyword.Keyword_All);
        if (context.StaticDataContext.Get<Infos.SkillCooldown>(tID) is { } row) SetTable(row);
    }

    public void SetTable(Infos.SkillCooldown row) => SetParam(row.SkillCooldownType, row.Value, row.Keyword);

    /// <param name="hasKeyword">Acts only on a carrier with this keyword; 0 for all.</param>
    public void SetParam(eDefineSkillCooldownType type, float value, eDefineKeyword hasKeyword)
    {
        _type = type;
        _value = value;
        _hasKeyword = hasKeyword;
    }

    public override void Start()
    {
        _isApplied = Apply(_value);
        if (_type is eDefineSkillCooldownType.SkillCooldownType_Now_Rate
            or eDefineSkillCooldownType.SkillCooldownType_Now_Value)
        {
            // Apply returned false for these types, so this release takes nothing back.
            Release();
        }
    }

    public override void OnStatsBuilt()
    {
        // Fresh stats lack the shift, so it's added again; cuts of remaining times aren't
        // repeated.
        if (_isApplied) _isApplied = Apply(_value);
    }

    protected override void OnReleased()
    {
        if (_isApplied) Apply(-_value);
    }

    /// <summary>Whether there is something to take back later.</summary>
    private bool Apply(float value)
    {
        if (!Context.CheckKeyword(Target, _hasKeyword)) return false;
        switch (_type)
        {
            case eDefineSkillCooldownType.SkillCooldownType_Max_Rate:
                Target.Stat.SkillCooldownRate -= value;
                return true;
            case eDefineSkillCooldownType.SkillCooldownType_Max_Value:
                Target.Stat.SkillCooldownDelta += value;
                return true;
            case eDefineSkillCooldownType.SkillCooldownType_Now_Rate:
                ChangeRemaining(1 - value, 0);
                return false;
            case eDefineSkillCooldownType.SkillCooldownType_Now_Value:
                ChangeRemaining(1, value);
                return false;
            default:
                return false;
        }
    }

    /// <summary>
    /// A rate of 0.3 turns 10 into 10 * 0.7 - 0 = 7, a value of 2 into 10 * 1 - 2 = 8. Nothing is
    /// clamped here: 1 less 2 is stored as -1.
    /// </summary>
    private void ChangeRemaining(float factor, float less)
    {
        var coolTimes = Target.RemainActiveSkillCoolTimes;
        for (var index = 0; index < coolTimes.Count; index++)
        {
            var (skillNum, remaining) = coolTimes[index];
            coolTimes[index] = (skillNum, remaining * factor - less);
        }
    }
}
