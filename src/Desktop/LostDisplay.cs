using System.Runtime.InteropServices;
using System.Runtime.CompilerServices;

namespace WindingKeep.Desktop;

/// <summary>
/// Runs a last action when the display is lost. Logging out of a desktop may cut the connection to X without any event, and X
/// then ends the program at once.
/// </summary>
static unsafe partial class LostDisplay
{
    static Action? last;

    /// <summary>Sets what is still done before X ends the program. It must not touch the window any more.</summary>
    public static void Before(Action act)
    {
        if (!OperatingSystem.IsLinux()) return;
        last = act;
        try
        {
            XSetIOErrorHandler(&End);
        }
        // Some desktops work without X. They tell programs that the session ends.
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
