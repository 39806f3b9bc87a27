namespace WindingKeep.Workbench;

/// <summary>Samples of cards and their popups, for a player who has played for a while.</summary>
static class CardSamples
{
    /// <summary>Gives the player two thirds of the towers, some of them ready for their next level.</summary>
    public static void Collect()
    {
        MenuSamples.Experienced();
        var cards = UserInfo.Current.listTower!;
        for (var i = 0; i < cards.Count; i++)
            if (i % 3 != 2 || cards[i].towerCardLevel > 0) (cards[i].towerCardLevel, cards[i].currentTowerCards) = (1 + i * 5 % 8, i * 7 % 12);
        NetworkDataSync.SyncAll();
    }

    public static void Info(string tower, int level = 4)
    {
        Collect();
        var card = UserInfo.Current.FindTower(tower)!;
        card.towerCardLevel = level;
        if (level == 0) card.currentTowerCards = 0;
        PopupCardInfo.Creat(card);
    }

    /// <summary>Shows a mastery with some steps learned and the next one open.</summary>
    public static PopupCardInfo Mastery(long experience = 1240, int learned = 4)
    {
        Collect();
        foreach (var chapter in UserInfo.Current.chapterDatas!) chapter.numPlays = 50;
        var card = UserInfo.Current.FindTower("Magic")!;
        (card.currentTowerMasteryExp, card.masteryLeftLevel, card.masteryRightLevel) = (experience, learned, learned * 2 / 5);
        return PopupCardInfo.Creat(card, 1);
    }

    /// <summary>Shows a mastery whose next step is open but can't be paid.</summary>
    public static void WithoutRunes()
    {
        var popup = Mastery();
        UserInfo.Current.gamer!.currentRunes = 0;
        popup.ReLoadPopup();
    }

    public static void MasteryStep(string step)
    {
        var popup = Mastery();
        Delay.Real(popup, 0.5f, () => popup.Object.FindChild("Panel/Content/Mastery/Tree/Scroll/Content/" + step)!.Get<Button>()!.Clicked!());
    }

    public static void Skin(string tower, bool isWorn)
    {
        Mastery();
        var account = UserInfo.Current;
        var card = account.FindTower(tower)!;
        card.towerCardLevel = Math.Max(1, card.towerCardLevel);
        if (isWorn && account.ListSkins!.Find(s => ConfigManager.heroSkinConfigs[s.Name].Hero == tower) is { } skin)
            (skin.GetOwnned, skin.Equipped, card.skinName) = (1, true, skin.Name);
        PopupCardInfo.Creat(card, 2);
    }

    /// <summary>Shows a skin after the player has pressed what it gives to its tower.</summary>
    public static void SkinGift()
    {
        Skin("Sniper", false);
        var skins = World.Current.Find<SkinItem>()!;
        Delay.Real(skins, 0.5f, () => skins.Object.FindChild("SkinGift")!.Get<Button>()!.Clicked!());
    }

    public static void LevelUp()
    {
        Collect();
        var card = UserInfo.Current.FindTower("Hydra")!;
        PopupCardLevelUp.Creat(ConfigManager.towerConfig.GetTowerConfigInfor(card.codeName)!, card);
    }

    /// <summary>Shows the experience that five towers have gained. One of them has reached its next level.</summary>
    public static void Gains() => PopupPlusMasteryExp.Creat(Gained(team));

    /// <summary>Shows the same gains as after a battle, where they pass by themselves.</summary>
    public static void GainsInPassing()
    {
        var reward = Gained(team);
        NetworkDataSync.SyncAll();
        PopupPlusMasteryExp.CreatInPassing(reward);
    }

    static readonly (string Tower, int Experience)[] team = [("Crossbow", 1640), ("Magic", 1240), ("Bombard", 1040), ("Blaze", 1090), ("Hydra", 190)];

    public static void GainsOfAll()
    {
        Collect();
        PopupPlusMasteryExp.Creat(Gained(UserInfo.Current.listTower!.Select(static card => (card.codeName, 190))));
    }

    static GeneralReward Gained(IEnumerable<(string Tower, int Experience)> gains)
    {
        Collect();
        var reward = new GeneralReward();
        foreach (var (tower, experience) in gains.ToList())
        {
            UserInfo.Current.FindTower(tower)!.currentTowerMasteryExp = experience;
            reward["MasteryExp_" + tower] = 90;
        }
        return reward;
    }

    public static void Lab(bool hasSpare)
    {
        Collect();
        if (!hasSpare) UserInfo.Current.listTower!.ForEach(static card => card.currentTowerCards = 0);
        PopupLegendaryShardLab.Creat();
    }

    public static void Place(int place)
    {
        Collect();
        foreach (var chapter in UserInfo.Current.chapterDatas!) chapter.numPlays = 50;
        UserInfo.Current.talentData!.talentInfos.ForEach(static talent => talent.currentLv = talent.codeName.Length - 4);
        UserInfo.Current.startingPanel = place;
        Tarvik.GUI.GUIManager.Instance!.SetScreen(Tarvik.GUI.GUIManager.Main);
    }

    public static void Replace()
    {
        Place(1);
        GroupCard.Instance!.UseCard(ConfigManager.towerConfig.GetTowerConfigInfor("Pirate")!, UserInfo.Current.FindTower("Pirate")!);
    }

    /// <summary>Shows the collection while one of its cards is being held.</summary>
    public static void Hover()
    {
        Place(1);
        var place = GroupCard.Instance!;
        Delay.Real(place, 0.3f, () => place.Object.FindChild("Collection/Scroll/Content/Bombard")!.Get<HoldListener>()!.Held!());
    }

    public static void Deck()
    {
        Collect();
        var editor = PopupChonDoiHinh.Creat(0);
        editor.OnPressTowerSelect("Blaze");
    }
}
