using Honeymoor.Game.Tests.Player;
using Honeymoor.Game.View.Maps;
using Character = Orv.Character;

namespace Honeymoor.Game.Tests.View.Characters;

/// <summary>What the player's growth gives to a hero of the field, measured at the hero's health.</summary>
public sealed class GrowthTests : IDisposable
{
    /// <summary>Changes health by a plain amount.</summary>
    private const long MoreHealth = 110;

    private readonly Battlefield _field = new();
    private readonly Character _hero;
    private readonly float _health;

    public GrowthTests()
    {
        _hero = _field.AddHero(Battlefield.Bram);
        _health = _hero.GetStat(eDefineStatType.Health);
    }

    private static DataManager Player => DataManager.Instance;

    private float Gain => MathF.Round(_hero.GetStat(eDefineStatType.Health) - _health, 2);

    [Fact]
    public void Relics_add_up_and_shorten_cool_times()
    {
        AddRelic(1, eDefineStateType.StatusDelta, MoreHealth, 5f);
        AddRelic(2, eDefineStateType.StatusDelta, MoreHealth, 5f);
        AddRelic(3, eDefineStateType.SkillCooldown, 0, 20f);
        _hero.UpdateRelic();
        _hero.UpdateRelic();

        Assert.Equal(10f, Gain);
        Assert.Equal(0.8f, _hero.SimulationCharacter!.Stat.SkillCooldownRate, 4);
        // One state for both relics, and none is left of the first round.
        Assert.Single(_hero.SimulationCharacter.FindAllState(eDefineStateType.StatusDelta), static state => state.IsRunning);

        static void AddRelic(long id, eDefineStateType type, long linkedID, float value)
        {
            PlayerGame.Add(new TableRelic { ID = 990 + id });
            PlayerGame.Add(new TableRelicLevel
            {
                ID = 990 + id, RelicID = 990 + id, Level = 1, TableData = [new TableRelicLevel.Element { Type = type, LinkedID = linkedID, Value = value }],
            });
            Player.UpdateRelicData(new RelicDataPacket { GroupID = 990 + id, Level = 1 });
        }
    }

    [Fact]
    public void A_new_level_takes_nothing_away()
    {
        PlayerGame.Add(new TableCharacter { ID = 991, Type = eDefineUnitType.NPC, PassiveType = eDefineMasteryType.SkillCoolTimeReduce, PassiveValue = 10 });
        Player.UpdateNpcDataList([new FieldNpcDataPacket { TID = 991 }]);
        Player.BrevansData.MapTID = TableManager.Instance.Rows<TableMap>().First(static map => map.MapType == eDefineMapType.Field).ID;
        _hero.UpdateFieldNPCBuff();
        var combatant = _hero.SimulationCharacter!;
        // A skill's blessing that still lasts; the row's own value is 1.
        combatant.AttachState(eDefineStateType.StatusDelta, MoreHealth);
        Assert.Equal(1f, Gain);

        SpawnPoint.UpdateStat(_hero, _hero.GetLevel(), _hero.GetGrade() + 1);
        SpawnPoint.UpdateStat(_hero, _hero.GetLevel(), _hero.GetGrade() - 1);
        combatant.Update(0f);
        Assert.Equal(1f, Gain);
        Assert.Equal(0.9f, combatant.Stat.SkillCooldownRate, 4);
    }

    [Theory]
    [InlineData(0, 15f)]
    [InlineData(1, 15f)]
    [InlineData(3, 19f)]
    public void Pets_give_more_with_each_level(long level, float gain)
    {
        PlayerGame.Add(new TablePet
        {
            ID = 991, Tier = (eDefineTier)77,
            PetStat = [new TablePet.PetStatElement
            {
                DefineStateType = eDefineStateType.StatusDelta, LinkedID = MoreHealth, DefaultValue = 10f, PerLevelValue = 2f,
            }],
        });
        PlayerGame.Add(new TablePetGrade { ID = 991, Tier = (eDefineTier)77, Grade = 1, DefaultValueWeight = 0.5f });
        Player.SetPetList([new PetDataPacket { TID = 991, Level = level, Grade = 1 }]);
        _hero.UpdatePet();

        Assert.Equal(gain, Gain);
    }

    [Fact]
    public void A_locked_pass_gives_its_free_track_only()
    {
        PlayerGame.Add(new TablePassOrder
        {
            ID = 991, PassID = 991, Order = 1,
            FreeRewardType = eDefinePassRewardType.StatusDelta, FreeRewardLinkedID = MoreHealth, FreeRewardValue = 3f,
            PassRewardType = eDefinePassRewardType.StatusDelta, PassRewardLinkedID = MoreHealth, PassRewardValue = 4f,
        });
        Player.SetPassData([new PassDataPacket { TID = 991, Step1 = 1, Step2 = 1 }]);
        _hero.UpdatePassReward();
        Assert.Equal(3f, Gain);

        Player.PassDataList[0].Unlocked = true;
        _hero.UpdatePassReward();
        Assert.Equal(7f, Gain);
    }

    [Fact]
    public void Guests_of_the_field_help_on_the_field_only()
    {
        PlayerGame.Add(new TableCharacter { ID = 991, Type = eDefineUnitType.NPC, PassiveType = eDefineMasteryType.SkillCoolTimeReduce, PassiveValue = 10 });
        Player.UpdateNpcDataList([new FieldNpcDataPacket { TID = 991 }]);
        Player.BrevansData.MapTID = TableManager.Instance.Rows<TableMap>().First(static map => map.MapType == eDefineMapType.Field).ID;
        _hero.UpdateFieldNPCBuff();
        Assert.Equal(0.9f, _hero.SimulationCharacter!.Stat.SkillCooldownRate, 4);

        Player.BrevansData.MapTID = TableManager.Instance.Rows<TableMap>().First(static map => map.MapType == eDefineMapType.Dungeon).ID;
        _hero.UpdateFieldNPCBuff();
        Assert.Equal(1f, _hero.SimulationCharacter.Stat.SkillCooldownRate, 4);
    }

    [Fact]
    public void What_one_hero_wears_helps_no_other()
    {
        var other = _field.AddHero(Battlefield.Wim);
        var otherHealth = other.GetStat(eDefineStatType.Health);
        PlayerGame.Add(new TableAccessory { ID = 991, StateID = MoreHealth });
        PlayerGame.Add(new TableHeroPotentialPower { ID = 991, OptionID = MoreHealth });
        Player.UpdateAccessory(Battlefield.Bram, [991]);
        Player.UpdatePotential(Battlefield.Bram, [(991, false)]);
        foreach (var hero in (ReadOnlySpan<Character>)[_hero, other])
        {
            hero.UpdateAccessory();
            hero.UpdatePotential();
        }
        // The row's own value is 1.
        Assert.Equal(2f, Gain);
        Assert.Equal(otherHealth, other.GetStat(eDefineStatType.Health));
    }

    [Fact]
    public void A_rune_helps_whoever_carries_it_until_it_is_taken_off()
    {
        PlayerGame.Add(new TableRune { ID = 991, RuneEffect = [new TableRune.Element { Type = eDefineStateType.StatusDelta, ID = MoreHealth }] });
        Carry(991);
        SpawnPoint.UpdateStat(_hero, _hero.GetLevel(), _hero.GetGrade());
        _hero.UpdateRune();
        Assert.Equal(1f, Gain);

        Carry(0);
        _hero.UpdateRune();
        Assert.Equal(0f, Gain);

        static void Carry(long rune) => Player.UpdateHeroDataList([new HeroDataPacket { TID = Battlefield.Bram, Level = 1, RuneID = rune }], checkPopupPackageCondition: false);
    }

    [Fact]
    public void Costumes_and_research_count_for_all_heroes_and_for_no_monster()
    {
        var monster = _field.AddMonster();
        var before = monster.GetStat(eDefineStatType.Health);
        PlayerGame.Add(new TableCharacterCostume
        {
            ID = 991, CharacterID = Battlefield.Wim, TableData = [new TableCharacterCostume.CostumeElement { LinkedID = MoreHealth, Value = 6f }],
        });
        PlayerGame.Add(new TableMonsterResearch { ID = 991, LinkedID = MoreHealth, PerLevelValue = 2f });
        Player.SetCostumeData(991, init: true);
        Player.SetMonsterResearchData(991, 4, rewarded: false);
        foreach (var character in (ReadOnlySpan<Character>)[_hero, monster])
        {
            character.UpdateCostume();
            character.UpdateMonsterResearch();
        }
        Assert.Equal(14f, Gain);
        Assert.Equal(before, monster.GetStat(eDefineStatType.Health));
    }

    public void Dispose() => _field.Dispose();
}
