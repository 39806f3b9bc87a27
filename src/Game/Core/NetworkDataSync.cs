namespace WindingKeep.Core;

/// <summary>A view that reads the account anew after each answer of the server. The view that was enabled last is updated first.</summary>
public abstract class NetworkDataSync : Component
{
    static readonly WorldLocal<List<NetworkDataSync>> views = new(() => []);

    public static List<NetworkDataSync> ListNetworkData => views.Value;

    protected override void OnEnable()
    {
        if (!ListNetworkData.Contains(this)) ListNetworkData.Add(this);
    }

    protected override void OnDisable() => ListNetworkData.Remove(this);

    public virtual void SyncNetworkData() { }

    /// <summary>Updates all enabled views. A view that fails stops neither the others nor the caller.</summary>
    public static void SyncAll()
    {
        var now = ListNetworkData.ToArray();
        for (var i = now.Length - 1; i >= 0; i--)
            if (now[i] != null) World.Current.Tell(now[i].SyncNetworkData);
    }
}
