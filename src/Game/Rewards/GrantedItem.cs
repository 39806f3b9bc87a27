namespace WindingKeep.Rewards;

/// <summary>An item of a reward, ready to be shown. Only money, including that of events, has an Amount, which flies to its counter.</summary>
readonly record struct GrantedItem(string Code, string Text, long Amount = 0, bool IsNew = false)
{
    static readonly string[] money = [RewardChung.GOLD, RewardChung.GEM, RewardChung.SHARD, RewardChung.RUNE, RewardChung.STAR, RewardChung.THELUC];

    /// <summary>Lists a reward's items: first money, then other things in their order, the sum of all mastery experience, and chests.</summary>
    public static List<GrantedItem> Of(GeneralReward reward, Grant grant)
    {
        var items = new List<GrantedItem>();
        foreach (var code in money)
            if (reward.TryGetValue(code, out var count) && AmountOf(code, count) is > 0 and var amount) items.Add(new GrantedItem(code, Write(amount), amount));
        foreach (var (code, count) in reward)
            if (count > 0 && Thing(code, count, grant) is { } item) items.Add(item);
        var mastery = reward.Where(static r => r.Value > 0 && Begins(r.Key, RewardChung.MasteryPrefix)).Sum(static r => r.Value);
        if (mastery > 0) items.Add(new GrantedItem(RewardChung.AllMastery, "+" + Write(mastery)));
        foreach (var chest in reward.Chests ?? []) items.Add(new GrantedItem(chest.Name, "x1"));
        return items;
    }

    /// <summary>The amount of money. Negative gold is a multiple of what the player's chapter pays.</summary>
    static long AmountOf(string code, long count) =>
        code == RewardChung.GOLD ? GameClient.Instance?.UInfo.GetTotalGoldRewardByBaseVal(count) ?? count : count;

    static GrantedItem? Thing(string code, long count, Grant grant) =>
        Begins(code, RewardChung.SkinPrefix) ? new GrantedItem(code, "", IsNew: true)
        : Begins(code, RewardChung.CardPrefix) ? new GrantedItem(code, "x" + Write(count), IsNew: grant.Take(code[RewardChung.CardPrefix.Length..], count).Level < 1)
        : Begins(code, RewardChung.ItemPrefix) ? new GrantedItem(code, "x" + Write(count), count)
        : null;

    public Prize ToPrize() => new(RewardPictures.PictureOf(Code), Text, RewardPictures.ColourOf(Code), IsNew)
    {
        Name = Begins(Code, RewardChung.CardPrefix) && ConfigManager.towerConfig.GetTowerConfigInfor(Code[RewardChung.CardPrefix.Length..]) is { } tower
            ? Localization.Get(tower.towerName) : null,
    };

    static bool Begins(string code, string start) => code.StartsWith(start, StringComparison.Ordinal);

    static string Write(long number) => number.ToString();
}

static class GrantedItems
{
    /// <summary>Shows the items on the page. A press on one of them explains it.</summary>
    public static void ShowItems(this PrizePage page, IReadOnlyList<GrantedItem> items)
    {
        page.Show([.. items.Select(static i => i.ToPrize())]);
        for (var i = 0; i < items.Count; i++)
        {
            page.Tiles[i].Add<ItemChung>().SetItem(items[i].Code, items[i].Text);
            if (items[i].Code.StartsWith(RewardChung.SkinPrefix, StringComparison.Ordinal)) page.Tiles[i].Get<KitTile>()!.Enliven();
        }
    }
}
