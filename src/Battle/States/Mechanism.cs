/*
 * Works through a second state, a StatusDelta built from a row and attached to the same carrier.
 * The container updates that delta by itself, within the group its row names. This state keeps
 * just the serial, by which its release detaches the delta.
 */
namespace Shared.States;

/// <summary>Gives the carrier, if it bears one keyword, a change of a stat against targets that bear another.</summary>
public sealed class Mechanism : TableState<Infos.Mechanism>
{
    private eDefineKeyword _myKeyword;
    private eDefineKeyword _targetKeyword;
    private long _statusDeltaID;
    private long _skillID;
    private long _stateSerial;

    public override eDefineStateType StateType => eDefineStateType.Mechanism;

    public override void SetTable(Infos.Mechanism row) =>
        SetParam(row.MyKeyword, row.EnemyKeyword, row.StatusDelta, row.SkillID);

    public void SetParam(eDefineKeyword myKeyword, eDefineKeyword targetKeyword, long statusDeltaID, long skillID)
    {
        _myKeyword = myKeyword;
        _targetKeyword = targetKeyword;
        _statusDeltaID = statusDeltaID;
        _skillID = skillID;
        // A recycled state may still hold the serial of an earlier use; 0 stands for nothing
        // attached.
        _stateSerial = 0;
        Run();
    }

    public override void Start()
    {
        // The row is looked up before the delta is created, so a missing row leaves no unattached
        // state behind.
        if (!Context.CheckKeyword(Target, _myKeyword)
            || Context.StaticDataContext.Get<Infos.StatusDelta>(_statusDeltaID) is not { } row
            || Target.CreateState(eDefineStateType.StatusDelta, 0, null) is not StatusDelta delta)
        {
            Release();
            return;
        }
        delta.SetParam(
            row.Group, row.Order, row.StatType, row.CalculationType, row.Value, _targetKeyword, _skillID);
        // Read before attaching, because a delta that meets an immunity is handed back at once.
        _stateSerial = delta.Serial;
        Target.AttachState(delta);
    }

    public override void Update(float dt)
    {
        if (!Target.IsActivate) Release();
    }

    protected override void OnReleased() => Target.DetachState(_stateSerial);
}
