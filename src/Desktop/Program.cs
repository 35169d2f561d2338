using Honeymoor.Engine;

return DesktopHost.Run("Honeymoor", args, static runtime => { });
