using System.Globalization;
using WindingKeep.Workbench.Commands;

namespace WindingKeep.Workbench;

/// <summary>One thing that the bench can do. Running it returns the exit code.</summary>
abstract class Command
{
    static readonly Command[] all =
    [
        new ShotCommand(),
        new GalleryCommand(),
        new LookCommand(),
        new EnemiesCommand(),
        new FightCommand(),
        new SceneCommand(),
        new WaveCommand(),
        new BenchCommand(),
        new BattleCommand(),
        new SoakCommand(),
        new DuelsCommand(),
        new Siege.SiegeCommand(),
        new CareerCommand(),
        new CheckCommand(),
    ];

    public abstract string Name { get; }
    /// <summary>The words after the name, and what the command does.</summary>
    public abstract string Usage { get; }
    public abstract string Help { get; }
    public abstract int Run(Arguments arguments);

    public static int Run(string[] words)
    {
        if (words.Length > 0 && Array.Find(all, c => c.Name == words[0]) is { } command)
        {
            try
            {
                return command.Run(new Arguments(words[1..]));
            }
            catch (UsageException wrong)
            {
                Console.Error.WriteLine($"{wrong.Message}\nusage: Workbench {command.Name} {command.Usage}");
                return 2;
            }
        }
        Console.WriteLine("usage: dotnet run --project tools/Workbench -- COMMAND ...\n");
        foreach (var known in all) Console.WriteLine($"{known.Name} {known.Usage}\n    {known.Help}");
        return words is [] or ["help"] ? 0 : 2;
    }
}

sealed class UsageException(string message) : Exception(message);

/// <summary>The words of a command line: plain ones in order, and options with their value.</summary>
sealed class Arguments
{
    readonly List<string> plain = [];
    readonly Dictionary<string, string> options = [];

    public Arguments(string[] words)
    {
        for (var i = 0; i < words.Length; i++)
        {
            if (!words[i].StartsWith("--")) plain.Add(words[i]);
            else options[words[i][2..]] = i + 1 < words.Length && !words[i + 1].StartsWith("--") ? words[++i] : "";
        }
    }

    public IReadOnlyList<string> Plain => plain;

    public string Word(int number, string name) => number < plain.Count ? plain[number] : throw new UsageException($"{name} is missing");

    public bool Has(string option) => options.ContainsKey(option);

    public string Text(string option, string otherwise) => options.GetValueOrDefault(option, otherwise);

    public int Int(string option, int otherwise) =>
        !options.TryGetValue(option, out var text) ? otherwise
        : int.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : throw new UsageException($"--{option} takes a whole number");

    public float Float(string option, float otherwise) =>
        !options.TryGetValue(option, out var text) ? otherwise
        : float.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : throw new UsageException($"--{option} takes a number");

    /// <summary>Returns the kind of scripted player that the option names.</summary>
    public string Player(string option, string otherwise) =>
        Text(option, otherwise) is var kind && ScriptedPlayer.Kinds.Contains(kind) ? kind : throw new UsageException($"Players are {string.Join(", ", ScriptedPlayer.Kinds)}");

    /// <summary>Returns the size that the option names, like 1080x1920.</summary>
    public (int Width, int Height) Size(string option, int width, int height)
    {
        if (!options.TryGetValue(option, out var text)) return (width, height);
        var parts = text.Split('x');
        return parts.Length == 2 && int.TryParse(parts[0], out width) && int.TryParse(parts[1], out height) && width > 0 && height > 0
            ? (width, height)
            : throw new UsageException($"--{option} takes a size like 1080x1920");
    }
}
