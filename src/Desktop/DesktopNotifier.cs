using System.ComponentModel;
using System.Diagnostics;

namespace WindingKeep.Desktop;

/// <summary>
/// Speaks through the notifications of a Linux desktop. What is to be said later waits with the timers of the user's session. Where
/// there is neither, nothing is said.
/// </summary>
/// <param name="programs">The folder of the programs that are asked. Without one the system knows where they are.</param>
sealed class DesktopNotifier(string programs = "") : INotifier
{
    public void Show(string title, string text) => Run([.. Say(title, text)]);

    public void ShowAt(DateTime moment, int id, string title, string text) => Run(
    [
        "systemd-run", "--user", "--quiet", "--collect", $"--unit={UnitOf(id)}", $"--on-calendar={moment.ToUniversalTime():yyyy-MM-dd HH:mm:ss} UTC",
        // It reads a variable in every dollar.
        .. Say(title, text).Select(static word => word.Replace("$", "$$", StringComparison.Ordinal)),
    ]);

    /// <summary>The game doesn't wait for it.</summary>
    public void Cancel(IReadOnlyCollection<int> ids) => _ = Task.Run(() => Run(["systemctl", "--user", "--quiet", "stop", .. ids.Select(static id => UnitOf(id) + ".timer")]));

    static string UnitOf(int id) => $"winding-keep-reminder-{id}";

    static string[] Say(string title, string text) => ["notify-send", "--app-name=Winding Keep", "--", title, text];

    /// <summary>No shell reads the words.</summary>
    void Run(string[] command)
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            using var said = Process.Start(new ProcessStartInfo(Path.Combine(programs, command[0]), command[1..]) { UseShellExecute = false, RedirectStandardError = true });
        }
        catch (Win32Exception)
        {
            // The desktop has no such program.
        }
    }
}
