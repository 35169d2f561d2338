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
