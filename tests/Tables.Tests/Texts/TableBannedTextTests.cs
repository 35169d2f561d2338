/*
 * Checks the two uses of TableBannedText: masking words in chat and refusing names. Each case
 * fills a new filter from a small JSON text with one word and its rule.
 */
namespace Honeymoor.Tables.Tests.Texts;

public sealed class TableBannedTextTests
{
    /// <summary>
    /// Rule 0 masks a word anywhere, even inside "abad". Rule 1 wants it to stand alone and looks
    /// at its first occurrence only, so "badly bad" stays. An unknown rule or an empty word masks
    /// nothing.
    /// </summary>
    [Theory]
    [InlineData("Bad word", "bad", 0, "*** word")]
    [InlineData("abad", "bad", 0, "a***")]
    [InlineData("abad", "bad", 1, "abad")]
    [InlineData("bad bad", "bad", 1, "*** bad")]
    [InlineData("bad bad", "bad", 0, "*** ***")]
    [InlineData("badly bad", "bad", 1, "badly bad")]
    [InlineData("so BAD", "Bad", 1, "so ***")]
    [InlineData("a bad guy", "bad guy", 1, "a *** ***")]
    [InlineData("one\ntwo", "bad", 0, "one two")]
    [InlineData("bad", "bad", 7, "bad")]
    [InlineData("bad", "", 0, "bad")]
    public void Banned_words_are_masked_in_chat(string chat, string word, int rule, string masked)
    {
        var filter = new TableBannedText();
        filter.AddBannedChatWords($$"""{"Words": [{"BannedWord": "{{word}}", "LogicType": {{rule}}}]}""");
        Assert.Equal(masked, filter.ReplaceChat(chat));
        filter.Clear();
        // Line breaks become spaces even when no words are left.
        Assert.Equal(chat.Replace('\n', ' '), filter.ReplaceChat(chat));
    }

    /// <summary>
    /// LogicType_A finds the word anywhere, LogicType_B only where a word of the name begins.
    /// </summary>
    [Theory]
    [InlineData("Badman", "LogicType_A", true)]
    [InlineData("Badman", "LogicType_B", true)]
    [InlineData("Mrbad", "LogicType_A", true)]
    [InlineData("Mrbad", "LogicType_B", false)]
    [InlineData("Mr Badman", "LogicType_B", true)]
    public void Names_are_refused_by_the_words_rule(string name, string rule, bool banned)
    {
        var filter = new TableBannedText();
        Assert.False(filter.ContainBannedWordsName(name));
        filter.AddBannedNameWords($$"""{"Words": [{"BannedWord": "bad", "LogicType": "{{rule}}"}]}""");
        Assert.Equal(banned, filter.ContainBannedWordsName(name));
    }
}
