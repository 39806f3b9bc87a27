using System.Text.RegularExpressions;

namespace WindingKeep.Tests;

/// <summary>Checks that each room of the game uses only those before it on the map, so that an engineer can understand it without the rest.</summary>
public partial class RoomOrderTests
{
    const string Roof = "the roof", Rules = "Battle", Screen = "Battle/Screen";

    /// <summary>The rooms from the lowest to the highest, as ARCHITECTURE.md lists them. A room may use those before it.</summary>
    static readonly string[] map = [.. File.ReadLines(Path.Combine(SourceTextTests.Project, "ARCHITECTURE.md"))
        .SkipWhile(static line => !line.StartsWith("Core ", StringComparison.Ordinal)).TakeWhile(static line => line != "```")
        .SelectMany(static line => line.Split("  ")[0].Split(" · ")), Roof];

    /// <summary>Exceptions: rooms that may use a room above them.</summary>
    static readonly HashSet<(string From, string To)> doors =
    [
        // Units and the board depend on each other, as do the parts of the battle screen.
        ("Units", Rules), ("Battle/View", Screen), ("Battle/Popups", Screen),
        // Signing in brings back the battle in which the game was closed.
        ("Network", Rules),
        // The first item starts a lesson.
        (Screen, "Training"),
        // A reward leads to its page among the cards, and can be announced to the clan.
        ("Rewards", "Cards"), ("Rewards", "Clans"),
        // From the profile of a member, a leader can hand over the clan or send the member away.
        ("Profile", "Clans"),
        // Without a server the title opens the menu itself.
        ("Menu", Roof),
    ];

    /// <summary>Rooms that must not be used although they come before: battle rules run without a window, and widgets must serve any game.</summary>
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
        // Users of the lowest part of a class would otherwise depend on the rooms of its other parts. Higher rooms add extension members instead.
        Assert.Equal([], homes.Where(static home => home.Select(static part => part.Room).Distinct().Count() > 1).Select(static home => home.Key));
        var wrong = from file in files
                    let room = RoomOf(file.Name)
                    from type in Used().Matches(NoCode().Replace(file.Text, "")).Select(static found => found.Value).Distinct()
                    where homes.Contains(type) && !homes[type].Any(home => home.Room == room || MayKnow(room, home.Room, home.IsRecord))
                    select $"{file.Name} knows {type} of {homes[type].First().Room}";
        Assert.True(!wrong.Any(), $"A room may know only those before it on the map in ARCHITECTURE.md, which also says what to do instead.\n{string.Join('\n', wrong)}");
    }

    /// <summary>True when a room may use a type of the other one. Tables, the account and the battle may use the records of all rooms.</summary>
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

    /// <summary>
    /// Matches names that are used as types. Members are often named like a type, so names that only follow a dot, are called
    /// or are compared don't count.
    /// </summary>
    [GeneratedRegex(@"(?<![.\w])[A-Z]\w*(?=[.<>?\[]|\)[\w(]| [\w@])|(?<=\b(?:new|is|as) )[A-Z]\w*")]
    private static partial Regex Used();
}
