using Shared.StaticData.Rules;

namespace Honeymoor.Tables.Tests.Rules;

/// <summary>The data that the game ships with, through the loader that the game uses.</summary>
public sealed class GameContentTests
{
    private static readonly ContentFolder Folder = new(Path.Combine(AppContext.BaseDirectory, "content"));

    private static readonly Lazy<ContentScope> Content = new(Load);

    public static TheoryData<string> Rules => [.. ContentRules.All.Select(rule => rule.GetType().Name)];

    [Theory]
    [MemberData(nameof(Rules))]
    public void The_data_keeps_every_rule(string name)
    {
        var faults = ContentRules.All.Single(rule => rule.GetType().Name == name).Check(Content.Value).ToArray();
        Assert.True(faults.Length == 0, $"{faults.Length} faults\n{string.Join('\n', faults.Take(50))}");
    }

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
        context.PostProcess();
        return new ContentScope(context, Folder.Languages.ToDictionary(code => code, Texts), _ => true);
    }

    private static TextTableData Texts(string language)
    {
        var texts = new TextTableData();
        foreach (var file in Folder.ReadTexts(language).Where(file => file.Kind == "TableText"))
            Assert.True(texts.AddJson(file.Text), $"texts/{language}/{file.Name} can't be read");
        return texts;
    }
}
