using System.Text.RegularExpressions;

namespace WindingKeep.Tests;

/// <summary>The map of the game's rooms: whoever wants to understand one has to know what stands before it, and nothing else.</summary>
public partial class ArrowTests
{
    const string Roof = "the roof", Rules = "Battle", Screen = "Battle/Screen";

    /// <summary>From the cellar up, as ARCHITECTURE.md draws them. A room may know those that stand before it.</summary>
    static readonly string[] map = [.. File.ReadLines(Path.Combine(SourceTextTests.Project, "ARCHITECTURE.md"))
        .SkipWhile(static line => !line.StartsWith("Core ", StringComparison.Ordinal)).TakeWhile(static line => line != "```")
        .SelectMany(static line => line.Split("  ")[0].Split(" · ")), Roof];

    /// <summary>Doors that open upwards all the same.</summary>
    static readonly HashSet<(string From, string To)> doors =
    [
        // One house, in which units and the board live together; so do the pieces of its screen.
        ("Units", Rules), ("Battle/View", Screen), ("Battle/Popups", Screen),
        // Who signs in gets back the battle that the game ended in.
        ("Network", Rules),
        // The first item is a lesson.
        (Screen, "Training"),
        // What was won leads to its page, and can be told to the clan.
        ("Rewards", "Cards"), ("Rewards", "Clans"),
        // A leader finds his rights on the page of a member.
        ("Profile", "Clans"),
        // A game without a server opens by itself.
        ("Menu", Roof),
    ];

    /// <summary>Rules of a battle run without a window, and a widget serves any game.</summary>
    static readonly HashSet<(string From, string To)> walls =
    [
        ("Interface", "Account"), ("Units", "Network"),
        .. from rules in new[] { "Units", Rules } from shown in new[] { "Interface", "Places", "Profile", "Services" } select (rules, shown),
    ];

    [Fact]
    public void No_room_knows_those_above_it()
    {
        var game = Path.Combine(SourceTextTests.Project, "src", "Game");
        Assert.Equal([], map[..^1].Where(room => !Directory.Exists(Path.Combine(game, room))));
        var files = Directory.GetFiles(game, "*.cs", SearchOption.AllDirectories)
            .Select(file => (Name: Path.GetRelativePath(game, file).Replace('\\', '/'), Text: File.ReadAllText(file)))
            .Where(static file => !file.Name.StartsWith("obj/", StringComparison.Ordinal) && !file.Name.StartsWith("bin/", StringComparison.Ordinal)).ToList();
        var homes =
            files.SelectMany(static file =>
                Declared().Matches(file.Text).Select(found => (Type: found.Groups[1].Value, Room: RoomOf(file.Name),
                    IsRecord: file.Name.StartsWith("Account/", StringComparison.Ordinal) || file.Name.Contains("/Records/"))))
            .ToLookup(static home => home.Type);
        // Else whoever knows the lowest part of a class would know all that its others lead to. Rooms further up extend it.
        Assert.Equal([], homes.Where(static home => home.Select(static part => part.Room).Distinct().Count() > 1).Select(static home => home.Key));
        var wrong = from file in files
                    let room = RoomOf(file.Name)
                    from type in Used().Matches(NoCode().Replace(file.Text, "")).Select(static found => found.Value).Distinct()
                    where homes.Contains(type) && !homes[type].Any(home => home.Room == room || MayKnow(room, home.Room, home.IsRecord))
                    select $"{file.Name} knows {type} of {homes[type].First().Room}";
        Assert.True(!wrong.Any(), $"A room may know only those before it on the map in ARCHITECTURE.md, which also says what to do instead.\n{string.Join('\n', wrong)}");
    }

    /// <summary>Tables and the account hold the records of all features, which belong to everybody like they do.</summary>
    static bool MayKnow(string room, string other, bool isRecord) =>
        doors.Contains((room, other)) || Array.IndexOf(map, other) < Array.IndexOf(map, room) && !walls.Contains((room, other))
            || isRecord && room is "Tables" or "Account" or Rules;

    static string RoomOf(string file) => !file.Contains('/') ? Roof
        : map.Where(room => file.StartsWith(room + "/", StringComparison.Ordinal)).MaxBy(static room => room.Length)
            ?? throw new InvalidOperationException($"{file} stands in no room: put its folder on the map in ARCHITECTURE.md, behind the last room that it uses.");

    [GeneratedRegex(@"^(?:(?:public|internal|sealed|abstract|static|partial|readonly) )*(?:class|struct|enum|interface|record struct|record|delegate \w+) (\w+)",
        RegexOptions.Multiline)]
    private static partial Regex Declared();

    [GeneratedRegex(@"//.*|""(?:\\.|[^""\\])*""")]
    private static partial Regex NoCode();

    /// <summary>Members are often named like a type: what only follows a dot, is called or is compared is none.</summary>
    [GeneratedRegex(@"(?<![.\w])[A-Z]\w*(?=[.<>?\[]|\)[\w(]| [\w@])|(?<=\b(?:new|is|as) )[A-Z]\w*")]
    private static partial Regex Used();
}
