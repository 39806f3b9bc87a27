namespace WindingKeep.Clans;

public static class ClansCalls
{
    extension(GameClient client)
    {
        public void RequestCreatClan(string name, int avatar, int type) =>
            client.Ask(ClanRequests.Found, new CreateClanRequest { clanName = name, avatar = avatar, recruitType = type },
                answer => client.EnterClan(answer.UInfo).Celebrate(), showLoading: true);

        /// <summary>The player has a clan now.</summary>
        PopupClan EnterClan(UserInfo? account)
        {
            client.UpdateUserInfo(account);
            PopupFindClan.Instance?.OnCloseBtnClick(false);
            return PopupClan.Create();
        }

        /// <summary>Without a name any clans are listed.</summary>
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

        /// <summary>Whoever asks first is told apart by standing among those who wait.</summary>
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

        /// <summary>Has anybody let the player in? Asked again and again while a clan is looked for.</summary>
        public void RequestGetClanUserData() => client.Look(ClanRequests.Membership, new GIDRequest(), answer =>
        {
            client.UpdateUserInfo(answer.UInfo);
            PopupFindClan.Instance?.CheckData();
        }, onceAtATime: true);
    }
}
