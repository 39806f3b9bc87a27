namespace WindingKeep.Core;

/// <summary>Counts by reward code, in the order in which they were added. Used for rewards, prices and loot tables.</summary>
public class RewardChung : OrderedDictionary<string, long>
{
    public const string GEM = "Gem", GOLD = "Gold", SHARD = "Shard", RUNE = "Rune", STAR = "Star", THELUC = "TheLuc", PVPTICKET = "VP_PVPTicket";
    public const string CardPrefix = "Card_", SkinPrefix = "Skin_", ItemPrefix = "VP_", ChestPrefix = "Chest_", QualityPrefix = "Quality_";
    /// <summary>Experience for the tower named after the prefix, and for one random tower of the quality named after it.</summary>
    public const string MasteryPrefix = "MasteryExp_", RandomMasteryPrefix = "MasteryExpRandom_";
    /// <summary>Experience for one random tower, for every tower, and for every tower in the deck.</summary>
    public const string RandomMastery = "MasteryExpTowerRandom", AllMastery = "MasteryExpAll", DeckMastery = "MasteryExpPlayChapter";
    /// <summary>The prefix in the name of a chest that holds ten times the cards.</summary>
    public const string Tenfold = "X10";

    public RewardChung() { }

    public RewardChung(RewardChung other) => MergeReward(other);

    public void AddReward(string code, long quantity) => this[code] = GetValueOrDefault(code) + quantity;

    public void AddGold(long quantity) => AddReward(GOLD, quantity);
    public void AddGem(long quantity) => AddReward(GEM, quantity);
    public void AddShard(long quantity) => AddReward(SHARD, quantity);
    public void AddRune(long quantity) => AddReward(RUNE, quantity);

    public void MergeReward(RewardChung other)
    {
        foreach (var (code, count) in other) AddReward(code, count);
    }

    public long GetGold() => GetValueOrDefault(GOLD);
    public long GetGem() => GetValueOrDefault(GEM);
    public long GetShard() => GetValueOrDefault(SHARD);
    public long GetRune() => GetValueOrDefault(RUNE);
    public long GetStar() => GetValueOrDefault(STAR);
    public long GetTheLuc() => GetValueOrDefault(THELUC);

    public bool IsHaveResource() => GetGem() > 0 || GetGold() > 0 || GetShard() > 0 || GetRune() > 0;
    public bool IsHaveCard() => Keys.Any(code => code.StartsWith(CardPrefix, StringComparison.Ordinal));
    public bool IsHaveSkin() => Keys.Any(code => code.StartsWith(SkinPrefix, StringComparison.Ordinal));
    public bool IsHaveVPTT() => this.Any(entry => entry.Key.StartsWith(ItemPrefix, StringComparison.Ordinal) && entry.Value > 0);

    public string ToJson() => Json.Write<object>(this);

    long GetValueOrDefault(string code) => TryGetValue(code, out var count) ? count : 0;
}

/// <summary>The contents of a chest.</summary>
public class ChestReward : RewardChung
{
    public string Name = "";

    public ChestReward() { }

    public ChestReward(ChestReward other) : base(other) => Name = other.Name;
}

/// <summary>What a battle, a claim or an event pays out, chests included.</summary>
public class GeneralReward : RewardChung
{
    public ChestReward[]? Chests;
    public string? Name;
    public string? Source;

    public GeneralReward() { }

    public GeneralReward(RewardChung other) : base(other) { }

    public GeneralReward(GeneralReward other) : base(other)
    {
        (Name, Source) = (other.Name, other.Source);
        if (other.Chests is { } chests) Chests = Array.ConvertAll(chests, chest => new ChestReward(chest));
    }

    public GeneralReward(ChestReward chest) => Chests = [chest];

    public long GetTotalGoldInChest() => Chests?.Sum(chest => chest.GetGold()) ?? 0;

    /// <summary>Returns one plain bag with everything, including the contents of the chests.</summary>
    public RewardChung ShortenToRewardChung()
    {
        var all = new RewardChung(this);
        foreach (var chest in Chests ?? [])
            if (chest is not null) all.MergeReward(chest);
        return all;
    }
}
