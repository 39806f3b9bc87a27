namespace WindingKeep.Chapters;

/// <summary>Into a battle and out of it.</summary>
public static class BattleFlow
{
    /// <summary>What a battle of a chapter costs, as it stands on buttons.</summary>
    public static string Price => Prices.Write("TheLuc", "x" + ConfigManager.GetTheLucPlayCost().ToString());

    /// <summary>Lets the curtain fall before a battle. Who hands it out takes the price.</summary>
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

    /// <summary>The player has seen how the battle ended.</summary>
    public static void Leave(ResultInfor result)
    {
        var client = GameClient.Instance!;
        BattleController.Instance!.ClearAll();
        if (BattleController.Instance.Mode is not { HasChapter: false }) client.ChangeCurrentChapter(NextChapter(result, client.UInfo.GetHighestChapter()));
        GUIManager.Instance!.SetScreen(GUIManager.Main);
    }

    /// <summary>A victory leads on to the next chapter when it has opened; from everywhere else one comes back to the highest.</summary>
    static int NextChapter(ResultInfor result, int highest) => result switch
    {
        { _result: ResultBattle.WIN, currentHardMode: 0 } => Math.Min(result.chapter + 1, highest),
        { _result: ResultBattle.Tutorial } => result.chapter,
        _ => highest,
    };
}
