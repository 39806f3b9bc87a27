namespace WindingKeep.Engine;

/// <summary>
/// Something that can be destroyed. A destroyed thing equals null from that moment on, but references to it stay usable as
/// keys. Write <c>== null</c> on stored references, never <c>?.</c> or <c>is null</c>.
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
    /// <summary>Tests for null. For interfaces and type parameters, which don't see the operators of <see cref="Thing"/>.</summary>
    public static bool Exists([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this object? thing) =>
        thing is Thing t ? !t.Gone : thing is not null;

    /// <summary>Returns the number of the owner's present life. What belongs to a life of a pooled object ends with it.</summary>
    internal static int LifeOf(Thing owner) => owner switch
    {
        Component component => component.Object.Life,
        SceneObject thing => thing.Life,
        _ => 0,
    };
}
