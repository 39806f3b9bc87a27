namespace WindingKeep.Server;

sealed partial class Town
{
    public bool HasRoom(long clan) => Clans.Who(clan, MemberState.Member).Count < ConfigManager.clanConfig.ClanMaxSize;

    /// <summary>Somebody comes into a clan, and it is told.</summary>
    public void Admit(Clan clan, long gid, DateTime now)
    {
        Clans.Add(clan.ID, gid, now);
        Tell(clan.ID, SrvMssType.JoinSrvMss, gid, now);
    }

    /// <summary>Whoever goes or is sent away.</summary>
    public void Dismiss(Clan clan, long gid, DateTime now)
    {
        Clans.Set(clan.ID, gid, MemberState.Gone, now);
        Tell(clan.ID, SrvMssType.LeaveSrvMss, gid, now);
    }

    /// <summary>The last one has left. Nothing can be read there any more.</summary>
    public void End(Clan clan)
    {
        Clans.End(clan.ID);
        Chat.End(clan.ID);
    }

    /// <summary>The server's own news about somebody.</summary>
    public void Tell(long clan, SrvMssType what, long about, DateTime now) =>
        Chat.Say(clan, now, 0, "", Write(new ServerMessageChat { type = what, str0 = Find(about, now)?.Name ?? "" }));

    public static string Write(ServerMessageChat news) => ClanChatData.News + Json.Write(news);
}
