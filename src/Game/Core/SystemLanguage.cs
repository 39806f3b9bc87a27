namespace WindingKeep.Core;

/// <summary>Finds out the language and region of the user's system.</summary>
public static class SystemLanguage
{
    static readonly Dictionary<string, string> names = new()
    {
        ["en"] = "English", ["fr"] = "French", ["de"] = "German", ["es"] = "Spanish", ["pt"] = "Portuguese", ["ru"] = "Russian",
        ["it"] = "Italian", ["vi"] = "Vietnamese", ["ko"] = "Korean", ["ja"] = "Japanese", ["zh"] = "Chinese", ["th"] = "Thai",
        ["tr"] = "Turkish", ["id"] = "Indonesian", ["ar"] = "Arabic",
    };

    static readonly string[] settings = ["LC_ALL", "LC_MESSAGES", "LANG"];

    public static string Name => Of(Code);

    /// <summary>Two letters, like "VN". Empty when the system names no region.</summary>
    public static string Region => RegionOf(Code);

    /// <summary>The first of the settings that isn't empty, like "vi_VN.UTF-8". Empty when none is set.</summary>
    public static string Code => settings.Select(Environment.GetEnvironmentVariable).FirstOrDefault(code => !string.IsNullOrEmpty(code)) ?? "";

    /// <summary>Returns the English name of the language in a code like "vi_VN.UTF-8", and "English" for an unknown one.</summary>
    public static string Of(string code) => code.Length >= 2 && names.TryGetValue(code[..2].ToLowerInvariant(), out var name) ? name : "English";

    /// <summary>Returns "VN" for "vi_VN.UTF-8", and an empty text for a code without a region.</summary>
    public static string RegionOf(string code) => code.Length >= 5 && code[2] is '_' or '-' ? code[3..5].ToUpperInvariant() : "";
}
