using Shared.StaticData.Rules;

namespace Honeymoor.Tables.Tests.Rules;

/// <summary>The data that the game ships with, through the loader that the game uses.</summary>
public sealed class GameContentTests
{


    [Fact]
    public void The_game_s_data_keeps_every_rule()
    {
        var folder = new ContentFolder(Path.Combine(AppContext.BaseDirectory, "content"));
        var context = new StaticDataContext();
        context.Load2(folder.ReadGameTables());
        context.AddTables(folder.ReadServerTables());
        context.PostProcess();

        var faults = ContentRules.Check(new ContentScope(context, folder.Languages.ToDictionary(code => code, code => Texts(folder, code)), _ => true));

        Assert.True(faults.Count == 0, $"{faults.Count} faults\n{string.Join('\n', faults.Take(50))}");
    }

    private static TextTableData Texts(ContentFolder folder, string language)
    {
        var texts = new TextTableData();
        foreach (var file in folder.ReadTexts(language).Where(file => file.Kind == "TableText"))
            Assert.True(texts.AddJson(file.Text), $"texts/{language}/{file.Name} can't be read");
        return texts;
    }
}
