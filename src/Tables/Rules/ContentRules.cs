namespace Shared.StaticData.Rules;

/// <summary>Every rule for the game's data.</summary>
public static class ContentRules
{
    public static IReadOnlyList<IContentRule> All { get; } =
    [
        new UniqueIdRule(),
        new RowRefRule(),
        new MetaRefRule(),
        new StateRefRule(),
        new EnumRule(),
        new LanguageRule(),
        new TextIdRule(),
        new PlaceholderRule(),
        new TranslationRule(),
        new WordRule(),
        new AssetKeyRule(),
        new VerifyRule(),
        new WarningRule(),
        new ChainRule(),
        new RankBandRule(),
        new GrowthRule(),
        new ChanceRule(),
        new FixedRowRule(),
        new ConstantRule(),
    ];

    /// <summary>Everything wrong in the data, which must be loaded and post-processed.</summary>
    public static List<ContentFault> Check(ContentScope content) => [.. All.SelectMany(rule => rule.Check(content))];
}
