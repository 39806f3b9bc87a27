/*
 * Turns the town's clans and players into the records that answers carry. Describe sums up a clan,
 * People lists its members or applicants, and Membership shows where the player himself stands.
 * People whom the town can't find are left out, so memberCount can be lower than the number of IDs
 * that Clans.Who returns.
 */
namespace WindingKeep.Server;

/// <summary>Puts together the records of clans that games receive.</summary>
static class ClanRecords
{
    public static ClanData Describe(Visit visit, Clan clan)
    {
        var (clans, members) = (visit.Town.Clans, new List<Neighbour>());
        foreach (var gid in clans.Who(clan.ID, MemberState.Member))
            if (visit.Town.Find(gid, visit.Now) is { } member) members.Add(member);
        // The activeTime is the latest LastSeen of the members found. When there are none, the
        // founding time stands in, because Max would fail on an empty list.
        var record = new ClanData
        {
            ClanID = clan.ID,
            Name = clan.Name,
            Avatar = clan.Flag,
            OwnerGID = clan.Owner,
            creatTime = clan.Made,
            activeTime = members.Select(static member => member.LastSeen).DefaultIfEmpty(clan.Made).Max(),
            recruitType = clan.Rule,
            memberCount = members.Count,
            memberGIDs = members.ConvertAll(static member => member.GID),
            requestGID = clans.Who(clan.ID, MemberState.Asked),
            clanDes = clan.Words,
        };
        foreach (var member in members) record.SetTrophy(member.GID.ToString(), member.BestTrophy);
        record.Trophy = record.TrophyCount();
        return record;
    }

    /// <summary>Returns the members of the clan, the best first, or its applicants in the order in which they came.</summary>
    public static List<LeaderBoardTrophyData> People(Visit visit, Clan clan, MemberState state)
    {
        var (people, season) = (new List<LeaderBoardTrophyData>(), Season.At(visit.Now));
        foreach (var gid in visit.Town.Clans.Who(clan.ID, state))
        {
            if (visit.Town.Find(gid, visit.Now) is not { } neighbour) continue;
            var row = BoardRules.Trophies(neighbour, season);
            if (state == MemberState.Member) row.clanID = clan.ID;
            people.Add(row);
        }
        // The sort is stable, so members with equal trophies keep the order of Clans.Who.
        return state == MemberState.Member ? [.. people.OrderByDescending(static row => row.highestTrophy)] : people;
    }

    /// <summary>The player's clan and open applications, as they appear in the account.</summary>
    public static UserClanData Membership(Visit visit)
    {
        var (clans, gid) = (visit.Town.Clans, visit.Account.GID);
        // For a player without a clan the default gives the clan ID 0, which the clan rules also
        // take to mean none.
        var (clan, since) = clans.HomeOf(gid) ?? default;
        // With a Rest of one minute, a player who left at 12:00 is blocked until 12:01, the same
        // limit that ClanRules.Join enforces.
        return new() { GID = gid, clanID = clan, joinTime = since, blockJoin = clans.LeftAt(gid) + ClanRules.Rest, requestedClan = clans.AskedBy(gid) };
    }
}
