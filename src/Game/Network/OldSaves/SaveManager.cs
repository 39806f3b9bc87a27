namespace WindingKeep.Network;

/// <summary>
/// Reads what games kept before the server kept the accounts. Nothing calls it: an account from then would take away all that the
/// player has done since.
/// </summary>
public static class SaveManager
{
    static Settings Settings => World.Current.Settings;

    public static UserInfo? LoadUserData()
    {
        var account = SaveData.Read(Settings.GetString(PlayePrefKey.userInforDataKey));
        World.Current.Log.Note("LoadUserDataComplete");
        return account;
    }

    public static RequestQueue LoadRequestQueue()
    {
        var queue = new RequestQueue();
        foreach (var request in RequestSaveData.Read(Settings.GetString(PlayePrefKey.requestDataKey))) queue.Enqueue(request);
        World.Current.Log.Note("lOAD request queue done");
        return queue;
    }
}
