namespace WindingKeep.Profile;

/// <summary>Who the player is to the others, and who they are.</summary>
public static class ProfileRequests
{
    public static readonly Request<ChangeDisplayName, UserInfoResponse> ChangeName = new("RequestChangeDisplayName");
    public static readonly Request<ChangeAvatarRequest, UserInfoResponse> ChangeFlag = new("RequestChangeAvatar");
    public static readonly Request<UserProfileRequest, UserProfileRespone> Show = new("RequestGetUserProfile");
}
