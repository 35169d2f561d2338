/*
 * Follows what strengthens heroes: influences, relics, runes, costumes, party buffs, potentials,
 * accessories, masteries, research, collections and pets. Tests first prepare the ground with Add
 * for table rows, AddOffer for offers and Watch for quest conditions, then feed the manager what a
 * server would send and compare the log and the state. The preparation must come first, since
 * quest counts and offer checks arise while an update is applied. Many expectations are read from
 * the tables instead of being written as numbers, so they move along with the data.
 */
using Shared.StaticData;
using static Honeymoor.Game.Tests.Player.PlayerGame;

namespace Honeymoor.Game.Tests.Player;

/// <summary>What makes heroes stronger, as the server reports it piece by piece.</summary>
public sealed class GrowthTests : IDisposable
{
    private const long Wim = 1100101;

    private readonly PlayerGame _game = new();

    private static DataManager Player => DataManager.Instance;

    [Fact]
    public void Influences_reach_the_battle_on_the_field()
    {
        var row = TableManager.Instance.Get<TableInfluence>(7001)!;
        Player.SetInfluenceData(Wire(new AnsInfluences
        {
            Influences = [new() { TID = 7001, Levels = [(row.TableData[0].StatusType, 4)] }, new() { TID = 5 }],
        }).Influences);
        // The list for the battle holds a line for each table entry, reported or not, while the
        // unknown panel 5 adds none. That is why its length equals the sum over all panels.
        var all = SimulationManager.Instance.Context.InfluenceList!;
        Assert.Equal(TableManager.Instance.Rows<TableInfluence>().Sum(static panel => panel.TableData.Count), all.Count);
        var line = Player.GetInfluenceList(7001)![0];
        // The applied value is the level times the increase per level, here 4 times. The progress
        // index stays 0 as long as the first panel is unfinished.
        Assert.Equal((4, 4 * row.TableData[0].IncreaseStatusQnt, 0), (line.Level, all[0].ApplyStat, Player.GetInfluenceCurrentProgressIndex()));
        var heard = 0;
        line.OnLevelChanged = _ => heard++;
        line.Level = row.TableData[0].MaxLV;
        // The loop meets line again and sets the level it already has. The handler is called for
        // that too, so heard is 2 and not 1. With all lines of the panel at their maximum the
        // progress index moves on to 1.
        foreach (var other in Player.GetInfluenceList(7001)!) other.Level = other.TableData!.MaxLV;
        Assert.Equal((2, 1), (heard, Player.GetInfluenceCurrentProgressIndex()));
        // A level pushed past the maximum must not show: the highest level found is still MaxLV.
        line.Level++;
        Assert.Equal(line.TableData!.MaxLV, Player.FindInfluenceMaxLevel(0, eDefineStatType.None));
    }

    /// <summary>
    /// The rate counts in ten-thousandths, so 10500 turns 1000 into 1050 at level 1. Three levels
    /// at 11000 make 1300, not the 1331 of plain compounding. Fractions are dropped, so 1.5 costs
    /// 1, and level 0 costs the first amount unchanged.
    /// </summary>
    [Theory]
    [InlineData(1000, 10500, 1, 1050)]
    [InlineData(1000, 11000, 3, 1300)]
    [InlineData(1, 15000, 1, 1)]
    [InlineData(1, 15000, 3, 3)]
    [InlineData(700, 11000, 0, 700)]
    public void An_influence_costs_more_with_each_level(long first, int rate, int level, long cost) => Assert.Equal(cost,
        InfluenceData.CalculateCost(first, rate, level));

    [Fact]
    public void Relics_count_their_levels_and_call_for_attention()
    {
        // The first report of the relic at level 1 adds nothing to the count. Going from 1 to 3
        // then adds the difference, 2, to condition 1.
        Watch(1, eDefineConditionType.LevelUpArtifact, 6001, value: 3);
        var relic = new RelicDataPacket { GroupID = 6001, Level = 1 };
        _game.Expect(() => Player.UpdateRelicData(Wire(relic)), "QuestUpdate");
        relic.Level = 3;
        _game.Expect(() => Player.UpdateRelicData(Wire(relic)), ">Quests 1:2", "QuestUpdate");

        var held = (NormalRelicData)Player.GetRelicData(eDefineRelicType.Relic, 6001)!;
        var summon = TableManager.Instance.Group<RelicGachaDataGroup>()!.FindTable(1)!;
        Player.BrevansData.RelicPickUpLevel = 1;
        Assert.False(Player.HasUpgradableRelic(eDefineRelicType.Relic));
        // Being able to pay for one summon is enough to call for attention. The price is taken
        // away again below, so that afterwards only the stack of the relic itself can be the
        // cause.
        Player.BrevansData.SetGoods(summon.PriceGoodsType, summon.PriceValue);
        Assert.True(Player.HasUpgradableRelic(eDefineRelicType.Relic));
        Player.BrevansData.SetGoods(summon.PriceGoodsType, 0);
        relic.Stack = held.ReinforceTable!.RelicCost;
        // The update has to reach the object fetched earlier, because held is asked right after
        // it. Without a kind the question covers the relics as a whole, while asking for
        // AncientRelic alone finds nothing.
        Player.UpdateRelicData(relic);
        Assert.True(held.IsUpgradable());
        Assert.True(Player.HasUpgradableRelic());
        Assert.False(Player.HasUpgradableRelic(eDefineRelicType.AncientRelic));
        Assert.Equal(3, Player.GetRelicMaxLevel());
    }

    [Fact]
    public void An_ancient_relic_that_was_wanted_is_spared_as_it_comes()
    {
        var id = TableManager.Instance.Rows<TableAncientRelic>()[0].ID;
        Player.BrevansSaveData!.ToggleAncientRelicReserveLock(id);
        // The relic was reserved before it came, so its arrival unfixed asks for it to be fixed.
        // Later updates stay silent, even the one that reports it as not fixed again.
        _game.Expect(() => Player.UpdateRelicData(Wire(new AncientRelicDataPacket { TID = id, Level = 1 })), $"AncientRelicReserveFix({id}L)");
        _game.Expect(() => Player.UpdateRelicData(Wire(new AncientRelicDataPacket { TID = id, Level = 1, IsFix = true })));
        _game.Expect(() => Player.UpdateRelicData(Wire(new AncientRelicDataPacket { TID = id, Level = 2 })));
        Assert.True(Player.RemoveRelic(eDefineRelicType.AncientRelic, id));
    }

    [Fact]
    public void Runes_are_replaced_or_merged()
    {
        // A stack of 0 means that the rune is not held: rune 3 is never taken in, and rune 2 goes
        // with the next update. Runes that an update does not mention keep their stacks.
        _game.Expect(() => Player.UpdateRuneDataList([new() { TID = 1, Stack = 5 }, new() { TID = 2, Stack = 1 }, new() { TID = 3 }]), "Rune_Update");
        _game.Expect(() => Player.UpdateRuneDataList([new() { TID = 2 }]), "Rune_Update");
        Assert.Equal([(1, 5)], Player.RuneInventory.Select(static rune => (rune.TID, rune.Stack)));
        // Setting replaces the whole inventory, so rune 1 is gone although nothing reported it as
        // empty.
        _game.Expect(() => Player.SetRuneDataList([new() { TID = 4, Stack = 2 }]), "Rune_Update");
        Assert.Equal([(4, 2)], Player.RuneInventory.Select(static rune => (rune.TID, rune.Stack)));
    }

    [Fact]
    public void New_costumes_count_for_quests()
    {
        var costumes = TableManager.Instance.Rows<TableCharacterCostume>().Where(static row => row.CharacterID == Wim).Select(static row => row.ID).ToArray();
        Watch(1, eDefineConditionType.BuyCostume, Wim, value: 2);
        // What is held from the start does not count as bought, and neither does the same costume
        // a second time. Only the new row added below moves the condition, by 1.
        _game.Expect(() => Player.SetCostumeData(costumes[0], init: true), "QuestUpdate");
        _game.Expect(() => Player.SetCostumeData(costumes[0], init: false));
        _game.Expect(() => Player.SetCostumeData(Add(new TableCharacterCostume { ID = 5, CharacterID = Wim }).ID, init: false), ">Quests 1:1", "QuestUpdate");
        Assert.Equal((2, 2), (Player.GetCharacterCostumeCount(Wim), Player.GetCharacterCostumeMaxCount()));
    }

    /// <summary>
    /// The part after the last underscore is exchanged, so Archer_A becomes Archer_C. A name
    /// without an underscore gets the suffix before its extension, or at its end if it has none.
    /// </summary>
    [Theory]
    [InlineData("effects/Archer_A.json", "effects/Archer_C.json")]
    [InlineData("Arrow.json", "Arrow_C.json")]
    [InlineData("shots/arrow", "shots/arrow_C")]
    public void Costumes_have_their_own_variants_of_assets(string path, string variant) => Assert.Equal(variant, DataManager.GetCostumeTemplatePath(path, "C"));

    [Fact]
    public void Buffs_of_the_party_replace_each_other_and_end()
    {
        // Buffs 1 and 2 share group 900 and so exclude each other, while buff 3 stands in group
        // 901 and can run beside them.
        Add(new TableBuff { ID = 1, GroupID = 900 });
        Add(new TableBuff { ID = 2, GroupID = 900 });
        Add(new TableBuff { ID = 3, GroupID = 901 });
        Player.InitGlobalBuffs(Wire(new AnsBuffs { Buffs = [(1, Now.AddHours(1))] }).Buffs);
        _game.Expect(() => Player.AddGlobalBuff(2, Now.AddSeconds(2)), "RemoveBuff(1L)", "AddBuff(2L)");
        // Buff 99 has no row and is passed over without an event.
        _game.Expect(() => Player.AddGlobalBuff(99, Now));
        // This buff is over before it is added. It is still announced and then removed in the next
        // frames, so whoever listens gets a pair of events.
        Player.AddGlobalBuff(3, Now.AddSeconds(-9));
        Assert.Equal(["AddBuff(3L)", "RemoveBuff(3L)"], _game.RunFrame(2));
        // Six frames of half a second make three seconds, enough to pass the end of buff 2 two
        // seconds ahead.
        Assert.Equal(["RemoveBuff(2L)"], _game.RunFrame(6, 0.5f));
        Player.AddGlobalBuff(1, Now.AddSeconds(9));
        _game.TakeLog();
        // Clearing drops the buff without a later event: the frames below cover 20 seconds, well
        // past its end after 9.
        Player.ClearGlobalBuff();
        Assert.Empty(_game.RunFrame(40, 0.5f));
    }

    [Fact]
    public void Potentials_end_at_the_first_empty_slot()
    {
        // A 0 ends the list, so the 12 behind it is dropped although it is filled and fixed.
        Player.SetPotentials(Wire(new AnsHeroPotential { Potentials = { [Wim] = [(10, false), (0, false), (12, true)] } }).Potentials);
        Assert.Equal([(10, false)], Player.Potentials[Wim]);
        // Hero 5 has no potentials yet. The list is filled with -1 up to slot 2, so that the fixed
        // mark has a place.
        Player.UpdatePotentialFix(5, 2, true);
        Assert.Equal([(-1, false), (-1, false), (-1, true)], Player.Potentials[5]);
    }

    [Fact]
    public void Accessories_of_a_kind_replace_each_other()
    {
        Player.PopUpPackageData.SetData([]);
        AddOffer(101, eDefinePopUpPackageType.AccessoryLevelUp, 3);
        Player.SetAccessories(Wire(new AnsHeroAccessories { AccessoryTIDs = [(Wim, 9101, 0, 0, 0)] }).AccessoryTIDs);
        _game.Expect(() => Player.CheckAccessoryPopupPackage(checkEnabled: false));
        // Accessory 9103 takes the place of 9101. The total level of 3 below comes from it alone,
        // since the replaced one no longer counts.
        Player.UpdateAccessory(Wim, [9103]);
        _game.Expect(() => Player.CheckAccessoryPopupPackage(checkEnabled: true), ">CheckPackages");
        Assert.Equal([9103], Player.GetAccessoryList(Wim)!);
        Assert.Equal(3, Player.TotalAccessoryLevel);
    }

    [Fact]
    public void Masteries_have_five_presets_and_the_next_choice_follows_the_highest()
    {
        TestTexts.Add(("UI_Mastery_Title_1", "Set "));
        var title = Texts.Find("UI_Mastery_Title_1");
        Player.UpdateMastery(Wire(new AnsMasterys
        {
            SelectedType = 2, Masterys = [new() { Type = 2, Name = "Mine", Members = [(10, 5), (20, 6)] }],
        }).Masterys, 2);
        // Only preset 2 was sent. The other four still get a tab, named by the title text and
        // their number.
        Assert.Equal([$"{title}1", "Mine", $"{title}3", $"{title}4", $"{title}5"], Player.GetMasteryTabTexts().Values);
        var mastery = Player.GetCurrentMastery();
        // Members are pairs of level and chosen mastery, so 20 is the highest level with a choice.
        // A level without one gives 0.
        Assert.Equal((5, 20, 0), (mastery.GetSelectedTID(10), mastery.GetMaxSelectedLevel(), mastery.GetSelectedTID(30)));
        mastery.Apply(30, 7);
        // Applying a packet merges it: level 10 changes from 5 to 8, while 20 and the locally
        // added 30 stay. Preset 2 is found at index 1.
        mastery.Apply(new MasteryDataPacket { Name = "Mine", Members = [(10, 8)] });
        Assert.Equal([(10, 8), (20, 6), (30, 7)], Player.MasteryToPacket()[1].Members);
        var levels = TableManager.Instance.Group<MasteryDataGroup>()!.GetLevels();
        // The lines below index the first and the last level, which needs at least one. With
        // nothing chosen the first level is next, and at the top the last one stays the answer.
        if (levels.Count > 0)
        {
            var empty = new DataManager.MasteryData();
            Assert.Equal(levels[0], empty.GetNextSelectableLevel());
            empty.Apply(levels[^1], 1);
            Assert.Equal(levels[^1], empty.GetNextSelectableLevel());
        }
        _game.Expect(() => Player.UpdateMasteryUnlockLevel(4), "MasterySkillUnlockUpdate");
        Player.SetMasteryData([8101, 8103, 99]);
        Assert.Equal(3, Player.GetTraitMasteryInfoTotalCount());
    }

    /// <summary>
    /// A level falls due at 20 essences from level 0 and at 26 from level 2, and one essence less
    /// is not enough. At level 20 without essences only the reward can call, and it stops once it
    /// is taken.
    /// </summary>
    [Theory]
    [InlineData(0, 19, false, false)]
    [InlineData(0, 20, false, true)]
    [InlineData(2, 25, false, false)]
    [InlineData(2, 26, false, true)]
    [InlineData(20, 0, false, true)]
    [InlineData(20, 0, true, false)]
    public void The_lab_calls_when_a_level_or_a_reward_is_due(int level, long essences, bool rewarded, bool isDue)
    {
        Player.SetMonsterResearchData(Wire(new AnsMonsterResearches { Researchs = [new() { TID = 4101, Level = level, Reward = rewarded }] }).Researchs);
        // The bonus for all levels is taken, so that only the research itself can call.
        foreach (var step in TableManager.Instance.Group<MonsterResearchRewardDataGroup>()!.FindTable(1)!.TableData)
            Player.SetMonsterResearchRewardData(TableManager.Instance.Group<MonsterResearchRewardDataGroup>()!.FindTable(1)!.ID, step.Level);
        Player.MonsterEssences.Set(3101, essences);
        Assert.Equal(isDue, Player.HasReceivableMonsterResearchReward());
    }

    [Fact]
    public void Collections_keep_the_highest_step_and_sum_what_lies_below()
    {
        var steps = TableManager.Instance.Rows<TableCollectionData>()
            .Where(static row => row is { TargetID: Wim, DefineCollectionCondition: eDefineCollectionCondition.CollectionCondition_Level })
            .OrderBy(static row => row.ConditionValue).ToArray();
        // The hero stands one level below the second step, so only the first is due. Once that is
        // taken nothing is left to claim until the level is reached.
        Player.SetHeroDataList([new() { TID = Wim, Level = steps[1].ConditionValue - 1 }]);
        Assert.True(IsDue());
        Player.SetCollectionData(steps[0].ID);
        Assert.False(IsDue());
        Player.SetHeroLevel(Wim, steps[1].ConditionValue);
        Assert.True(IsDue());
        Player.SetCollectionData(steps[1].ID);
        // Reporting the lower step after the higher one must not set the collection back.
        Player.SetCollectionData(steps[0].ID);
        Assert.Same(steps[1], Player.GetCollectionData(Wim, eDefineCollectionCondition.CollectionCondition_Level));
        List<(long, float)> totals = [];
        Player.GetCollectionTotalAccrueStatInformation(totals, []);
        // Only the highest step is kept, yet the totals list the value of each step up to it.
        Assert.Equal([(steps[0].LinkedID, steps[0].Value), (steps[1].LinkedID, steps[1].Value)], totals);

        bool IsDue() => Player.CheckCollectionDataRedDotState(steps[0].CollectionID, Wim, eDefineCollectionCondition.CollectionCondition_Level);
    }

    [Fact]
    public void Pets_grow_and_offers_hear_of_it()
    {
        const long Pebbin = 1900201;
        Player.PopUpPackageData.SetData([]);
        // A needed grade of 0 is met by the arrival of the pet itself, while the second offer
        // waits for level 3. This gives one check now and one with the level below.
        AddOffer(101, eDefinePopUpPackageType.PetGrade, 0, (int)Pebbin);
        AddOffer(102, eDefinePopUpPackageType.PetLevel, 3, (int)Pebbin);
        var pet = new PetDataPacket { TID = Pebbin, Level = 1, Stack = 1 };
        _game.Expect(() => Player.SetPetList(Wire(new AnsPets { Pets = [pet] }).Pets), ">CheckPackages");
        Assert.Equal((true, 10), (Player.HasUpgradablePet(), Player.PetDictionary[Pebbin].MaxLevel));
        pet.Level = 3;
        _game.Expect(() => Player.UpdatePetList(Wire(new NtfUpdatePet { Pets = [pet] }).Pets, petUpdate: true), "PetUpdate(False)", ">CheckPackages");
        // The argument of PetUpdate tells whether a new pet came: False for the changed Pebbin,
        // True here.
        _game.Expect(() => Player.UpdatePetList([new() { TID = 1900301 }], petUpdate: true), "PetUpdate(True)");
        // At its highest grade the pet has no use for its spare copy, which can then be
        // decomposed. Pet 5 is not held, and its grade is passed over.
        Player.UpdatePetGrades([(Pebbin, (short)Player.PetDictionary[Pebbin].MaxGrade), (5, 1)]);
        Assert.Equal((false, true), (Player.HasUpgradablePet(), Player.HasDecomposablePet()));
    }

    public void Dispose() => _game.Dispose();
}
