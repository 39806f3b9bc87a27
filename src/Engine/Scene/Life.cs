namespace WindingKeep.Engine;

/// <summary>
/// A reference to a component that becomes empty when the component's life ends, even if the pooled object already lives
/// again as something else.
/// </summary>
public readonly struct Life<T> : IEquatable<Life<T>> where T : Component
{
    readonly T? component;
    readonly int life;

    public Life(T? component)
    {
        this.component = component;
        life = component is null ? 0 : component.Object.Life;
    }

    public T? Value => component is { Gone: false } && component.Object.Life == life ? component : null;

    public bool IsOver => Value is null;

    public static implicit operator Life<T>(T? component) => new(component);

    public bool Equals(Life<T> other) => ReferenceEquals(component, other.component) && life == other.life;

    public override bool Equals(object? other) => other is Life<T> same && Equals(same);

    public override int GetHashCode() => HashCode.Combine(component, life);
}
