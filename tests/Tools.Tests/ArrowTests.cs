using System.Text.RegularExpressions;

namespace WindingKeep.Tests;

/// <summary>Which folder of the game may know which. Tables and the account hold the records of all features, so they may know those.</summary>
public partial class ArrowTests
{
    const string Roof = "the roof", Features = "features";

    static readonly string[] rooms = ["Core", "Tables", "Account", "Network", "Interface", "Units", "Battle/Records", "Battle/View", "Battle/Screen", "Battle/Popups", "Battle", "Menu"];
    static readonly string[] shown = ["Interface", "Battle/View", "Battle/Screen", "Battle/Popups", "Menu", Roof];

    static readonly Dictionary<string, string[]> forbidden = new()
    {
        ["Core"] = [.. rooms, Features, Roof],
        ["Tables"] = [.. shown, "Account", "Network", "Units", "Battle", "Battle/Records"],
        ["Battle/Records"] = [.. shown, "Account", "Network", "Units", "Battle"],
        ["Account"] = [.. shown, "Network", "Units", "Battle"],
        ["Network"] = [.. shown, "Units", "Battle", Features],
        ["Interface"] = ["Account", "Units", "Battle", "Battle/Records", "Battle/View", "Battle/Screen", "Battle/Popups", "Menu", Features, Roof],
        ["Units"] = [.. shown, "Network"],
        ["Battle"] = [.. shown, Features],
        ["Battle/View"] = ["Network", "Battle/Screen", "Battle/Popups", "Menu", Roof],
        ["Battle/Screen"] = ["Menu", Roof],
        ["Battle/Popups"] = ["Menu", Roof],
        [Features] = ["Menu", Roof],
    };

    [Fact]
    public void No_folder_looks_at_those_above_it()
    {
        var game = Path.Combine(SourceTextTests.Project, "src", "Game");
        var files = Directory.GetFiles(game, "*.cs", SearchOption.AllDirectories).Select(file => (Name: Path.GetRelativePath(game, file).Replace('\\', '/'), Text: File.ReadAllText(file)))
            .Where(static file => !file.Name.StartsWith("obj/", StringComparison.Ordinal) && !file.Name.StartsWith("bin/", StringComparison.Ordinal)).ToList();
        // The parts of a class may stand in several rooms; whoever may know one of them knows the class.
        var homes = files.SelectMany(static file => Declared().Matches(file.Text).Select(found => (Type: found.Groups[1].Value, Room: RoomOf(file.Name)))).ToLookup(static home => home.Type, static home => home.Room);
        // What tables and the account hold belongs to everybody.
        var records = files.Where(static file => RoomOf(file.Name) is "Tables" or "Account" || file.Name.EndsWith("Config.cs", StringComparison.Ordinal))
            .SelectMany(static file => Words().Matches(file.Text)).Select(static found => found.Value).ToHashSet();
        var wrong = from file in files
                    where forbidden.ContainsKey(RoomOf(file.Name))
                    from type in Used().Matches(NoCode().Replace(file.Text, "")).Select(static found => found.Value).Distinct()
                    where RoomOf(file.Name) != "Battle" || !records.Contains(type) || !homes[type].Contains(Features)
                    where homes.Contains(type) && homes[type].All(forbidden[RoomOf(file.Name)].Contains) && !homes[type].Contains(RoomOf(file.Name))
                    select $"{file.Name} knows {type} of {homes[type].First()}";
        Assert.True(!wrong.Any(), string.Join("\n", wrong));
    }

    static string RoomOf(string file) => !file.Contains('/') ? Roof : rooms.FirstOrDefault(room => file.StartsWith(room + "/", StringComparison.Ordinal)) ?? Features;

    [GeneratedRegex(@"^(?:(?:public|internal|sealed|abstract|static|partial|readonly) )*(?:class|struct|enum|interface|record struct|record|delegate \w+) (\w+)", RegexOptions.Multiline)]
    private static partial Regex Declared();

    [GeneratedRegex(@"\b[A-Z]\w*")]
    private static partial Regex Words();

    [GeneratedRegex(@"//.*|""(?:\\.|[^""\\])*""")]
    private static partial Regex NoCode();

    /// <summary>Members are often named like a type: what only follows a dot, is called or is compared is none.</summary>
    [GeneratedRegex(@"(?<![.\w])[A-Z]\w*(?=[.<>?\[]|\)[\w(]| [\w@])|(?<=\b(?:new|is|as) )[A-Z]\w*")]
    private static partial Regex Used();
}
