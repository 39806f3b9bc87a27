using System.Runtime.InteropServices;

namespace WindingKeep.Desktop;

/// <summary>Makes the C library of Linux return the memory of freed images to the system.</summary>
static partial class NativeMemory
{
    const int MmapThreshold = -3, Bytes = 64 << 10;

    /// <summary>
    /// Makes the library return the memory of a large image as soon as the image is freed. It would otherwise keep more and
    /// more of it. Other systems don't need this.
    /// </summary>
    public static void GiveBackImages()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            mallopt(MmapThreshold, Bytes);
        }
        // Some Linux systems have another C library, which returns memory by itself.
        catch (Exception missing) when (missing is DllNotFoundException or EntryPointNotFoundException) { }
    }

    /// <summary>Returns the holes that small images leave when they are freed. They add up to tens of megabytes in an hour.</summary>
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
