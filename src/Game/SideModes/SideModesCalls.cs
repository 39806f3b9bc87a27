namespace WindingKeep.SideModes;

public static class SideModesCalls
{
    extension(GameClient client)
    {
        /// <summary>Uses up one of today's tries and starts the battle.</summary>
        public void RequestStartModPhu(int mod, bool playGem)
        {
            if (BattleController.IsTest) EnterSideMode(mod, new StartModPhuResponse());
            else client.Ask(SideModeRequests.Start, new StartModPhuRequest { modPhuType = mod, payGemToPlay = playGem }, answer =>
            {
                client.UpdateUserInfo(answer.UInfo);
                EnterSideMode(mod, answer);
            }, showLoading: true);
        }

        /// <summary>Reports the result. onSuccess takes the answer's account over after the player has seen the reward.</summary>
        public void RequestEndModPhu(ModePhuInforInBattle infor, float perFinish, Action<EndModPhuResponse> onSuccess, Action onFail) =>
            client.Ask(SideModeRequests.End, new EndModPhuRequest { battleModePhuId = infor.battleId, battleType = (int)infor.type, perFinished = perFinish },
                onSuccess, _ => onFail(), showLoading: true);

        /// <summary>Unlocks the last try of the day, for a video or with premium. The next press on the play button uses it.</summary>
        public void WatchAdsToGetPlayModePhu(int type) => client.Ask(SideModeRequests.OpenLastTry, new PayAdsPlayModPhuRequest { modPhuType = type }, answer =>
        {
            client.UpdateUserInfo(answer.UInfo);
            QuarnTools.PlaySound("purchase_anything");
            PopupMessage.Say("OneMoreTry");
        }, showLoading: true);
    }

    static void EnterSideMode(int mod, StartModPhuResponse start)
    {
        if (BattleController.Instance?.FindMode((BattleMode)mod) is not ModPhuController mode) return;
        mode.LoadData(start.battleModPhuId ?? "", (BattleMode)mod, start.modPhuOption, start.towerpacks);
        PopupLoadingBattle.Creat(GameScenes.Battle, mod);
    }
}
