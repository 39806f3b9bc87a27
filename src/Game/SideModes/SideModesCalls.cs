namespace WindingKeep.SideModes;

public static class SideModesCalls
{
    extension(GameClient client)
    {
        /// <summary>Takes one of today's tries and leads into the battle.</summary>
        public void RequestStartModPhu(int mod, bool playGem)
        {
            if (BattleController.IsTest) EnterSideMode(mod, new StartModPhuResponse());
            else client.Ask(SideModeRequests.Start, new StartModPhuRequest { modPhuType = mod, payGemToPlay = playGem }, answer =>
            {
                client.UpdateUserInfo(answer.UInfo);
                EnterSideMode(mod, answer);
            }, showLoading: true);
        }

        /// <summary>The account that comes with the answer is taken over when the player has seen the prize.</summary>
        public void RequestEndModPhu(ModePhuInforInBattle infor, float perFinish, Action<EndModPhuResponse> onSuccess, Action onFail) =>
            client.Ask(SideModeRequests.End, new EndModPhuRequest { battleModePhuId = infor.battleId, battleType = (int)infor.type, perFinished = perFinish },
                onSuccess, _ => onFail(), showLoading: true);

        /// <summary>The last try of the day opens for a video, or with premium. It is played by the next press.</summary>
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
