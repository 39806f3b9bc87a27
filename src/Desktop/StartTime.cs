using System.Diagnostics;

namespace WindingKeep.Desktop;

/// <summary>Prints the milliseconds since the process began, for the bench.</summary>
static class StartTime
{
    public static void Print()
    {
        using var self = Process.GetCurrentProcess();
        var passed = TimeProvider.System.GetLocalNow().DateTime - self.StartTime;
        Console.WriteLine(passed.TotalMilliseconds.ToString("0"));
    }
}
