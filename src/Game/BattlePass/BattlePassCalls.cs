namespace WindingKeep.BattlePass;

/// <summary>What is asked of the season. Its popup hears of every change of the account by itself.</summary>
public static class BattlePassCalls
{
    extension(GameClient client)
    {
        public void RequestClaimNhiemVuBattlePass(string eventID, int nvIdx) =>
            client.Ask(BattlePassRequests.ClaimTask, new ClaimNhiemVuEventRequest { eventID = eventID, nvIdx = nvIdx }, static answer =>
        {
            QuarnTools.PlaySound("reward_screen");
            EventsCalls.ShowGranted(answer, "NhiemVuDapTrungEvent");
        }, showLoading: true);

        /// <summary>All that is reached on both sides of the road.</summary>
        public void RequestClaimRewardGamerBattlePass(string eventID) =>
            client.Ask(BattlePassRequests.ClaimRewards, new BattlePassRequest { eventID = eventID },
                static answer => EventsCalls.ShowGranted(answer, "ClaimRewardBattlePass"), showLoading: true);

        public void RequestBuyLevelGamerBattlePass(string eventID) => client.Ask(BattlePassRequests.BuyLevel, new BattlePassRequest { eventID = eventID }, answer =>
        {
            QuarnTools.PlaySound("reward_screen");
            client.UpdateUserInfo(answer.UInfo);
        }, showLoading: true);
    }
}
