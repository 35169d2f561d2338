namespace Honeymoor.Engine;

/// <summary>The services that every host can offer, with or without a window.</summary>
public static class StandardServices
{
    /// <param name="dataFolder">Where preferences, credentials and downloads are kept.</param>
    /// <param name="contentFolder">The files that came with the game; the folder "content" beside the program when none is given.</param>
    public static void AddTo(Runtime runtime, string dataFolder, string? contentFolder = null)
    {
        var content = contentFolder ?? Path.Combine(AppContext.BaseDirectory, "content");
        var services = runtime.Services;
        services.Add(TimeProvider.System);
        services.Add(new Device(dataFolder));
        services.Add(new Preferences(Path.Combine(dataFolder, "preferences.json"), runtime.Log));
        services.Add(new ProtectedStore(dataFolder, runtime.Log));
        services.Add<IClipboard>(new PrivateClipboard());
        services.Add(new Assets(runtime, new AssetDelivery(content, Path.Combine(dataFolder, "downloads"), new FolderSource(content), runtime.Log)));
        services.Add(new AudioPlayer(runtime));
    }
}
