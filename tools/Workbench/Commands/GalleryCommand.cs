/*
 * Draws pages of GalleryPages.All, each in a world and a film that live only for one call of Open.
 * Without --page, Run gives Open a callback that copies each page onto a shared wall, which is
 * saved after the last one. With --page, the callback is Save, which writes that page alone. Open
 * returns the errors its world logged, and one is enough for exit code 1.
 */
namespace WindingKeep.Workbench.Commands;

sealed class GalleryCommand : Command
{
    const int Columns = 3, Width = (int)Canvas.Width, Height = (int)Canvas.Height;
    const int Moments = 12, Across = 6, ShownWidth = 360;

    public override string Name => "gallery";
    public override string Usage => "OUT.png [--language L] [--page N [--film] [--every 0.1]]";
    public override string Help => "Draws every widget of the interface with its states. --page draws only one page, and --film how it moves.";

    public override int Run(Arguments arguments)
    {
        var output = arguments.Word(0, "OUT.png");
        var chosen = arguments.Int("page", 0);
        // Pages count from 1 on the command line and from 0 in the array, so 0 means the whole
        // wall.
        if (chosen > 0) return Open(chosen - 1, arguments, film => Save(film, output, arguments)) > 0 ? 1 : 0;
        // The number of rows is rounded up: 7 pages in 3 columns need (7 + 2) / 3 = 3 rows.
        using var wall = SKSurface.Create(new SKImageInfo(Width * Columns, Height * ((GalleryPages.All.Length + Columns - 1) / Columns)));
        var errors = 0;
        for (var i = 0; i < GalleryPages.All.Length; i++)
        {
            var (x, y) = (i % Columns * Width, i / Columns * Height);
            errors += Open(i, arguments, film =>
            {
                film.Run(3);
                using var page = film.Take();
                wall.Canvas.DrawImage(page, x, y, new SKSamplingOptions(SKFilterMode.Nearest));
            });
        }
        Film.Save(wall, output);
        return errors > 0 ? 1 : 0;
    }

    /// <summary>Shows a page and returns how many errors it made.</summary>
    static int Open(int page, Arguments arguments, Action<Film> show)
    {
        if (page >= GalleryPages.All.Length) throw new UsageException($"There are {GalleryPages.All.Length} pages");
        using var world = new World(resources: GameContent.Shared).Entered();
        using var film = new Film(world, Width, Height);
        Stage.SetUp(world, arguments.Text("language", "English"));
        film.Run(0.1);
        GalleryPages.All[page](PopupManager.instance!.Object.AddPage());
        show(film);
        // Read after show has run, so that errors from its frames and its drawing count too.
        return world.Log.Errors;
    }

    static void Save(Film film, string output, Arguments arguments)
    {
        // The first moment is taken before any further frame, so 12 moments at 0.1 s span 1.1 s.
        if (arguments.Has("film")) film.SaveMoments(output, Moments, new SKRect(0, 0, Width, Height), Across, ShownWidth, () => film.Run(arguments.Float("every", 0.1f)));
        else
        {
            film.Run(3);
            film.Save(output);
        }
    }
}
