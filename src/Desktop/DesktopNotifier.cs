using System.ComponentModel;
using System.Diagnostics;
using WindingKeep.Services;

namespace WindingKeep.Desktop;

/// <summary>Speaks through the notifications of a Linux desktop. Where there are none, nothing is said.</summary>
sealed class DesktopNotifier : INotifier
{
    public void Show(string title, string text)
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            using var told = Process.Start(new ProcessStartInfo("notify-send", ["--app-name=Winding Keep", "--", title, text]) { UseShellExecute = false });
        }
        catch (Win32Exception)
        {
            // The desktop has no such program.
        }
    }
}
