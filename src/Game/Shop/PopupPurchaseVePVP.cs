/*
 * Supplies the ticket's price and the remaining attempts to PopupTopUp, which builds the panel and
 * decides when to call the requests here. Both requests go to the same client method and differ
 * only in isAds.
 */
namespace WindingKeep.Shop;

/// <summary>Offers another ticket for duels. Tickets for gems and for videos share the day's limit.</summary>
public sealed class PopupPurchaseVePVP : PopupTopUp<PopupPurchaseVePVP>
{
    public static readonly Template Template = DefineTopUp("PopupPurchaseVePVP_Title");

    protected override string Icon => ConfigManager.pvpConfig.TicketName;
    protected override string Placement => "Buy_PvPTicket";
    protected override int GemPrice => ConfigManager.pvpConfig.GemPerTicket;
    protected override (int ForGems, int Free) Amounts => (1, 1);
    protected override (int ForGems, int Free) Attempts
    {
        get
        {
            // With a limit of 5 and 2 tickets taken, both ways show 3 left. A player without
            // trophy data has taken none, and the result doesn't go below 0.
            var left = Math.Max(0, ConfigManager.pvpConfig.BonusTicketPerDay - (Client.UInfo.rewardTrophy?.turnBonusTicket ?? 0));
            return (left, left);
        }
    }

    public static PopupPurchaseVePVP Creat() => Open(static popup => popup.Init());

    protected override void RequestForGems()
    {
        Client.RequestGetBonusPvPTicket(isAds: false);
        KorvanTarvikSDKInit.Spent("pvp", "pvpticket", "gem", GemPrice);
    }

    protected override void RequestFree() => Client.RequestGetBonusPvPTicket(isAds: true);
}
