namespace WindingKeep.Server;

/// <summary>Searching, founding, joining and leaving clans.</summary>
static class ClanRules
{
    /// <summary>How long a player has to wait after leaving a clan. Players who come and go all the time would fill the chats of all clans.</summary>
    public static readonly TimeSpan Rest = TimeSpan.FromMinutes(1);
    const int MostAsked = 5;

    public static CreateClanRespone Found(Visit visit, CreateClanRequest request)
    {
        var name = PlayerText.Name(request.clanName ?? "");
        if (!ConfigManager.VerifyInputName(name)) return Refusal.Of<CreateClanRespone>("MessRuleInputName");
        if (!Flags.IsOne(request.avatar) || !Enum.IsDefined((RecruitType)request.recruitType)) return Refusal.Of<CreateClanRespone>("InvalidRequest");
        if (visit.Clan != 0) return Outdated<CreateClanRespone>();
        if (Payment.Take(visit.Wallet, new TruResourceInfo { gemTieuHao = ConfigManager.clanConfig.CreatClanPrice }) is { } missing) return Refusal.Of<CreateClanRespone>(missing);
        visit.Town.Clans.Found(name, request.avatar, (RecruitType)request.recruitType, visit.Account.GID, visit.Now);
        return new() { UInfo = visit.Parts("clan") };
    }

    public static GetListClanRespone Search(Visit visit, GetListClanRequest request)
    {
        var (name, rules) = ((request.name ?? "").Trim(), ConfigManager.clanConfig);
        visit.Town.Life.Settle(visit.Now);
        var found = name.Length == 0 ? visit.Town.Clans.Any(visit.Now.AddDays(-rules.MinActiveDay), rules.ClanMaxSize) : visit.Town.Clans.Search(name);
        var clans = found.ConvertAll(clan => ClanRecords.Describe(visit, clan));
        // The game numbers this list, so the best clans come first, and full ones last. Search results keep their order, the best match first.
        if (name.Length == 0) clans = [.. clans.OrderBy(clan => clan.memberCount >= rules.ClanMaxSize).ThenByDescending(static clan => clan.Trophy)];
        return new() { listClan = clans, clanNotFound = found.Count == 0 };
    }

    /// <summary>Shows a clan. The answer is empty when the clan has ended, and the game then says so by itself.</summary>
    public static GetClanInfoRespone Show(Visit visit, GeClanInfoRequest request)
    {
        visit.Town.Life.CatchUp(request.clanID, visit.Now);
        return visit.Town.Clans.Find(request.clanID) is { } clan
            ? new() { clanData = ClanRecords.Describe(visit, clan), listPlayer = ClanRecords.People(visit, clan, MemberState.Member) } : new();
    }

    /// <summary>Joins a clan, or applies to it when its leader decides who may join.</summary>
    public static JoinClanRespone Join(Visit visit, JoinClanRequest request)
    {
        var (clans, gid) = (visit.Town.Clans, visit.Account.GID);
        visit.Town.Life.CatchUp(request.clanID, visit.Now);
        if (clans.Find(request.clanID) is not { } clan) return Refusal.Of<JoinClanRespone>("ClanNotFound");
        if (visit.Clan == 0 && clans.StateOf(clan.ID, gid) != MemberState.Asked)
        {
            if (clans.LeftAt(gid) + Rest > visit.Now) return Refusal.Of<JoinClanRespone>("WaitToJoinClan");
            if (!visit.Town.HasRoom(clan.ID)) return Refusal.Of<JoinClanRespone>("ClanIsFull");
            if (clan.Rule == RecruitType.OpenToJoin) visit.Town.Admit(clan, gid, visit.Now);
            else if (clans.Who(clan.ID, MemberState.Asked).Count >= ConfigManager.clanConfig.MaxRequestQueue || clans.AskedBy(gid).Count >= MostAsked)
                return Refusal.Of<JoinClanRespone>("TooManyRequests");
            else clans.Set(clan.ID, gid, MemberState.Asked, visit.Now);
        }
        else if (visit.Clan != 0 && visit.Clan != clan.ID) return Outdated<JoinClanRespone>();
        return new() { clanData = ClanRecords.Describe(visit, clan), UInfo = visit.Parts("clan") };
    }

    /// <summary>Leaves the clan. A leader can leave only as the last member, and then the clan ends.</summary>
    public static UserInfoResponse Leave(Visit visit, GIDRequest request)
    {
        var (clans, gid) = (visit.Town.Clans, visit.Account.GID);
        if (clans.Find(visit.Clan) is { } clan)
        {
            var isLast = clans.Who(clan.ID, MemberState.Member).Count == 1;
            if (clan.Owner == gid && !isLast) return Refusal.Of<UserInfoResponse>("OwnerCantLeave");
            visit.Town.Dismiss(clan, gid, visit.Now);
            if (isLast) visit.Town.End(clan);
        }
        return new() { UInfo = visit.Parts("clan") };
    }

    public static UserInfoResponse Membership(Visit visit, GIDRequest request)
    {
        foreach (var clan in visit.Town.Clans.AskedBy(visit.Account.GID)) visit.Town.Life.CatchUp(clan, visit.Now);
        return new() { UInfo = visit.Parts("clan") };
    }

    /// <summary>Refuses a request that doesn't fit the present state of the clan. The game then fetches the account again.</summary>
    public static T Outdated<T>() where T : ExDataBase, new() => Refusal.Outdated<T>("ClanOutdated");
}
