namespace WindingKeep.Cards;

/// <summary>A tower's card with the player's progress: level, cards towards the next level, and a mark when a mastery can be learned.</summary>
public sealed class TowerCard : Component
{
    const float WobbleDegrees = 2.5f, WobbleSeconds = 0.35f;

    KitCard card = null!;
    Image masteryNotice = null!;
    Label masteryLevelText = null!;
    Tween? wobble;

    public TowerConfigInfo towerConfigInfo { get; private set; } = null!;
    public TowerData? towerSave { get; private set; }

    /// <summary>True when the player has everything that the next level costs.</summary>
    public bool IsRipe { get; private set; }

    internal void Build(KitCard made)
    {
        card = made;
        var width = Object.Rect!.Width;
        masteryNotice = Object.AddIcon("MasteryExp", width - 26, 16, 74);
        masteryLevelText = masteryNotice.Object.AddText("", 0, 38, 74, 40, Letters.Bright(32));
        masteryNotice.Object.SetActive(false);
    }

    public void ShowTowerInCollection(TowerConfigInfo tower, TowerData towerData, QualityInfo quality)
    {
        (towerConfigInfo, towerSave) = (tower, towerData);
        IsRipe = CanGrow(tower, towerData);
        card.Show(tower, towerData, IsRipe);
        ShowMasteryNotice(tower, towerData, quality);
    }

    /// <summary>Shows a place of a deck with a moving tower. An empty or unknown name shows an empty place.</summary>
    public void ShowTowerInDeck(string tower)
    {
        card.Enliven();
        if (ConfigManager.towerConfig.GetTowerConfigInfor(tower) is { } design && UserInfo.Current.FindTower(tower) is { } own)
        {
            ShowTowerInCollection(design, own, ConfigManager.towerConfig.GetQuality(design.cardQuality)!);
            return;
        }
        towerSave = null;
        card.ShowEmpty();
        masteryNotice.Object.SetActive(false);
    }

    public void ShowTowerNotFound(TowerConfigInfo tower)
    {
        (towerConfigInfo, towerSave) = (tower, null);
        card.ShowMissing(tower.codeName, tower.cardQuality);
        masteryNotice.Object.SetActive(false);
    }

    void ShowMasteryNotice(TowerConfigInfo tower, TowerData towerData, QualityInfo quality)
    {
        masteryNotice.Object.SetActive(HasLesson(tower, towerData, quality));
        masteryNotice.Look = CanLearn(tower, towerData, quality) ? Look.Normal : Look.Grey;
        masteryLevelText.Text = (quality.MasteryLevel(towerData.currentTowerMasteryExp) + 1).ToString();
    }

    public static bool CanGrow(TowerConfigInfo tower, TowerData towerData) =>
        tower.CardsForNextLevel(towerData.towerCardLevel) is > 0 and var need && towerData.currentTowerCards >= need && UserInfo.Current is var account
        && account.GetCurrentGold() >= tower.requireGoldPerLevel[towerData.towerCardLevel] && account.GetCurrentShard() >= tower.requireShardPerLevel[towerData.towerCardLevel];

    /// <summary>
    /// True when the tower's mastery level allows the next step of the left branch and the player has enough gold. Runes, shards and
    /// gems may still be missing.
    /// </summary>
    public static bool HasLesson(TowerConfigInfo tower, TowerData towerData, QualityInfo quality) =>
        NextLesson(tower, towerData, quality) is { } next && UserInfo.Current.GetCurrentGold() >= next.resourceTieuHao.goldTieuHao;

    /// <summary>True when the player can learn the next step of the left branch now.</summary>
    public static bool CanLearn(TowerConfigInfo tower, TowerData towerData, QualityInfo quality) =>
        NextLesson(tower, towerData, quality) is { } next
        && MasteryButton.StatusOf(next, quality.MasteryLevel(towerData.currentTowerMasteryExp), towerData.masteryLeftLevel, UserInfo.Current) == MasteryStatus.CanOpen;

    static MasteryAttribute? NextLesson(TowerConfigInfo tower, TowerData towerData, QualityInfo quality) =>
        UserInfo.Current.IsLockedEventMode(EventModeType.Mastery) || towerData.towerCardLevel <= 0
            || towerData.masteryLeftLevel > quality.MasteryLevel(towerData.currentTowerMasteryExp)
            ? null : tower.masteryAttributesLeft?.ElementAtOrDefault(towerData.masteryLeftLevel);

    /// <summary>Rocks the card while it waits to be replaced by another one.</summary>
    public void ShowPingPong(bool shown)
    {
        wobble?.Stop();
        wobble = null;
        Object.LocalRotation = default;
        if (shown)
            wobble = Tween.To(this, -WobbleDegrees, WobbleDegrees, WobbleSeconds, degrees => Object.LocalRotation = new(0, 0, degrees))
                .Ease(Ease.InOutSine).PingPong().InRealTime();
    }
}

public static class TowerCards
{
    /// <summary>Shows a card with the player's level and number of cards.</summary>
    public static void Show(this KitCard card, TowerConfigInfo tower, TowerData own, bool canUpgrade = false) =>
        card.Show(tower.codeName, tower.cardQuality, own.towerCardLevel, own.currentTowerCards, tower.CardsForNextLevel(own.towerCardLevel), canUpgrade, own.skinName);

    /// <summary>Adds a card that is a button.</summary>
    public static TowerCard AddTowerCard(this SceneObject parent, float left, float top, float width, float height, Action<TowerCard> pressed)
    {
        var made = parent.AddCard(left, top, width, height);
        var card = made.Object.Add<TowerCard>();
        card.Build(made);
        made.Object.Add<Button>().OnClick(() => pressed(card));
        return card;
    }
}
