/*
 * Sells one duel ticket per request. Sell checks the daily limit, then takes gems or notes the
 * video's id, and only then counts and credits the ticket, so a refusal uses up no turn.
 */
namespace WindingKeep.Server;

/// <summary>Gives players another ticket for a duel, a few times a day, for gems or for a video.</summary>
static class TicketSales
{
    public static UserInfoResponse Sell(Visit visit, RequestGetBonusPvPTicket request)
    {
        var (rules, road) = (ConfigManager.pvpConfig, visit.Account.rewardTrophy!);
        if (road.turnBonusTicket >= rules.BonusTicketPerDay) return Refusal.Outdated<UserInfoResponse>("OutOfAttempt");
        if (request.Source == "Gem")
        {
            if (Payment.Take(visit.Wallet, new(RewardChung.GEM, rules.GemPerTicket)) is { } missing) return Refusal.Outdated<UserInfoResponse>(missing);
        }
        else if (DailyLimit.Use(visit.Account.adsData!.listAdsPvPTicket, rules.BonusTicketPerDay, request.AdToken ?? "") is { } reason)
            return Refusal.Outdated<UserInfoResponse>(reason);
        // Both ways share this count: with a limit of 3, one ticket for gems leaves two.
        road.turnBonusTicket++;
        Rewards.Credit(visit.Account, rules.TicketName, 1);
        return new UserInfoResponse();
    }
}
