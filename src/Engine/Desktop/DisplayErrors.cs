using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Honeymoor.Engine;

/// <summary>Requests that a Linux display refuses.</summary>
internal static unsafe partial class DisplayErrors
{
    /// <summary>
    /// Lets the program live with them: the library of X11 ends it otherwise, for instance where OpenGL has no driver, and the
    /// window never gets to do without. To be called before the first window, whose makers keep the handler that they find.
    /// </summary>
    public static void Survive()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetErrorHandler(&GoOn);
        }
        catch (DllNotFoundException)
        {
            // Then the display is of another kind.
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int GoOn(nint display, nint error) => 0;

    [LibraryImport("libX11.so.6", EntryPoint = "XSetErrorHandler")]
    private static partial nint SetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);
}
