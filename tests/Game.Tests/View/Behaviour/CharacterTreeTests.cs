/*
 * Watches the decisions of heroes, monsters, guests and bosses through what they do: their action,
 * target, position and the requests they cause. Each test gets a Battlefield of its own, places
 * characters on it and lets game time pass with Fight, which wakes the heroes and monsters before
 * it runs the frames. Waits are game seconds, so they don't depend on the speed of the machine.
 * Serial numbers and requests start afresh with each field, which is why exact request texts can
 * be expected.
 */
using System.Numerics;
using Honeymoor.Engine;
using Honeymoor.Game.View.Characters;
using Shared.Actor;
using Action = Orv.CharacterActionType;

namespace Honeymoor.Game.Tests.View.Behaviour;

/// <summary>How characters decide, seen from outside: they stand on a field and do what they want.</summary>
public sealed class CharacterTreeTests : IDisposable
{
    private readonly Battlefield _field = new();

    private Input Input => _field.Game.Runtime.Input;

    [Fact]
    public void Heroes_and_monsters_fight_until_one_side_has_fallen()
    {
        // The monster stays at level 1, so the hero of level 20 should be the one left standing.
        // They start 40 units apart and must walk before they can strike.
        var (hero, monster) = (_field.AddHero(Battlefield.Bram, -20f, level: 20), _field.AddMonster(x: 20f));
        _field.Fight(0.1f);
        Assert.Equal((Action.Appear, Action.Appear), (hero.ActionType, monster.ActionType));
        _field.Fight(1f);
        Assert.Equal((monster, hero), (hero.NextBattleTarget, monster.NextBattleTarget));
        // One of them may have arrived already, so it is enough that either still chases.
        Assert.Contains(Action.Chase, new[] { hero.ActionType, monster.ActionType });

        Assert.True(_field.Game.Host.RunUntil(static () => Battlefield.Characters.MonsterList.Count == 0, 30f));
        _field.Fight(1f);
        Assert.Equal((Action.Idle, null), (hero.ActionType, hero.NextBattleTarget));
        // One kill makes one request, written as serial:TID by the field's server.
        Assert.Equal([$"Drop 1:{Battlefield.Capling}"], _field.Requests);
    }

    [Fact]
    public void The_player_steers_the_leader_out_of_a_fight()
    {
        var joystick = new CustomJoystick();
        _field.Game.Host.Scene.Add(joystick);
        Battlefield.World.Joystick = joystick;
        // The order matters: the first hero added becomes the leader, and the second is told to
        // follow him.
        var (leader, follower, monster) = (_field.AddHero(Battlefield.Bram), _field.AddHero(Battlefield.Wim, -7f), _field.AddMonster(x: 8f));
        var formation = new FormationData { HeroDict = { [Battlefield.Bram] = 0, [Battlefield.Wim] = 3 } };
        follower.SetFormationPosition(formation);
        _field.Fight(3f);
        Assert.Same(monster, leader.NextBattleTarget);

        Input.Press(Key.A);
        _field.Fight(2f);
        Assert.Equal(Action.Move, leader.ActionType);
        // The fight draws the leader towards the monster at x 8, so an x below -10 shows that the
        // key led him away.
        Assert.True(leader.Position.X < -10f);
        Assert.True(Battlefield.World.FormationGaugeCancelled);
        Assert.True(Vector3.Distance(follower.GetFormationPosition(formation), follower.Position) < 20f);

        Input.Release(Key.A);
        _field.Fight(0.2f);
        Assert.NotEqual(Action.Move, leader.ActionType);
    }

    /// <summary>Neither a target that hides nor one that taunts may leave a fighter standing there for ever.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Fighters_find_another_when_their_target_cant_be_struck(bool hides)
    {
        Orv.Character[] heroes = [_field.AddHero(Battlefield.Bram, level: 50), _field.AddHero(Battlefield.Wim, -10f, level: 50)];
        var monster = _field.AddMonster(x: 5f);
        Battlefield.Toughen(monster);
        _field.Fight(1.5f);
        // Whom the monster picks first is left open: the test reads its choice and expects the
        // other hero later.
        var first = monster.NextBattleTarget!;
        var second = Assert.Single(heroes, hero => hero != first);

        // Either the present target hides, or the other hero taunts the monster. Both ways must
        // end with the monster fighting the second hero.
        if (hides) first.SimulationCharacter!.Stat.Stealth = true;
        else monster.SimulationCharacter!.TauntTarget = second.SimulationCharacter;
        _field.Fight(3f);
        Assert.Same(second, monster.BattleTarget);
    }

    /// <summary>An agent stops a little before its goal, which must not leave the sword too short.</summary>
    [Fact]
    public void Swords_reach_whoever_stands_still()
    {
        _field.AddHero(Battlefield.Bram, -40f);
        var monster = _field.AddMonster(x: 10f, z: 7f);
        Battlefield.Toughen(monster);
        // Keeps the monster where it is, so the hero has to cover the whole way, 50 units across
        // and 7 in depth, by himself.
        monster.SimulationCharacter!.Stat.IncreaseCC(CCType.Move);
        _field.Fight(6f);

        // Toughen filled the health up to its maximum, so anything less means that a blow has
        // landed.
        Assert.True(monster.HealthPt < monster.GetStat(eDefineStatType.Health));
    }

    [Fact]
    public void Followers_come_back_to_their_places()
    {
        var (leader, follower) = (_field.AddHero(Battlefield.Bram), _field.AddHero(Battlefield.Wim));
        leader.SetLastDirection(new Vector3(5f, 0f, 0f));
        follower.SetFormationPosition(new FormationData { HeroDict = { [Battlefield.Bram] = 0, [Battlefield.Wim] = 3 } });
        // SetFormationPosition has just put the follower in his place, so this must be read before
        // he is moved away.
        var place = follower.Position;
        follower.Object.Position = new Vector3(-60f, 0f, 20f);
        leader.SetSpeed();
        _field.Fight(1f);
        Assert.Equal(Action.Return, follower.ActionType);

        _field.Fight(6f);
        // He needn't stand exactly there: an agent may stop within the stopping distance of its
        // goal.
        Assert.True(Vector3.Distance(place, follower.Position) <= TableManager.Instance.Constants.StoppingDistance);
        Assert.Equal(Action.Idle, follower.ActionType);
    }

    [Fact]
    public void Guests_give_what_they_have_to_those_who_come_near()
    {
        // The guest will stand at x 100, so 250 units lie between them and he has nobody near him
        // at first.
        var leader = _field.AddHero(Battlefield.Bram, -150f);
        // Takes a guest who has something to give; one without a package would have no reason to
        // ask the server.
        var row = TableManager.Instance.Rows<TableCharacter>().First(static row => row is { IsNPC: true, PackageID: not 0, PackageCount: > 0 });
        DataManager.Instance.UpdateNpcDataList([new FieldNpcDataPacket { TID = row.ID }]);
        var guest = _field.Add(row.ID, 100f);
        Battlefield.Characters.AddNpc(guest);
        // Fight wakes heroes and monsters only, so a guest has to be woken by hand.
        guest.EnableBehavior();
        _field.Fight(1f);
        Assert.Empty(_field.Requests);

        Visit();
        Assert.Equal([$"Npc 1:{row.ID}"], _field.Requests);
        // A guest without lines in his row has no dialog to open.
        Assert.True(guest.DialogEnabled || row.DialogTextList.Count == 0);

        // While the answer is on its way nobody asks again.
        Leave();
        Visit();
        // The field's server notes a request and never sends an answer, so the second visit must
        // leave the list at one entry.
        Assert.Single(_field.Requests);

        void Visit()
        {
            leader.Object.Position = guest.Position;
            _field.Fight(0.5f);
        }
        // Going away must also close the dialog, so that the next visit is a new one.
        void Leave()
        {
            leader.Object.Position = new Vector3(-150f, 0f, 0f);
            _field.Fight(0.5f);
            Assert.False(guest.DialogEnabled);
        }
    }

    [Fact]
    public void A_boss_plays_its_part_while_the_world_holds_still()
    {
        var (hero, boss) = (_field.AddHero(Battlefield.Bram), _field.AddMonster(Battlefield.Grumbark, 60f));
        var log = _field.Game.RecordEvents();
        Battlefield.World.SetSemiPause(true);
        // Names the boss as one who may act during the pause. Fight wakes the hero as well, yet he
        // must stay at Action.None.
        Battlefield.World.AddSemiPaused(boss);
        Battlefield.World.SemiPausePlayEnabled = true;
        _field.Fight(0.2f);
        Assert.Equal((Action.Appear, Action.None), (boss.ActionType, hero.ActionType));
        Assert.Contains("BossMonsterSpawnedEvent", log);

        _field.Fight(4f);
        Assert.True(boss.SemiPausePlayed);
        // An exact comparison is right here: a boss who only plays his part hasn't taken a step
        // from x 60.
        Assert.Equal(60f, boss.Position.X);
        Battlefield.World.SetSemiPause(false);
        // The hero is released by a call of his own, besides the end of the world's pause.
        hero.SetPause(false);
        _field.Fight(2f);
        Assert.NotEqual(60f, boss.Position.X);
    }

    public void Dispose() => _field.Dispose();
}
