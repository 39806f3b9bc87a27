using System.ComponentModel;
using System.Diagnostics;

namespace WindingKeep.Desktop;

/// <summary>
/// Shows notifications on a Linux desktop. Those for later wait as timers of the user's session. Where the desktop has no
/// programs for this, nothing is shown.
/// </summary>
/// <param name="programs">The folder of the programs that are started. When it is empty, the system looks for them.</param>
sealed class DesktopNotifier(string programs = "") : INotifier
{
    public void Show(string title, string text) => Run([.. Say(title, text)]);

    public void ShowAt(DateTime moment, int id, string title, string text) => Run(
    [
        "systemd-run", "--user", "--quiet", "--collect", $"--unit={UnitOf(id)}", $"--on-calendar={moment.ToUniversalTime():yyyy-MM-dd HH:mm:ss} UTC",
        // systemd-run reads a dollar as the start of a variable, and two as a plain dollar.
        .. Say(title, text).Select(static word => word.Replace("$", "$$", StringComparison.Ordinal)),
    ]);

    /// <summary>Removes waiting notifications. This runs in the background, so that the game doesn't wait for it.</summary>
    public void Cancel(IReadOnlyCollection<int> ids) => _ = Task.Run(() => Run(["systemctl", "--user", "--quiet", "stop", .. ids.Select(static id => UnitOf(id) + ".timer")]));

    static string UnitOf(int id) => $"winding-keep-reminder-{id}";

    static string[] Say(string title, string text) => ["notify-send", "--app-name=Winding Keep", "--", title, text];

    /// <summary>Starts a program. There is no shell in between, so no text can be taken for a command.</summary>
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
