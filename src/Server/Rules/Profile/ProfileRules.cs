/*
 * Answers the requests about profiles. Name and flag are each kept in two places, the wallet and
 * the trophy record, and both are written together so that they agree. Show only gathers what
 * BoardRules and the clans tell about another player.
 */
namespace WindingKeep.Server;

/// <summary>Changes a player's name and flag, and shows the profile of another player.</summary>
static class ProfileRules
{
    public static UserInfoResponse ChangeName(Visit visit, ChangeDisplayName request)
    {
        var name = PlayerText.Name(request.displayName ?? "");
        // Checks the cleaned name, not the typed one, because the cleaned one is stored. A name of
        // nothing but markup arrives here empty.
        if (!ConfigManager.VerifyInputName(name)) return Refusal.Of<UserInfoResponse>("MessRuleInputName");
        visit.Wallet.displayName = visit.Account.pvpTrophy!.Name = name;
        return new();
    }

    public static UserInfoResponse ChangeFlag(Visit visit, ChangeAvatarRequest request)
    {
        if (!Flags.IsOne(request.id)) return Refusal.Of<UserInfoResponse>("InvalidRequest");
        visit.Wallet.avatar = visit.Account.pvpTrophy!.avatar = request.id;
        return new();
    }

    public static UserProfileRespone Show(Visit visit, UserProfileRequest request)
    {
        // An unknown player is refused before anything else is looked up.
        if (visit.Town.Find(request.userGid, visit.Now) is not { } neighbour) return Refusal.Of<UserProfileRespone>("InvalidRequest");
        visit.Town.Life.Settle(visit.Now);
        var home = visit.Town.Clans.HomeOf(neighbour.GID);
        // Both clan fields stay null for a player without a clan.
        return new()
        {
            trophyData = BoardRules.Trophies(neighbour, Season.At(visit.Now)),
            critData = BoardRules.Hits(neighbour),
            clanUserData = home is var (clan, since) ? new UserClanData { GID = neighbour.GID, clanID = clan, joinTime = since } : null,
            clanData = home is { } there && visit.Town.Clans.Find(there.Clan) is { } found ? ClanRecords.Describe(visit, found) : null,
        };
    }
}
