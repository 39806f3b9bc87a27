/*
 * Brings the current world's menu into states worth showing, by writing straight into the client's
 * account and then opening a screen or popup. Experienced lays the ground, Chapters and HardModes
 * call it first, and HardRules builds on HardModes. A world must be entered before, because all of
 * them work on the shared instances.
 */
using Tarvik.GUI;
using WindingKeep.Core;
using WindingKeep.Engine;
using WindingKeep.Network;

namespace WindingKeep.Workbench;

/// <summary>The main screen of somebody who has played for a while.</summary>
static class MenuSamples
{
    const int Reached = 4;

    /// <summary>The title of a game whose server is gone.</summary>
    public static void Unanswered() =>
        ((Menu.ScreenIntro)GUIManager.Instance!.SetScreen(GUIManager.Intro)!).OfferToTryAgain(Interface.Localization.Get("TimeOutDisconnect"));

    /// <summary>Four chapters are done.</summary>
    public static void Experienced()
    {
        WindingKeepGame.OpenMenu(World.Current);
        var account = GameClient.Instance!.UInfo;
        // Each turn appends the chapter that the next turn writes to, so the first one must
        // already be in the account. The highest wave counts from zero: a chapter of 20 waves gets
        // 19.
        for (var chapter = 0; chapter < Reached; chapter++)
        {
            account.chapterDatas![chapter].hardModeDatas[0].highestWave = Configuration.ConfigManager.chapterConfigs.Find(chapter)!.WaveCount - 1;
            account.chapterDatas.Add(Account.NewAccount.OpenChapter(account.GID, chapter + 1));
        }
        account.chapterDatas![Reached - 1].numPlays = 3;
        account.gamer!.currentGolds = 12400;
        account.gamer.currentGems = 1385;
        account.gamer.TheLuc!.Val = 17;
        account.currentChapter = 2;
        // The screen comes last, when the account already has the values it is to show.
        GUIManager.Instance!.SetScreen(GUIManager.Main);
    }

    public static void Chapters()
    {
        Experienced();
        Menu.PopupSelectChapter.Creat(4);
    }

    public static void HardModes()
    {
        Experienced();
        // Experienced has set only level 0 of this chapter; the next two get waves of their own
        // here.
        var levels = GameClient.Instance!.UInfo.chapterDatas![2].hardModeDatas;
        (levels[1].highestWave, levels[2].highestWave) = (11, 6);
        Menu.PopupSelectHardMode.Creat();
    }

    public static void HardRules()
    {
        HardModes();
        Menu.PopupHardModeInfo.Creat(3, 3);
    }
}
