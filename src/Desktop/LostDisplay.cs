using System.Runtime.InteropServices;
using System.Runtime.CompilerServices;

namespace WindingKeep.Desktop;

/// <summary>Whoever logs out of a desktop may take its display away without a word. X then ends the program on the spot.</summary>
static unsafe partial class LostDisplay
{
    static Action? last;

    /// <summary>What is still done then. It must not touch the window any more.</summary>
    public static void Before(Action act)
    {
        if (!OperatingSystem.IsLinux()) return;
        last = act;
        try
        {
            XSetIOErrorHandler(&End);
        }
        // Some desktops do without X, and say when they end.
        catch (Exception missing) when (missing is DllNotFoundException or EntryPointNotFoundException) { }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int End(nint display)
    {
        last?.Invoke();
        return 0;
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);
}
