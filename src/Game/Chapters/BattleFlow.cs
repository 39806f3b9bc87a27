namespace WindingKeep.Chapters;

/// <summary>Leads into battles of the chapters and back to the menu.</summary>
public static class BattleFlow
{
    /// <summary>A battle's price in stamina, as shown on buttons.</summary>
    public static string Price => Prices.Write("TheLuc", "x" + ConfigManager.GetTheLucPlayCost().ToString());

    /// <summary>
    /// Closes the curtain and starts a battle. Returns false when the player lacks stamina or a battle is already loading. The server
    /// takes the price when it hands out the battle.
    /// </summary>
    public static bool Enter(int chapter, int hardMode = 0)
    {
        if (PopupLoadingBattle.Instance is not null) return false;
        var client = GameClient.Instance!;
        if (!Stamina.IsEnoughForBattle(client.UInfo))
        {
            PopupPurchaseTheLuc.Creat(isNotEnoughEnergy: true);
            return false;
        }
        client.ChangeCurrentChapter(chapter);
        client.ChangeCurrentHardmode(hardMode);
        KorvanTarvikSDKInit.Spent("playBattle", hardMode > 0 ? "hardmode" : "chapter", "energy", ConfigManager.GetTheLucPlayCost());
        PopupLoadingBattle.Creat(GameScenes.Battle, (int)BattleMode.Normal);
        return true;
    }

    public static void Start(int chapter, int hardMode = 0)
    {
        var client = GameClient.Instance!;
        client.ChangeCurrentChapter(chapter);
        client.ChangeCurrentHardmode(hardMode);
        SimplePool.ClearPool();
        BattleController.Instance!.Begin(BattleMode.Normal);
    }

    /// <summary>Returns to the menu after the player has seen the battle's result.</summary>
    public static void Leave(ResultInfor result)
    {
        var client = GameClient.Instance!;
        BattleController.Instance!.ClearAll();
        if (BattleController.Instance.Mode is not { HasChapter: false }) client.ChangeCurrentChapter(NextChapter(result, client.UInfo.GetHighestChapter()));
        GUIManager.Instance!.SetScreen(GUIManager.Main);
    }

    /// <summary>
    /// The chapter to show after a battle: the next one after a victory if it is unlocked, the same one after the training, else the
    /// highest unlocked one.
    /// </summary>
    static int NextChapter(ResultInfor result, int highest) => result switch
    {
        { _result: ResultBattle.WIN, currentHardMode: 0 } => Math.Min(result.chapter + 1, highest),
        { _result: ResultBattle.Tutorial } => result.chapter,
        _ => highest,
    };
}
