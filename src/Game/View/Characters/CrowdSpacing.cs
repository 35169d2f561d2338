using System.Numerics;
using Orv;
using Shared.Util;

namespace Honeymoor.Game.View.Characters;

/// <summary>Lets figures that crowd stand a little apart, so that each can be told from the next. Only for the eye: the battle knows nothing of it.</summary>
internal sealed class CrowdSpacing
{
    /// <summary>World units that a figure may stand away from its true place.</summary>
    private const float Farthest = 8f;

    /// <summary>The same for a lord: most of the room is made by the party, which has more of it at its back.</summary>
    private const float FarthestOfLord = 2f;

    /// <summary>Share of their width that two figures keep between their middles.</summary>
    private const float Side = 1.25f;

    /// <summary>The same from back to front, where a face needs the height of a head.</summary>
    private const float Deep = 1.5f;

    /// <summary>Units per second of those who stand in the same place, and how fast everybody is drawn back to their own.</summary>
    private const float Push = 60f, Pull = 1f;

    /// <summary>Those who are just coming in find their place before they stand.</summary>
    private const float PullAppearing = 9f;

    /// <summary>Units per second for those on their way or just coming in, and for those who stand and shouldn't seem to skate.</summary>
    private const float Fastest = 30f, FastestStanding = 6f;

    /// <summary>Units to either side by which the lines of a party are staggered, so that nobody hides right behind the next.</summary>
    private const float Stagger = 3.5f;

    private readonly List<(Character Character, Vector3 Place, float Width)> _crowd = [];

    /// <param name="floor">Nobody is moved off it to the front or the back.</param>
    public void Update(List<Character> heroes, List<Character> monsters, Rect floor, float seconds)
    {
        _crowd.Clear();
        Gather(heroes);
        Gather(monsters);
        for (var i = 0; i < _crowd.Count; i++)
        {
            var character = _crowd[i].Character;
            var shift = character.Shift;
            var isAppearing = character.ActionType == CharacterActionType.Appear;
            var speed = AtMost(
                PushOn(i) * Push - (shift - RestOf(character)) * (isAppearing ? PullAppearing : Pull),
                isAppearing || !character.HasNavMeshReached() ? Fastest : FastestStanding);
            var moved = AtMost(shift + speed * seconds, character.IsLord ? FarthestOfLord : Farthest);
            var z = character.Position.Z;
            if (z >= floor.Bottom && z <= floor.Top) moved.Z = Math.Clamp(moved.Z, floor.Bottom - z, floor.Top - z);
            character.Shift = moved;
        }
    }

    private static Vector3 AtMost(Vector3 way, float length) => way.LengthSquared() > length * length ? Vector3.Normalize(way) * length : way;

    private static Vector3 RestOf(Character character)
    {
        if (character.FormationData is not { } formation || !formation.HeroDict.TryGetValue(character.Table?.ID ?? 0, out var slot)) return Vector3.Zero;
        var line = slot % Math.Max(1, TableManager.Instance.Constants.FormationRowCount);
        return new Vector3(line % 2 == 0 ? Stagger : -Stagger, 0f, 0f);
    }

    private void Gather(List<Character> characters)
    {
        for (var i = 0; i < characters.Count; i++)
        {
            if (characters[i] is { Object.IsActive: true, Skeleton.Player: { } player } character && character.IsAlive())
                _crowd.Add((character, character.Position + character.Shift, player.Bounds.Width / Skeleton.CanvasPerUnit));
        }
    }

    private Vector3 PushOn(int number)
    {
        var (_, place, width) = _crowd[number];
        var push = Vector3.Zero;
        for (var i = 0; i < _crowd.Count; i++)
        {
            if (i == number) continue;
            var room = (width + _crowd[i].Width) / 2f;
            var way = place - _crowd[i].Place;
            var near = new Vector3(way.X / (room * Side), 0f, way.Z / (room * Deep));
            var distance = near.Length();
            if (distance >= 1f) continue;
            // Fighters in the very same place part to the sides, each to its own.
            push += (distance > 0.01f ? near / distance : number < i ? Vector3.UnitX : -Vector3.UnitX) * (1f - distance);
        }
        return push;
    }
}
