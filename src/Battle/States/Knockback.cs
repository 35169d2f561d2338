/*
 * Moves its carrier along a straight line fixed at set-up, at constant speed, while each update
 * uses up part of the duration.
 */
using Shared.Actor;
using Shared.Util;

namespace Shared.States;

/// <summary>Pushes the carrier away from who caused it.</summary>
public sealed class Knockback : TableState<Infos.Knockback>
{
    private Vector3 _pushingDirection;
    private float _velocity;
    private float _duration;

    public override eDefineStateType StateType => eDefineStateType.Knockback;

    public override void Init(Context context, Character? generator, Character target, long tID)
    {
        base.Init(context, generator, target, tID);
        // The base call may already have set the state running from its row; without a cause there
        // is no direction, so it's stopped again.
        if (generator is null)
        {
            Stop();
            return;
        }
        var way = target.Transform.Position - generator.Transform.Position;
        _pushingDirection = way == Vector3.Zero ? Vector3.UnitX : VectorMath.Normalize(way);
    }

    public override void SetTable(Infos.Knockback row) => SetParam(row.Duration, row.Speed);

    public void SetParam(float duration, float velocity)
    {
        _duration = duration;
        _velocity = velocity;
        Run();
    }

    public override void Update(float dt)
    {
        // Tested before the move, so steps are never shortened: 0.25 left with ticks of 0.1 gives
        // three full moves.
        if (!Target.IsActivate || _duration <= 0)
        {
            Stop();
            return;
        }
        _duration -= dt;
        Target.Transform.SetPosition(Target.Transform.Position + _pushingDirection * (_velocity * dt), Context);
    }
}
