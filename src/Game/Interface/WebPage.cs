using System.ComponentModel;
using System.Diagnostics;

namespace WindingKeep.Interface;

/// <summary>Opens an address in the player's browser, or a letter in the mail program.</summary>
public static class WebPage
{
    /// <summary>
    /// How long to wait for the system's refusal. If the opener still runs after that, the page is open or the opener is
    /// asking the player.
    /// </summary>
    static readonly TimeSpan longestRefusal = TimeSpan.FromSeconds(5);

    /// <summary>
    /// True only for absolute http and https addresses. They come from tables that may have been downloaded, so they can't be
    /// trusted.
    /// </summary>
    public static bool IsSafe(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);

    /// <summary>
    /// Opens the address in the browser. If that fails, a dialog shows the address and offers to copy it. Ignores unsafe
    /// addresses.
    /// </summary>
    public static void Open(string? address)
    {
        if (!IsSafe(address)) return;
        var page = new Uri(address!).AbsoluteUri;
        Start(page, () => PopupConfirm.Create($"{Localization.Get("OpenAddress")}\n{page}", () => World.Current.Input.Clipboard.Text = page,
            hasNoBtn: true, accept_label: Localization.Get("Btn_Copy")));
    }

    /// <summary>Opens the page that offers a newer game. Without an address for it, a message says at least that an update is needed.</summary>
    public static void OpenStore(string? named = null)
    {
        var address = IsSafe(named) ? named : ConfigManager.GetAndroidURL();
        if (IsSafe(address)) Open(address);
        else PopupMessage.Say("client_upgrade_notify_desc");
    }

    /// <summary>
    /// Begins a letter in the player's mail program. Without such a program or an address, the letter is copied and a dialog
    /// says what to do with it.
    /// </summary>
    public static void Write(string address, string subject, string body)
    {
        if (address.Length == 0) Copy($"{subject}\n\n{body}", Localization.Get("ReportCopied"));
        else Start($"mailto:{Uri.EscapeDataString(address).Replace("%40", "@", StringComparison.Ordinal)}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}",
            () => Copy($"{address}\n{subject}\n\n{body}", Localization.Format("LetterCopied", address)));
    }

    static void Copy(string letter, string news)
    {
        World.Current.Input.Clipboard.Text = letter;
        PopupConfirm.Create(news, null);
    }

    /// <summary>
    /// Starts the system's program for opening addresses. Many systems have one that can't open this kind of address: then it
    /// exits with an error, and <paramref name="otherwise"/> runs.
    /// </summary>
    static void Start(string page, Action otherwise)
    {
        var (program, words) = OperatingSystem.IsWindows() ? ("rundll32", new[] { "url.dll,FileProtocolHandler", page })
            : OperatingSystem.IsMacOS() ? ("open", new[] { page })
            : ("xdg-open", new[] { page });
        try
        {
            var (opener, world) = (Process.Start(new ProcessStartInfo(program, words) { UseShellExecute = false })!, World.Current);
            Task.Run(() =>
            {
                using (opener)
                    if (opener.WaitForExit(longestRefusal) && opener.ExitCode != 0) world.Enqueue(otherwise);
            });
        }
        catch (Win32Exception)
        {
            otherwise();
        }
    }
}
