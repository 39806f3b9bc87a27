namespace WindingKeep.Profile;

public static class ProfileCalls
{
    extension(GameClient client)
    {
        /// <summary>The answer may come when somebody else's profile is open.</summary>
        public void RequestUserProfile(long gid, PopupProfile shown) => client.Ask(ProfileRequests.Show, new UserProfileRequest { userGid = gid }, answer =>
        {
            if (shown != null) shown.ShowUserProFile(answer.trophyData, answer.critData, answer.clanUserData, answer.clanData);
        }, _ =>
        {
            if (shown != null) shown.ShowNone();
        });

        public void RequestSetAvatar(int avatar) =>
            client.Ask(ProfileRequests.ChangeFlag, new ChangeAvatarRequest { id = avatar }, answer => client.UpdateUserInfo(answer.UInfo), showLoading: true);

        /// <summary>Whoever asked for the name goes on when there is one.</summary>
        public void RequestSetDisplayName(string name) => client.Ask(ProfileRequests.ChangeName, new ChangeDisplayName { displayName = name }, answer =>
        {
            client.UpdateUserInfo(answer.UInfo);
            PopupChooseYourName.Instance?.OnNamed();
        }, static refusal =>
        {
            // Without a server there is no name, and nobody shall be held for it.
            if (refusal is null) PopupChooseYourName.Instance?.OnCloseBtnClick(false);
        }, showLoading: true);
    }
}
