/*
 * Answers the requests of a clan's leader, whose right is checked by OwnClan against the clan's
 * present state. The flag, rule and words are changed through Change, which works on the player's
 * own clan, while the other requests name a clan by its ID. Transfer and Kick go through
 * OtherMember, which also demands that the target is another member. A clan is edited as a copy,
 * which takes effect when it is handed to Clans.Change.
 */
namespace WindingKeep.Server;

/// <summary>Requests that only the leader of a clan can make.</summary>
static class ClanOwnerRules
{
    const string AlreadyElsewhere = GameClient.Translated + "PlayerInOtherClan", Full = GameClient.Translated + "ClanIsFull";

    public static UserInfoResponse ChangeFlag(Visit visit, ChangeAvatarRequest request) => Change(visit, Flags.IsOne(request.id), clan => clan with { Flag = request.id });

    /// <summary>
    /// The cast accepts numbers that no RecruitType has, so they are refused here. ClanRules.Join
    /// would treat such a value as a clan that takes applications.
    /// </summary>
    public static UserInfoResponse ChangeRule(Visit visit, ChangeAvatarRequest request) =>
        Change(visit, Enum.IsDefined((RecruitType)request.id), clan => clan with { Rule = (RecruitType)request.id });

    /// <summary>
    /// The limit applies to the text that PlayerText.Words returns, not to the text as it was sent.
    /// </summary>
    public static UserInfoResponse ChangeWords(Visit visit, ChangeClanDesRequest request)
    {
        var words = PlayerText.Words(request.des ?? "");
        return Change(visit, words.Length <= ClanData.LongestWords, clan => clan with { Words = words });
    }

    /// <summary>
    /// The function runs only after both checks have passed, and gets the clan as it is stored now.
    /// </summary>
    static UserInfoResponse Change(Visit visit, bool isValid, Func<Clan, Clan> change)
    {
        if (!isValid) return Refusal.Of<UserInfoResponse>("InvalidRequest");
        if (OwnClan(visit, visit.Clan) is not { } clan) return ClanRules.Outdated<UserInfoResponse>();
        visit.Town.Clans.Change(change(clan));
        return new();
    }

    public static GetListUserApproveRespone Applicants(Visit visit, GetListUserApproveRequest request)
    {
        // CatchUp comes before OwnClan, so that ownership and the lists are read from the state it
        // leaves.
        visit.Town.Life.CatchUp(request.clanID, visit.Now);
        return OwnClan(visit, request.clanID) is { } clan ? new() { clanData = ClanRecords.Describe(visit, clan), listPlayer = ClanRecords.People(visit, clan, MemberState.Asked) }
            : ClanRules.Outdated<GetListUserApproveRespone>();
    }

    /// <summary>
    /// Lets an applicant into the clan. When the clan is full or the applicant has joined another one, that isn't the leader's mistake: the
    /// answer is a success whose message says why nobody has joined.
    /// </summary>
    public static ApproveRespone Approve(Visit visit, ApproveRequest request)
    {
        if (OwnClan(visit, request.clanID) is not { } clan) return ClanRules.Outdated<ApproveRespone>();
        var clans = visit.Town.Clans;
        // A repeated approval finds the state Member, matches none of the branches below and
        // simply returns the current lists.
        var (state, answer) = (clans.StateOf(clan.ID, request.userGid), new ApproveRespone());
        if (state == MemberState.Asked && !visit.Town.HasRoom(clan.ID)) answer.ErrorMessage = Full;
        else if (state == MemberState.Asked) visit.Town.Admit(clan, request.userGid, visit.Now);
        else if (state != MemberState.Member && clans.HomeOf(request.userGid) is not null) answer.ErrorMessage = AlreadyElsewhere;
        else if (state != MemberState.Member) return ClanRules.Outdated<ApproveRespone>();
        (answer.clanData, answer.listPlayer) = (ClanRecords.Describe(visit, clan), ClanRecords.People(visit, clan, MemberState.Member));
        return answer;
    }

    public static RejectRespone Reject(Visit visit, RejectRequest request)
    {
        if (OwnClan(visit, request.clanID) is not { } clan) return ClanRules.Outdated<RejectRespone>();
        // Someone who no longer waits is left as he is, so a late rejection can't remove a member
        // who was admitted meanwhile.
        if (visit.Town.Clans.StateOf(clan.ID, request.userGid) == MemberState.Asked) visit.Town.Clans.Set(clan.ID, request.userGid, MemberState.Gone, visit.Now);
        return new() { clanData = ClanRecords.Describe(visit, clan) };
    }

    public static TransferRespone Transfer(Visit visit, TransferRequest request)
    {
        if (OtherMember(visit, request) is not { } clan) return ClanRules.Outdated<TransferRespone>();
        // The local variable is replaced too, because Describe below takes the owner from it.
        clan = clan with { Owner = request.userGid };
        visit.Town.Clans.Change(clan);
        visit.Town.Tell(clan.ID, SrvMssType.ClanOwnerChangeSrvMss, request.userGid, visit.Now);
        return new() { clanData = ClanRecords.Describe(visit, clan) };
    }

    public static KickRespone Kick(Visit visit, KickRequest request)
    {
        if (OtherMember(visit, request) is not { } clan) return ClanRules.Outdated<KickRespone>();
        visit.Town.Dismiss(clan, request.userGid, visit.Now);
        return new() { clanData = ClanRecords.Describe(visit, clan), listPlayer = ClanRecords.People(visit, clan, MemberState.Member) };
    }

    /// <summary>
    /// Excluding the player himself keeps a leader from being kicked out of his own clan, which
    /// ClanRules.Leave allows only to the last member.
    /// </summary>
    static Clan? OtherMember(Visit visit, ClanMemberRequest request) =>
        request.userGid != visit.Account.GID && visit.Town.Clans.StateOf(request.clanID, request.userGid) == MemberState.Member ? OwnClan(visit, request.clanID) : null;

    static Clan? OwnClan(Visit visit, long id) => visit.Town.Clans.Find(id) is { } clan && clan.Owner == visit.Account.GID ? clan : null;
}
