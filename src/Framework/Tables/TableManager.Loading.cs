using Shared.StaticData;
using Shared.StaticData.Infos;

namespace Honeymoor.Framework;

public sealed partial class TableManager
{
    private static readonly string[] BuiltInTexts = ["TableText.Text_TableSystemText", "TableText.Text_TableUIText"];

    private Task<StaticDataContext>? _ahead;

    private Engine.Assets? Assets => Runtime.Services.Find<Engine.Assets>();

    /// <summary>The languages alone, which are needed before anything is downloaded.</summary>
    public void LoadData()
    {
        if (Assets?.Load<string>(GameAssets.Languages) is not { Result: { } table } handle) return;
        GetGroup<TableLanguage>()?.Clear();
        Context.Load(nameof(TableLanguage), table);
        handle.Release();
    }

    /// <summary>The texts of the first screens, in the present language. A system text wins over one of the interface.</summary>
    public void LoadText()
    {
        ClearTexts();
        if (Assets?.Load<IReadOnlyList<TextFile>>(GameAssets.Texts + LanguageCode) is not { Result: { } files } handle) return;
        foreach (var name in BuiltInTexts)
        {
            foreach (var file in files.Where(file => file.Name == name)) AddTexts(file);
        }
        handle.Release();
    }

    /// <summary>Begins to read the design tables for <see cref="LoadDataAsync"/>, while the game still has other things to do.</summary>
    public void ReadAhead() => _ahead ??= ReadTables();

    /// <summary>Files have changed, so what was read ahead is old.</summary>
    public void ForgetAhead() => _ahead = null;

    /// <summary>All design tables, then all texts. After a failure the old tables are back and the error goes to the caller.</summary>
    public async Task LoadDataAsync()
    {
        var tables = _ahead ?? ReadTables();
        _ahead = null;
        Context.Replace(await tables);
        foreach (var warning in Context.Warnings) Runtime.Log.Warning(warning);
        await LoadTextAsync();
        IsInit = true;
    }

    /// <summary>All texts and banned words of the present language. When there are none, the old ones stay.</summary>
    public async Task LoadTextAsync()
    {
        var key = GameAssets.Texts + LanguageCode;
        if (await Core.LoadAssetAsync<IReadOnlyList<TextFile>>(key, dir: "") is not { Count: > 0 } files) return;
        // The player may have chosen yet another language meanwhile.
        if (key != GameAssets.Texts + LanguageCode) return;
        ClearTexts();
        TableBannedText.Clear();
        foreach (var file in files)
        {
            if (file.Kind == "TableText") AddTexts(file);
            else TableBannedText.Add(file);
        }
        Core.ReleaseLabel(key);
    }

    private static async Task<StaticDataContext> ReadTables()
    {
        var asset = await Core.LoadAssetAsyncWithLabel<StaticInfoAsset>(GameAssets.Tables)
            ?? throw new InvalidDataException("The asset with the design tables is missing.");
        var tables = await Task.Run(() => StaticDataContext.Of(asset));
        Core.ReleaseLabel(GameAssets.Tables);
        return tables;
    }

    /// <summary>What comes next is in the present language.</summary>
    private void ClearTexts()
    {
        TextTableData.ClearTable();
        TextTableData.Culture = Languages.CultureOf(LanguageCode);
    }

    private void AddTexts(TextFile file)
    {
        if (!TextTableData.AddJson(file.Text)) Runtime.Log.Error($"The texts of \"{file.Name}\" can't be read to their end.");
    }
}
