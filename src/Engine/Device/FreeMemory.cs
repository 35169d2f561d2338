using System.Runtime.InteropServices;

namespace Honeymoor.Engine;

/// <summary>Memory of images, music and the like that the program has let go of.</summary>
public static partial class FreeMemory
{
    /// <summary>
    /// Gives it back to the system. The game makes so little garbage that nobody would collect it for long, and the C library
    /// of most Linux systems keeps what it gets for later: some hundred megabytes after an evening of play. It takes longer than
    /// a frame, so the screen should be covered.
    /// </summary>
    public static void GiveBack()
    {
        GC.Collect();
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            Trim(0);
        }
        catch (EntryPointNotFoundException)
        {
            // Other C libraries don't know the call, and don't need it.
        }
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint kept);
}
