namespace WindingKeep.BattlePass;

/// <summary>The requests of the battle pass. Its popup refreshes itself whenever the account changes.</summary>
public static class BattlePassCalls
{
    extension(GameClient client)
    {
        /// <summary>Claims a task. Reports on rewards don't tell these tasks from those of the egg house.</summary>
        public void RequestClaimNhiemVuBattlePass(string eventID, int nvIdx) =>
            client.Ask(BattlePassRequests.ClaimTask, new ClaimNhiemVuEventRequest { eventID = eventID, nvIdx = nvIdx }, static answer =>
        {
            QuarnTools.PlaySound("reward_screen");
            EventsCalls.ShowGranted(answer, "NhiemVuDapTrungEvent");
        }, showLoading: true);

        /// <summary>Claims all unlocked rewards of the free and the premium row.</summary>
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
