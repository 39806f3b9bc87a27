namespace WindingKeep.Workbench.Checks;

/// <summary>
/// Opens and draws every screen and popup with sample data in each language, and reports failures and letters that are too small.
/// </summary>
static class OpeningCheck
{
    const int Width = 270, Height = 480;
    /// <summary>In units of the canvas. That is twelve pixels in a window on a laptop's screen of 768.</summary>
    const float LeastLetters = 30;

    public static IEnumerable<string> Find(Resources resources)
    {
        var languages = ConfigTables.LoadConfigs(new ConfigFiles(resources), null).SupportLangues;
        return from path in Samples.Everything(resources)
               from language in languages
               from fault in Open(resources, path, language)
               select $"{path} in {language}: {fault}";
    }

    static List<string> Open(Resources resources, string path, string language)
    {
        using var world = new World(resources: resources).Entered();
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
            return [Name(failure)];
        }
        return world.Log.FirstFailure is { } logged ? [Name(logged)] : [.. world.Roots.SelectMany(SmallLetters).Distinct()];
    }

    static string Name(Exception failure) => $"{failure.GetType().Name} {failure.Message}";

    /// <summary>Judges labels by their final size, because some are still growing into their place.</summary>
    static IEnumerable<string> SmallLetters(SceneObject thing)
    {
        if (!thing.Active) return [];
        var below = thing.Children.SelectMany(SmallLetters);
        return thing.Get<Label>() is { Text.Length: > 0 } label && label.Layout.Size < LeastLetters
            ? below.Append($"\"{label.Text}\" has letters of {label.Layout.Size:0.#}, which nobody can read on a small screen") : below;
    }
}
