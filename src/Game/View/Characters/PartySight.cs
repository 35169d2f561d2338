using Honeymoor.Game.Field;
using Orv;

namespace Honeymoor.Game.View.Characters;

/// <summary>
/// Finds from where the camera sees whom the player wants to see, clear of the buttons. Who comes first has the first say; the others are seen
/// as far as that leaves them room.
/// </summary>
internal struct PartySight
{
    /// <summary>Canvas units from the middle of the screen to just before the buttons at the sides of the field.</summary>
    private const float WayToButtons = 425f;

    /// <summary>World units that are left beside everybody where there is enough of it, so that the camera needn't move again soon.</summary>
    private const float Room = 5f;

    /// <summary>
    /// World units in which the camera may stand although the party hardly fits into the picture, which would never rest otherwise. Others than the
    /// leader and a lord may then be half behind the buttons.
    /// </summary>
    private const float LeastPlay = 10f;

    /// <summary>The way to the buttons in world units.</summary>
    private readonly float _reach;

    private float _left = float.NegativeInfinity, _right = float.PositiveInfinity;

    private PartySight(WorldCamera camera) => _reach = WayToButtons / camera.FloorScale;

    /// <summary>None without a leader.</summary>
    public static Sight? Find(CharacterManager characters, WorldCamera camera)
    {
        if (characters.MyLeader is not { } leader || !leader.Exists()) return null;
        var world = WorldManager.Instance;
        var sight = new PartySight(camera);
        sight.Show(leader);
        if (world.Joystick?.TryGetSteering(out _) == true)
        {
            // The picture comes after the leader, as near as those who follow let it.
            sight.ShowParty(characters.MyHeroList);
            return new Sight(Math.Clamp(leader.Position.X, sight._left, sight._right), isSteered: true);
        }
        sight.ShowLords(characters.MonsterList);
        var (first, last) = (sight._left, sight._right);
        sight.ShowParty(characters.MyHeroList);
        sight.ShowTargetOf(leader);
        // Who has cleared a floor of the maze looks for the trader and the way out.
        if (world.IsElsewhere && characters.MonsterList.Count == 0) sight.ShowGuests(characters.NpcList);
        // The camera doesn't move for the others' foes, but once it moves, it goes to where they are seen as well.
        var (left, right) = (sight._left, sight._right);
        var lacking = MathF.Max(0f, LeastPlay - (right - left)) / 2f;
        (left, right) = (MathF.Max(first, left - lacking), MathF.Min(last, right + lacking));
        for (var i = 0; i < characters.MyHeroList.Count; i++) sight.ShowTargetOf(characters.MyHeroList[i]);
        var room = MathF.Min(Room, (sight._right - sight._left) / 2f);
        return new Sight(left, right, sight._left + room, sight._right - room);
    }

    private static (float Left, float Right) SidesOf(Character character)
    {
        var half = (character.Skeleton?.Player?.Bounds.Width ?? 0f) / 2f / Skeleton.CanvasPerUnit;
        var middle = character.Position.X + character.Shift.X;
        return (middle - half, middle + half);
    }

    private void ShowLords(List<Character> monsters)
    {
        for (var i = 0; i < monsters.Count; i++)
        {
            if (monsters[i].IsLord && monsters[i].IsAlive()) Show(monsters[i]);
        }
    }

    private void ShowGuests(List<Character> guests)
    {
        for (var i = 0; i < guests.Count; i++) Show(guests[i]);
    }

    private void ShowParty(List<Character> heroes)
    {
        var (left, right) = (float.PositiveInfinity, float.NegativeInfinity);
        for (var i = 0; i < heroes.Count; i++)
        {
            if (!heroes[i].IsAlive()) continue;
            var sides = SidesOf(heroes[i]);
            (left, right) = (MathF.Min(left, sides.Left), MathF.Max(right, sides.Right));
        }
        if (left < right) Show(left, right);
    }

    private void ShowTargetOf(Character hero)
    {
        if (hero is { BattleTarget: { } target, IsBattleTargetAlive: true }) Show(target);
    }

    private void Show(Character character)
    {
        var (left, right) = SidesOf(character);
        Show(left, right);
    }

    /// <summary>What is too wide for the picture is shown from its middle.</summary>
    private void Show(float left, float right)
    {
        var (from, to) = (right - _reach, left + _reach);
        if (from > to) from = to = (from + to) / 2f;
        (_left, _right) = (Math.Clamp(from, _left, _right), Math.Clamp(to, _left, _right));
    }
}
