namespace WindingKeep.Duels;

public static class DuelsCalls
{
    extension(GameClient client)
    {
        /// <summary>Looks up how the last duel ended, for whoever listens to <see cref="BattlePvpClient.ResultCame"/>.</summary>
        /// <param name="onhaveResult">Comes first.</param>
        /// <param name="showResult">The player knows that there was a duel; else that is said before.</param>
        /// <param name="notShowloading">The player doesn't wait for it.</param>
        public void RequestGetLastPVPBattle(Action? onhaveResult = null, bool showResult = true, bool notShowloading = false) =>
            client.Ask(DuelRequests.LastDuel, new GIDRequest(), answer =>
        {
            client.UpdateUserInfo(answer.UInfo);
            onhaveResult?.Invoke();
            BattlePvpClient.Instance?.OnResult(answer, showResult);
        }, showLoading: !notShowloading, ignoreError: notShowloading);

        /// <param name="onDone">The player goes back to the menu, whatever came of it. The account is taken over there.</param>
        public void RequestClaimRewardPVPBattle(string battleID, bool watchAds, Action<ClaimPvpBattleResponse?> onDone) =>
            client.Ask(DuelRequests.ClaimResult, new ClaimPvpBattleRequest { battleID = battleID, watchAds = watchAds }, onDone, onDone, showLoading: true);

        /// <param name="packIdx">From 0.</param>
        public void RequestChoosePvPHero(int packIdx, Action onSuccess) => client.Ask(DuelRequests.ChooseTeam, new RequestChoosePvPHero { packIdx = packIdx }, answer =>
        {
            client.UpdateUserInfo(answer.UInfo);
            onSuccess();
        }, showLoading: true);

        /// <summary>The duel goes on whatever becomes of it.</summary>
        public void RequestSavePVPWave(string battleID, SaveWaveInfor waveInfor, ProtectInforWave protectInfor) =>
            client.Ask(DuelRequests.SaveWave, new EndWaveRequest { battleID = battleID, waveInfor = waveInfor, protectInfor = protectInfor }, static _ => { }, ignoreError: true);
    }
}
