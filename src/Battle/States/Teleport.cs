namespace Shared.States;

/// <summary>Puts who caused it beside the carrier, at once.</summary>
public sealed class Teleport : TableState<Infos.Teleport>
{
    private Vector3 _targetPosition;

    public override eDefineStateType StateType => eDefineStateType.Teleport;

    public override void SetTable(Infos.Teleport row) =>
        SetParam(row.Position_X, row.Position_Y, row.ApplyTargetDirection);

    /// <param name="x">Above 0 for a place behind the one who gives the direction.</param>
    /// <param name="y">Into the depth of the floor.</param>
    /// <param name="applyTargetDirection">The carrier gives the direction, else who caused it.</param>
    public void SetParam(float x, float y, bool applyTargetDirection)
    {
        var reference = applyTargetDirection ? Target : Generator;
        if (!Target.IsActivate || reference is null)
        {
            Stop();
            return;
        }
        var behind = reference.Transform.Direction.X <= 0 ? x : -x;
        _targetPosition = Target.Transform.Position + new Vector3(behind, 0, y);
        Run();
    }

    public override void Start()
    {
        Generator?.Transform.SetPosition(_targetPosition, Context);
        Stop();
    }
}
