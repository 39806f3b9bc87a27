/*
 * Creates one template in a fresh world, lets it run for --after seconds and saves the picture.
 * The template has to be given by its full path: an unknown one lists the known names and returns
 * 1 before anything is drawn. Logged errors also return 1, but only after the picture is saved.
 */
using WindingKeep.Core;
using WindingKeep.Engine;

namespace WindingKeep.Workbench.Commands;

sealed class Shot : Command
{
    public override string Name => "shot";
    public override string Usage => "TEMPLATE OUT.png [--size WxH] [--after SECONDS]";
    public override string Help => "draws a screen, popup or unit";

    public override int Run(Arguments arguments)
    {
        var (path, output) = (arguments.Word(0, "TEMPLATE"), arguments.Word(1, "OUT.png"));
        var (width, height) = arguments.Size("size", 1080, 1920);
        using var world = new World(resources: GameContent.Shared);
        using var scope = world.Enter();
        if (world.Resources.Find<Template>(path) is not { } template)
        {
            Console.Error.WriteLine($"There is no template {path}. Known: {string.Join(", ", world.Resources.Names<Template>())}");
            return 1;
        }
        template.Create();
        using var film = new Film(world, width, height);
        film.Run(arguments.Float("after", 1));
        film.Save(output);
        return world.Log.Errors > 0 ? 1 : 0;
    }
}
