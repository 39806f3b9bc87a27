namespace WindingKeep.Chapters;

public static class BattlesCalls
{
    extension(GameClient client)
    {
        public void RequestStartBattle(Action<BattleUInfo> onSuccess, Action onFail) =>
            client.Ask(ChapterRequests.StartBattle, new StartBattleRequest { chapterID = client.UInfo.currentChapter, hardModeLevel = client.UInfo.currentHardMode }, response =>
            {
                client.UpdateUserInfo(response.UInfo);
                NotificationManager.Instance?.SetTheLucNoti();
                if (response.battleUInfo is { } battle) onSuccess(battle);
                else onFail();
            }, _ => onFail());

        /// <summary>Saves the board before a wave. If that fails, the battle goes on all the same.</summary>
        public void RequestSaveWave(string battleID, SaveWaveInfor waveInfor, ProtectInforWave protectInfor) =>
            client.Ask(ChapterRequests.SaveWave, new EndWaveRequest { battleID = battleID, waveInfor = waveInfor, protectInfor = protectInfor },
                response => client.UpdateUserInfo(response.UInfo), ignoreError: true);

        /// <summary>
        /// Reports a battle's result. The account is updated after onSuccess, which may still need the old one. onFail gets true when
        /// the server has answered with a refusal and false when no answer came.
        /// </summary>
        public void RequestEndBattle(string battleID, EndOfBattle end, Action<EndBattleRespone> onSuccess, Action<bool> onFail) =>
            client.Ask(ChapterRequests.EndBattle, Describe(new EndBattleRequest(), battleID, end), response =>
            {
                onSuccess(response);
                client.UpdateUserInfo(response.UInfo);
            }, refusal => onFail(refusal is not null), showLoading: true);

        public void RequestDeleteBattleData(Action? onSuccess = null, Action? onFail = null) =>
            client.Ask(ChapterRequests.ResetBattle, new GIDRequest(), response =>
            {
                client.UpdateUserInfo(response.UInfo);
                onSuccess?.Invoke();
            }, _ => onFail?.Invoke(), ignoreError: true);

        /// <summary>Revives the player for gems. A lost request can be repeated, and the server charges the gems once.</summary>
        public void RequestReviveByGemBattle(Action onRevived, Action onRefused, Action onUnanswered) =>
            client.Ask(ChapterRequests.Revive, new GIDRequest(), response =>
            {
                client.UpdateUserInfo(response.UInfo);
                onRevived();
            }, refusal => (refusal is null ? onUnanswered : onRefused)(), showLoading: true);
    }

    internal static T Describe<T>(T request, string battleID, EndOfBattle end) where T : EndBattleRequest
    {
        (request.battleID, request.waveClear, request.waveInfor, request.protectInfor) = (battleID, end.WaveClear, end.Wave, end.Evidence);
        (request.countBotDie, request.countBossDie) = (end.CountBotDie, end.CountBossDie);
        return request;
    }
}
