/*
 * Starts the desktop game, or just one scene of it when the options name one, and returns what the
 * host's run gives back. The host calls the set-up block, which registers the assets and then
 * takes one of two ways: a gallery scene on a platform server, or the whole game at a local server
 * with its state in the data folder. Both ways leave what they started in the two outer variables,
 * so that the lines after the run can end it.
 */
using System.Text.Json.Nodes;
using Honeymoor.Engine;
using Honeymoor.Engine.Gallery;
using Honeymoor.Framework;
using Honeymoor.Game.Boot;
using Honeymoor.Game.DevTools;
using Honeymoor.Game.DevTools.Automation;
using Honeymoor.Game.DevTools.Scenes;
using Honeymoor.Game.Title;
using Honeymoor.Server;
using Honeymoor.Server.Platform;
using Korvath.Service;

GameServer? server = null;
ChromiumEngine? browser = null;
var ended = DesktopHost.Run("Honeymoor", args, runtime =>
{
    var content = Path.Combine(AppContext.BaseDirectory, "content");
    var options = runtime.Services.Get<DesktopOptions>();
    GameAssets.Register(runtime, content);
    GameAssets.RegisterSounds(runtime, content);
    // Not one scene but the whole game, at a server of its own that offers every way to sign in.
    var showsDoors = options.Scene == "SignIn";
    if (options.Scene is { } scene && !showsDoors)
    {
        ServicePage.Register(runtime.Scenes);
        ConsentPage.Register(runtime.Scenes);
        ServiceGallery.Register(runtime.Scenes);
        if (options.IsDeveloper) DeveloperScenes.Register(runtime);
        GalleryScenes.Register(runtime.Scenes, [ServicePage.Scene, .. ServiceGallery.Names, .. options.IsDeveloper ? DeveloperScenes.Standalone : []]);
        // Asked after the registrations above, since they add names, and before a server or
        // browser starts, so a wrong name leaves neither of them behind.
        if (!runtime.Scenes.CanLoad(scene)) throw new OptionException($"--scene finds no \"{scene}\".");
        // Only the consent page needs a whole game server. It goes into the outer variable to be
        // disposed of after the run; for other scenes that stays null.
        var platform = scene == ConsentPage.Scene ? (server = StartAsking(runtime, content)).Platform : new PlatformServer(content, runtime.Log.Warning);
        browser = PlatformService.Begin(runtime, platform, hasPages: true, isDeveloper: options.IsDeveloper);
        runtime.Scenes.Load(scene);
        return;
    }
    var seal = DocumentSeal.Create();
    var folder = runtime.Services.Get<Device>().DataFolder;
    if (showsDoors) folder = Directory.CreateDirectory(Path.Combine(folder, "SignIn")).FullName;
    server = LocalServer.Start(folder, content, seal, runtime.Log.Warning, options.IsDeveloper);
    if (showsDoors) OpenDoors(server.Documents.Configuration);
    // The server and the game's settings must get the same seal, or the game couldn't open the
    // documents that the server gives out.
    browser = PlatformService.Begin(runtime, server.Platform, seal, hasPages: true, options.IsDeveloper);
    TitleScene.Begin(runtime);
    if (options.IsDeveloper)
    {
        DeveloperTools.Begin(runtime);
        AutomationAgent.Begin(runtime);
    }
    LocalState.Begin(known => FindPlayerID(runtime, server, known));
    if (options.Play) LocalSignIn.Begin();
});
if (server is not null) await server.DisposeAsync();
if (browser is not null) await browser.Ended;
return ended;

// A publisher who has terms, and accounts of its own to keep the answers with.
static GameServer StartAsking(Runtime runtime, string content)
{
    var folder = Directory.CreateDirectory(Path.Combine(runtime.Services.Get<Device>().DataFolder, "Consent")).FullName;
    var server = LocalServer.Start(folder, content, DocumentSeal.Create(), runtime.Log.Warning);
    server.Platform.Terms = TermsData.Read(Path.Combine(content, "platform", "terms.json"));
    return server;
}

static void OpenDoors(JsonObject configuration)
{
    foreach (var door in (string[])["EnableSignInGoogle", "EnableSignInApple", "EnableSignInEmail"]) configuration[door] = true;
    // Whoever plays in this folder otherwise is somebody else.
    configuration["KorvathS"]!["Zone"] = "dev";
}

// Whoever wants to play needs the server's state, so it is here that its troubles come up.
static async Task<string> FindPlayerID(Runtime runtime, GameServer server, string? known)
{
    try
    {
        // This may continue on another thread after the wait, so the notice is posted to the
        // game's thread. The search for the ID doesn't wait for it to be shown.
        if (await server.FindRestoration() is { } restoration)
            runtime.MainThread.Post(() => StateNotice.Tell(restoration.CopyTime, restoration.IsWhole));
        return await server.FindOrMakeOwnPlayerID(known);
    }
    catch (StateFileException error)
    {
        // Turns the server's error into the one for data files, and keeps which file it was and
        // whether the disk was full.
        throw new DataFileException(error.File, error.IsDiskFull, error);
    }
}
