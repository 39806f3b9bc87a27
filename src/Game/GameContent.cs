namespace WindingKeep;

/// <summary>Everything the game loads by name: the files of the content folder and the templates of its screens and units.</summary>
public static class GameContent
{
    static readonly Lazy<Resources> shared = new(() => Load(ContentFolder.Path));

    /// <summary>Loaded once and shared by all worlds in the process.</summary>
    public static Resources Shared => shared.Value;

    public static Resources Load(string folder)
    {
        var resources = new Resources();
        resources.AddFolder(folder);
        foreach (var template in GameTemplates.All) resources.Add(template);
        return resources;
    }
}
