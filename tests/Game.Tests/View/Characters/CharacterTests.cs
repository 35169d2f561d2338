using Honeymoor.Game.View.Pools;
using Shared.StaticData;

namespace Honeymoor.Game.Tests.View.Characters;

public sealed class CharacterTests : IDisposable
{
    private readonly Battlefield _field = new();

    [Theory]
    [InlineData(eDefineUnitType.Hero, TeamType.None, TeamType.Team1)]
    [InlineData(eDefineUnitType.NPC, TeamType.None, TeamType.TeamNPC)]
    [InlineData(eDefineUnitType.BossMonster, TeamType.None, TeamType.Team2)]
    [InlineData(eDefineUnitType.Hero, TeamType.Team3, TeamType.Team3)]
    public void Kinds_take_their_side_unless_told(eDefineUnitType type, TeamType asked, TeamType team)
    {
        var character = _field.Add(Battlefield.RowOf(type), team: asked);

        Assert.Equal(team, character.SimulationCharacter!.Team);
        Assert.Contains(character.SimulationCharacter, SimulationManager.Instance.Context.GetTeam(team)!);
        Assert.Same(character, character.SimulationCharacter.Transform);
    }

    [Fact]
    public void Pets_are_of_no_kind_and_fight_on_no_side()
    {
        var pet = _field.AddPet();

        Assert.True(pet is { IsPet: true, UnitType: eDefineUnitType.None, IsHero: false, IsMonster: false, IsNpc: false, IsEnemy: true, SimulationCharacter: null });
        Assert.Equal((-1L, 1f), (pet.GetLevel(), pet.GetSrcStat_Lv1(eDefineStatType.MoveSpeed)));
    }

    [Fact]
    public void A_returned_character_leaves_nothing_behind()
    {
        var context = SimulationManager.Instance.Context;
        var (hero, monster) = (_field.AddHero(Battlefield.Bram), _field.AddMonster());
        var follower = _field.AddHero(Battlefield.Wim);
        var combatant = hero.SimulationCharacter!;
        hero.SetBattleTarget(monster);

        ResourceManager.Instance.CharacterPool.ReturnResourceByName(hero);
        _field.Game.Host.Run(1);

        Assert.True(hero is { SimulationCharacter: null, BattleTarget: null, Table: null, HeroData: null, FollowerCount: 0 });
        Assert.Null(combatant.OnUseSkill);
        Assert.Null(context.GetCharacter(combatant.Serial));
        Assert.Equal([follower], Battlefield.Characters.MyHeroList);
        Assert.Null(follower.FollowTarget);
        Assert.Null(Battlefield.Characters.MyLeader);

        // The same object serves the next one of its kind, as fresh as the first.
        var next = _field.AddHero(Battlefield.Bram);
        Assert.Same(hero, next);
        Assert.True(next.IsMaxHp());
    }

    [Fact]
    public void The_paused_world_stops_all_but_those_with_a_part_in_the_scene()
    {
        var (hero, boss) = (_field.AddHero(Battlefield.Bram), _field.AddMonster(Battlefield.Grumbark));
        Battlefield.World.AddSemiPaused(boss);
        hero.SetPause(true);
        boss.SetPause(true);

        Assert.Equal((0f, 1f), (hero.Skeleton!.Player!.Speed, boss.Skeleton!.Player!.Speed));
        Assert.True(hero.SimulationCharacter!.Paused && boss.SimulationCharacter!.Paused);
        hero.SetPause(false);
        Assert.Equal(1f, hero.Skeleton.Player.Speed);
        Assert.False(hero.SimulationCharacter.Paused);
    }

    [Fact]
    public void A_character_that_rests_for_a_pause_thinks_again_after_it()
    {
        _field.AddHero(Battlefield.Bram);
        var monster = _field.AddMonster(x: 30f);
        _field.Fight(1f);
        monster.SetPause(true);
        _field.Game.Host.Run(2);
        monster.SetPause(false);
        var before = monster.Position;
        _field.Game.Host.RunSeconds(0.5f);

        Assert.NotEqual(before, monster.Position);
    }

    [Fact]
    public void Buffs_of_items_act_on_the_field_only()
    {
        var item = TableManager.Instance.Rows<TableItem>().First(static row => row.ItemType == eDefineItemType.Cooking);
        var other = TableManager.Instance.Rows<TableBuff>().First(static row => TableManager.Instance.Group<ItemDataGroup>()!.FindTableByBuff(row.ID) is null);
        var player = Honeymoor.Game.Player.DataManager.Instance;
        player.InitGlobalBuffs([(item.LinkID, player.CurrentServerTime.AddSeconds(90)), (other.ID, player.CurrentServerTime.AddSeconds(90))]);

        Assert.Equal(2, BuffsOfNewHero());
        _field.Enter(eDefineMapType.Dungeon);
        Assert.Equal(1, BuffsOfNewHero());

        int BuffsOfNewHero()
        {
            var hero = _field.AddHero(Battlefield.Bram);
            hero.InitGlobalBuff();
            return hero.SimulationCharacter!.Buffs.Count;
        }
    }

    public void Dispose() => _field.Dispose();
}
