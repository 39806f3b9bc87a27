using System.Text.Json;

namespace WindingKeep.Account;

/// <summary>The account of whoever plays without a game server: it lies among the settings of this device.</summary>
public static class LocalAccount
{
    const string Setting = "LocalAccount";

    /// <summary>A new one for a newcomer, and where the old one can't be read.</summary>
    public static UserInfo Load(World world)
    {
        try
        {
            if (Json.Read<UserInfo>(world.Settings.GetString(Setting)) is { gamer.TheLuc: not null, chapterDatas.Count: > 0 } known) return known;
        }
        catch (JsonException broken)
        {
            world.Log.Error(broken, "Reading the account");
        }
        return NewAccount.Create(1, TimeUtils.Now);
    }

    public static void Save(World world, UserInfo account) => world.Settings.Set(Setting, Json.Write(account));
}
