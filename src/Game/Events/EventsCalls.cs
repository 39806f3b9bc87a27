namespace WindingKeep.Events;

/// <summary>The requests of festivals, the egg house and patrons. Their popups refresh themselves whenever the account changes.</summary>
public static class EventsCalls
{
    extension(GameClient client)
    {
        public void RequestClaimNhiemVuEvent(string eventID, int nvIdx) =>
            client.Ask(EventRequests.ClaimTask, new() { eventID = eventID, nvIdx = nvIdx }, static answer => ShowGranted(answer, "NhiemVuEvent"), showLoading: true);

        public void RequestDoiThuongGameEvent(string eventID, int nvIdx, int quantity) =>
            client.Ask(EventRequests.Exchange, new() { eventID = eventID, nvIdx = nvIdx, quantity = quantity },
                static answer => ShowGranted(answer, "ExchangeEvent"), showLoading: true);

        public void RequestResetDoiThuongGameEvent(string eventID) =>
            client.Ask(EventRequests.ResetExchanges, new() { eventID = eventID }, answer => client.UpdateUserInfo(answer.UInfo), showLoading: true);

        public void RequestDoiThuongGamerPurchaseEvent(string eventID, int nvIdx, int quantity) =>
            client.Ask(EventRequests.ClaimMilestone, new() { eventID = eventID, nvIdx = nvIdx, quantity = quantity },
                static answer => ShowGranted(answer, "ExchangeEvent"), showLoading: true);

        public void RequestClaimNhiemVuDapTrungEvent(string eventID, int nvIdx) =>
            client.Ask(EventRequests.ClaimEggTask, new() { eventID = eventID, nvIdx = nvIdx }, static answer => ShowGranted(answer, "NhiemVuDapTrungEvent"), showLoading: true);

        /// <summary>Smashes an egg and then shows its prize. If the player has closed the hammer popup by then, the prize is shown at once.</summary>
        public void RequestDapTrungGameEvent(string eventID, int nvIdx, PopupConfirmDapTrung hammer) =>
            client.Ask(EventRequests.SmashEgg, new() { eventID = eventID, nvIdx = nvIdx }, answer =>
        {
            if (hammer != null && answer.rewards is { } prize && !IsEmpty(prize)) hammer.AnimDapTrung(prize, () => ShowGranted(answer, "DapTrungEvent"));
            else ShowGranted(answer, "DapTrungEvent");
        }, _ =>
        {
            if (hammer != null) hammer.OfferHammer();
        });
    }

    /// <summary>Shows the rewards of an answer and takes over its account. Without rewards only the account is taken over.</summary>
    internal static void ShowGranted(ClaimRewardResponse answer, string source)
    {
        if (answer.rewards is { } rewards && !IsEmpty(rewards)) PopupNhanThuongChung.Create(answer.UInfo, rewards, source);
        else GameClient.Instance!.UpdateUserInfo(answer.UInfo);
    }

    static bool IsEmpty(GeneralReward bag) => bag.Count == 0 && bag.Chests is not { Length: > 0 };
}
