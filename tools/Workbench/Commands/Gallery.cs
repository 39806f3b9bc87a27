/*
 * Draws each gallery page in a fresh world and pastes it into one large picture, three pages to a
 * row. Pages share only the content, so one cannot change the state of the next. Errors are added
 * up over the worlds; the picture is saved either way, and the result is 1 if there were any.
 */
using SkiaSharp;
using Tarvik.GUI;
using WindingKeep.Core;
using WindingKeep.Engine;

namespace WindingKeep.Workbench.Commands;

sealed class Gallery : Command
{
    const int Columns = 3;

    public override string Name => "gallery";
    public override string Usage => "OUT.png [--language L]";
    public override string Help => "draws every widget of the interface with its states";

    public override int Run(Arguments arguments)
    {
        var output = arguments.Word(0, "OUT.png");
        var (width, height) = ((int)Canvas.Width, (int)Canvas.Height);
        using var wall = SKSurface.Create(new SKImageInfo(width * Columns, height * ((GalleryPages.All.Length + Columns - 1) / Columns)));
        var errors = 0;
        for (var i = 0; i < GalleryPages.All.Length; i++)
        {
            using var world = new World(resources: GameContent.Shared);
            using var scope = world.Enter();
            using var film = new Film(world, width, height);
            Stage.SetUp(world, arguments.Text("language", "English"));
            // Stage.SetUp must come first, because the page is added through
            // PopupManager.instance.
            film.Run(0.1);
            GalleryPages.All[i](PopupManager.instance!.Object.AddPage());
            film.Run(3);
            using var page = film.Take();
            // Page 4 lands in column 1 of row 1, all counted from 0.
            wall.Canvas.DrawImage(page, i % Columns * width, i / Columns * height, new SKSamplingOptions(SKFilterMode.Nearest));
            errors += world.Log.Errors;
        }
        Film.Save(wall, output);
        return errors > 0 ? 1 : 0;
    }
}
