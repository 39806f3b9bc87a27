namespace WindingKeep.Profile;

public static class ProfileCalls
{
    extension(GameClient client)
    {
        /// <summary>Fills the popup that asked. By the time of the answer another player's profile may be open.</summary>
        public void RequestUserProfile(long gid, PopupProfile shown) => client.Ask(ProfileRequests.Show, new UserProfileRequest { userGid = gid }, answer =>
        {
            if (shown != null) shown.ShowUserProFile(answer.trophyData, answer.critData, answer.clanUserData, answer.clanData);
        }, _ =>
        {
            if (shown != null) shown.ShowNone();
        });

        public void RequestSetAvatar(int avatar) =>
            client.Ask(ProfileRequests.ChangeFlag, new ChangeAvatarRequest { id = avatar }, answer => client.UpdateUserInfo(answer.UInfo), showLoading: true);

        /// <summary>Changes the player's name. The popup then continues with whatever needed the name.</summary>
        public void RequestSetDisplayName(string name) => client.Ask(ProfileRequests.ChangeName, new ChangeDisplayName { displayName = name }, answer =>
        {
            client.UpdateUserInfo(answer.UInfo);
            PopupChooseYourName.Instance?.OnNamed();
        }, static refusal =>
        {
            // Without a server the player can't get a name, so the popup lets him go.
            if (refusal is null) PopupChooseYourName.Instance?.OnCloseBtnClick(false);
        }, showLoading: true);
    }
}
