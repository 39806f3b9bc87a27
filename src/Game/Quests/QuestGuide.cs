namespace WindingKeep.Quests;

/// <summary>Leads the player to where a quest is done. If that place is locked, it tells what unlocks it.</summary>
static class QuestGuide
{
    public static void Lead(NhiemVuConfigInfo quest)
    {
        if (quest.function == NhiemVuFunction.CLAIM_GOLD_AFK)
        {
            GameClient.Instance!.RequestGetAFKReward();
            return;
        }
        if (PlaceOf(quest.function) is not { } place || ScreenMain.instance is not { } menu) return;
        menu.GoTo(place);
        if (quest.function is NhiemVuFunction.PLAY_HARD_MODE or NhiemVuFunction.FINISH_HARD_MODE) ShowHardModes();
        else if (place == ScreenMain.Shop) menu.grpShop.ShowDeals();
        else if (place == ScreenMain.Home && quest.chapter > 0) PopupSelectChapter.Creat(quest.chapter - 1);
    }

    static void ShowHardModes()
    {
        if (UserInfo.Current.IsLockedEventMode(EventModeType.HardMode)) ScreenMain.SayWhatOpens(EventModeType.HardMode);
        else PopupSelectHardMode.Creat();
    }

    /// <summary>The place of the menu where the quest is done. Null when it can be done anywhere.</summary>
    static int? PlaceOf(NhiemVuFunction deed) => deed switch
    {
        NhiemVuFunction.BUY_DAILY_DEAL => ScreenMain.Shop,
        NhiemVuFunction.UPGRADE_HERO or NhiemVuFunction.UPGRADE_HERO_MASTERY_LEFT or NhiemVuFunction.UPGRADE_HERO_MASTERY_RIGHT => ScreenMain.Cards,
        NhiemVuFunction.PLAY_CHAPTER or NhiemVuFunction.FINISH_CHAPTER or NhiemVuFunction.COMPLETE_WAVE or NhiemVuFunction.CLEAR_WAVE
            or NhiemVuFunction.KILL_MINIONS or NhiemVuFunction.KILL_BOSSES or NhiemVuFunction.OPEN_BATTLE_CHEST
            or NhiemVuFunction.PLAY_HARD_MODE or NhiemVuFunction.FINISH_HARD_MODE => ScreenMain.Home,
        NhiemVuFunction.PLAY_MODEPHU or NhiemVuFunction.EARN_GEM_IN_ROCK_NO_ROLL or NhiemVuFunction.EARN_GOLD_IN_GOBLIN_HUNT => ScreenMain.Modes,
        NhiemVuFunction.UPGRADE_TALENT => ScreenMain.Talents,
        _ => null,
    };
}
