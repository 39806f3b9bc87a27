namespace WindingKeep.Network;

public sealed partial class GameClient
{
    public void RequestCreatClan(string name, int avatar, int type) =>
        Ask(ClanRequests.Found, new CreateClanRequest { clanName = name, avatar = avatar, recruitType = type }, answer => UpdateUserInfo(answer.UInfo), showLoading: true);

    /// <summary>Without a name any clans are listed.</summary>
    public void RequestGetListRandomClan(string input) => Ask(ClanRequests.Search, new GetListClanRequest { name = input }, static answer => { });

    public void RequestGetClanInfo(long clanID) => Ask(ClanRequests.Show, new GeClanInfoRequest { clanID = clanID }, static answer => { });

    /// <summary>Whoever asks first is told apart by standing among those who wait.</summary>
    public void RequestJoinClan(long clanID) => Ask(ClanRequests.Join, new JoinClanRequest { clanID = clanID }, answer =>
    {
        if (answer.clanData is not { } clan || clan.IsAskedBy(UInfo.GID) || !clan.HasMember(UInfo.GID)) return;
        UpdateUserInfo(answer.UInfo);
        ClanChatClient.Instance?.OnClanMemberChange(clanID);
    }, showLoading: true);

    public void RequestLeaveClan()
    {
        var clanID = UInfo.userClanData?.clanID ?? 0;
        Ask(ClanRequests.Leave, new GIDRequest(), answer =>
        {
            UpdateUserInfo(answer.UInfo);
            ClanChatClient.Instance?.OnClanMemberChange(clanID);
        }, showLoading: true);
    }

    /// <summary>Has anybody let the player in? Asked again and again while a clan is looked for.</summary>
    public void RequestGetClanUserData() => Look(ClanRequests.Membership, new GIDRequest(), answer => UpdateUserInfo(answer.UInfo), about: "");
}
