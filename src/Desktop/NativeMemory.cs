using System.Runtime.InteropServices;

namespace WindingKeep.Desktop;

/// <summary>How the C library of Linux deals with freed images.</summary>
static partial class NativeMemory
{
    const int MmapThreshold = -3, Bytes = 64 << 10;

    /// <summary>It would keep more and more for itself, after each large image that was freed. Other systems don't.</summary>
    public static void GiveBackImages()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            mallopt(MmapThreshold, Bytes);
        }
        // Some Linux systems have another C library, which gives back by itself.
        catch (Exception missing) when (missing is DllNotFoundException or EntryPointNotFoundException) { }
    }

    /// <summary>Small images leave holes when they are freed, which add up to tens of megabytes in an hour.</summary>
    public static void GiveBackHoles()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            malloc_trim(0);
        }
        catch (Exception missing) when (missing is DllNotFoundException or EntryPointNotFoundException) { }
    }

    [LibraryImport("libc.so.6")]
    private static partial int mallopt(int parameter, int value);

    [LibraryImport("libc.so.6")]
    private static partial int malloc_trim(nuint keep);
}
