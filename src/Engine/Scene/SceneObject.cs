namespace WindingKeep.Engine;

/// <summary>A named object in the scene tree, which carries components. Its place in space is in <c>SceneObject.Space.cs</c>.</summary>
public sealed partial class SceneObject : Thing
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    /// <summary>True once the object or anything below it has had a rectangle.</summary>
    bool holdsInterface;

    internal SceneObject(World world, string name)
    {
        World = world;
        Name = name;
    }

    public World World { get; }
    public string Name { get; set; }
    public ObjectLayer Layer { get; set; }

    /// <summary>True for an object that survives a change of scenes. Only root objects are asked; children survive with their root.</summary>
    public bool Persistent { get; set; }

    /// <summary>The object's own switch. <see cref="ActiveInHierarchy"/> also asks its parents.</summary>
    public bool Active { get; private set; }
    public bool ActiveInHierarchy { get; private set; }

    /// <summary>Place and size of an interface object; null for objects on the board.</summary>
    public Rect? Rect { get; private set; }

    public SceneObject? Parent { get; private set; }
    public Listing<SceneObject> Children => new(children);
    public Listing<Component> Components => new(components);

    /// <summary>Counts the lives of a pooled object, so that a stored reference can tell when the life it knew is over.</summary>
    public int Life { get; private set; }

    public void NewLife() => Life++;

    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            NoteChange();
            MarkRow();
        }
    }

    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    List<SceneObject> Siblings => Parent is { } parent ? parent.children : World.RootList;

    /// <summary>
    /// Moves the object to another parent. It keeps its local place there, or with <paramref name="keepWorld"/>
    /// its place in the world.
    /// </summary>
    public void SetParent(SceneObject? parent, bool keepWorld = false)
    {
        if (parent == null) parent = null;
        if (Gone || ReferenceEquals(parent, Parent)) return;
        for (var above = parent; above is not null; above = above.Parent)
            if (ReferenceEquals(above, this)) throw new InvalidOperationException($"{Name} cannot become a child of its own child {parent!.Name}");
        var (position, rotation, scale) = (Position, Rotation, Scale);
        MarkRow();
        Siblings.Remove(this);
        Parent = parent;
        Siblings.Add(this);
        if (holdsInterface) HoldInterface();
        MarkRow();
        NoteChange();
        MarkMoved();
        if (keepWorld) PlaceInWorld(position, rotation, scale);
        if (keepWorld) Rect?.Adopt();
        else Rect?.Refresh();
        Refresh();
    }

    public void SetActive(bool active)
    {
        if (Gone || Active == active) return;
        Active = active;
        NoteChange();
        MarkRow();
        Refresh();
    }

    /// <summary>
    /// Marks the order of the interface as outdated. PERF: only for objects that hold interface, because on the board
    /// something comes or goes in every frame.
    /// </summary>
    internal void NoteChange()
    {
        if (holdsInterface) World.InterfaceVersion++;
    }

    void HoldInterface()
    {
        for (var at = this; at is not null; at = at.Parent) at.holdsInterface = true;
    }

    /// <summary>Queues the parent's layout, because its children or their order have changed.</summary>
    void MarkRow()
    {
        if (Parent?.Rect is not null) LayoutQueue.Mark(Parent);
    }

    /// <summary>Switches the subtree's components on or off, according to the switches of this object and its parents.</summary>
    void Refresh()
    {
        var active = Active && (Parent is null || Parent.ActiveInHierarchy);
        if (active == ActiveInHierarchy) return;
        ActiveInHierarchy = active;
        for (var i = 0; i < components.Count && ActiveInHierarchy == active; i++) components[i].ObjectSwitched(active);
        using var copy = World.Scratch.Copy(children);
        foreach (var child in copy.Span)
            if (!child.Gone && ReferenceEquals(child.Parent, this)) child.Refresh();
    }

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Component component)
    {
        if (Gone) throw new InvalidOperationException($"{Name} is destroyed");
        component.Object = this;
        if (component is Rect rect)
        {
            Rect = rect;
            HoldInterface();
        }
        components.Add(component);
        NoteChange();
        if (ActiveInHierarchy) component.ObjectSwitched(true);
        return component;
    }

    /// <summary>Adds a component that is set up before it wakes.</summary>
    public T Add<T>(Action<T> setUp) where T : Component, new()
    {
        var component = new T { Object = this };
        setUp(component);
        Add(component);
        return component;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.Gone) return found;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    public T? GetInParent<T>() where T : class
    {
        for (var at = this; at is not null; at = at.Parent)
            if (at.Get<T>() is { } found) return found;
        return null;
    }

    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !ActiveInHierarchy) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if (child.GetInChildren<T>(includeInactive) is { } found) return found;
        return null;
    }

    /// <summary>Returns all components of a kind, in the order of the tree.</summary>
    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        GetAllInChildren(found, includeInactive);
        return found;
    }

    /// <summary>Adds all components of a kind to the list, in the order of the tree.</summary>
    public void GetAllInChildren<T>(List<T> found, bool includeInactive = false) where T : class
    {
        if (!includeInactive && !ActiveInHierarchy) return;
        foreach (var component in components)
            if (component is T match && !component.Gone) found.Add(match);
        foreach (var child in children) child.GetAllInChildren(found, includeInactive);
    }

    /// <summary>Finds a child by its name, or by a path of names ("Panel/Title"). Returns null when there is none.</summary>
    public SceneObject? FindChild(string path)
    {
        var (name, rest) = path.IndexOf('/') is var cut and >= 0 ? (path[..cut], path[(cut + 1)..]) : (path, null);
        foreach (var child in children)
            if (child.Name == name) return rest is null ? child : child.FindChild(rest);
        return null;
    }

    public SceneObject CreateChild(string name, bool active = true) => World.Create(name, this, active);

    /// <summary>Sets the layer of the object and of everything below it.</summary>
    public void SetLayerOfAll(ObjectLayer layer)
    {
        Layer = layer;
        foreach (var child in children) child.SetLayerOfAll(layer);
    }

    /// <summary>Destroys the object. It equals null from now on; its disable and destroy hooks run at the end of the frame.</summary>
    public void Destroy()
    {
        if (Gone) return;
        Leave();
        World.Dying.Add(this);
    }

    /// <summary>Destroys the object and runs all its hooks before returning.</summary>
    public void DestroyNow()
    {
        if (Gone) return;
        Leave();
        RunLastHooks();
    }

    /// <summary>Destroys all children. Does nothing when this object is destroyed, because its children then are too.</summary>
    public void DestroyChildren()
    {
        while (!Gone && children.Count > 0) children[^1].Destroy();
    }

    void Leave()
    {
        MarkRow();
        Siblings.Remove(this);
        Parent = null;
        NoteChange();
        MarkGone();
    }

    void MarkGone()
    {
        Gone = true;
        foreach (var component in components) component.MarkGone();
        foreach (var child in children) child.MarkGone();
    }

    internal void RunLastHooks()
    {
        foreach (var component in components.ToArray()) component.RunLastHooks();
        foreach (var child in children.ToArray()) child.RunLastHooks();
        ActiveInHierarchy = Active = false;
    }

    public override string ToString() => Gone ? $"{Name} (destroyed)" : Name;
}
