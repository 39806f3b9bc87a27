namespace WindingKeep.Battle;

/// <summary>The player's silver in a battle, and the price of a summon.</summary>
public sealed class GoldController : Component
{
    readonly List<TowerAttribute> goldAttributes = [];

    int _needToSummon;

    /// <summary>How much silver rules and curses have added to the price of a summon.</summary>
    public int offsetGold { get; private set; }
    public int currentNeedToSummon { get; private set; }
    public int currentGold { get; private set; }
    /// <summary>Silver spent on summons in this battle.</summary>
    public int towerValue { get; private set; }

    static BattleController Battle => BattleController.Instance!;

    public void SetupStartGame(int initGold, int needToSummon)
    {
        towerValue = 0;
        _needToSummon = needToSummon;
        if (Battle.Mode is { HasEqualStart: true }) (currentGold, offsetGold) = (initGold, 0);
        else currentGold = initGold + TalentGold() + (int)(FirstValue(AttributeType.Mas_SilverStart) / 1000f);
        currentNeedToSummon = needToSummon + offsetGold;
    }

    static int TalentGold()
    {
        if (Battle.Mode is not { HasTalents: true }) return 0;
        return UserInfo.Current.GetTalentInfo("GoldStart") is { } talent ? (int)ConfigManager.GetStatsTalent(talent.codeName, talent.currentLv) : 0;
    }

    int FirstValue(AttributeType type) => goldAttributes.Find(a => a.attributeType == type)?.value[0] ?? 0;

    public void ResetGoldAttribute() => goldAttributes.Clear();

    /// <summary>Adds an attribute. Does nothing when there is already one of the same type.</summary>
    public void AddEvenAttribue(TowerAttribute type)
    {
        if (!CheckHasGoldAttribute(type.attributeType)) goldAttributes.Add(type);
    }

    public bool CheckHasGoldAttribute(AttributeType type) => goldAttributes.Exists(a => a.attributeType == type);

    public void PlusGold(int num, bool whenEndWve)
    {
        currentGold += num;
        if (whenEndWve) currentGold += FirstValue(AttributeType.Mas_SilverWave) / 1000;
    }

    /// <summary>Gives the player silver at once. Coins then fly from the given place on the board.</summary>
    public void PlusRewardGold(int money, Vector3 pos)
    {
        if (money != 0) Battle.Hud.OnCoins(money, pos);
        PlusGold(money, false);
    }

    public void MinusGold(int num) => currentGold -= num;

    public void MinusGoldToSummon()
    {
        currentGold -= currentNeedToSummon;
        towerValue += currentNeedToSummon;
    }

    public bool CheckCanSummon() => WhyNotSummon() == BattleRefusal.None;

    public BattleRefusal WhyNotSummon() =>
        !Battle.CheckCanSummonTime() ? BattleRefusal.NotNow
        : !CheckCanPay(currentNeedToSummon) ? BattleRefusal.NotEnoughSilver
        : !Battle._listInventory.HasRoom ? BattleRefusal.HandIsFull : BattleRefusal.None;

    public bool CheckCanPay(int gold) => currentGold >= gold;

    public void PriceIncreaseGold(int priceGold)
    {
        offsetGold += priceGold;
        currentNeedToSummon = _needToSummon + offsetGold;
    }

    public void UpdateGold(int num) => currentGold = num;

    public void SetCurrentGoldSummonForResumeBattle(int gold) => (currentNeedToSummon, offsetGold) = (gold, gold - _needToSummon);

    public void Clear()
    {
        ResetGoldAttribute();
        _needToSummon = currentGold = towerValue = offsetGold = currentNeedToSummon = 0;
    }
}
