using Shared;
using Shared.Actor;

namespace Honeymoor.Game.Modes.Competitive.Arena;

/// <summary>What one fighter has done in a match.</summary>
public sealed class ArenaStatisticsCellData(Character character)
{
    public Character Character { get; } = character;

    public float AttackDamage { get; set; }

    public float TotalHeal { get; set; }
}

/// <summary>Counts what each fighter of a battle does, from its first tick on. Who joins later isn't counted.</summary>
public sealed class ArenaStatistics
{
    private readonly Dictionary<Character, ArenaStatisticsCellData> _entries = [];

    public IEnumerable<ArenaStatisticsCellData> Of(TeamType team) => _entries.Values.Where(entry => entry.Character.Team == team);

    /// <summary>The most that any fighter of either side has done.</summary>
    public float Most(Func<ArenaStatisticsCellData, float> value) => _entries.Count == 0 ? 0f : _entries.Values.Max(value);

    /// <summary>Begins to count a battle whose fighters stand there, in place of the one before.</summary>
    public void Begin(Context battle)
    {
        _entries.Clear();
        foreach (var character in battle.Characters) _entries.Add(character, new ArenaStatisticsCellData(character));
        battle.OnDamaged += (_, attacker, damage, _, _) =>
        {
            if (damage > 0f && Find(attacker) is { } entry) entry.AttackDamage += damage;
        };
        battle.OnHeal += (_, healer, amount) =>
        {
            if (amount > 0f && Find(healer) is { } entry) entry.TotalHeal += amount;
        };
    }

    private ArenaStatisticsCellData? Find(Character? character) => character is null ? null : _entries.GetValueOrDefault(character);
}
