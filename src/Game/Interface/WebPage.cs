using System.ComponentModel;
using System.Diagnostics;

namespace WindingKeep.Interface;

/// <summary>Opens an address in the player's browser.</summary>
public static class WebPage
{
    /// <summary>Whatever the system hasn't refused by then is open, or asks the player.</summary>
    static readonly TimeSpan longestRefusal = TimeSpan.FromSeconds(5);

    /// <summary>Only whole http and https addresses: they come from tables that may have been downloaded.</summary>
    public static bool IsSafe(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);

    /// <summary>Without a browser the address is shown to be copied.</summary>
    public static void Open(string? address)
    {
        if (!IsSafe(address)) return;
        var page = new Uri(address!).AbsoluteUri;
        Start(page, () => PopupConfirm.Create($"{Localization.Get("OpenAddress")}\n{page}", () => World.Current.Input.Clipboard.Text = page,
            hasNoBtn: true, accept_label: Localization.Get("Btn_Copy")));
    }

    /// <summary>Where there is a newer game. Without a store the player hears at least what is needed.</summary>
    public static void OpenStore(string? named = null)
    {
        var address = IsSafe(named) ? named : ConfigManager.GetAndroidURL();
        if (IsSafe(address)) Open(address);
        else PopupMessage.Say("client_upgrade_notify_desc");
    }

    /// <summary>A letter that is begun in the player's mail program. Without one, or without an address, it is copied, and the player hears what to do with it.</summary>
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

    /// <summary>Many a system has something that opens addresses, and nothing for this one.</summary>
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
