/*
 * Keeps one call list per phase of a frame, so that a round visits only components whose class
 * overrides that hook. A component is added once it has started and removed when it is disabled or
 * destroyed; its HookPlaces hold its index in each list, or -1. Removal leaves a hole, which the
 * next Run of that hook closes before it calls anything.
 */
using System.Reflection;

namespace WindingKeep.Engine;

/// <summary>
/// The values serve as indexes into HookMethods, lists, holes and HookPlaces, so all of these must
/// keep the same order.
/// </summary>
enum Hook { Step, LateStep, Update, LateUpdate }

/// <summary>The components to call in each phase of a frame. Only classes that override a hook are listed for it.</summary>
sealed class HookLists(World world)
{
    static readonly string[] HookMethods = ["OnStep", "OnLateStep", "OnUpdate", "OnLateUpdate"];
    static readonly ConcurrentDictionary<Type, bool[]> Overridden = new();

    readonly List<Component?>[] lists = [[], [], [], []];
    readonly bool[] holes = new bool[4];

    public void Add(Component component)
    {
        var wanted = Overridden.GetOrAdd(component.GetType(), FindOverrides);
        for (var hook = 0; hook < lists.Length; hook++)
        {
            if (!wanted[hook] || component.HookPlaces[hook] >= 0) continue;
            component.HookPlaces[hook] = lists[hook].Count;
            lists[hook].Add(component);
        }
    }

    public void Remove(Component component)
    {
        for (var hook = 0; hook < lists.Length; hook++)
        {
            var place = component.HookPlaces[hook];
            if (place < 0) continue;
            // A hook may remove components while Run walks this list. Taking the entry out would
            // shift the later ones, so one would be skipped and their stored places would be
            // wrong.
            lists[hook][place] = null;
            component.HookPlaces[hook] = -1;
            holes[hook] = true;
        }
    }

    public void Run(Hook hook)
    {
        var list = lists[(int)hook];
        if (holes[(int)hook]) Close(list, hook);
        // Components that are added meanwhile are called from the next round on.
        for (int i = 0, count = list.Count; i < count; i++)
        {
            if (list[i] is not { } component) continue;
            try
            {
                switch (hook)
                {
                    case Hook.Step: component.CallStep(); break;
                    case Hook.LateStep: component.CallLateStep(); break;
                    case Hook.Update: component.CallUpdate(); break;
                    default: component.CallLateUpdate(); break;
                }
            }
            catch (Exception failure)
            {
                // Caught per component, so the rest of the list still runs; the failing one stays
                // listed for the next round.
                world.Log.Error(failure, $"{hook} of {component}");
            }
        }
    }

    void Close(List<Component?> list, Hook hook)
    {
        holes[(int)hook] = false;
        var kept = 0;
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i] is not { } component) continue;
            // Places must follow the move: in [A, null, C], C goes from place 2 to 1.
            component.HookPlaces[(int)hook] = kept;
            list[kept++] = component;
        }
        list.RemoveRange(kept, list.Count - kept);
    }

    /// <summary>
    /// GetMethod finds the most derived version, so the declaring type is Component only when no
    /// class below it overrides the hook.
    /// </summary>
    static bool[] FindOverrides(Type type) => Array.ConvertAll(HookMethods, name =>
        type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, Type.EmptyTypes)!
            .DeclaringType != typeof(Component));
}
