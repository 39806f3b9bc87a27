namespace WindingKeep.Tables;

/// <summary>All texts that a player reads, by key, in the language of the world that is being stepped.</summary>
public static class Localization
{
    const string RightToLeftLanguage = "Arabic";

    /// <summary>Ending of a key whose text is preferred to that of the plain key.</summary>
    const string Variant = " Mobile";
    const int UsualKeyLength = 120;

    static readonly NumberFormatInfo withComma = new() { NumberDecimalSeparator = "," };

    sealed class Table
    {
        public string[] Languages = [];
        public readonly Dictionary<string, string?[]> Texts = [];
        public readonly Dictionary<string, string> Replacements = [];
        public string Language = "";
        public int Column = -1;
    }

    static readonly WorldLocal<Table> tables = new(() => new Table());

    static Table Own => tables.Value;

    public static string[] knownLanguages => Own.Languages;

    /// <summary>Setting a language that the table doesn't have empties the table, because the texts of that language are loaded next.</summary>
    public static string language
    {
        get => Own.Language.Length > 0 ? Own.Language : World.Current.Settings.GetString("Language", "English");
        set
        {
            if (Own.Language == value) return;
            Own.Language = value;
            Label.Reading.Value.RightToLeft = IsRTLLanguage();
            if (SelectLanguage(value)) return;
            Own.Texts.Clear();
            Own.Languages = [];
        }
    }

    public static bool IsRTLLanguage() => language == RightToLeftLanguage;

    public static bool SelectLanguage(string name)
    {
        Own.Column = Array.IndexOf(Own.Languages, name);
        if (Own.Column < 0) return false;
        Own.Language = name;
        World.Current.Settings.Set("Language", name);
        return true;
    }

    /// <summary>
    /// Reads a table whose first row names its languages. Returns false if there is none. Merging keeps the texts of other
    /// languages.
    /// </summary>
    public static bool LoadCSV(ReadOnlyMemory<byte> text, bool merge = false)
    {
        var reader = new ByteReader(text);
        if (reader.ReadCSV() is not { size: >= 2 } header) return false;
        var languages = header.Skip(1).ToArray();
        merge &= Own.Languages.Length > 0;
        if (merge) AddColumns(languages);
        else
        {
            Own.Texts.Clear();
            Own.Languages = languages;
        }
        var columns = Array.ConvertAll(languages, name => Array.IndexOf(Own.Languages, name));
        while (reader.ReadCSV() is { } row)
            if (row.size >= 2 && row[0].Length > 0) AddCSV(row, columns, merge);
        SelectLanguage(language);
        return true;
    }

    /// <summary>Adds new languages. They show the first one's texts until their own are read.</summary>
    static void AddColumns(string[] languages)
    {
        foreach (var name in languages.Except(Own.Languages).ToArray())
        {
            Own.Languages = [.. Own.Languages, name];
            foreach (var (key, texts) in Own.Texts.ToArray()) Own.Texts[key] = [.. texts, texts[0]];
        }
    }

    static void AddCSV(BetterList<string> row, int[] columns, bool merge)
    {
        var isKnown = Own.Texts.TryGetValue(row[0], out var old);
        if (isKnown && !merge) World.Current.Log.Warning($"Localization key '{row[0]}' is already present");
        var texts = isKnown && merge ? old! : new string?[Own.Languages.Length];
        for (var i = 0; i < columns.Length && i + 1 < row.size; i++) texts[columns[i]] = row[i + 1];
        Own.Texts[row[0]] = texts;
    }

    /// <summary>Returns the text of a key, or the key itself when there is none.</summary>
    public static string Get(string? key)
    {
        if (string.IsNullOrEmpty(key)) return "";
        return FindVariant(key) ?? Find(key, whole: true) ?? key;
    }

    public static bool Has(string key) => Own.Texts.ContainsKey(key) || Own.Replacements.ContainsKey(key);

    /// <summary>Like <see cref="Get"/>, but returns an empty text when there is none.</summary>
    /// <param name="lang">Has no effect: the text is in the language that the player has chosen.</param>
    public static string GetLocalization(string key, string lang) => Has(key) || Has(key + Variant) ? Get(key) : "";

    /// <summary>
    /// Finds the preferred text of a key. It joins the longer key without an allocation, because labels ask for their texts
    /// while they move.
    /// </summary>
    static string? FindVariant(string key)
    {
        var length = key.Length + Variant.Length;
        Span<char> longer = length <= UsualKeyLength ? stackalloc char[UsualKeyLength] : new char[length];
        key.CopyTo(longer);
        Variant.CopyTo(longer[key.Length..]);
        return Find(longer[..length], whole: false);
    }

    static string? Find(ReadOnlySpan<char> key, bool whole)
    {
        if (Own.Replacements.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(key, out var replaced)) return replaced;
        if (!Own.Texts.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(key, out var texts)) return null;
        var text = Own.Column >= 0 && Own.Column < texts.Length ? texts[Own.Column] : null;
        return whole && string.IsNullOrEmpty(text) ? texts[0] ?? "" : text;
    }

    /// <summary>
    /// Fills the places {0}, {1} of a text, also with the word that goes with a number (<see cref="NumberForms"/>). If a value is
    /// missing or a place is written wrongly, the text stays as it is.
    /// </summary>
    public static string Format(string key, params object?[] values) => Fill(Get(key), values);

    /// <summary>How the present language writes fractions: with a comma or a point.</summary>
    public static NumberFormatInfo Numbers => Get("DecimalSign") == withComma.NumberDecimalSeparator ? withComma : NumberFormatInfo.InvariantInfo;

    public static string Fill(string pattern, params object?[] values)
    {
        try
        {
            return string.Format(NumberForms.Instance, pattern, values);
        }
        catch (FormatException)
        {
            return pattern;
        }
    }

    public static void ReplaceKey(string key, string text)
    {
        if (text.Length == 0) Own.Replacements.Remove(key);
        else Own.Replacements[key] = text;
    }

    public static void ClearReplacements() => Own.Replacements.Clear();
}
