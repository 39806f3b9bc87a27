namespace WindingKeep.Climb;

public static class ClimbBattlesCalls
{
    extension(GameClient client)
    {
        /// <param name="numplay">The number of today's climbs so far, including a running one.</param>
        public void RequestStartBattleLeoThap(int numplay, Action<LeoThapBattleUInfor> onSuccess, Action onFail) =>
            client.Ask(ClimbRequests.StartBattle, new StartBattleLepThapRequest { numPlay = numplay + 1 }, answer =>
            {
                client.UpdateUserInfo(answer.UInfo);
                if (answer.battleUInfo is { } battle) onSuccess(battle);
                else onFail();
            }, _ => onFail());

        /// <summary>Saves the board before a wave. If that fails, the climb goes on all the same.</summary>
        public void RequestSaveLeoThapWave(string battleID, LeoThapSaveWaveInfor waveInfor, ProtectInforWave protectInfor) =>
            client.Ask(ClimbRequests.SaveWave, new LeoThapEndWaveRequest { battleID = battleID, waveInfor = waveInfor, protectInfor = protectInfor },
                answer => client.UpdateUserInfo(answer.UInfo), ignoreError: true);

        /// <summary>
        /// Reports a climb's result, like <see cref="RequestEndBattle"/>. If the server no longer knows the climb, that counts as an
        /// answer, too: there is a result, but no reward.
        /// </summary>
        public void RequestEndBattleLeoThap(string battleID, EndOfBattle end, Action<EndBattleRespone> onSuccess, Action<bool> onFail)
        {
            client.Ask(ClimbRequests.EndBattle,
                BattlesCalls.Describe(new EndLeoThapBattle { dmgInWave = (end.Wave as LeoThapSaveWaveInfor)?.dmgInWave ?? 0 }, battleID, end), Take, refusal =>
            {
                if (refusal?.ErrorCode == ERROR_CODE.BATTLE_IS_NOT_RECOGNIZED) Take(refusal);
                else onFail(refusal is not null);
            }, showLoading: true, explained: ERROR_CODE.BATTLE_IS_NOT_RECOGNIZED);

            void Take(EndBattleRespone answer)
            {
                onSuccess(answer);
                client.UpdateUserInfo(answer.UInfo);
            }
        }

        public void RequestDeleteLeoThapBattleData() => client.Ask(ClimbRequests.ResetBattle, new GIDRequest(), answer => client.UpdateUserInfo(answer.UInfo), ignoreError: true);
    }
}
