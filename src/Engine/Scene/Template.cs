namespace WindingKeep.Engine;

/// <summary>
/// Makes copies of an object, like a screen, a tower or an effect. Each template exists once in the whole process, so it can
/// be compared and used as a key. A copy is built while it is switched off, and wakes when it is complete.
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

    /// <summary>Creates a copy and returns the first component of this kind in it. Throws when there is none.</summary>
    public T Create<T>(SceneObject? parent = null, bool active = true) where T : class =>
        Create(parent, active).GetInChildren<T>(includeInactive: true)
        ?? throw new InvalidOperationException($"Template {Path} has no {typeof(T).Name}");

    /// <summary>Returns a template for the same object with some changes.</summary>
    public Template But(string path, Action<SceneObject> change) => new(path, made =>
    {
        build(made);
        change(made);
    });

    public override string ToString() => Path;
}
