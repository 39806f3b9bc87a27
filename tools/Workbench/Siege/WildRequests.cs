/*
 * Builds random requests by reflection from the request types that the game client declares. Make
 * picks a type, fills its fields through FillFields and Fill, which call each other for nested
 * types, then sets a mostly valid identity and sometimes damages the text. Learn feeds back words
 * from answers, so later requests can name things the server knows.
 */
using System.Collections;
using System.Reflection;

namespace WindingKeep.Workbench.Siege;

/// <summary>Makes requests that no honest game would send: some almost right, some absurd, some broken.</summary>
sealed class WildRequests(RandomSource chance)
{
    /// <summary>
    /// Fill gives null for lists and objects deeper than 3, which ends the recursion on types that
    /// contain themselves. Next excludes its bound, so a list gets 0 to 3 entries.
    /// </summary>
    const int Deepest = 3, MostEntries = 4, KnownWords = 400;

    /// <summary>
    /// Repeated entries are drawn more often. Values must stay within int, because Fill also
    /// converts them to int and would overflow.
    /// </summary>
    static readonly long[] numbers = [0, 0, 1, 1, 2, 3, 5, 10, 100, -1, -1000, int.MaxValue, int.MinValue];
    static readonly string[] oddWords = ["", " ", "\0", "'; DROP TABLE player; --", "../../payload.key", "<color=#FF0000>",
        "[LOCAL]Yes", "SrvMss_Kick", "\ud83d\ude00\u202e", new('x', 3000)];

    static readonly (string Name, Type Ask)[] known =
    [
        .. typeof(GameClient).Assembly.GetTypes().SelectMany(static type => type.GetFields(BindingFlags.Public | BindingFlags.Static))
            .Where(static field => field.FieldType.IsGenericType && field.FieldType.GetGenericTypeDefinition() == typeof(Request<,>))
            .Select(static field => ((string)field.FieldType.GetProperty("Name")!.GetValue(field.GetValue(null))!, field.FieldType.GetGenericArguments()[0])),
    ];

    /// <summary>Words from the server's answers, such as names and numbers, that may mean something in a request.</summary>
    readonly List<string> words = [];

    public void Learn(string answer)
    {
        // Splitting at quotes needs no parsing: {"name":"Ann"} yields name and Ann, but also
        // punctuation such as the colon.
        var parts = answer.Split('"');
        for (var i = 0; i < 20; i++)
            if (parts[chance.Next(parts.Length)] is { Length: > 0 and < 100 } word)
            {
                if (words.Count < KnownWords) words.Add(word);
                else words[chance.Next(KnownWords)] = word;
            }
    }

    public (string Name, string Text) Make(long gid, string token)
    {
        var (name, ask) = known[chance.Next(known.Length)];
        // FillFields is called directly because Fill may return null. The identity is set
        // afterwards so that random values don't overwrite it; about 1 request in 75 gets a gid
        // that is 1 or 2 too high.
        var request = (GIDRequest)FillFields(ask, 0);
        (request.GID, request.token, request.ver) = (chance.Next(50) == 0 ? gid + chance.Next(3) : gid, token, TarvikGameVersion.GameVersion);
        var text = Json.Write<object>(request);
        return (name, chance.Next(20) == 0 ? Break(text) : text);
    }

    public object? Fill(Type type, int depth)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return words.Count > 0 && chance.Next(6) > 0 ? words[chance.Next(words.Count)] : oddWords[chance.Next(oddWords.Length)];
        if (type == typeof(bool)) return chance.Next(2) == 0;
        if (type == typeof(DateTime)) return new DateTime(chance.Next(2) == 0 ? 0 : 639000000000000000, DateTimeKind.Utc);
        // The extra 1 allows an undefined value: an enum with values 0 to 2 can get 3.
        if (type.IsEnum) return Enum.ToObject(type, chance.Next(Enum.GetValues(type).Length + 1));
        if (type == typeof(float) || type == typeof(double)) return Convert.ChangeType(chance.Next(3) == 0 ? 1e30 : chance.Float(), type, null);
        if (type.IsPrimitive) return Convert.ChangeType(type == typeof(int) || type == typeof(long) ? numbers[chance.Next(numbers.Length)] : chance.Next(100), type, null);
        if (depth > Deepest || chance.Next(8) == 0) return null;
        if (type.IsArray) return FillList(type, type.GetElementType()!, depth);
        if (type.IsGenericType && typeof(IList).IsAssignableFrom(type)) return FillList(type, type.GetGenericArguments()[0], depth);
        // Null here makes FillFields keep the field's default. Structs pass without a declared
        // constructor, as Activator can create them anyway.
        return type.GetConstructor([]) is null && !type.IsValueType || typeof(IEnumerable).IsAssignableFrom(type) ? null : FillFields(type, depth);
    }

    object FillList(Type type, Type element, int depth)
    {
        var made = Array.CreateInstance(element, chance.Next(MostEntries));
        // A null entry in an array of value types becomes their default, so copying from this
        // array spares the list below a null it would refuse.
        for (var i = 0; i < made.Length; i++) made.SetValue(Fill(element, depth + 1), i);
        if (type.IsArray) return made;
        var list = (IList)Activator.CreateInstance(type)!;
        foreach (var entry in made) list.Add(entry);
        return list;
    }

    object FillFields(Type type, int depth)
    {
        var made = Activator.CreateInstance(type)!;
        foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance))
            if (!field.IsInitOnly && Fill(field.FieldType, depth + 1) is { } value) field.SetValue(made, value);
        return made;
    }

    string Break(string text)
    {
        // Needs text that isn't empty. With {"a":1} and position 3, cutting leaves {"a and
        // removing leaves {"a:1}.
        var at = chance.Next(text.Length);
        return chance.Next(3) switch
        {
            0 => text[..at],
            1 => text.Remove(at, 1),
            _ => text.Insert(at, oddWords[chance.Next(oddWords.Length)]),
        };
    }
}
