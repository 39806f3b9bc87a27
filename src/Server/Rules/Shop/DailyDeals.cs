namespace WindingKeep.Server;

/// <summary>What the shop offers for half a day.</summary>
static class DailyDeals
{
    const int Cards = 3, Chests = 1;

    /// <summary>New ones at midnight and at noon. Their numbers go on, so that nobody buys an old one under the number of a new one.</summary>
    public static void Renew(Visit visit)
    {
        if (visit.Now < visit.Player.DealsEnd) return;
        visit.HasTurned = true;
        visit.Player.DealsEnd = DealToday.NextChange(visit.Now);
        Change(visit);
    }

    /// <summary>Others come at once, and stay no longer than the old ones would have.</summary>
    public static NhiemVuResponse RenewForVideo(Visit visit, WatchAdsRequest request)
    {
        if (DailyLimit.Use(visit.Account.adsData!.listAdsRefeshShopIDs, ConfigManager.GetMaxAdsRefeshShop(), request.adsId) is { } reason)
            return Refusal.Outdated<NhiemVuResponse>(reason);
        Change(visit);
        return new NhiemVuResponse();
    }

    static void Change(Visit visit)
    {
        var (account, all) = (visit.Account, ConfigManager.shopConfig.dailyDealInfos);
        var next = account.dailyTodays!.Count == 0 ? 0 : account.dailyTodays.Max(static deal => deal.dealId) + 1;
        account.dailyTodays = [.. Draw("Card", Cards).Concat(Draw("Chest", Chests)).Concat(Draw("Material", all.Count))
            .Select(place => new DealToday { GID = account.GID, dealId = next++, dailyDealId = place })];

        IEnumerable<int> Draw(string kind, int count)
        {
            var places = Enumerable.Range(0, all.Count).Where(place => all[place].dealType == kind).ToList();
            for (; count > 0 && places.Count > 0; count--)
            {
                var chosen = visit.Random.Next(places.Count);
                yield return places[chosen];
                places.RemoveAt(chosen);
            }
        }
    }
}
