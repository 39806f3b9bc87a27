using System.Runtime.InteropServices;

namespace WindingKeep.Desktop;

/// <summary>Writes the user's language into the environment variable where the game looks for it. Windows and macOS keep it elsewhere.</summary>
static unsafe class UserLanguage
{
    const string Place = "LANG";

    public static void Tell()
    {
        if (!string.IsNullOrEmpty(Environment.GetEnvironmentVariable(Place))) return;
        using var wanted = SDL_GetPreferredLocales();
        if (wanted is { Count: > 0 }) Environment.SetEnvironmentVariable(Place, $"{Read(wanted[0].language)}_{Read(wanted[0].country)}");
    }

    static string? Read(byte* text) => Marshal.PtrToStringUTF8((nint)text);
}
