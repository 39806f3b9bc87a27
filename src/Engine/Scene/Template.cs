namespace WindingKeep.Engine;

/// <summary>
/// A thing that can be made again and again: a screen, a tower, an effect. Each has one object for the whole process,
/// so it can be compared and used as a key. The copy is put together first and wakes when it is whole.
/// </summary>
public sealed class Template(string path, Action<SceneObject> build)
{
    public string Path { get; } = path;
    public string Name { get; } = path[(path.LastIndexOf('/') + 1)..];

    public SceneObject Create(SceneObject? parent = null, bool active = true)
    {
        var made = World.Current.Create(Name, parent, active: false);
        build(made);
        if (active) made.SetActive(true);
        return made;
    }

    /// <summary>Creates a copy and answers one of its components.</summary>
    public T Create<T>(SceneObject? parent = null, bool active = true) where T : class =>
        Create(parent, active).GetInChildren<T>(includeInactive: true)
        ?? throw new InvalidOperationException($"Template {Path} has no {typeof(T).Name}");

    /// <summary>The same thing, but for what is changed about it.</summary>
    public Template But(string path, Action<SceneObject> change) => new(path, made =>
    {
        build(made);
        change(made);
    });

    public override string ToString() => Path;
}
