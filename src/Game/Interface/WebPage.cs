using System.ComponentModel;
using System.Diagnostics;

namespace WindingKeep.Interface;

/// <summary>Opens an address in the player's browser.</summary>
public static class WebPage
{
    /// <summary>Only whole http and https addresses: they come from tables that may have been downloaded.</summary>
    public static bool IsSafe(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);

    /// <summary>Without a browser the address is shown to be copied.</summary>
    public static void Open(string? address)
    {
        if (!IsSafe(address)) return;
        var page = new Uri(address!).AbsoluteUri;
        if (!Start(page)) Show("OpenAddress", page);
    }

    /// <summary>Where there is a newer game. Without a store the player hears at least what is needed.</summary>
    public static void OpenStore(string? named = null)
    {
        var address = IsSafe(named) ? named : ConfigManager.GetAndroidURL();
        if (IsSafe(address)) Open(address);
        else PopupMessage.Say("client_upgrade_notify_desc");
    }

    /// <summary>A letter that is begun in the player's mail program. Without one, the address is shown to be copied.</summary>
    public static void Write(string address, string subject, string body)
    {
        if (!Start($"mailto:{Uri.EscapeDataString(address).Replace("%40", "@", StringComparison.Ordinal)}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}")) Show("WriteToAddress", address);
    }

    static void Show(string text, string address) =>
        PopupConfirm.Create($"{Localization.Get(text)}\n{address}", () => World.Current.Input.Clipboard.Text = address, hasNoBtn: true, accept_label: Localization.Get("Btn_Copy"));

    static bool Start(string page)
    {
        var (program, words) = OperatingSystem.IsWindows() ? ("rundll32", new[] { "url.dll,FileProtocolHandler", page })
            : OperatingSystem.IsMacOS() ? ("open", new[] { page })
            : ("xdg-open", new[] { page });
        try
        {
            using var started = Process.Start(new ProcessStartInfo(program, words) { UseShellExecute = false });
            return started is not null;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }
}
