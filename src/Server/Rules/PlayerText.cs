using System.Text.RegularExpressions;

namespace WindingKeep.Server;

/// <summary>
/// What a player writes is read on the screens of others. What would change their texts, turn their direction, tower above the line or
/// cannot be seen at all is left out.
/// </summary>
static partial class PlayerText
{
    public static string Name(string text) => Invisible().Replace(Markup().Replace(text, ""), "").Trim();

    /// <summary>One line, with pictures and all that is shown as it stands.</summary>
    public static string Words(string text) => Turning().Replace(Breaks().Replace(text, " "), "").Trim();

    [GeneratedRegex("<[^<>]*>")]
    private static partial Regex Markup();

    // Some letters are nothing but room.
    [GeneratedRegex(@"[<>\p{C}\p{Z}\u115F\u1160\u2800\u3164\uFFA0-[ ]]|(?<=\p{M}\p{M})\p{M}")]
    private static partial Regex Invisible();

    [GeneratedRegex(@"[\p{Cc}\p{Zl}\p{Zp}]+")]
    private static partial Regex Breaks();

    [GeneratedRegex(@"[\u061C\u115F\u1160\u2800\u3164\uFFA0\u200B\u200E\u200F\u202A-\u202E\u2060-\u206F\uFEFF]|(?<=\p{M}\p{M})\p{M}")]
    private static partial Regex Turning();
}
