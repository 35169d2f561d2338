/*
 * Finds characters by row ID, by combatant or by distance. The methods that return a squared
 * distance run through FindNearest, which measures positions afresh and skips the dead; the other
 * questions of range go to _distanceCache, whose answers are as old as its last calculation. Who
 * opposes whom follows from the list a character stands in, not from its team or unit type.
 */
using System.Numerics;
using Orv;
using Combatant = Shared.Actor.Character;

namespace Honeymoor.Game.View.Characters;

/// <summary>Who is near, and who is who.</summary>
public sealed partial class CharacterManager
{
    public Character? FindMyHero(long id) => FindByID(MyHeroList, id);

    /// <summary>
    /// False without a leader, since null equals no ID.
    /// </summary>
    public bool IsMyLeader(long id) => MyLeader?.Table?.ID == id;

    public bool IsMyLeaderAlive() => MyLeader?.IsAlive() == true;

    /// <summary>What the player sees of a combatant.</summary>
    public Character? FindTarget(Combatant? actor) => actor?.Transform as Character;

    /// <summary>The other side of a character; none for those who don't fight.</summary>
    public List<Character>? GetMonsterList(Character? character)
    {
        if (character is null) return null;
        if (MyHeroList.Contains(character)) return MonsterList;
        return MonsterList.Contains(character) ? MyHeroList : null;
    }

    /// <summary>The opponents of the leader.</summary>
    public List<Character>? GetMonsterList() => GetMonsterList(MyLeader);

    /// <summary>
    /// Builds a new list, empty without opponents. The overloads without a unit type hand out
    /// MonsterList or MyHeroList itself, so a caller that changes those changes who is fighting.
    /// </summary>
    public List<Character> GetMonsterList(eDefineUnitType unitType) => GetMonsterList()?.FindAll(monster => monster.UnitType == unitType) ?? [];

    public bool IsInvincibility(Character character) => EnableInvincibility && MyHeroList.Contains(character);

    /// <summary>From the distances last measured.</summary>
    public Character? GetNearestTarget(Character character, float range) => _distanceCache.GetNearestTarget(character, range);

    public Character? GetNearestTargetInLeaderSearchRange(Character character) => _distanceCache.GetNearestTargetInLeaderSearchRange(character);

    public bool HasMonsterInLeaderSearchRange() => _distanceCache.HasMonsterInLeaderSearchRange();

    /// <param name="range">Squared.</param>
    public bool IsInRange(Character character, Character target, float range) => _distanceCache.IsInRange(character, target, range);

    /// <summary>The nearest living one and its squared distance; none and the largest number when there is none.</summary>
    public static (Character? Character, float SqrDistance) GetNearestCharacter(SceneObject? from, List<Character>? list) =>
        FindNearest(from, list, 0, static (_, _) => true);

    public static (Character? Character, float SqrDistance) FindNearestCharacterByID(SceneObject? from, List<Character>? list, long id) =>
        FindNearest(from, list, id, static (character, wanted) => character.Table?.ID == wanted);

    /// <summary>
    /// The type travels as a long in the place of the ID, so that one FindNearest serves both and
    /// the lambda captures nothing.
    /// </summary>
    public static (Character? Character, float SqrDistance) FindNearestCharacterByType(SceneObject? from, List<Character>? list, eDefineUnitType unitType) =>
        FindNearest(from, list, (long)unitType, static (character, wanted) => (long)character.UnitType == wanted);

    /// <summary>
    /// FindNearestMonster asks this first, so a living boss at squared distance 400 is chosen over
    /// a monster at 4.
    /// </summary>
    public (Character? Character, float SqrDistance) FindNearestBoss(Character? character) =>
        FindNearest(character?.Object, GetMonsterList(character), 0, static (other, _) => other.IsBossMonster);

    /// <summary>The nearest opponent; a boss goes before all others.</summary>
    public (Character? Character, float SqrDistance) FindNearestMonster(Character? character) =>
        FindNearestBoss(character) is { Character: not null } boss ? boss : GetNearestCharacter(character?.Object, GetMonsterList(character));

    /// <summary>
    /// If several characters share a row, the first in list order is returned.
    /// </summary>
    private static Character? FindByID(List<Character> list, long id)
    {
        foreach (var character in list)
        {
            if (character.Table?.ID == id) return character;
        }
        return null;
    }

    private static (Character? Character, float SqrDistance) FindNearest(SceneObject? from, List<Character>? list, long wanted,
        Func<Character, long, bool> fits)
    {
        (Character?, float) nearest = (null, float.MaxValue);
        // A missing origin or list gives the same answer as an empty one: no character at
        // float.MaxValue, so a test for being near enough fails without a check for null.
        if (!from.Exists() || list is null) return nearest;
        foreach (var character in list)
        {
            // Exists comes first, so that only characters who are still there are asked whether
            // they live and fit.
            if (!character.Exists() || !character.IsAlive() || !fits(character, wanted)) continue;
            // Squared, so a range of 5 has to be compared as 25.
            var distance = Vector3.DistanceSquared(character.Position, from.Position);
            // Strictly less: of two who are equally near, the earlier in the list stays.
            if (distance < nearest.Item2) nearest = (character, distance);
        }
        return nearest;
    }
}
