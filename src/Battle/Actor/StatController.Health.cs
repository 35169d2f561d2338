using Vampiric = Shared.States.Vampiric;

namespace Shared.Actor;

public sealed partial class StatController
{
    /// <summary>None for a kind that was never counted since the set-up.</summary>
    private readonly int?[] _crowdControls = new int?[(int)CCType.Recovery + 1];

    private readonly List<(long StateSerial, int Charges)> _barriers = [];
    private float _fullHealthAtFall;
    private float _healthRegenTime;
    private float _remainHealthRegenTime;

    /// <summary>Raised on every change of health.</summary>
    /// <param name="attacker">None when nobody hit.</param>
    /// <param name="defender">None when nobody was hit.</param>
    /// <param name="skillTID">The skill, or the kind of the state that did it.</param>
    /// <param name="damage">What a hit left after the shield, 0 or less when the shield took it all; else the loss
    /// of health, negative when it rose.</param>
    public delegate void OnHpChangedFunc(Character? attacker, Character? defender, long skillTID, float damage);

    /// <summary>May lie below 0 after a lethal hit.</summary>
    public float CurrentHealth
    {
        get;
        private set
        {
            if (field > 0 && value <= 0) _fullHealthAtFall = GetStat(eDefineStatType.Health);
            field = value;
        }
    }

    /// <summary>All the health that the owner can have. The fallen soon lose their bonuses: theirs is what it was as they fell.</summary>
    public float FullHealth => CurrentHealth > 0 ? GetStat(eDefineStatType.Health) : _fullHealthAtFall;

    /// <summary>What all shields together still take.</summary>
    public float CurrentShield { get; private set; }

    /// <summary>An undying state holds the owner at 1 health.</summary>
    public bool Undying { get; set; }

    /// <summary>That has happened: no healing any more.</summary>
    public bool ActivateUndying { get; set; }

    /// <summary>Enemies look past the owner.</summary>
    public bool Stealth { get; set; }

    public OnHpChangedFunc? OnHpChanged { get; set; }

    public Action? OnVampiric { get; set; }

    public Action? OnUndying { get; set; }

    /// <summary>Raised for healing that is to be shown.</summary>
    public Action<int>? OnHeal { get; set; }

    public float CurrentHpRatio
    {
        get
        {
            var maximum = GetStat(eDefineStatType.Health);
            return maximum == 0 ? 0 : CurrentHealth / maximum;
        }
    }

    /// <param name="time">Seconds from one regeneration to the next.</param>
    public void SetHealthRegenTime(float time)
    {
        _healthRegenTime = time;
        _remainHealthRegenTime = time;
    }

    /// <summary>Regenerates health, once per tick.</summary>
    public void Update(float dt)
    {
        if (CurrentHealth <= 0) return;
        if (CurrentHealth >= GetStat(eDefineStatType.Health))
        {
            _remainHealthRegenTime = _healthRegenTime;
        }
        else if (_remainHealthRegenTime > 0)
        {
            _remainHealthRegenTime -= dt;
        }
        else
        {
            HealHp(false, GetStat(eDefineStatType.HealthRegen), OwnerCharacter, OwnerCharacter, false);
            _remainHealthRegenTime = _healthRegenTime;
        }
    }

    /// <summary>Applies a hit whose damage is already decided.</summary>
    /// <param name="target">The owner of these stats.</param>
    public void DamageHp(float delta, Character? target, Character? attacker, HitType hitType, long skillTID)
    {
        switch (hitType)
        {
            case HitType.Miss:
                attacker?.Context.RaiseDamaged(target, attacker, 0, hitType, skillTID);
                return;
            case HitType.None or HitType.Block:
                return;
            case HitType.Barrier:
                DecreaseBarrier();
                return;
        }
        var damage = TakeFromShield(delta);
        if (damage > 0)
        {
            if (target is { IsDead: false }) target.ReleaseHitRemovedControls(damage);
            if (attacker is not null)
            {
                if (!attacker.IsDead && attacker.FindFirstState(eDefineStateType.Vampiric) is Vampiric vampiric) vampiric.AddDamage(damage);
                attacker.Context.RaiseDamaged(target, attacker, MathF.Min(damage, CurrentHealth), hitType, skillTID);
            }
            CurrentHealth -= damage;
        }
        if (Undying && CurrentHealth <= 0)
        {
            CurrentHealth = 1;
            if (!ActivateUndying)
            {
                ActivateUndying = true;
                OnUndying?.Invoke();
            }
        }
        CurrentHealth = MathF.Min(CurrentHealth, GetStat(eDefineStatType.Health));
        OnHpChanged?.Invoke(attacker, target, skillTID, damage);
    }

    /// <summary>Heals the living and the dead alike, unless recovery is forbidden or undying has fired.</summary>
    /// <param name="isPercent">The amount is a share of the health in effect, 1 for all of it.</param>
    /// <param name="target">The owner of these stats.</param>
    public bool HealHp(bool isPercent, float delta, Character? target, Character? attacker, bool needShowHud)
    {
        if (CheckCC(CCType.Recovery) || ActivateUndying) return false;
        var amount = isPercent ? GetStat(eDefineStatType.Health) * delta : delta;
        SetHp(CurrentHealth + amount, false);
        if (needShowHud) OnHeal?.Invoke((int)amount);
        if (attacker is not null && amount > 0) attacker.Context.RaiseHealed(target, attacker, MathF.Min(amount, CurrentHealth));
        return true;
    }

    /// <summary>Heals by a share of damage dealt.</summary>
    public void VampiricHp(float delta, Character? target, Character? attacker)
    {
        if (HealHp(false, delta, target, attacker, true)) OnVampiric?.Invoke();
    }

    /// <param name="forcedUpdate">The health may exceed its maximum.</param>
    public void SetHp(float hp, bool forcedUpdate)
    {
        if (CurrentHealth == hp) return;
        var before = CurrentHealth;
        CurrentHealth = forcedUpdate ? hp : MathF.Min(hp, GetStat(eDefineStatType.Health));
        OnHpChanged?.Invoke(null, null, 0, before - CurrentHealth);
    }

    public void AddShield(float delta) => CurrentShield += delta;

    /// <summary>Takes a shield's share off the pool, even where hits already used it up.</summary>
    public void RemoveShield(float delta) => CurrentShield = MathF.Max(0, CurrentShield - delta);

    public bool CheckCC(CCType cc) => _crowdControls[(int)cc] > 0;

    public void IncreaseCC(CCType cc) => _crowdControls[(int)cc] = (_crowdControls[(int)cc] ?? 0) + 1;

    /// <summary>The count of a kind may fall below 0, which reads as not controlled; without an earlier control it stays.</summary>
    public void DecreaseCC(CCType cc) => _crowdControls[(int)cc]--;

    public bool HasBarrier() => _barriers.Count > 0;

    public bool HasBarrier(long stateSerial) => FindBarrier(stateSerial) >= 0;

    public void IncreaseBarrier(long stateSerial, int count)
    {
        if (!HasBarrier(stateSerial)) _barriers.Add((stateSerial, count));
    }

    public void RemoveBarrier(long stateSerial)
    {
        var index = FindBarrier(stateSerial);
        if (index >= 0) _barriers.RemoveAt(index);
    }

    /// <summary>Uses up one charge of the newest barrier.</summary>
    public void DecreaseBarrier()
    {
        if (_barriers.Count == 0) return;
        var (serial, charges) = _barriers[^1];
        if (charges <= 1) _barriers.RemoveAt(_barriers.Count - 1);
        else _barriers[^1] = (serial, charges - 1);
    }

    private void ClearBarriers() => _barriers.Clear();

    private int FindBarrier(long stateSerial)
    {
        for (var index = 0; index < _barriers.Count; index++)
        {
            if (_barriers[index].StateSerial == stateSerial) return index;
        }
        return -1;
    }

    /// <summary>What is left of the damage. A hit above the pool is lowered by the whole pool but leaves it as it
    /// was: every peer computes it so.</summary>
    private float TakeFromShield(float damage)
    {
        if (CurrentShield <= 0) return damage;
        var rest = damage - CurrentShield;
        if (rest <= 0) CurrentShield = -rest;
        return rest;
    }
}
