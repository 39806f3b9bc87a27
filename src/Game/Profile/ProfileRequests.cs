/*
 * Pairs each request's name with the types of its message and its answer, so that GameClient.Ask
 * in ProfileCalls gets typed answers without casts.
 */
namespace WindingKeep.Profile;

/// <summary>The requests about names, flags and profiles.</summary>
public static class ProfileRequests
{
    public static readonly Request<ChangeDisplayName, UserInfoResponse> ChangeName = new("RequestChangeDisplayName");
    public static readonly Request<ChangeAvatarRequest, UserInfoResponse> ChangeFlag = new("RequestChangeAvatar");
    public static readonly Request<UserProfileRequest, UserProfileRespone> Show = new("RequestGetUserProfile");
}
