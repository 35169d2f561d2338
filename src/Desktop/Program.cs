using Honeymoor.Engine;
using Honeymoor.Engine.Gallery;
using Honeymoor.Framework;
using Honeymoor.Game.Boot;
using Honeymoor.Server;
using Honeymoor.Server.Platform;
using Korvath.Service;

GameServer? server = null;
var ended = DesktopHost.Run("Honeymoor", args, runtime =>
{
    var content = Path.Combine(AppContext.BaseDirectory, "content");
    GameAssets.Register(runtime, content);
    GameAssets.RegisterSounds(runtime, content);
    if (runtime.Services.Get<DesktopOptions>().Scene is { } scene)
    {
        ServicePage.Register(runtime.Scenes);
        ServiceGallery.Register(runtime.Scenes);
        GalleryScenes.Register(runtime.Scenes, [ServicePage.Scene, .. ServiceGallery.Names]);
        PlatformService.Begin(runtime, new PlatformServer(content, runtime.Log.Warning), isDeveloper: true);
        runtime.Scenes.Load(scene);
        return;
    }
    (server, var token) = LocalServer.Start(runtime.Services.Get<Device>().DataFolder, content, runtime.Log.Warning);
    LocalSignIn.Begin(runtime, server.Port, token, known => FindAccount(runtime, server, known));
    PlatformService.Begin(runtime, server.Platform);
    PlatformService.Start(runtime);
});
if (server is not null) await server.DisposeAsync();
return ended;

// Whoever wants to play needs the server's state, so it is here that its troubles come up.
static async Task<string> FindAccount(Runtime runtime, GameServer server, string? known)
{
    try
    {
        if (await server.FindRestoration() is { } restoration)
            runtime.MainThread.Post(() => StateNotice.Tell(restoration.CopyTime, restoration.IsWhole));
        return await server.FindOwnAccount(known);
    }
    catch (StateFileException error)
    {
        throw new DataFileException(error.File, error.IsDiskFull, error);
    }
}
