namespace WindingKeep.Clans;

public static class ClansCalls
{
    extension(GameClient client)
    {
        public void RequestCreatClan(string name, int avatar, int type) =>
            client.Ask(ClanRequests.Found, new CreateClanRequest { clanName = name, avatar = avatar, recruitType = type },
                answer => client.EnterClan(answer.UInfo).Celebrate(), showLoading: true);

        /// <summary>Opens the clan's popup after the player has become a member.</summary>
        PopupClan EnterClan(UserInfo? account)
        {
            client.UpdateUserInfo(account);
            PopupFindClan.Instance?.OnCloseBtnClick(false);
            return PopupClan.Create();
        }

        /// <summary>Searches clans by name. An empty name lists random clans.</summary>
        public void RequestGetListRandomClan(string input) => client.Ask(ClanRequests.Search, new GetListClanRequest { name = input },
            static answer => PopupFindClan.Instance?.ShowListClan(answer.listClan, answer.clanNotFound), static _ => PopupFindClan.Instance?.StopLoading());

        public void RequestGetClanInfo(long clanID) => client.Ask(ClanRequests.Show, new GeClanInfoRequest { clanID = clanID }, static answer =>
        {
            PopupFindClan.Instance?.ShowClanInfo(answer.clanData, answer.listPlayer);
            PopupClan.Instance?.ShowClanInfo(answer.clanData, answer.listPlayer);
        }, static _ =>
        {
            PopupFindClan.Instance?.StopLoading();
            PopupClan.Instance?.StopLoading();
        });

        /// <summary>Asks to join a clan. In a private clan the player waits for the leader's decision, else is a member at once.</summary>
        public void RequestJoinClan(long clanID) => client.Ask(ClanRequests.Join, new JoinClanRequest { clanID = clanID }, answer =>
        {
            if (answer.clanData is not { } clan) return;
            if (clan.IsAskedBy(client.UInfo.GID))
            {
                client.UpdateUserInfo(answer.UInfo);
                PopupFindClan.Instance?.LoadClanHeader(clan);
            }
            else if (clan.HasMember(client.UInfo.GID)) client.EnterClan(answer.UInfo);
            else return;
            ClanChatClient.Instance?.OnClanMemberChange(clanID);
        }, showLoading: true);

        public void RequestLeaveClan()
        {
            var clanID = client.UInfo.userClanData?.clanID ?? 0;
            client.Ask(ClanRequests.Leave, new GIDRequest(), answer =>
            {
                client.UpdateUserInfo(answer.UInfo);
                if (PopupClan.Instance is { } shown && shown.groupClanMember.clan?.OwnerGID == client.UInfo.GID) shown.LookForAnother();
                else ClanChatClient.Instance?.OnClanMemberChange(clanID);
            }, showLoading: true);
        }

        /// <summary>Checks whether the player has been accepted by a clan. Called regularly while the player looks for one.</summary>
        public void RequestGetClanUserData() => client.Look(ClanRequests.Membership, new GIDRequest(), answer =>
        {
            client.UpdateUserInfo(answer.UInfo);
            PopupFindClan.Instance?.CheckData();
        }, onceAtATime: true);
    }
}
