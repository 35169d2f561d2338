using Shared.Actor;
using SkillCooldownState = Shared.States.SkillCooldown;
using StatusDeltaState = Shared.States.StatusDelta;

namespace Honeymoor.Game.View.Characters;

/// <summary>The states on a combatant that come from one source of the player's growth, such as relics. A new round replaces the last one.</summary>
internal sealed class GrowthStates
{
    private readonly List<long> _serials = [];
    private Character? _target;

    /// <summary>Takes the states of the last round off and begins a new one.</summary>
    public GrowthStates Renew(Character target)
    {
        foreach (var serial in _serials) target.DetachState(serial);
        _serials.Clear();
        _target = target;
        return this;
    }

    /// <summary>Forgets a combatant who has left.</summary>
    public void Clear()
    {
        _serials.Clear();
        _target = null;
    }

    /// <summary>Adds each bonus as a state of its own.</summary>
    public void AddEach(IEnumerable<GrowthBonus> bonuses)
    {
        foreach (var bonus in bonuses) Add(bonus);
    }

    /// <summary>The same, but bonuses on one stat change become one state.</summary>
    public void AddSummed(IEnumerable<GrowthBonus> bonuses)
    {
        var sums = new OrderedDictionary<long, float>();
        foreach (var bonus in bonuses)
        {
            if (bonus.Type == eDefineStateType.StatusDelta) sums[bonus.LinkedID] = sums.GetValueOrDefault(bonus.LinkedID) + bonus.Amount;
            else Add(bonus);
        }
        foreach (var (id, value) in sums) AddStat(id, value);
    }

    /// <summary>A state just as its row says.</summary>
    public void AddState(eDefineStateType type, long id) => _serials.Add(_target!.AttachState(type, id));

    /// <summary>Shortens the cool time of all skills.</summary>
    /// <param name="percent">Of the whole time.</param>
    public void AddCooldown(float percent)
    {
        if (_target!.CreateState(eDefineStateType.SkillCooldown, 0, _target) is not SkillCooldownState state) return;
        state.SetParam(eDefineSkillCooldownType.SkillCooldownType_Max_Rate, percent / 100f, eDefineKeyword.Keyword_All);
        Attach(state);
    }

    private void Add(GrowthBonus bonus)
    {
        if (bonus.Type == eDefineStateType.StatusDelta) AddStat(bonus.LinkedID, bonus.Amount);
        else if (bonus.Type == eDefineStateType.SkillCooldown) AddCooldown(bonus.Amount);
        else if (bonus.Type == eDefineStateType.Mechanism && bonus.LinkedID != 0) AddState(bonus.Type, bonus.LinkedID);
    }

    /// <summary>A change of a stat, with a value in place of that of its row. An id without a row adds nothing.</summary>
    private void AddStat(long statusDeltaID, float value)
    {
        if (TableManager.Instance.Get<StatusDelta>(statusDeltaID) is not { } row) return;
        if (_target!.CreateState(eDefineStateType.StatusDelta, statusDeltaID, _target) is not StatusDeltaState state) return;
        state.SetParam(row.Group, row.Order, row.StatType, row.CalculationType, value, eDefineKeyword.Keyword_All, 0);
        Attach(state);
    }

    private void Attach(Shared.States.State state)
    {
        _serials.Add(state.Serial);
        _target!.AttachState(state);
    }
}
