/*
 * Makes up rewards and hands them to the popups that show them. Most samples go through Claim for
 * a plain reward or Chest for an opened chest, and both set up an experienced player before they
 * create the popup. Taken, Summary and FewCards then drive the popup that was just created,
 * through its Instance, to reach a later moment. OfRow and Idle prepare their own screens, with
 * quests and with afk rewards.
 */
namespace WindingKeep.Workbench;

/// <summary>Samples of what players win, shown above the main screen.</summary>
static class RewardSamples
{
    public static void Money() => Claim(new GeneralReward { ["Gold"] = 2500, ["Gem"] = 50 });

    /// <summary>Shows the rewards of two quests, one claimed soon after the other.</summary>
    public static void OfRow()
    {
        MenuSamples.Quests();
        Engine.World.Current.Input.PointerMove(new(860, 1420));
        // The delays are 0.5 and 1.5, so the popups come one after the other. They hang on the
        // quest popup, which Quests must have opened.
        for (var i = 0; i < 2; i++)
            Engine.Delay.Real(PopupNhiemVuHangNgay.Instance!, 0.5f + i,
                static () => PopupNhanThuongChung.Create(null, new GeneralReward { ["Gold"] = 250, ["Gem"] = 10 }, "daily_quest"));
    }

    /// <summary>Shows money on its way to the bar.</summary>
    public static void Taken()
    {
        Money();
        PopupNhanThuongChung.Instance!.HurryUp();
        // The popup is given only a reward to show, so the gold is added to the account here,
        // before the popup goes on. The number must match the gold in Money.
        GameClient.Instance!.UInfo.gamer!.currentGolds += 2500;
        PopupNhanThuongChung.Instance.OnPressContinue();
    }

    public static void Mixed() => Claim(new GeneralReward { ["Gold"] = 2500, ["Gem"] = 50, ["Shard"] = 6, ["Card_Crossbow"] = 24, ["Card_Hydra"] = 9, ["Card_Sniper"] = 1 });

    public static void Things() => Claim(new GeneralReward { ["Star"] = 3, ["TheLuc"] = 10, ["Skin_SniperNight"] = 1, ["VP_PVPTicket"] = 4,
        ["MasteryExp_Magic"] = 30, ["MasteryExp_Hydra"] = 12, ["Rune"] = 5 });

    public static void Chests() => Claim(new GeneralReward { ["Gold"] = -4, Chests = [new ChestReward { Name = "Chest_Rare" }, new ChestReward { Name = "Chest_Epic" }] });

    /// <summary>Opens a chest with cards of a new tower, of one that can now be upgraded, and of others that still need more.</summary>
    public static void Open() => Chest("Chest_Epic", ("Pirate", 5), ("Crossbow", 24), ("Hydra", 9), ("Sniper", 1));

    public static void Summary()
    {
        // The remainder is taken before 3 is added, so counts vary from 3 to 42: index 5 gives 38
        // and index 6 gives 5. A shorter config just gives fewer cards.
        Chest("Chest_Legendary", [.. ConfigManager.towerConfig.towerConfigInfos.Take(18).Select(static (t, i) => (t.codeName, 3 + i * 7 % 40))]);
        // Works on the popup that Chest has just created, so it must come after that call.
        PopupOpenChest.Instance!.ShowSumaries();
    }

    public static void FewCards()
    {
        Chest("Chest_Epic", ("Poison", 24), ("FlaggerAttack", 12), ("Blinder", 9), ("Solar", 2));
        PopupOpenChest.Instance!.ShowSumaries();
    }

    /// <summary>
    /// Each chest also holds 950 gold. Towers are named by their code names alone, as the prefix
    /// for cards is added here.
    /// </summary>
    static void Chest(string name, params (string Tower, int Count)[] cards)
    {
        MenuSamples.Experienced();
        var chest = new ChestReward { ["Gold"] = 950 };
        foreach (var (tower, count) in cards) chest["Card_" + tower] = count;
        chest.Name = name;
        PopupOpenChest.Creat(null, chest);
    }

    /// <summary>
    /// Sets up the experienced player anew on each call, so changes that a sample makes to the
    /// account must come after it, as in Taken.
    /// </summary>
    static void Claim(GeneralReward reward)
    {
        MenuSamples.Experienced();
        PopupNhanThuongChung.Create(null, reward, "chapter");
    }

    /// <summary>Shows what towers have earned in a night.</summary>
    public static void Idle()
    {
        MenuSamples.Experienced();
        var account = UserInfo.Current;
        account.afkRewardData!.afkRewards = new GeneralReward { ["Gold"] = 547, ["MasteryExpAll"] = 68, ["Rune"] = 4,
            ["Card_Crossbow"] = 3, ["Card_Slow"] = 2, ["Card_Magic"] = 1, ["Card_Bombard"] = 1 };
        account.afkRewardData.afkRewardExtra = new GeneralReward { ["Gold"] = 576, ["MasteryExpAll"] = 72, ["Rune"] = 5,
            ["Card_Magic"] = 3, ["Card_Slow"] = 1, ["Card_Bombard"] = 1 };
        // Lies 5 hours and 42 minutes back, counted from now, so the time passed is the same on
        // every run. The rewards above are fixed and don't follow from it.
        account.afkRewardData.lastClaimTime = TimeUtils.Now.AddHours(-5.7);
        account.chapterDatas!.ForEach(static chapter => chapter.numPlays = 3);
        PopupAfkReward.Create();
    }
}
