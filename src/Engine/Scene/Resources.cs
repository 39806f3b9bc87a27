namespace WindingKeep.Engine;

/// <summary>
/// Everything that can be asked for by name. Names are looked up in this index and never become a file path, so a name from a
/// server or another player can at worst be unknown. Shared by all worlds; the same name gives the same object.
/// </summary>
public sealed class Resources
{
    readonly ConcurrentDictionary<(Type Kind, string Path), Lazy<object?>> entries = new();

    public Resources() => Pictures = new PictureLibrary(this);

    public PictureLibrary Pictures { get; }

    public void Add<T>(string path, T resource) where T : class => entries[(typeof(T), path)] = new Lazy<object?>(resource);

    /// <summary>Adds something that is loaded when first asked for.</summary>
    public void Add<T>(string path, Func<T?> load) where T : class => entries[(typeof(T), path)] = new Lazy<object?>(load);

    public void Add(Template template) => Add(template.Path, template);

    /// <summary>Returns null when nothing of this kind has this name.</summary>
    public T? Find<T>(string? path) where T : class =>
        path is not null && entries.TryGetValue((typeof(T), path), out var entry) ? (T?)entry.Value : null;

    public bool Has<T>(string path) where T : class => entries.ContainsKey((typeof(T), path));

    /// <summary>Returns the names of one kind that begin with a folder, in alphabetical order.</summary>
    public IReadOnlyList<string> Names<T>(string folder = "") where T : class =>
        [.. entries.Keys.Where(e => e.Kind == typeof(T) && e.Path.StartsWith(folder, StringComparison.Ordinal)).Select(e => e.Path).Order(StringComparer.Ordinal)];

    /// <summary>Adds every text of a content folder by its path without the ending ("Configs/TowerConfig").</summary>
    public void AddFolder(string folder)
    {
        foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        {
            var name = Path.GetRelativePath(folder, file).Replace('\\', '/');
            Add(name[..^Path.GetExtension(name).Length], () => new TextAsset(name, File.ReadAllBytes(file)));
        }
    }
}

/// <summary>A text of the content folder, like a table, a translation or a drawing.</summary>
public sealed class TextAsset(string name, byte[] bytes)
{
    public string Name { get; } = name;
    public byte[] Bytes { get; } = bytes;
    public string Text => System.Text.Encoding.UTF8.GetString(Bytes).TrimStart('\uFEFF');
}
