using WindingKeep.Menu;

namespace WindingKeep.Network;

public sealed partial class GameClient
{
    public void RequestUserProfile(long gid) => Ask(ProfileRequests.Show, new UserProfileRequest { userGid = gid },
        static answer => PopupProfile.Instance?.ShowUserProFile(answer.trophyData, answer.critData, answer.clanUserData, answer.clanData), static _ => PopupProfile.Instance?.ShowNone());

    public void RequestSetAvatar(int avatar) => Ask(ProfileRequests.ChangeFlag, new ChangeAvatarRequest { id = avatar }, answer => UpdateUserInfo(answer.UInfo), showLoading: true);

    /// <summary>Whoever asked for the name goes on when there is one.</summary>
    public void RequestSetDisplayName(string name) => Ask(ProfileRequests.ChangeName, new ChangeDisplayName { displayName = name }, answer =>
    {
        UpdateUserInfo(answer.UInfo);
        PopupChooseYourName.Instance?.OnNamed();
    }, static refusal =>
    {
        // Without a server there is no name, and nobody shall be held for it.
        if (refusal is null) PopupChooseYourName.Instance?.OnCloseBtnClick(false);
    }, showLoading: true);
}
