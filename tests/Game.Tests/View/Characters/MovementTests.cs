using System.Numerics;
using Shared.Util;
using Character = Orv.Character;

namespace Honeymoor.Game.Tests.View.Characters;

public sealed class MovementTests : IDisposable
{
    private readonly Battlefield _field = new();

    /// <summary>Slots are counted in rows of three; the first coordinate leads from back to front.</summary>
    [Theory]
    [InlineData(0, 4, 1f, -1, -1)]
    [InlineData(0, 4, -1f, 1, 1)]
    [InlineData(4, 0, 1f, 1, 1)]
    [InlineData(1, 2, 1f, 0, -1)]
    [InlineData(1, 4, -1f, 1, 0)]
    public void Followers_keep_their_slots_beside_the_leader(int leaderSlot, int slot, float leaderFaces, int across, int deep)
    {
        var (leader, follower) = (_field.AddHero(Battlefield.Bram, 10f, 5f), _field.AddHero(Battlefield.Wim));
        leader.SetLastDirection(leader.Position + new Vector3(leaderFaces * 5f, 0f, 1f));
        // Walking up the screen turns no formation.
        leader.SetLastDirection(leader.Position + new Vector3(0f, 0f, 5f));
        var formation = new FormationData { HeroDict = { [Battlefield.Bram] = leaderSlot, [Battlefield.Wim] = slot } };
        var spacing = TableManager.Instance.Constants.FormationDistance;

        follower.SetFormationPosition(formation);

        Assert.Equal(leader.Position + new Vector3(across * spacing, 0f, deep * spacing), follower.Position);
        Assert.Equal(follower.Position, follower.GetReturnData().Destination);
        Assert.Equal(leader.Position, follower.GetReturnData().Anchor);
    }

    [Fact]
    public void Pets_stay_behind_the_leader()
    {
        var (leader, pet) = (_field.AddHero(Battlefield.Bram), _field.AddPet());
        Assert.Equal(pet.Position, pet.GetPetPosition());

        pet.SetFollowTarget(leader);
        leader.SetLastDirection(new Vector3(5f, 0f, 0f));
        var spacing = TableManager.Instance.Constants.FormationDistance_Pet;
        Assert.Equal(new Vector3(-spacing, 0f, -spacing), pet.GetPetPosition());
    }

    [Theory]
    [InlineData(0.9f, 0f, -1f, 0f, -1f)]
    [InlineData(0f, 2f, 0f, 1f, -1f)]
    [InlineData(2f, 0f, 1f, 0f, 1f)]
    public void Only_what_is_a_unit_away_turns_a_character(float x, float z, float lookX, float lookZ, float formationX)
    {
        var hero = _field.AddHero(Battlefield.Bram);
        hero.SetLastDirection(new Vector3(x, 0f, z));

        Assert.Equal(new Vector3(lookX, 0f, lookZ), hero.LastDirection);
        Assert.Equal(new Vector3(formationX, 0f, 0f), hero.FormationDirection);
    }

    [Fact]
    public void Idle_followers_face_as_their_leader()
    {
        var (leader, follower) = (_field.AddHero(Battlefield.Bram), _field.AddHero(Battlefield.Wim));
        leader.SetLastDirection(new Vector3(5f, 0f, 0f));
        follower.SetLastDirection(new Vector3(-5f, 0f, 0f));
        _field.Game.Host.RunSeconds(0.2f);
        Assert.Equal((true, false), (leader.FaceDirectionIsRight, follower.FaceDirectionIsRight));

        leader.PlaySkeletonAnimation(Orv.CharacterActionType.Idle);
        follower.PlaySkeletonAnimation(Orv.CharacterActionType.Idle);
        _field.Game.Host.RunSeconds(0.2f);
        Assert.True(follower.FaceDirectionIsRight && follower.Skeleton!.Player!.FacesRight);
    }

    [Fact]
    public void Battles_of_the_simulation_move_their_views_from_tick_to_tick()
    {
        var context = SimulationManager.Instance.Context;
        var hero = _field.AddHero(Battlefield.Bram);
        hero.SetPosition(new Vector3(50f, 3f, 0f), context);
        Assert.Equal(new Vector3(50f, 3f, 0f), hero.Position);

        _field.Enter(eDefineMapType.Arena);
        context.SetMapRect(new Rect { Left = -10f, Right = 10f, Bottom = -5f, Top = 5f });
        hero = _field.Add(Battlefield.Bram);
        hero.SetPosition(new Vector3(50f, 3f, 2f), context);
        hero.UpdateSimulationPosition(0.6f);
        Assert.Equal(6f, hero.Position.X, 4);
        hero.UpdateSimulationPosition(0.5f);
        Assert.Equal(new Vector3(10f, 0f, 2f), hero.Position);

        hero.SetPosition(Vector3.Zero, context);
        hero.SetSimulationPosition();
        Assert.Equal(Vector3.Zero, hero.Position);
    }

    [Fact]
    public void Clearing_the_followers_leaves_each_without_a_leader()
    {
        var leader = _field.AddHero(Battlefield.Bram);
        Character[] followers = [_field.AddHero(Battlefield.Wim), _field.AddHero(Battlefield.Marn)];
        Assert.Equal(2, leader.FollowerCount);

        leader.ClearFollowerList();

        Assert.Equal(0, leader.FollowerCount);
        Assert.All(followers, static follower => Assert.Null(follower.FollowTarget));
    }

    [Fact]
    public void Who_hides_is_seen_in_a_layer_of_their_own()
    {
        var (hero, monster) = (_field.AddHero(Battlefield.Bram), _field.AddMonster());
        _field.AddHero(Battlefield.Wim);
        Assert.Equal((6, 7), (hero.Skeleton!.Object.Layer, monster.Skeleton!.Object.Layer));

        hero.SimulationCharacter!.AttachState(eDefineStateType.Stealth, 0);
        _field.Game.Host.Run(1);
        Assert.Equal(8, hero.Skeleton.Object.Layer);
        Assert.True(hero.Skeleton.Player!.Opacity < 1f);

        hero.SimulationCharacter.DetachState(eDefineStateType.Stealth);
        _field.Game.Host.Run(2);
        Assert.Equal((6, 1f), (hero.Skeleton.Object.Layer, hero.Skeleton.Player.Opacity));
    }

    public void Dispose() => _field.Dispose();
}
