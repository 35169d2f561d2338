using System.Text.Json;

namespace Honeymoor.Server.Platform;

/// <summary>What players are asked before they may play. Whoever publishes the game gives it; the local game asks nothing.</summary>
public sealed class TermsData
{
    private static readonly JsonSerializerOptions Format = new(JsonSerializerDefaults.Web);

    /// <summary>Asked for together, in this order.</summary>
    public List<Term> All { get; init; } = [];

    /// <summary>Asked for alone, where the game names them.</summary>
    public List<Term> Single { get; init; } = [];

    /// <summary>Children's parents have a page on which they agree or refuse.</summary>
    public bool AsksParents { get; init; }

    /// <summary>Reads it from a file.</summary>
    public static TermsData Read(string file) => JsonSerializer.Deserialize<TermsData>(File.ReadAllBytes(file), Format)!;

    internal Term? Find(string code) => All.Concat(Single).FirstOrDefault(term => term.Code == code);
}

/// <param name="Code">What agreements name it by.</param>
/// <param name="IsRequired">Nobody gets in without agreeing to it.</param>
/// <param name="Texts">By the code of their language.</param>
public sealed record Term(string Code, bool IsRequired, Dictionary<string, TermText> Texts)
{
    /// <summary>For a language that has no texts, those of the first one.</summary>
    internal TermText TextFor(string? language) => language is not null && Texts.TryGetValue(language, out var text) ? text : Texts.Values.First();
}

/// <param name="Page">The paragraphs of its page; without any it has none.</param>
/// <param name="Agreed">Said to whoever agrees; "{gameName}" and "{agreeDate}" are filled in.</param>
/// <param name="Refused">Said to whoever doesn't.</param>
public sealed record TermText(string Title, string[]? Page = null, string? Agreed = null, string? Refused = null);
