using System.Text.Json;

namespace WindingKeep.Account;

/// <summary>
/// The account as this device last knew it, among its settings. Whoever has to play without the game server goes on from there.
/// </summary>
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
