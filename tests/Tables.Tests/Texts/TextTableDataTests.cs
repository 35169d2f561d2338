/*
 * Checks how TextTableData looks up, formats and loads texts, starting from the three ids that the
 * constructor adds.
 */
namespace Honeymoor.Tables.Tests.Texts;

public sealed class TextTableDataTests
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so switching on TextTestEnabled in one
    /// doesn't reach the others.
    /// </summary>
    private readonly TextTableData texts = new();

    public TextTableDataTests()
    {
        Assert.True(texts.AddJson(
            """{"TableText": [{"ID": "UI_Tier_5", "Text": "Mythic"}, {"ID": "Ranks", "Text": "Rank {0} to {1}"}, {"ID": "Bad", "Text": "{0} {9}"}]}"""));
        // A repeated id is no error: the file counts as read, but the earlier text stays.
        Assert.True(texts.AddJson("""{"TableText": [{"ID": "UI_Tier_5", "Text": "later"}]}"""));
    }

    [Fact]
    public void The_first_text_of_an_id_counts_and_a_missing_one_is_empty()
    {
        Assert.Equal(("Mythic", "", ""), (texts.FindText("UI_Tier_5"), texts.FindText("ui_tier_5"), texts.FindText(null)));
        // The number in the id isn't the enum's value: tier 7 is found under UI_Tier_5.
        Assert.Equal(("Mythic", ""), (texts.GetTierText((eDefineTier)7), texts.GetSkillTypeText(eDefineSkillType.None)));
        texts.TextTestEnabled = true;
        Assert.Equal("Nowhere", texts.FindText("Nowhere"));
    }

    [Fact]
    public void Placeholders_that_do_not_fit_leave_the_text_as_it_is()
    {
        Assert.Equal("Rank 1 to 50", texts.FormatText("Ranks", 1, 50));
        Assert.Equal("{0} {9}", texts.FormatText("Bad", 1));
        Assert.Equal("Rank {0} to {1}", texts.FormatText("Ranks"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("nonsense")]
    [InlineData("""{"TableText": [{"ID": "New"}, 5]}""")]
    public void A_file_that_cannot_be_read_adds_nothing(string json)
    {
        // In the last case a row comes before the broken one, and it mustn't be added either.
        Assert.False(texts.AddJson(json));
        Assert.Equal(3, texts.Count);
    }
}
