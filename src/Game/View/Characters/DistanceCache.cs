/*
 * Measures the party against the monsters when asked to and answers questions about range and
 * nearest target from that result until the next measurement. Calculate takes the leader first,
 * which also collects the monsters near the leader; other heroes are then measured only against
 * those within AroundLeader. Each distance is stored twice, plain in the hero's Element and bent
 * in the monster's, so that the same lookups serve both sides.
 */
using System.Numerics;
using Orv;

namespace Honeymoor.Game.View.Characters;

/// <summary>
/// Squared distances between the party and its opponents, as last measured. What a monster sees is bent: heroes who hide
/// seem far away, and the one who taunts it nearest of all.
/// </summary>
public sealed class DistanceCache
{
    /// <summary>Squared; heroes other than the leader care for monsters within this distance of the leader only.</summary>
    public const float AroundLeader = 11000f;

    /// <summary>
    /// Taunting outweighs stealth: a hidden hero who taunts from 50 units away counts as 2500 +
    /// 1,000,000 - 10,000,000 = -8,997,500, still below every unbent distance.
    /// </summary>
    private const float StealthBias = 1_000_000f, TauntBias = -10_000_000f;

    private readonly Dictionary<Character, Element> _dic = [];
    private readonly Stack<Element> _spare = [];
    private readonly List<Character> _monsterInLeaderSearchRange = [];
    private readonly List<Character> _monsterInLeaderAround = [];

    /// <summary>The next call of <see cref="Calculate"/> measures everything anew.</summary>
    public bool NeedCalculate { get; set; } = true;

    public void Calculate(CharacterManager characters)
    {
        // Without a leader the request stays pending, so the first call that finds one measures.
        if (!NeedCalculate || characters.MyLeader is not { } leader) return;
        NeedCalculate = false;
        _monsterInLeaderSearchRange.Clear();
        _monsterInLeaderAround.Clear();
        // Has to run before the other heroes: it empties the monsters' elements and fills the list
        // those heroes are measured against.
        CalculateDistance(leader, isLeader: true, characters.MonsterList);
        foreach (var hero in characters.MyHeroList)
        {
            if (hero != leader && hero.SimulationCharacter is not null) CalculateDistance(hero, isLeader: false, _monsterInLeaderAround);
        }
    }

    /// <summary>
    /// Takes a plain range, squared here, with the bound included. A monster compares bent values,
    /// so a taunting hero 50 units away, at -9,997,500, passes even a range of 0.
    /// </summary>
    public Character? GetNearestTarget(Character character, float range) =>
        _dic.TryGetValue(character, out var element) && element.SqrDistance <= range * range ? element.Nearest : null;

    public Character? GetNearestTargetInLeaderSearchRange(Character character)
    {
        if (!_dic.TryGetValue(character, out var element)) return null;
        // The nearest of all wins if it is in the leader's range; otherwise the list is searched
        // for the closest one.
        if (element.Nearest is { } nearest && _monsterInLeaderSearchRange.Contains(nearest)) return nearest;
        Character? best = null;
        var least = float.MaxValue;
        foreach (var monster in _monsterInLeaderSearchRange)
        {
            // Monsters that this character wasn't measured against are passed over; among equals
            // the first stays.
            if (!element.Distances.TryGetValue(monster, out var distance) || distance >= least) continue;
            (best, least) = (monster, distance);
        }
        return best;
    }

    public bool HasMonsterInLeaderSearchRange() => _monsterInLeaderSearchRange.Count > 0;

    /// <param name="range">Squared.</param>
    public bool IsInRange(Character owner, Character target, float range) =>
        _dic.TryGetValue(owner, out var element) && element.Distances.TryGetValue(target, out var distance) && distance < range;

    public void Remove(Character character)
    {
        if (_dic.Remove(character, out var own)) PutAside(own);
        foreach (var element in _dic.Values) element.Remove(character);
    }

    public void Clear()
    {
        foreach (var element in _dic.Values) PutAside(element);
        _dic.Clear();
    }

    /// <summary>Monsters come and go all the time, and each would need new room.</summary>
    private void PutAside(Element element)
    {
        // Emptied before it is stacked, because GetElement hands out spares as they are.
        element.Clear();
        _spare.Push(element);
    }

    private void CalculateDistance(Character character, bool isLeader, List<Character> targets)
    {
        var combatant = character.SimulationCharacter!;
        var isAlive = !combatant.IsDead;
        // A dead leader is still measured, since the lists for the whole party come from that
        // pass.
        if (!isAlive && !isLeader) return;
        var range = isLeader ? character.GetSearchRange(useInfinity: false) : 0f;
        var element = GetElement(character);
        element.Clear();
        foreach (var target in targets)
        {
            if (target.SimulationCharacter is not { IsDead: false } opponent) continue;
            var seen = GetElement(target);
            // Drops what the last round left; heroes measured later add to this element and
            // mustn't empty it again.
            if (isLeader) seen.Clear();
            var distance = Vector3.DistanceSquared(target.Position, character.Position);
            element.Add(target, distance, isTargetAlive: true);
            var isTaunting = isAlive && opponent.TauntTarget == combatant;
            seen.Add(character, distance + (combatant.Stat.Stealth ? StealthBias : 0f) + (isTaunting ? TauntBias : 0f), isAlive);
            // Besides filling the lists once only, this keeps _monsterInLeaderAround unchanged
            // while the other heroes' passes loop over it.
            if (!isLeader) continue;
            if (distance <= range * range) _monsterInLeaderSearchRange.Add(target);
            if (distance <= AroundLeader) _monsterInLeaderAround.Add(target);
        }
    }

    private Element GetElement(Character character)
    {
        if (!_dic.TryGetValue(character, out var element)) _dic[character] = element = _spare.TryPop(out var spare) ? spare : new Element();
        return element;
    }

    /// <summary>The others as one character sees them.</summary>
    private sealed class Element
    {
        public Dictionary<Character, float> Distances { get; } = [];

        public Character? Nearest { get; private set; }

        public float SqrDistance { get; private set; } = float.MaxValue;

        public void Clear()
        {
            Distances.Clear();
            (Nearest, SqrDistance) = (null, float.MaxValue);
        }

        public void Add(Character target, float sqrDistance, bool isTargetAlive)
        {
            Distances[target] = sqrDistance;
            // The dead keep a distance but never become the nearest. On a tie the one added first
            // stays.
            if (isTargetAlive && sqrDistance < SqrDistance) (Nearest, SqrDistance) = (target, sqrDistance);
        }

        public void Remove(Character target)
        {
            Distances.Remove(target);
            // Losing the nearest empties the whole element, so lookups for its owner find nothing
            // until it is measured again.
            if (Nearest == target) Clear();
        }
    }
}
