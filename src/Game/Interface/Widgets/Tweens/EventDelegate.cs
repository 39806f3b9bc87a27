namespace Tarvik.GUI;

/// <summary>Something to do when a tween has ended. What belongs to a component that is gone stays undone.</summary>
public sealed class EventDelegate(Action callback, bool oneShot = false)
{
    /// <summary>It leaves its list once it has run.</summary>
    public bool oneShot { get; } = oneShot;

    public bool isEnabled => callback.Target is null || callback.Target.Exists();

    public bool Execute()
    {
        if (!isEnabled) return false;
        callback();
        return true;
    }

    bool Is(Action other) => callback == other;

    /// <summary>Runs the entries in their order, also when they change the list. One that fails is logged and ends alone.</summary>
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

    /// <summary>The same callback is listed once.</summary>
    public static EventDelegate Add(List<EventDelegate> list, Action callback, bool oneShot = false) =>
        list.Find(e => e.Is(callback)) ?? Append(list, new EventDelegate(callback, oneShot));

    internal static EventDelegate Add(List<EventDelegate> list, EventDelegate entry)
    {
        foreach (var known in list)
            if (known.IsSameAs(entry)) return known;
        return Append(list, entry);
    }

    public static EventDelegate Set(List<EventDelegate> list, Action callback)
    {
        list.Clear();
        return Append(list, new EventDelegate(callback));
    }

    /// <summary>False when it was not listed.</summary>
    public static bool Remove(List<EventDelegate> list, Action callback)
    {
        var place = list.FindIndex(e => e.Is(callback));
        if (place >= 0) list.RemoveAt(place);
        return place >= 0;
    }

    static EventDelegate Append(List<EventDelegate> list, EventDelegate entry)
    {
        list.Add(entry);
        return entry;
    }

    bool IsSameAs(EventDelegate other) => ReferenceEquals(this, other) || other.Is(callback);
}
