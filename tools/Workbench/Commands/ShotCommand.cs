/*
 * Takes pictures of templates filled by Samples, either one by name or, with --all, everything
 * that Samples lists. Take makes one picture in a world of its own: it completes the name, sets
 * the stage, shows the sample and lets it run before saving. With --all, a template that logs
 * errors is counted and the loop goes on; at the end the saved files are read back for the sheet
 * all.png.
 */
namespace WindingKeep.Workbench.Commands;

sealed class ShotCommand : Command
{
    const int Across = 8, FilmWidth = 240, SheetAcross = 6, SheetWidth = 360, MostNamed = 12;

    public override string Name => "shot";
    public override string Usage => "TEMPLATE[:STATE] OUT.png | --all DIR [--language L] [--size WxH] [--after SECONDS] [--film [--moments 24] [--every 0.4]]";
    public override string Help => "Draws a screen, popup or unit with sample data, or all screens and popups into a folder. --film draws it moment by moment.";

    public override int Run(Arguments arguments)
    {
        if (!arguments.Has("all")) return Take(arguments.Word(0, "TEMPLATE"), arguments.Word(1, "OUT.png"), arguments) ? 0 : 1;
        var folder = arguments.Text("all", "") is { Length: > 0 } named ? named : throw new UsageException("DIR is missing");
        var taken = new List<string>();
        var failed = 0;
        foreach (var template in Samples.Everything(GameContent.Shared))
        {
            // Drops the part up to the first slash and replaces the colon, which Windows forbids
            // in file names: a/PopupMail:full becomes PopupMail-full.png. Without a slash, IndexOf
            // gives -1 and the whole name stays.
            taken.Add(Path.Combine(folder, template[(template.IndexOf('/') + 1)..].Replace(':', '-') + ".png"));
            // Take saves before it looks at the log, so a template with errors still has a file
            // for the sheet.
            if (!Take(template, taken[^1], arguments)) failed++;
        }
        var (width, height) = SizeOf(arguments);
        Film.SaveSheet(Path.Combine(folder, "all.png"), taken.Count, new SKRect(0, 0, width, height), SheetAcross, SheetWidth, i => SKImage.FromEncodedData(taken[i]));
        return failed > 0 ? 1 : 0;
    }

    static (int Width, int Height) SizeOf(Arguments arguments) => arguments.Size("size", 1080, 1920);

    /// <summary>Adds the folder to the name of a template when it was left out.</summary>
    static string Complete(string path, string[] known)
    {
        // The state after the colon plays no part in the search and is put back afterwards:
        // PopupMail:full becomes a/PopupMail:full if a/PopupMail is known.
        var name = path.Split(':')[0];
        if (known.Contains(name)) return path;
        if (known.FirstOrDefault(template => template.EndsWith('/' + name, StringComparison.Ordinal)) is { } whole) return whole + path[name.Length..];
        // Suggestions ignore case, while the matches above don't.
        var like = known.Where(template => template.Contains(name, StringComparison.OrdinalIgnoreCase)).Take(MostNamed).ToArray();
        throw new UsageException($"There is no template {name}" + (like.Length > 0 ? $", but {string.Join(", ", like)}" : "; they are named like ScreenMain and PopupMail"));
    }

    static bool Take(string path, string output, Arguments arguments)
    {
        var (width, height) = SizeOf(arguments);
        using var world = new World(resources: GameContent.Shared).Entered();
        path = Complete(path, [.. world.Resources.Names<Template>()]);
        var template = world.Resources.Find<Template>(path.Split(':')[0])!;
        using var film = new Film(world, width, height);
        Stage.SetUp(world, arguments.Text("language", "English"));
        film.Run(0.1);
        Samples.Show(path, template);
        // Without --after, the waiting time depends on the template.
        film.Run(arguments.Float("after", Samples.MomentOf(path)));
        if (arguments.Has("film"))
            film.SaveMoments(output, arguments.Int("moments", 24), new SKRect(0, 0, width, height), Across, FilmWidth, () => film.Run(arguments.Float("every", 0.4f)));
        else film.Save(output);
        if (world.Log.Errors > 0) Console.Error.WriteLine($"{path}: {world.Log.Errors} errors");
        return world.Log.Errors == 0;
    }
}
