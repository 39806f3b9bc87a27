namespace WindingKeep.Account;

public sealed partial class UserInfo
{
    public bool IsInDeck(string towerCodeName, int deck) =>
        listDoiHinh is { } decks && deck < decks.Count && (decks[deck]?.towerCodeNames?.Contains(towerCodeName) ?? false);

    public bool IsInCurrentDeck(string towerCodeName) => IsInDeck(towerCodeName, GetCurrentDeck());

    public List<string> GetTowerInDeck(int deckId) => listDoiHinh![deckId].towerCodeNames;

    public TowerData? FindTower(string codeName) => listTower?.Find(t => t.codeName == codeName);

    /// <summary>The towers that can still gain experience: found, and below the highest mastery.</summary>
    public IEnumerable<TowerData> FindLearners() => listTower?.Where(static t => t.towerCardLevel > 0 && CanLearn(t)) ?? [];

    public static bool CanLearn(TowerData tower)
    {
        var towers = ConfigManager.towerConfig;
        return towers.GetQuality(towers.GetTowerConfigInfor(tower.codeName)?.cardQuality)?.IsMaster(tower.currentTowerMasteryExp) != true;
    }

    public TalentInfo? GetTalentInfo(string codename) => talentData?.talentInfos?.Find(t => t.codeName == codename);

    public TalentInfo? GetTalentInfo(AttributeType type) => type switch
    {
        AttributeType.BasicDamage => GetTalentInfo("ATK"),
        AttributeType.AttackSpeed => GetTalentInfo("ATKSPD"),
        AttributeType.Range => GetTalentInfo("RANGE"),
        _ => null,
    };

    public int SumAllTalent() => talentData?.talentInfos.Sum(t => t.currentLv) ?? 0;

    /// <summary>Returns when a chest is free again. Chests that are never free return the latest possible time.</summary>
    public DateTime FreeAgain(ChestInfo chest) =>
        chest.rewardCountdownTime <= 0 ? DateTime.MaxValue
        : chestDatas?.Find(data => data.Name == chest.codeName) is { } data ? data.LastClaimFreeChest.AddHours(chest.rewardCountdownTime) : DateTime.MinValue;

    /// <summary>Returns the contents of an offer that belongs to an event. Returns null for other offers, whose contents are in the tables.</summary>
    public GeneralReward? FindEventGoods(OfferStoreData offer)
    {
        IEnumerable<EventShopConfig> shelf = offer.Type switch
        {
            OfferType.ServerEventOffer => (ListEvents ?? []).SelectMany(static live => live.Shops),
            OfferType.DapTrungEventOffer => (ListDapTrungEvents ?? []).SelectMany(static live => live.Shops),
            OfferType.ManualOffer => (ListManulOffers ?? []).SelectMany(static live => live.Shops),
            _ => [],
        };
        return shelf.FirstOrDefault(goods => goods.PackageName == offer.PackageName)?.Content;
    }

    public long GetVPQuantity(string vpName) => ListVPTT?.Find(v => v.Name == vpName)?.Quantity ?? 0;

    public bool IsHavePremium() => premiumData?.expireTime > ServerClock.Now;

    public GamerEventData? GetEventForSkin(string skin) => ListEvents?.Find(e => e.Skins.Contains(skin));

    public bool IsHaveOwnedSkinInRewards(RewardChung reward) =>
        ListSkins is null || reward.Keys.Any(code => code.StartsWith(RewardChung.SkinPrefix, StringComparison.Ordinal) && ListSkins.Exists(s => s.Name == code && s.GetOwnned > 0));

    /// <summary>Returns what a skin gives its own tower while it is worn, or null.</summary>
    public TowerAttribute? GetSkinsSpecAttribute(string? skin) =>
        !string.IsNullOrEmpty(skin) && ListSkins?.Find(s => s.Name == skin) is { GetOwnned: > 0, Equipped: true }
        && ConfigManager.heroSkinConfigs.TryGetValue(skin, out var design) ? design.SpecAttr : null;

    public bool IsNeedShard()
    {
        var least = ConfigManager.GetMinTowerLevelNeedShard();
        return listTower?.Exists(card => ConfigManager.towerConfig.GetTowerConfigInfor(card.codeName)?.cardQuality == nameof(ERarity.Legendary)
            && (card.towerCardLevel > least || card.towerCardLevel == least && card.currentTowerCards > 0)) ?? false;
    }

    public float GetCritRate() => Crit(ConfigManager.GetBaseCritRate(), q => q.percentCritRatePerLevel, "CritRATE", AttributeType.CritRate);

    public float GetCritDamage() => Crit(ConfigManager.GetBaseCritDamage(), q => q.percentCritDamagePerLevel, "CritDMG", AttributeType.CritDamage);

    /// <summary>Adds the base, the growth by all cards, the talent and the blessings, in this order and in single precision.</summary>
    float Crit(float start, Func<QualityInfo, float> perLevel, string talentName, AttributeType blessing)
    {
        var cards = 0f;
        foreach (var design in ConfigManager.towerConfig.towerConfigInfos)
            if (ConfigManager.towerConfig.GetQuality(design.cardQuality) is { } quality)
                cards += perLevel(quality) * Math.Clamp((FindTower(design.codeName)?.towerCardLevel ?? 0) - 1, 0, 10000);
        var talent = GetTalentInfo(talentName) is { } known ? ConfigManager.GetStatsTalent(known.codeName, known.currentLv) : 0;
        return start + cards + talent + ConfigManager.GetValueAttribute(blessing, GetBlessingAttribute(true, true), 0);
    }

    /// <summary>Returns what masteries and skins give to all towers, summed by kind.</summary>
    public List<TowerAttribute> GetBlessingAttribute(bool applyMastery, bool applySkins)
    {
        var blessings = new List<TowerAttribute>();
        foreach (var card in applyMastery ? listTower ?? [] : [])
        {
            if (card.towerCardLevel <= 0 || ConfigManager.towerConfig.GetTowerConfigInfor(card.codeName) is not { } design) continue;
            foreach (var step in Learned(design, card))
                if (ConfigManager.IsBlessingAttribute(step.towerAtb.attributeType)) AddStackAttribute(step.towerAtb, blessings);
        }
        foreach (var skin in applySkins ? ListSkins ?? [] : [])
            if (skin.GetOwnned > 0 && ConfigManager.heroSkinConfigs.TryGetValue(skin.Name, out var look)
                && look.AllAttr is { } all && ConfigManager.IsBlessingAttribute(all.attributeType))
                AddStackAttribute(all, blessings);
        return blessings;
    }

    /// <summary>Returns the mastery steps that a card has reached, the left branch first.</summary>
    public static IEnumerable<MasteryAttribute> Learned(TowerConfigInfo design, TowerData card) =>
        (design.masteryAttributesLeft ?? []).Where(s => s.isLeft && s.id < card.masteryLeftLevel)
        .Concat((design.masteryAttributesRight ?? []).Where(s => !s.isLeft && s.id < card.masteryRightLevel));

    public static void AddStackAttribute(TowerAttribute attribute, List<TowerAttribute> list)
    {
        if (list.Find(a => a.attributeType == attribute.attributeType) is { } same) same.AddStackValue(attribute);
        else list.Add(new TowerAttribute(attribute));
    }
}
