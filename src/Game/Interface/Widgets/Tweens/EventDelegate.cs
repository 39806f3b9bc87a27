namespace Tarvik.GUI;

/// <summary>Something to do when a tween has ended. It does nothing if the component to which it belongs is gone.</summary>
public sealed class EventDelegate(Action callback, bool oneShot = false)
{
    readonly Action callback = callback;
    readonly MethodByName? named;

    /// <summary>Calls a method that a template knows only by its name.</summary>
    public EventDelegate(Component target, string methodName, params Parameter[] parameters) : this(new MethodByName(target, methodName, parameters)) { }

    EventDelegate(MethodByName named, bool oneShot = false) : this(named.Call, oneShot) => this.named = named;

    /// <summary>True when the entry leaves its list after it has run.</summary>
    public bool oneShot { get; } = oneShot;

    public bool isEnabled => (named?.Target ?? callback.Target) is not { } target || target.Exists();

    /// <summary>False when the component has no method of that name.</summary>
    public bool isValid => named is null || named.IsKnown;

    public bool Execute()
    {
        if (!isEnabled) return false;
        callback();
        return true;
    }

    bool Is(Action other) => callback == other;

    bool IsSameAs(EventDelegate other) => named is null ? other.Is(callback) : named.IsSameAs(other.named);

    /// <summary>
    /// Runs the entries in their order, even if they change the list. If one throws an exception, that is logged and the
    /// others still run.
    /// </summary>
    public static void Execute(List<EventDelegate> list)
    {
        for (var i = 0; i < list.Count;)
        {
            var entry = list[i];
            try
            {
                entry.Execute();
            }
            catch (Exception failure)
            {
                World.Current.Log.Error(failure, "The end of a tween");
            }
            if (i >= list.Count) return;
            if (!ReferenceEquals(list[i], entry)) continue;
            if (entry.oneShot) list.RemoveAt(i);
            else i++;
        }
    }

    /// <summary>Adds a callback, unless the list already has it. Returns its entry.</summary>
    public static EventDelegate Add(List<EventDelegate> list, Action callback, bool oneShot = false) =>
        list.Find(e => e.Is(callback)) ?? Append(list, new EventDelegate(callback, oneShot));

    public static EventDelegate Add(List<EventDelegate> list, EventDelegate entry)
    {
        foreach (var known in list)
            if (known.IsSameAs(entry)) return known;
        return Append(list, entry);
    }

    /// <summary>Adds the entry, or a copy of it when <paramref name="oneShot"/> differs. The entry itself never changes.</summary>
    public static EventDelegate Add(List<EventDelegate> list, EventDelegate entry, bool oneShot) =>
        Add(list, entry.oneShot == oneShot ? entry : entry.named is { } named ? new EventDelegate(named, oneShot) : new EventDelegate(entry.callback, oneShot));

    public static EventDelegate Set(List<EventDelegate> list, Action callback) => Set(list, new EventDelegate(callback));

    public static EventDelegate Set(List<EventDelegate> list, EventDelegate entry)
    {
        list.Clear();
        return Append(list, entry);
    }

    /// <summary>Returns false when the callback was not in the list.</summary>
    public static bool Remove(List<EventDelegate> list, Action callback) => RemoveAt(list, list.FindIndex(e => e.Is(callback)));

    public static bool Remove(List<EventDelegate> list, EventDelegate entry) => RemoveAt(list, list.FindIndex(entry.IsSameAs));

    static bool RemoveAt(List<EventDelegate> list, int place)
    {
        if (place >= 0) list.RemoveAt(place);
        return place >= 0;
    }

    static EventDelegate Append(List<EventDelegate> list, EventDelegate entry)
    {
        list.Add(entry);
        return entry;
    }

    /// <summary>An argument of a method: a fixed value, or the value that a field or property has when the method is called.</summary>
    public sealed class Parameter
    {
        readonly Func<object?> read;

        public Parameter(object? value) => read = () => value;

        public Parameter(object obj, string field) => read = () =>
            obj.GetType().GetProperty(field) is { } property ? property.GetValue(obj)
            : obj.GetType().GetField(field) is { } held ? held.GetValue(obj)
            : throw new MissingFieldException(obj.GetType().Name, field);

        public object? value => read();
    }
}
