/*
 * Reads the source code as text to check two rules: each text key written as a literal exists in
 * all supported languages, and no line is wider than the limit. Both tests find the files through
 * Project, which the tests of the room map use too.
 */
using System.Text.RegularExpressions;

namespace WindingKeep.Tests;

public partial class SourceTextTests
{
    const int Widest = 180;

    [Fact]
    public void Every_text_that_the_code_asks_for_is_written_in_every_language()
    {
        var asked = Directory.GetFiles(Path.Combine(Project, "src"), "*.cs", SearchOption.AllDirectories)
            .SelectMany(static file => LiteralKey().Matches(File.ReadAllText(file)).SelectMany(static found => found.Groups["key"].Captures.Select(static key => key.Value)))
            .Distinct().ToList();
        // If the pattern no longer matched any call, the loop below would have nothing to miss and
        // would pass.
        Assert.NotEmpty(asked);
        foreach (var language in ConfigTables.LoadConfigs(new ConfigFiles(GameContent.Shared), null).SupportLangues)
        {
            // Each language gets a new world, and is set before the tables are loaded, so that the
            // lookup sees its texts.
            using var world = new World(resources: GameContent.Shared).Entered();
            ConfigManager.SetLanguage(language);
            ConfigManager.LoadConfigs_Client();
            var missing = asked.FindAll(static key => !Localization.Has(key));
            Assert.True(missing.Count == 0, $"Localization_{language}.csv lacks {string.Join(", ", missing)}");
        }
    }

    [Fact]
    public void Every_line_fits_a_screen()
    {
        // Literals are cut out before the text is split, so a raw string over several lines
        // shrinks into one. A line of exactly 180 characters still passes.
        var wide = from room in (string[])["src", "tests", "tools"]
                   from file in Directory.GetFiles(Path.Combine(Project, room), "*.cs", SearchOption.AllDirectories)
                   where !file.Contains(Path.DirectorySeparatorChar + "obj" + Path.DirectorySeparatorChar)
                   from line in Words().Replace(File.ReadAllText(file), "").Split('\n')
                   where line.Length > Widest
                   select $"{Path.GetRelativePath(Project, file)}: {line.Trim()}";
        Assert.True(!wide.Any(), string.Join("\n", wide));
    }

    internal static string Project
    {
        get
        {
            var folder = AppContext.BaseDirectory;
            // Climbs from the folder of the built tests until the solution file turns up. Above
            // the root there is no parent, and the null ends the search with an exception.
            while (!File.Exists(Path.Combine(folder, "WindingKeep.slnx")))
                folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("The tests must lie inside the project");
            return folder;
        }
    }

    /// <summary>Matches the keys of texts in the code, also those of the server's refusals, and both keys of a condition.</summary>
    [GeneratedRegex(@"(?:Localization\.(?:Get|Format)|\bSay|PopupMessage\.Refuse|VideoExtra\.Offer|Refusal\.(?:Of|Outdated)<\w+>)\((?:[^""\n;]*\? ""(?<key>[^""]+)"" : )?""(?<key>[^""]+)""")]
    private static partial Regex LiteralKey();

    /// <summary>Matches literals. What the program says may be longer than a line of code.</summary>
    [GeneratedRegex(@"'(?:\\.|[^'\\])'|""""""[\s\S]*?""""""|""(?:\\.|[^""\\\n])*""")]
    private static partial Regex Words();
}
