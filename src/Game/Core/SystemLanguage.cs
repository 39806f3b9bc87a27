namespace WindingKeep.Core;

/// <summary>The language of the user's system by its English name.</summary>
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

    /// <summary>Where the user's system is at home, by two letters.</summary>
    public static string Region => RegionOf(Code);

    /// <summary>The first setting that says something counts; an empty one is none.</summary>
    public static string Code => settings.Select(Environment.GetEnvironmentVariable).FirstOrDefault(code => !string.IsNullOrEmpty(code)) ?? "";

    /// <summary>From a code like "vi_VN.UTF-8".</summary>
    public static string Of(string code) => code.Length >= 2 && names.TryGetValue(code[..2].ToLowerInvariant(), out var name) ? name : "English";

    /// <summary>"VN" from a code like "vi_VN.UTF-8"; nothing from one that names no region.</summary>
    public static string RegionOf(string code) => code.Length >= 5 && code[2] is '_' or '-' ? code[3..5].ToUpperInvariant() : "";
}
