using System.Numerics;

namespace Orv;

/// <summary>Leader, followers, and the place that each of them keeps.</summary>
public sealed partial class Character
{
    private readonly List<Character> _followerList = [];

    public FormationData? FormationData { get; private set; }

    /// <summary>The leader.</summary>
    public Character? FollowTarget { get; private set; }

    public int FollowerCount => _followerList.Count;

    public Character GetFollower(int index) => _followerList[index];

    public void SetFollowTarget(Character? leader)
    {
        FollowTarget?.RemoveFollower(this);
        FollowTarget = leader;
        leader?.AddFollower(this);
    }

    public void AddFollower(Character? character)
    {
        if (character is not null && !_followerList.Contains(character)) _followerList.Add(character);
    }

    public void RemoveFollower(Character character) => _followerList.Remove(character);

    public void ClearFollowerList()
    {
        for (var i = _followerList.Count - 1; i >= 0; i--) _followerList[i].SetFollowTarget(null);
        _followerList.Clear();
    }

    /// <summary>Takes its slot, and stands there at once if it is one of the player's heroes.</summary>
    public void SetFormationPosition(FormationData? formation)
    {
        FormationData = formation;
        if (formation is not null && IsMyHero) WarpNavMesh(GetFormationPosition(formation));
    }

    /// <summary>The place of its slot beside the leader; its own place where it has none.</summary>
    public Vector3 GetFormationPosition(FormationData? formation)
    {
        if (formation is null || FollowTarget is not { Table: { } leader } || Table is null
            || !formation.HeroDict.TryGetValue(leader.ID, out var leaderSlot)
            || !formation.HeroDict.TryGetValue(Table.ID, out var slot)) return Position;
        var row = Math.Max(1, Constants.FormationRowCount);
        return GetPlaceBesideLeader(leaderSlot % row - slot % row, leaderSlot / row - slot / row, Constants.FormationDistance, Constants.ReturnDistance);
    }

    /// <summary>One column and one row behind the leader; its own place without one.</summary>
    public Vector3 GetPetPosition() =>
        FollowTarget is null ? Position : GetPlaceBesideLeader(-1, -1, Constants.FormationDistance_Pet, Constants.StoppingDistance);

    public void SetPetPosition() => WarpNavMesh(GetPetPosition());

    /// <summary>What it stays near to, where it goes back to, and how far it may go; 0 or less for those who never return.</summary>
    public (Vector3 Anchor, Vector3 Destination, float LeashDistance) GetReturnData()
    {
        var stopping = Constants.StoppingDistance;
        if (!IsLeader && FollowTarget is { } leader)
            return (leader.Position, IsPet ? GetPetPosition() : GetFormationPosition(FormationData), stopping + Constants.ReturnDistance);
        if (IsLeader || !SpawnPoint.Exists()) return (Position, Position, stopping);
        var (distance, radius) = SpawnPoint.GetReturnData();
        var home = SpawnPoint.Object.Position;
        var random = Characters.Random;
        return (home, home + new Vector3(random.NextSingle() * radius, 0f, random.NextSingle() * radius), stopping + distance);
    }

    private Vector3 GetPlaceBesideLeader(int columns, int rows, float spacing, float searchDistance)
    {
        var side = FollowTarget!.FormationDirection.X >= 0f ? spacing : -spacing;
        var target = FollowTarget.Position + new Vector3(side * rows, 0f, side * columns);
        return GetNavMeshSamplePosition(target, searchDistance, out var found) ? found : Position;
    }
}
