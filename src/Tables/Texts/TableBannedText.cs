namespace Shared.StaticData;

/// <summary>Masks banned words in chat and finds them in names, whatever their letter case.</summary>
public sealed class TableBannedText
{
    private const char Mask = '*';

    private const string ChatWords = "TableBannedWordChat";
    private const string NameWords = "TableBannedWordName";

    private readonly List<TableBannedTextElement> _chatWords = [];
    private readonly List<TableBannedTextElement> _nameWords = [];

    /// <summary>Takes the words of a text file, if it is a list of them.</summary>
    /// <returns>Whether it is.</returns>
    /// <exception cref="System.Text.Json.JsonException">The text holds no word list.</exception>
    public bool Add(TextFile file)
    {
        switch (file.Kind)
        {
            case ChatWords:
                AddBannedChatWords(file.Text);
                return true;
            case NameWords:
                AddBannedNameWords(file.Text);
                return true;
            default:
                return false;
        }
    }

    /// <exception cref="System.Text.Json.JsonException">The text holds no word list.</exception>
    public void AddBannedChatWords(string json) => Add(_chatWords, json);

    /// <exception cref="System.Text.Json.JsonException">The text holds no word list.</exception>
    public void AddBannedNameWords(string json) => Add(_nameWords, json);

    public void Clear()
    {
        _chatWords.Clear();
        _nameWords.Clear();
    }

    /// <summary>The chat on one line, with a star for each letter of a banned word.</summary>
    public string ReplaceChat(string chat)
    {
        chat = chat.ReplaceLineEndings(" ");
        var lowered = chat.ToLowerInvariant();
        var masked = chat.ToCharArray();
        foreach (var word in _chatWords)
        {
            if (word.LogicType == eDefineLogicType.LogicType_A) MaskEverywhere(lowered, word.BannedWord, masked);
            else if (word.LogicType == eDefineLogicType.LogicType_B) MaskWholeWord(lowered, word.BannedWord, masked);
        }
        return new string(masked);
    }

    /// <summary>Whether a name holds a banned word, or begins a word with one, by the word's rule.</summary>
    public bool ContainBannedWordsName(string name)
    {
        var lowered = name.ToLowerInvariant();
        return _nameWords.Exists(word => word.LogicType switch
        {
            eDefineLogicType.LogicType_A => lowered.Contains(word.BannedWord, StringComparison.Ordinal),
            eDefineLogicType.LogicType_B => FindAtWordStart(lowered, word.BannedWord) >= 0,
            _ => false,
        });
    }

    private static void Add(List<TableBannedTextElement> words, string json)
    {
        foreach (var word in TableJson.ReadRows<TableBannedTextElement>(json))
        {
            if (string.IsNullOrEmpty(word?.BannedWord)) continue;
            word.BannedWord = word.BannedWord.ToLowerInvariant();
            words.Add(word);
        }
    }

    private static void MaskEverywhere(string text, string word, char[] masked)
    {
        var start = text.IndexOf(word, StringComparison.Ordinal);
        while (start >= 0)
        {
            Array.Fill(masked, Mask, start, word.Length);
            start = text.IndexOf(word, start + word.Length, StringComparison.Ordinal);
        }
    }

    // Only the first match of a text is masked, and only when a space or the end follows it.
    private static void MaskWholeWord(string text, string word, char[] masked)
    {
        var start = FindAtWordStart(text, word);
        if (start < 0) return;
        var end = start + word.Length;
        if (end < text.Length && text[end] != ' ') return;
        for (var i = start; i < end; i++)
        {
            if (masked[i] != ' ') masked[i] = Mask;
        }
    }

    /// <summary>Where the first match begins that starts the text or follows a space; -1 for none.</summary>
    private static int FindAtWordStart(string text, string word)
    {
        var matched = 0;
        var mayGoOn = true;
        for (var i = 0; i < text.Length; i++)
        {
            var letterFits = mayGoOn && text[i] == word[matched];
            if (mayGoOn) matched = letterFits ? matched + 1 : 0;
            if (matched == word.Length) return i - matched + 1;
            mayGoOn = letterFits || text[i] == ' ';
        }
        return -1;
    }

    public sealed class TableBannedTextElement
    {
        public string BannedWord { get; set; } = "";
        public eDefineLogicType LogicType { get; set; }
    }
}
