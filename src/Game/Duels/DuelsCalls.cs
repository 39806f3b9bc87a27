namespace WindingKeep.Duels;

public static class DuelsCalls
{
    extension(GameClient client)
    {
        /// <summary>Fetches the result of the last duel and passes it to <see cref="BattlePvpClient.ResultCame"/>.</summary>
        /// <param name="onhaveResult">Called first.</param>
        /// <param name="showResult">False when the player doesn't know that there was a duel.</param>
        /// <param name="notShowloading">True when the player doesn't wait for the answer.</param>
        public void RequestGetLastPVPBattle(Action? onhaveResult = null, bool showResult = true, bool notShowloading = false) =>
            client.Ask(DuelRequests.LastDuel, new GIDRequest(), answer =>
        {
            client.UpdateUserInfo(answer.UInfo);
            onhaveResult?.Invoke();
            BattlePvpClient.Instance?.OnResult(answer, showResult);
        }, showLoading: !notShowloading, ignoreError: notShowloading);

        /// <param name="onDone">Called after a failure, too. Has to take over the account in the answer.</param>
        public void RequestClaimRewardPVPBattle(string battleID, bool watchAds, Action<ClaimPvpBattleResponse?> onDone) =>
            client.Ask(DuelRequests.ClaimResult, new ClaimPvpBattleRequest { battleID = battleID, watchAds = watchAds }, onDone, onDone, showLoading: true);

        /// <param name="packIdx">Counted from 0.</param>
        public void RequestChoosePvPHero(int packIdx, Action onSuccess) => client.Ask(DuelRequests.ChooseTeam, new RequestChoosePvPHero { packIdx = packIdx }, answer =>
        {
            client.UpdateUserInfo(answer.UInfo);
            onSuccess();
        }, showLoading: true);

        /// <summary>Sends the board before a wave. A failure is ignored, because the duel goes on without it.</summary>
        public void RequestSavePVPWave(string battleID, SaveWaveInfor waveInfor, ProtectInforWave protectInfor) =>
            client.Ask(DuelRequests.SaveWave, new EndWaveRequest { battleID = battleID, waveInfor = waveInfor, protectInfor = protectInfor }, static _ => { }, ignoreError: true);
    }
}
