namespace Korvath.Service;

/// <summary>Data that came with the game and is found by path: one JSON file for each.</summary>
internal static class ServiceResources
{
    private const string Folder = "service/";

    public static void Register(Assets assets)
    {
        string? Find(string path) => assets.Files.Find($"{Folder}{path}.json");
        assets.RegisterFolder<byte[]>(Folder, path => Find(path) is not null, path => File.ReadAllBytes(Find(path)!));
    }

    /// <summary>
    /// Reads on another thread once what every start reads. The first look at a kind of data takes its time, which the frame
    /// doesn't have.
    /// </summary>
    public static Task ReadAhead(Assets assets) => Task.Run(() =>
    {
        void Read<T>(string path)
        {
            if (assets.Files.Find($"{Folder}{path}.json") is { } file) JsonComplex.TryGetFromBytearray(File.ReadAllBytes(file), out T? _);
        }
        Read<ConfigurationDataObject>("KorvathConfiguration");
        Read<EmailAuthConfigurationDataObject>("KorvathEmailAuthConfiguration");
        Read<LocalizationLanguageTable>(LocalizationLanguageTable.Path);
        Read<LocalizationStringTableData>("Localization/en/Localization");
        Read<ThemeAsset>("Theme/Light");
        JsonComplex.TryGetFromText(JsonComplex.ToJson(default(Vexa2Response)), out Vexa2Response _);
        JsonComplex.TryGetFromText(JsonComplex.ToJson(default(Vexa2LocationData)), out Vexa2LocationData _);
    });

    /// <summary>Reads the data of a path; none when there is none, or when it can't be read, which is an error of the content.</summary>
    public static T? Load<T>(string path) where T : class
    {
        var runtime = ServiceHost.Current.Runtime;
        var assets = runtime.Services.Get<Assets>();
        if (!assets.Knows<byte[]>(Folder + path)) return null;
        var file = assets.Load<byte[]>(Folder + path);
        var isRead = JsonComplex.TryGetFromBytearray(file.Result, out T? data);
        file.Release();
        if (!isRead) runtime.Log.Error($"The service's data \"{path}\" can't be read.");
        return data;
    }
}
