/*
 * Pins which result NameRules.Check gives for a name and where NameRules.Cut shortens one.
 */
namespace Honeymoor.Tables.Tests.Texts;

public sealed class NameRulesTests
{
    /// <summary>
    /// A Hangul syllable takes twice the room of a Latin letter: 16 letters or 8 syllables fit,
    /// while 9 syllables would count as 18.
    /// </summary>
    [Theory]
    [InlineData("a", NameResultType.WrongLength)]
    [InlineData("ab", NameResultType.Success)]
    [InlineData("Honeymoor2", NameResultType.Success)]
    [InlineData("abcdefghijklmnop", NameResultType.Success)]
    [InlineData("abcdefghijklmnopq", NameResultType.WrongLength)]
    [InlineData("가나다라마바사아", NameResultType.Success)]
    [InlineData("가나다라마바사아자", NameResultType.WrongLength)]
    [InlineData("Jörgßé", NameResultType.Success)]
    [InlineData("a b", NameResultType.WrongCharacter)]
    [InlineData("ab\n", NameResultType.WrongCharacter)]
    [InlineData("Ωmega", NameResultType.WrongCharacter)]
    [InlineData("xqOWLx", NameResultType.BadWord)]
    public void Names_are_short_kind_and_legible(string name, NameResultType result)
    {
        var words = new TableBannedText();
        words.AddBannedNameWords("""{"Words": [{"BannedWord": "owl", "LogicType": "LogicType_A"}]}""");

        // The last argument says which letters are accepted. It turns down only Ω here, so the
        // other wrong characters have to fail by the rules themselves.
        Assert.Equal(result, NameRules.Check(name, words, static letter => letter.Value != 'Ω'));
    }

    [Fact]
    public void What_is_too_long_is_cut_between_characters() =>
        Assert.Equal(("가나다라마바사아", "abc"), (NameRules.Cut("가나다라마바사아자차"), NameRules.Cut("abc")));
}
