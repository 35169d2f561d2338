/*
 * Runs the content rules over the real tables and texts, and adds checks that tie rows to what the
 * player reads or can afford. Load fills one context from the game and server tables and pairs it
 * with the texts of every language; the result is kept in Content, which SkillTextTests reads too.
 * Most checks on texts repeat for each language, so a single bad translation fails them.
 */
using System.Globalization;
using Shared.StaticData.Rules;

namespace Honeymoor.Tables.Tests.Rules;

/// <summary>The data that the game ships with, through the loader that the game uses.</summary>
public sealed class GameContentTests
{
    /// <summary>
    /// The folder is looked up beside the test assembly, so the build has to put the content there.
    /// </summary>
    private static readonly ContentFolder Folder = new(Path.Combine(AppContext.BaseDirectory, "content"));

    /// <summary>
    /// Loaded on first use and then shared, so tests must only read it. If Load throws, the
    /// exception is kept, and every test that needs the content fails with it.
    /// </summary>
    internal static readonly Lazy<ContentScope> Content = new(Load);

    /// <summary>
    /// The type names serve as test data, which gives each rule a result of its own. They have to
    /// be unique, since the test finds its rule again with Single.
    /// </summary>
    public static TheoryData<string> Rules => [.. ContentRules.All.Select(rule => rule.GetType().Name)];

    [Theory]
    [MemberData(nameof(Rules))]
    public void The_data_keeps_every_rule(string name)
    {
        var faults = ContentRules.All.Single(rule => rule.GetType().Name == name).Check(Content.Value).ToArray();
        Assert.True(faults.Length == 0, $"{faults.Length} faults\n{string.Join('\n', faults.Take(50))}");
    }

    [Theory]
    [InlineData("UI_Shop_UpdateTime_1")]
    [InlineData("UI_Shop_DailyShop_2")]
    [InlineData("UI_Gacha_TimeLimit_1")]
    [InlineData("UI_Arena_Season_Info_1")]
    [InlineData("UI_SpecialDungeon_Info_1")]
    public void The_last_day_is_told_in_hours(string left) => Assert.All(Folder.Languages, language =>
    {
        var texts = Texts(language);
        // With two days left the 2 must show. With none left no 0 may appear, so the text has to
        // drop the days and tell the rest.
        Assert.Contains("2", texts.FormatText(left, 2, 14, 33));
        Assert.DoesNotContain("0", texts.FormatText(left, 0, 14, 33));
    });

    /// <summary>On the button that leads there, on its page, among what opens and in the help.</summary>
    [Theory]
    [InlineData("UI_Hud_Labyrinth", "Unlock_Name_126", "Help_Topic_406", "UI_Common_Labyrinth_1", "Shop_Tab_16104")]
    [InlineData("Dungeon_Name_4006", "Map_Name_4006", "Unlock_Name_128", "Help_Topic_408")]
    [InlineData("UI_Mail_Title", "UI_Hud_Mail")]
    public void One_thing_has_one_name(string name, params string[] places) => Assert.All(Content.Value.Texts.Values, texts =>
        Assert.All(places, place => Assert.Equal(texts.FindText(name), texts.FindText(place))));

    [Fact]
    public void An_errand_to_a_dungeon_names_it() => Assert.All(Content.Value.Texts.Values, texts =>
    {
        foreach (var errand in Content.Value.Rows<TableQuest>())
        {
            // Errands whose dungeon isn't found are passed over here.
            if (errand.ConditionType == eDefineConditionType.ChallengeInstantDungeon && Content.Value.Tables.Get<TableDungeon>(errand.ConditionID) is { } dungeon)
                Assert.Contains(texts.FindText(dungeon.DungeonBannerName), texts.FindText(errand.ConditionTID));
        }
    });

    /// <summary>Whoever was curious before has spent the day's keys.</summary>
    [Fact]
    public void The_guide_gives_the_key_to_a_dungeon_right_before_it_leads_there()
    {
        var steps = Content.Value.Rows<TableQuest>().Where(static quest => quest.QuestType == eDefineQuestType.GuideQuest).ToList();
        var visits = steps.FindAll(static step => step.ConditionType == eDefineConditionType.ChallengeInstantDungeon);
        // Assert.All passes on an empty list, so without this line a guide with no visits would go
        // unnoticed.
        Assert.NotEmpty(visits);
        Assert.All(visits, visit =>
        {
            // The step before is the one whose NextQuestID is this visit, and Single demands
            // exactly one. One slot of its reward must hold the goods that the dungeon names in
            // MetaID; id and type are compared as a pair, since an equal id of another type is a
            // different thing.
            var reward = Content.Value.Tables.Get<TablePackage>(steps.Single(step => step.NextQuestID == visit.ID).Reward)!;
            var key = Content.Value.Tables.Get<TableDungeon>(visit.ConditionID)!.MetaID;
            Assert.Contains(((long)key, eDefineMetaType.Goods), Enumerable.Range(0, TablePackage.MaxMetaCount).Select(slot => (reward.GetMetaID(slot), reward.GetMetaType(slot))));
        });
    }

    [Fact]
    public void The_twist_of_a_dungeon_names_its_strength() => Assert.All(Content.Value.Texts.Values, texts =>
    {
        foreach (var level in Content.Value.Rows<TableDungeonLevel>())
        {
            // The path goes from the level's buff to its Mechanism and on to the StatusDelta.
            // Levels where it ends without a row are skipped. A value of 0.125 must appear as
            // "+12.5", with a point in every language.
            if (Content.Value.Tables.Get<StatusDelta>(Content.Value.Tables.Get<Mechanism>(level.DungeonBuff)?.StatusDelta ?? 0) is { } change)
                Assert.Contains(string.Create(CultureInfo.InvariantCulture, $"+{change.Value * 100:0.#}"), texts.FindText(level.DungeonBuffDesc));
        }
    });

    [Fact]
    public void The_guide_says_from_which_rank_on_so_many_heroes_may_go() => Assert.All(Content.Value.Texts.Values, texts =>
    {
        foreach (var step in Content.Value.Rows<TableQuest>().Where(static quest => quest.ConditionType == eDefineConditionType.FormationNumber))
        {
            // First takes the earliest row with enough capacity, so the rows must be listed by
            // rising capacity. Rank 1 needs no mention, as such a team is open from the start. The
            // space before the number keeps rank 5 from being found in "15".
            var rank = Content.Value.Rows<TableTeamSlotOpen>().First(size => size.TeamCapacity >= step.ConditionValue).UnLockFieldRank;
            if (rank > 1) Assert.Contains($" {rank}", texts.FindText(step.ConditionTID));
        }
    });

    /// <summary>Draw after draw, and month after month.</summary>
    [Fact]
    public void No_draw_for_a_coat_asks_for_more_thread_than_the_shop_still_has()
    {
        var coat = Content.Value.Rows<TableGachaCostume>().Single();
        var month = Content.Value.Tables.Get<TableShopProduct>(coat.ProductID)!.PurchaseLimitValue;
        var left = month;
        // Plays the draws in order against the monthly stock, which is refilled only when it is
        // exactly used up. With 100 a month, prices of 30, 70, 50 and 50 leave 70, 0, 50 and 0; a
        // second price of 80 would fail against the 70 left.
        foreach (var draw in Content.Value.Rows<TableGachaCostumeCost>().OrderBy(static draw => draw.GachaNumber))
        {
            if (left == 0) left = month;
            Assert.InRange(draw.PriceGoodsValue, 0, left);
            left -= (int)draw.PriceGoodsValue;
        }
        // The last draw has to use up its month as well, with nothing left over.
        Assert.Equal(0, left);
    }

    [Fact]
    public void Every_ticket_for_summons_is_taken_by_one()
    {
        // Tickets are recognised by the prefix of their enum name, spelled as in the enum. An id
        // without a name turns into digits and is left out.
        var tickets = Content.Value.Rows<TableGoods>().Select(static row => (eDefineGoods)row.ID)
            .Where(static goods => goods.ToString().StartsWith("GachaTiket_", StringComparison.Ordinal));
        // The first set is the one that must contain the other: prices may ask for other goods
        // too, but each ticket needs a price.
        Assert.Subset(Content.Value.Rows<TableGachaPrice>().Select(static price => price.PriceGoodsID).ToHashSet(), tickets.ToHashSet());
    }

    /// <summary>
    /// Searches the assembly of StaticInfoBase by reflection, so a new concrete row type fails here
    /// until the registry finds it by its type name.
    /// </summary>
    [Fact]
    public void Every_kind_of_row_has_its_table() =>
        Assert.All(typeof(StaticInfoBase).Assembly.GetTypes().Where(type => !type.IsAbstract && type.IsSubclassOf(typeof(StaticInfoBase))),
            type => Assert.NotNull(TableRegistry.Find(type.Name)));

    // Assets are asked for where they are drawn and played; here every key only has to stay in its folder.
    private static ContentScope Load()
    {
        var context = new StaticDataContext();
        context.Load2(Folder.ReadGameTables());
        context.AddTables(Folder.ReadServerTables());
        // Comes after both sets of tables, so that what is derived can draw on the server rows as
        // well.
        context.PostProcess();
        return new ContentScope(context, Folder.Languages.ToDictionary(code => code, Texts), _ => true);
    }

    private static TextTableData Texts(string language)
    {
        var texts = new TextTableData();
        // Files of another kind are skipped. One that can't be read fails the test with its name,
        // instead of showing up later as missing texts.
        foreach (var file in Folder.ReadTexts(language).Where(file => file.Kind == "TableText"))
            Assert.True(texts.AddJson(file.Text), $"texts/{language}/{file.Name} can't be read");
        return texts;
    }
}
