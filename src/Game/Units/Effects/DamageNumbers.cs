namespace WindingKeep.Units;

public enum DamageKind { Normal, Critical, Poison }

/// <summary>Tells the view how hard a hit was, so that it can show a number. Nobody listens in a battle without pictures.</summary>
public static class DamageNumbers
{
    sealed class Listener
    {
        public Action<Vector3, float, DamageKind>? Shown;
    }

    static readonly WorldLocal<Listener> listener = new(() => new Listener());

    public static event Action<Vector3, float, DamageKind> Shown
    {
        add => listener.Value.Shown += value;
        remove => listener.Value.Shown -= value;
    }

    public static void Show(Vector3 place, float damage, DamageKind kind) => listener.Value.Shown?.Invoke(place, damage, kind);
}
