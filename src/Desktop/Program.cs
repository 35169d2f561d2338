using Honeymoor.Engine;
using Honeymoor.Game.Framework;

return DesktopHost.Run("Honeymoor", args, static runtime =>
    new SoundBook(Path.Combine(AppContext.BaseDirectory, "content", "sounds")).Register(runtime.Services.Get<Assets>(), Core.AssetDirectory, "Sound"));
