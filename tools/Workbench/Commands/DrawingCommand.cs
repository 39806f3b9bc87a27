namespace WindingKeep.Workbench.Commands;

/// <summary>Sets something up in a world of its own and draws one picture of it.</summary>
abstract class DrawingCommand : Command
{
    public sealed override int Run(Arguments arguments)
    {
        var output = arguments.Word(0, "OUT.png");
        var (width, height) = arguments.Size("size", 1080, 1920);
        using var world = new World(resources: GameContent.Shared);
        using var scope = world.Enter();
        using var film = new Film(world, width, height);
        SetUp(world, film, arguments);
        film.Save(output);
        return world.Log.Errors > 0 ? 1 : 0;
    }

    protected abstract void SetUp(World world, Film film, Arguments arguments);
}
