using Shared.Actor;
using Combatant = Shared.Actor.Character;

namespace Honeymoor.Game.Field.Popups;

/// <summary>Counts what the heroes of a battle deal, take and heal, each for themselves and all together.</summary>
public sealed class DamageStatistics
{
    private readonly List<DamageLogCellData> _rows = [];

    /// <summary>The sum first, then the heroes in the order of their formation.</summary>
    public IReadOnlyList<DamageLogCellData> Rows => _rows;

    public DamageLogCellData Total { get; } = new(0, null);

    /// <summary>Seconds that were counted.</summary>
    public float Duration { get; set; }

    /// <summary>Begins anew with these heroes. Those who join later aren't counted.</summary>
    public void Begin(IReadOnlyList<Orv.Character> heroes)
    {
        Total.ResetData();
        Duration = 0f;
        _rows.Clear();
        _rows.Add(Total);
        foreach (var hero in heroes)
        {
            if (!_rows.Exists(row => row.Character == hero)) _rows.Add(new DamageLogCellData(_rows.Count, hero));
        }
    }

    public void Reset()
    {
        _rows.ForEach(static row => row.ResetData());
        Duration = 0f;
    }

    /// <returns>Whether anything was counted.</returns>
    public bool OnDamage(Combatant? target, Combatant? attacker, float damage, HitType hitType, long skillTID)
    {
        if (Find(attacker) is { } dealer)
        {
            if (hitType != HitType.Miss && damage <= 0f) return false;
            var isSkill = TableManager.Instance.Get<TableSkill>(skillTID)?.SkillType == eDefineSkillType.Skill_Active;
            dealer.CountAttack(damage, hitType, isSkill);
            Total.CountAttack(damage, hitType, isSkill);
            return true;
        }
        if (damage <= 0f || Find(target) is not { } victim) return false;
        victim.ReceiveDamage += damage;
        Total.ReceiveDamage += damage;
        return true;
    }

    /// <returns>Whether anything was counted.</returns>
    public bool OnHeal(Combatant? healer, float amount)
    {
        if (amount <= 0f || Find(healer) is not { } row) return false;
        row.TotalHeal += amount;
        Total.TotalHeal += amount;
        return true;
    }

    private DamageLogCellData? Find(Combatant? actor)
    {
        if (actor is null) return null;
        for (var i = 1; i < _rows.Count; i++)
        {
            if (_rows[i].Character!.CharacterTable?.ID == actor.Info.ID) return _rows[i];
        }
        return null;
    }
}
