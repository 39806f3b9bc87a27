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

        /// <summary>The battle goes on whatever becomes of it.</summary>
        public void RequestSaveWave(string battleID, SaveWaveInfor waveInfor, ProtectInforWave protectInfor) =>
            client.Ask(ChapterRequests.SaveWave, new EndWaveRequest { battleID = battleID, waveInfor = waveInfor, protectInfor = protectInfor },
                response => client.UpdateUserInfo(response.UInfo), ignoreError: true);

        /// <summary>The account changes only after the answer has been taken, which may want to compare. Failures are told whether an answer came at all.</summary>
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

        /// <summary>Sent again it is the same request, so that the gems are paid once.</summary>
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
