/*
 * Resolves a promised reward into a new one that names exact towers, skins and amounts. The public
 * Resolve sends chest codes to OpenChests, which fills each chest by chance, and other codes to
 * the private Resolve, which picks a rule by how the code begins. Random choices of a tower go
 * through OneOf and the visit's random source. Chests stay in a list of their own and aren't mixed
 * with the other rewards.
 */
namespace WindingKeep.Server;

/// <summary>Turns promises like "ten cards of a rare tower" into things with a name and a positive count.</summary>
static class RewardDraw
{
    public static GeneralReward Resolve(Visit visit, GeneralReward promised)
    {
        // Only reads the promise and writes to a new object, so the same promise can be resolved
        // again with another outcome.
        var drawn = new GeneralReward { Name = promised.Name, Source = promised.Source };
        var chests = new List<ChestReward>();
        foreach (var (code, count) in promised)
            if (code.StartsWith(RewardChung.ChestPrefix, StringComparison.Ordinal)) OpenChests(visit, code, count, chests);
            else Resolve(visit, code, count, drawn);
        // A chest listed here gives only its name. Its content is drawn afresh.
        foreach (var chest in promised.Chests ?? []) OpenChests(visit, chest.Name, 1, chests);
        if (chests.Count > 0) drawn.Chests = [.. chests];
        return drawn;
    }

    /// <summary>Returns the rest of a code that begins with this prefix, else null.</summary>
    public static string? After(string code, string prefix) => code.StartsWith(prefix, StringComparison.Ordinal) ? code[prefix.Length..] : null;

    /// <summary>
    /// The first rule that fits decides, so the order matters. A code that fits none is dropped
    /// without an error, and so is a card of a tower the player's account doesn't list. Gold and
    /// experience pass through the account's own totals, so the result can differ from the promised
    /// count. With experience for several towers, each one gets the full amount, not a share.
    /// </summary>
    static void Resolve(Visit visit, string code, long count, RewardChung into)
    {
        var account = visit.Account;
        if (code == RewardChung.GOLD) Add(code, account.GetTotalGoldRewardByBaseVal(count));
        else if (After(code, RewardChung.QualityPrefix) is { } quality) AddCards(visit, quality, count, into);
        else if (After(code, RewardChung.CardPrefix) is { } card) Add(code, account.FindTower(card) is null ? 0 : count);
        else if (code.StartsWith(RewardChung.SkinPrefix, StringComparison.Ordinal)) AddSkin(account, code, into);
        else if (code.StartsWith("MasteryExp", StringComparison.Ordinal))
            foreach (var tower in Learners(visit, code)) Add(RewardChung.MasteryPrefix + tower, account.GetTotalExpByBaseVal(count));
        else if (IsPlain(code)) Add(code, count);

        void Add(string resolved, long amount)
        {
            if (amount > 0) into.AddReward(resolved, amount);
        }
    }

    /// <summary>Adds a skin, or some gems when the player already has it.</summary>
    static void AddSkin(UserInfo account, string code, RewardChung into)
    {
        if (account.ListSkins!.Find(s => s.Name == code) is not { } skin) return;
        // Sets 1 and doesn't add, so the same skin promised twice still comes once. A skin without
        // a price in gems gives nothing when it is already owned.
        if (skin.GetOwnned == 0) into[code] = 1;
        else if ((long)(ConfigManager.ConvertSkinToGem?.GetValueOrDefault(code) ?? 0) is > 0 and var gems) into.AddGem(gems);
    }

    static bool IsPlain(string code) =>
        code is RewardChung.GEM or RewardChung.SHARD or RewardChung.RUNE or RewardChung.STAR or RewardChung.THELUC
            || code.StartsWith(RewardChung.ItemPrefix, StringComparison.Ordinal);

    /// <summary>Returns the towers that learn from experience with this code.</summary>
    static IEnumerable<string> Learners(Visit visit, string code)
    {
        var (account, learners) = (visit.Account, visit.Account.FindLearners().Select(static t => t.codeName));
        // A named tower must be on the account and able to learn, else nobody gets the experience.
        if (After(code, RewardChung.MasteryPrefix) is { } named) return account.FindTower(named) is { } tower && UserInfo.CanLearn(tower) ? [named] : [];
        if (After(code, RewardChung.RandomMasteryPrefix) is { } quality) return OneOf(visit, learners.Where(t => Quality(t) == quality));
        return code switch
        {
            RewardChung.RandomMastery => OneOf(visit, learners),
            RewardChung.AllMastery => learners,
            RewardChung.DeckMastery => learners.Intersect(account.GetTowerInDeck(account.GetCurrentDeck())),
            _ => [],
        };
    }

    static void OpenChests(Visit visit, string code, long count, List<ChestReward> into)
    {
        // A code that the shop doesn't know opens nothing.
        if (ConfigManager.shopConfig.FindChest(code) is not { } design) return;
        for (; count > 0; count--)
        {
            var chest = Fill(visit, code, design);
            // Two equal chests in a row wouldn't look random, so an equal one is drawn once more.
            if (ContentOf(chest) == visit.Player.LatestChest) chest = Fill(visit, code, design);
            // Remembers the chest that is really given, after any second draw. It is kept with the
            // player, so the next request compares with it too. A second draw that is equal again
            // is accepted.
            visit.Player.LatestChest = ContentOf(chest);
            into.Add(chest);
        }
    }

    /// <summary>
    /// Compares the name and the kinds of content in their order, but not the amounts. Chests with
    /// 5 and with 8 cards of the same tower count as equal.
    /// </summary>
    static string ContentOf(ChestReward chest) => string.Join(' ', chest.Keys.Prepend(chest.Name));

    static ChestReward Fill(Visit visit, string code, ChestInfo design)
    {
        var chest = new ChestReward { Name = code };
        if (design.goldBonus > 0) chest.AddGold(design.goldBonus);
        // The number of draws is settled once for each line, and then every draw has its own
        // chance. At a rate of 0.25, a roll of 0.2 gives cards and 0.3 gives none.
        foreach (var line in design.cardsInChest)
            for (var draws = design.CountDraws(); draws > 0; draws--)
                if (visit.Random.Float() <= line.rate) AddCards(visit, line.quality, line.count, chest);
        return chest;
    }

    /// <summary>
    /// Picks one tower of this quality and gives it all the cards: ten cards are ten of one tower,
    /// not ten separate picks.
    /// </summary>
    static void AddCards(Visit visit, string quality, long count, RewardChung into)
    {
        foreach (var tower in OneOf(visit, visit.Account.listTower!.Select(t => t.codeName).Where(t => Quality(t) == quality)))
            into.AddReward(RewardChung.CardPrefix + tower, count);
    }

    static string? Quality(string tower) => ConfigManager.towerConfig.GetTowerConfigInfor(tower)?.cardQuality;

    /// <summary>
    /// Returns one tower or an empty array, so callers can loop over the result without a check for
    /// no match.
    /// </summary>
    static string[] OneOf(Visit visit, IEnumerable<string> towers) => towers.ToArray() is { Length: > 0 } choice ? [choice[visit.Random.Next(choice.Length)]] : [];
}
