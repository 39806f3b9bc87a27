namespace WindingKeep.Core;

/// <summary>A view that reads the account anew after each answer of the server, the latest enabled first.</summary>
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

    /// <summary>One that fails keeps neither the others nor whoever has asked the server from going on.</summary>
    public static void SyncAll()
    {
        var now = ListNetworkData.ToArray();
        for (var i = now.Length - 1; i >= 0; i--)
            if (now[i] != null) World.Current.Tell(now[i].SyncNetworkData);
    }
}
