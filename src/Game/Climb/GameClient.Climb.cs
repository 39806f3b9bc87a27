namespace WindingKeep.Network;

public sealed partial class GameClient
{
    /// <summary>Shows the climb that the player takes part in, if any.</summary>
    public void RequestGetLeoThapInfo() => Ask(ClimbRequests.Look, new GIDRequest(), answer =>
    {
        UpdateUserInfo(answer.UInfo);
        OnLeoThapInfo(answer);
    }, showLoading: true);

    /// <summary>Takes part in a climb, or shows the present one.</summary>
    public void RequestJoinLeoThap() => Ask(ClimbRequests.Join, new GIDRequest(), answer =>
    {
        UpdateUserInfo(answer.UInfo);
        OnLeoThapJoined(answer);
    }, showLoading: true);

    /// <summary>Pays out what the place in a climb that is over has won.</summary>
    public void RequestClaimRewardLeoThap() => Ask(ClimbRequests.ClaimPrize, new GIDRequest(), answer =>
    {
        UpdateUserInfo(answer.UInfo);
        OnLeoThapClaimed(answer);
    }, showLoading: true);

    partial void OnLeoThapInfo(JoinLeoThapResponse answer);
    partial void OnLeoThapJoined(JoinLeoThapResponse answer);
    partial void OnLeoThapClaimed(ClaimRewardResponse answer);
}
