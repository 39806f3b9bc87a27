namespace WindingKeep.Network;

/// <summary>What is asked of the season. Its popup hears of every change of the account by itself.</summary>
public sealed partial class GameClient
{
    public void RequestClaimNhiemVuBattlePass(string eventID, int nvIdx) => Ask(BattlePassRequests.ClaimTask, new ClaimNhiemVuEventRequest { eventID = eventID, nvIdx = nvIdx }, static answer =>
    {
        QuarnTools.PlaySound("reward_screen");
        ShowGranted(answer, "NhiemVuDapTrungEvent");
    }, showLoading: true);

    /// <summary>All that is reached on both sides of the road.</summary>
    public void RequestClaimRewardGamerBattlePass(string eventID) =>
        Ask(BattlePassRequests.ClaimRewards, new BattlePassRequest { eventID = eventID }, static answer => ShowGranted(answer, "ClaimRewardBattlePass"), showLoading: true);

    public void RequestBuyLevelGamerBattlePass(string eventID) => Ask(BattlePassRequests.BuyLevel, new BattlePassRequest { eventID = eventID }, answer =>
    {
        QuarnTools.PlaySound("reward_screen");
        UpdateUserInfo(answer.UInfo);
    }, showLoading: true);
}
