namespace WindingKeep.Climb;

public static class ClimbCalls
{
    extension(GameClient client)
    {
        /// <summary>Opens the tower with the player's current climb, if there is one. When it is over, its result is shown.</summary>
        public void RequestGetLeoThapInfo() => client.Ask(ClimbRequests.Look, new GIDRequest(), answer =>
        {
            client.UpdateUserInfo(answer.UInfo);
            PopupLeoThap.Creat(answer);
            if (answer.expireTime) PopupLeoThapLastBounty.Creat(answer.lisUsers);
        }, showLoading: true);

        /// <summary>Joins a climb, or shows the current one.</summary>
        public void RequestJoinLeoThap() => client.Ask(ClimbRequests.Join, new GIDRequest(), answer =>
        {
            client.UpdateUserInfo(answer.UInfo);
            if (answer.expireTime) PopupLeoThapLastBounty.Creat(answer.lisUsers);
            else if (answer.battleUInfor is not null) client.OfferSavedClimb(answer);
            else PopupLeoThap.Creat(answer);
        }, showLoading: true);

        /// <summary>Claims the reward for the player's place in a climb that is over.</summary>
        public void RequestClaimRewardLeoThap() => client.Ask(ClimbRequests.ClaimPrize, new GIDRequest(), answer =>
        {
            client.UpdateUserInfo(answer.UInfo);
            PopupClaimLeoThapReward.Creat(client.UInfo, answer.rewards ?? new GeneralReward());
        }, showLoading: true);

        /// <summary>Asks whether to continue an interrupted climb. Declining gives it up.</summary>
        void OfferSavedClimb(JoinLeoThapResponse answer) => PopupConfirm.Create(Localization.Get("PlayLeoThapSaveBattle"), () => PopupLeoThap.GoOn(answer), () =>
        {
            client.RequestDeleteLeoThapBattleData();
            answer.battleUInfor = null;
            PopupLeoThap.Creat(answer);
        }, Localization.Get("Btn_Continue"), cancel_label: Localization.Get("PopupPause_Quit"));
    }
}
