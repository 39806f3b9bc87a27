using System.Reflection;

namespace Tarvik.GUI;

/// <summary>Calls a method of a component by its name. The method is looked up once, when it is first needed.</summary>
sealed class MethodByName(Component target, string name, EventDelegate.Parameter[] parameters)
{
    MethodInfo? method;

    public Component Target => target;

    public bool IsKnown => Method is not null;

    MethodInfo? Method => method ??= Array.Find(target.GetType().GetMethods(), m => m.Name == name && m.GetParameters().Length == parameters.Length);

    public void Call()
    {
        if (Method is not { } known) throw new MissingMethodException(target.GetType().Name, name);
        known.Invoke(target, BindingFlags.DoNotWrapExceptions, null, Array.ConvertAll(parameters, static p => p.value), null);
    }

    public bool IsSameAs(MethodByName? other) => other is not null && ReferenceEquals(target, other.Target) && name == other.Name;

    string Name => name;
}
