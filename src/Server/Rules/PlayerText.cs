using System.Text.RegularExpressions;

namespace WindingKeep.Server;

/// <summary>
/// Cleans what a player writes before others read it. Removes markup, characters that turn the direction of the text, marks piled up on a
/// letter, and characters that can't be seen.
/// </summary>
static partial class PlayerText
{
    /// <summary>Cleans the name of a player or a clan.</summary>
    public static string Name(string text) => Invisible().Replace(Markup().Replace(text, ""), "").Trim();

    /// <summary>Cleans a chat message or a clan's description. It becomes a single line. Emoji stay, and markup is shown as it was typed.</summary>
    public static string Words(string text) => Disruptive().Replace(Breaks().Replace(text, " "), "").Trim();

    [GeneratedRegex("<[^<>]*>")]
    private static partial Regex Markup();

    // The letters listed by number are drawn as empty space, although they don't belong to the classes of invisible characters.
    [GeneratedRegex(@"[<>\p{C}\p{Z}\u115F\u1160\u2800\u3164\uFFA0-[ ]]|(?<=\p{M}\p{M})\p{M}")]
    private static partial Regex Invisible();

    [GeneratedRegex(@"[\p{Cc}\p{Zl}\p{Zp}]+")]
    private static partial Regex Breaks();

    [GeneratedRegex(@"[\u061C\u115F\u1160\u2800\u3164\uFFA0\u200B\u200E\u200F\u202A-\u202E\u2060-\u206F\uFEFF]|(?<=\p{M}\p{M})\p{M}")]
    private static partial Regex Disruptive();
}
