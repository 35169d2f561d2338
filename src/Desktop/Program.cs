using Honeymoor.Engine;
using Honeymoor.Game.Framework;

return DesktopHost.Run("Honeymoor", args, static runtime =>
{
    var content = Path.Combine(AppContext.BaseDirectory, "content");
    GameAssets.Register(runtime, content);
    GameAssets.RegisterSounds(runtime, content);
});
