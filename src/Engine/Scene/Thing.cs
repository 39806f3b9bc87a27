namespace WindingKeep.Engine;

/// <summary>
/// What can be destroyed. A destroyed thing equals null from that moment on, though references to it
/// stay usable as map keys. Write <c>== null</c> on stored references, never <c>?.</c> or <c>is null</c>.
/// </summary>
public abstract class Thing
{
    internal bool Gone;

    public static bool operator ==(Thing? a, Thing? b)
    {
        if (ReferenceEquals(a, b)) return true;
        if (a is null || a.Gone) return b is null || b.Gone;
        return false;
    }

    public static bool operator !=(Thing? a, Thing? b) => !(a == b);

    public sealed override bool Equals(object? other) => ReferenceEquals(this, other);

    public sealed override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);
}

public static class Things
{
    /// <summary>The null test for interfaces and type parameters, which do not see the operators of <see cref="Thing"/>.</summary>
    public static bool Exists([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this object? thing) =>
        thing is Thing t ? !t.Gone : thing is not null;

    /// <summary>Which of the lives of a pooled object it is; whatever belongs to one ends with it.</summary>
    internal static int LifeOf(Thing owner) => owner switch
    {
        Component component => component.Object.Life,
        SceneObject thing => thing.Life,
        _ => 0,
    };
}
