namespace WindingKeep.Shop;

public static class TicketsCalls
{
    extension(GameClient client)
    {
        /// <summary>Gets a ticket for gems or, with isAds, for a watched video. Premium players don't have to watch one.</summary>
        public void RequestGetBonusPvPTicket(bool isAds)
        {
            var request = new RequestGetBonusPvPTicket { Source = isAds ? "Ads" : "Gem", AdToken = isAds ? Guid.NewGuid().ToString() : null };
            client.Ask(ShopRequests.BonusTicket, request, answer =>
            {
                var ticket = new GeneralReward { [ConfigManager.pvpConfig.TicketName] = 1 };
                PopupNhanThuongChung.Create(answer.UInfo, ticket, $"{request.Source}_BonusPvPTicket");
            }, showLoading: true);
        }
    }
}
