namespace WindingKeep.Workbench.Checks;

/// <summary>Opens and draws every screen and popup with sample data, in both directions of reading.</summary>
static class OpeningCheck
{
    const int Width = 270, Height = 480;

    static readonly string[] languages = ["English", "Arabic"];

    public static IEnumerable<string> Find(Resources resources) =>
        from path in Samples.Everything(resources)
        from language in languages
        let failure = Open(resources, path, language)
        where failure is not null
        select $"{path} in {language}: {failure.GetType().Name} {failure.Message}";

    static Exception? Open(Resources resources, string path, string language)
    {
        using var world = new World(resources: resources);
        using var scope = world.Enter();
        using var film = new Film(world, Width, Height);
        try
        {
            Stage.SetUp(world, language);
            film.Run(0.1);
            Samples.Show(path, resources.Find<Template>(path.Split(':')[0])!);
            film.Run(0.5);
            film.Draw();
        }
        catch (Exception failure)
        {
            return failure;
        }
        return world.Log.FirstFailure;
    }
}
