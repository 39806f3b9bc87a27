namespace WindingKeep.Server;

/// <summary>The shop's deals, which change twice a day.</summary>
static class DailyDeals
{
    const int Cards = 3, Chests = 1;

    /// <summary>
    /// Replaces the deals at midnight and at noon. Their numbers go on, so that a game that still shows an old deal can't buy a new one by
    /// its number.
    /// </summary>
    public static void Renew(Visit visit)
    {
        if (visit.Now < visit.Player.DealsEnd) return;
        visit.HasTurned = true;
        visit.Player.DealsEnd = DealToday.NextChange(visit.Now);
        Change(visit);
    }

    /// <summary>Replaces the deals at once for a video. The new ones end when the old ones would have.</summary>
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
