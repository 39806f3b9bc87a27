namespace WindingKeep.Server;

sealed partial class Town
{
    public bool HasRoom(long clan) => Clans.Who(clan, MemberState.Member).Count < ConfigManager.clanConfig.ClanMaxSize;

    /// <summary>Makes the player a member of the clan, and tells the clan.</summary>
    public void Admit(Clan clan, long gid, DateTime now)
    {
        Clans.Add(clan.ID, gid, now);
        Tell(clan.ID, SrvMssType.JoinSrvMss, gid, now);
    }

    /// <summary>Ends the player's membership, whether he leaves or is sent away, and tells the clan.</summary>
    public void Dismiss(Clan clan, long gid, DateTime now)
    {
        Clans.Set(clan.ID, gid, MemberState.Gone, now);
        Tell(clan.ID, SrvMssType.LeaveSrvMss, gid, now);
    }

    /// <summary>Deletes a clan that nobody is left in, together with its chat.</summary>
    public void End(Clan clan)
    {
        Clans.End(clan.ID);
        Chat.End(clan.ID);
    }

    /// <summary>Writes the server's own news about a player into the clan's chat.</summary>
    public void Tell(long clan, SrvMssType what, long about, DateTime now) =>
        Chat.Say(clan, now, 0, "", Write(new ServerMessageChat { type = what, str0 = Find(about, now)?.Name ?? "" }));

    public static string Write(ServerMessageChat news) => ClanChatData.News + Json.Write(news);
}
