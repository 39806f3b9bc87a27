namespace WindingKeep.Tables;

/// <summary>What the shop sells for the game's own money.</summary>
public class ShopConfig
{
    public List<DailyDealInfo> dailyDealInfos = [];
    public List<ChestInfo> chestInfos = [];
    public List<GoldInfo> goldInfos = [];
    public List<ChestInfo> dailyChestInfos = [];
    public List<GoldInfo> dailyGoldInfos = [];
    public List<CardInfo> dailyCardInfos = [];
    public List<MaterialInfo> dailyMaterialInfos = [];

    /// <summary>Finds a chest. Some chests are only among the daily deals.</summary>
    public ChestInfo? FindChest(string codeName) => chestInfos.Find(chest => chest.codeName == codeName) ?? dailyChestInfos.Find(chest => chest.codeName == codeName);
}

public class DailyDealInfo
{
    /// <summary>"Card", "Chest" or "Material": the list from which the deal takes its goods.</summary>
    public string dealType = "";
    public int id;
}

public class ChestInfo
{
    public string codeName = "";
    public string name = "";
    public int chestCount;
    public string icon = "";
    public string iconOpened = "";
    public string currency = "";
    public long goldBonus;
    public long price;
    /// <summary>Hours between two free chests. 0 means that the chest is never free.</summary>
    public int rewardCountdownTime;
    public List<NumberCardsInChest> cardsInChest = [];
    public ERarity rarity;
    public string promo = "";

    /// <summary>Returns how often each line of the chest is drawn.</summary>
    public int CountDraws() => codeName.StartsWith(RewardChung.Tenfold, StringComparison.Ordinal) ? 10 : 1;
}

public class NumberCardsInChest
{
    public string quality = "";
    public float rateOne;
    public int count;
    /// <summary>The chance of a draw, from 0 to 1.</summary>
    public float rate;

    /// <summary>
    /// Returns how many of a hundred chests hold such a card, if it is drawn this many times in each. Only results below 10
    /// have a decimal.
    /// </summary>
    public double ChanceIn(int draws)
    {
        var chance = 100 * (1 - Math.Pow(1 - Math.Min(rate, 1d), draws));
        return Math.Round(chance, chance < 10 ? 1 : 0);
    }
}

public class CardInfo
{
    public string name = "";
    public int count;
    public string currency = "";
    public long price;
    public ERarity rarity;
    public string promo = "";
}

public class MaterialInfo
{
    public string name = "";
    public string icon = "";
    public string codeName = "";
    public long count;
    public string currency = "";
    public long price;
    public ERarity rarity;
    public string promo = "";
}

public class GoldInfo
{
    public string name = "";
    public string icon = "";
    public long count;
    public string currency = "";
    public long price;
}

/// <summary>What an opened chest shows.</summary>
public class PhanThuongHomInfo
{
    public string chestName = "";
    public long goldTraThuong;
    public List<CardAndCount> cardsInChest = [];
}

public class CardAndCount
{
    public long numberCard;
    public string codeName = "";
}
