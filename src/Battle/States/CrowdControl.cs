using Shared.Actor;

namespace Shared.States;

/// <summary>Forbids moving, attacking, skills or recovery. Several add up.</summary>
public sealed class CrowdControl : TableState<Infos.CrowdControl>
{
    private bool _canMove;
    private bool _canAttack;
    private bool _canSkill;
    private bool _canRecovery;
    private bool _hitRemove;
    private float _duration;

    public override eDefineStateType StateType => eDefineStateType.CrowdControl;

    /// <summary>The carrier shows it, so no short start after a hit may interrupt it.</summary>
    public bool HasAnimation { get; private set; }

    public override void Init(Context context, Character? generator, Character target, long tID)
    {
        HasAnimation = false;
        base.Init(context, generator, target, tID);
    }

    public override void SetTable(Infos.CrowdControl row)
    {
        HasAnimation = !string.IsNullOrWhiteSpace(row.AniName) && row.AniName != "0";
        SetParam(row.CanMove, row.CanAttack, row.CanSkill, row.CanRecovery, row.HitRemove);
    }

    /// <param name="hitRemove">Ends with the first damage that passes the shield.</param>
    public void SetParam(bool canMove, bool canAttack, bool canSkill, bool canRecovery, bool hitRemove)
    {
        _canMove = canMove;
        _canAttack = canAttack;
        _canSkill = canSkill;
        _canRecovery = canRecovery;
        _hitRemove = hitRemove;
        _duration = float.MaxValue;
        Run();
    }

    /// <param name="duration">Seconds; without a call the state lasts until it is released.</param>
    public void SetDuration(float duration) => _duration = duration;

    public override void Start()
    {
        if (!Target.IsDead) ChangeCounts(isRaised: true);
    }

    public override void Update(float dt)
    {
        _duration -= dt;
        if (!Target.IsActivate || _duration < 0) Release();
    }

    /// <summary>Tells the state of damage that its carrier took.</summary>
    public void UpdateHitRemove(float damage)
    {
        if (_hitRemove && damage > 0) Release();
    }

    /// <summary>Lowers the counts even when the carrier was dead at the start and none were raised: every peer does.</summary>
    protected override void OnReleased() => ChangeCounts(isRaised: false);

    private void ChangeCounts(bool isRaised)
    {
        Change(_canMove, CCType.Move);
        Change(_canAttack, CCType.Attack);
        Change(_canSkill, CCType.Skill);
        Change(_canRecovery, CCType.Recovery);

        void Change(bool isAllowed, CCType cc)
        {
            if (isAllowed) return;
            if (isRaised) Target.Stat.IncreaseCC(cc);
            else Target.Stat.DecreaseCC(cc);
        }
    }
}
