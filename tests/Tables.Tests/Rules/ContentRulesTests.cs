/*
 * Feeds each content rule a few rows with a known fault and looks for the message it should give.
 * The rows go through TestTables.Load into a ContentScope, which also holds the texts per language
 * and a function that tells whether an asset exists; a rule's Check then yields the faults. A
 * separate test compares two languages by their texts, and the small builders at the end supply
 * maps, bosses and texts.
 */
using Shared.StaticData.Rules;

namespace Honeymoor.Tables.Tests.Rules;

public sealed class ContentRulesTests
{
    /// <summary>
    /// Each entry holds a rule, the rows and a part of the expected message. Row 8, where present,
    /// is intact and must not be reported. LevelLink is matched with GroupID and not with ID, so a
    /// level with ID 9 in group 1 doesn't satisfy link 9. In the ChainRule entry 5 and 6 link to
    /// each other and 7 leads into the loop; the fault belongs to 6, whose link goes back to 5. The
    /// hero in the GrowthRule entry fails because its level row leaves Level at 0.
    /// </summary>
    public static TheoryData<IContentRule, StaticInfoBase[], string> BrokenRows => new()
    {
        { new RowRefRule(), [new TableGachaBonus { ID = 5, GachaID = 9 }], "tables/TableGachaBonus.json, row 5, GachaID: TableGacha has no row with ID 9" },
        { new RowRefRule(), [new TableCharacter { ID = 5, LevelLink = 9 }, new TableLevel { ID = 9, GroupID = 1 }], "TableCharacter.json, row 5, LevelLink: TableLevel has no row with GroupID 9" },
        { new RowRefRule(), [new TableAuraEffect { ID = 5, TargetLevelEffectIDs = [1, 2] }, new TableEffect { ID = 1 }], "row 5, TargetLevelEffectIDs[1]: TableEffect has no row with ID 2" },
        { new MetaRefRule(), [new TablePackage { ID = 5, MetaType_2 = eDefineMetaType.Item, MetaID_2 = 3 }], "row 5, MetaID_2: TableItem has no row 3" },
        { new StateRefRule(), [new TableSkill { ID = 5, StateGroup = [new() { StateType = eDefineStateType.Heal, StateID = 4 }] }], "row 5, StateGroup[0].StateID: Heal has no row 4" },
        { new StateRefRule(), [new TableSkill { ID = 5, StateGroup = [new() { StateType = eDefineStateType.SkillCooldown, StateID = 4 }] }], "row 5, StateGroup[0].StateID: SkillCooldown has no row 4" },
        { new StateRefRule(), [new TableSkill { ID = 5, StateGroup = [new() { StateID = 4 }] }], "row 5, StateGroup[0].StateID: 4 has no StateType" },
        { new StateRefRule(), [new TableBuff { ID = 5, States = [new() { Type = eDefineStateType.KeywordChange, ID = 4 }] }, new KeywordChange { ID = 4 }], "row 5, States[0].ID: StateHelper doesn't know KeywordChange" },
        { new EnumRule(), [new TableSkill { ID = 5, SkillType = (eDefineSkillType)77 }], "row 5, SkillType: eDefineSkillType has no value 77" },
        { new EnumRule(), [new TableGachaPrice { ID = 5, PriceGoodsID = eDefineGoods.Ruby }], "row 5, PriceGoodsID: TableGoods has no row for Ruby" },
        { new LanguageRule(), [new TableLanguage { ID = 5, Code = "fr", Option = true }, new TableLanguage { ID = 8, Code = "de", Option = true }], "row 5, Option: there are no texts in \"fr\"" },
        { new TextIdRule(), [new TableMap { ID = 5, MapNameTID = "Meadow" }, new TableMap { ID = 8, MapNameTID = "Known" }], "row 5, MapNameTID: \"Meadow\" has no text" },
        { new AssetKeyRule(), [new TableMap { ID = 5, Image = "views/none" }, new TableMap { ID = 8, Image = "known" }], "row 5, Image: there is no asset \"views/none\"" },
        { new AssetKeyRule(), [new TableMap { ID = 5, Image = "known/../../secret" }], "leaves the folder" },
        { new UniqueIdRule(), [new TableMap { ID = 5 }, new TableMap { ID = 5 }], "row 5, ID: another row has this id" },
        { new VerifyRule(), [new TableItem { ID = 5 }], "row 5, Verify" },
        { new WarningRule(), [new TableGachaCostumeReward { ID = 5 }], "TableGachaCostumeReward 5" },
        { new ChainRule(), [new TableSkill { ID = 5, LinkSkill = 6 }, new TableSkill { ID = 6, LinkSkill = 5 }, new TableSkill { ID = 7, LinkSkill = 5 }], "row 6, LinkSkill" },
        { new RankBandRule(), [Field(5, 2, 20), Boss(20)], "row 5, StartRank: the band 2 to 20 must begin at 1" },
        { new RankBandRule(), [Field(5, 1, 20), Boss(19)], "row 5, MaxRank: no boss above rank 19" },
        { new GrowthRule(), [new TableCharacter { ID = 5, Type = eDefineUnitType.Hero, LevelLink = 1 }, new TableLevel { ID = 1, GroupID = 1 }], "row 5, LevelLink: a hero has a row for level 0" },
        { new ChanceRule(), [new TableGachaTierRate { ID = 5, RateValue = 999 }], "row 5, RateValue: the chances of the level add up to 999" },
        { new ChanceRule(), [new TableGacha { ID = 5, TierRateKey = 1 }, new TableGachaTierRate { ID = 1, TierRateKey = 1, RateValue = 1_000_000 }], "row 5, TierRateKey: nothing to draw" },
        { new ChanceRule(), [new TableGachaCostumeReward { ID = 4, PackageID = 1 }, new TableGachaCostumeReward { ID = 5, PackageID = 1 }], "row 5, PackageID: another draw" },
        { new FixedRowRule(), [new TableMap { ID = 5 }], "TableMap.json, row 999" },
        { new ConstantRule(), [new TableMap { ID = 5 }], "TableConstant.json, row -, FeudBossTime: must not be 0" },
    };

    /// <summary>
    /// Rules and rows are objects that a test runner can't simply write down and read back, so the
    /// entries are enumerated when the test runs and not at discovery.
    /// </summary>
    [Theory]
    [MemberData(nameof(BrokenRows), DisableDiscoveryEnumeration = true)]
    public void A_broken_row_is_reported_with_file_row_field_and_reason(IContentRule rule, StaticInfoBase[] rows, string fault)
    {
        // The scope knows just the languages en and de, the text "Known" and the asset "known".
        // That is why "fr", "Meadow" and "views/none" count as missing in the entries above.
        var scope = new ContentScope(TestTables.Load(rows), new Dictionary<string, TextTableData> { ["en"] = Texts("Known"), ["de"] = Texts("Known") }, key => key == "known");
        // A rule may report more than the expected fault, since small sets of rows often break it
        // in several places.
        Assert.Contains(rule.Check(scope), found => found.ToString().Contains(fault, StringComparison.Ordinal));
        Assert.DoesNotContain(rule.Check(scope), found => found.Row == "8");
    }

    [Fact]
    public void Languages_agree_on_texts_and_placeholders()
    {
        // Texts uses each id as its own text, so the English placeholders can be read from the
        // ids.
        var english = Texts("Rank {0}", "Same {0} {1}", "Both {0} {1}", "Only English");
        var german = new TextTableData();
        // "Rang {1}" has another placeholder than the English {0}, and "Beide {0}" loses {1}; both
        // are faults. "{1:N0} gleich {0}" is fine, since neither order nor format counts, only
        // which numbers occur.
        german.AddJson("""{"T": [{"ID": "Rank {0}", "Text": "Rang {1}"}, {"ID": "Same {0} {1}", "Text": "{1:N0} gleich {0}"}, {"ID": "Both {0} {1}", "Text": "Beide {0}"}, {"ID": "Only German", "Text": "Gruppe"}]}""");
        var scope = new ContentScope(new StaticDataContext(), new Dictionary<string, TextTableData> { ["en"] = english, ["de"] = german }, _ => true);
        Assert.Equal(["Rank {0}", "Both {0} {1}"], new PlaceholderRule().Check(scope).Select(fault => fault.Row));
        // A text that only one language has is reported here, whichever side lacks it, and not by
        // the placeholder rule.
        Assert.Equal(["Only English", "Only German"], new TranslationRule().Check(scope).Select(fault => fault.Row));
        // Of all these texts, WordRule objects only to "Gruppe".
        Assert.Equal(["Only German"], new WordRule().Check(scope).Select(fault => fault.Row));
    }

    private static TableMap Field(long id, long first, long last) => new() { ID = id, MapType = eDefineMapType.Field, StartRank = first, MaxRank = last };

    /// <summary>
    /// MapID 5 ties the boss to the field with ID 5 in the entries above. With Boss(19), a field up
    /// to 20 has a last rank without a boss.
    /// </summary>
    private static TableRegionRank Boss(long rank) => new() { ID = 1, MapID = 5, UnitType = (short)eDefineUnitType.BossMonster, RankMax = rank };

    private static TextTableData Texts(params string[] ids)
    {
        var texts = new TextTableData();
        // With two dollar signs, only doubled braces insert values, and single ones stay part of
        // the JSON. The ids go in unescaped, so they must not contain quotes or backslashes.
        texts.AddJson($$"""{"TableText": [{{string.Join(", ", ids.Select(id => $$"""{"ID": "{{id}}", "Text": "{{id}}"}"""))}}]}""");
        return texts;
    }
}
