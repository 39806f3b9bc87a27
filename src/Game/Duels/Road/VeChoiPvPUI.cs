/*
 * Keeps a line of text with the number of tickets and the time to the next one, and a plus button
 * behind it. UpdateInfor reads the number from the account when the line is built and when network
 * data is synced. Between these, OnUpdate only renews the time, using the number held in soVe.
 */
namespace WindingKeep.Duels;

/// <summary>Shows how many tickets for duels the player has, and when the next one comes.</summary>
public sealed class VeChoiPvPUI : NetworkDataSync
{
    const float BetweenTexts = 0.5f, AfterRequest = 30, PlusGap = 18, PlusWidth = 72, PlusHeight = 76;

    static readonly string[] parts = ["gamer", "trophy", "vptt"];

    Label lbSoVe = null!;
    KitButton btnAdd = null!;
    long soVe;
    float coolDown, lineTop;

    static PvPConfig Table => ConfigManager.pvpConfig;

    internal void Build(float top)
    {
        lineTop = top;
        lbSoVe = Object.AddText("", 100, top, 880, 60, Letters.Bright(38));
        btnAdd = Object.AddIconButton("Plus", 0, top - 4, PlusWidth, PlusHeight, Tint.Green, OnBtnAddClick, 42);
        btnAdd.Object.Name = "AddTicket";
        UpdateInfor();
    }

    public override void SyncNetworkData() => UpdateInfor();

    protected override void OnUpdate()
    {
        coolDown -= World.Time.RealDelta;
        // The text is renewed every half second. After a request the next look waits 30 seconds,
        // so that the server isn't asked again twice a second until its answer arrives.
        if (coolDown <= 0) coolDown = UpdateTimeCooldown() ? BetweenTexts : AfterRequest;
    }

    void UpdateInfor()
    {
        soVe = UserInfo.Current.GetVPQuantity(Table.TicketName);
        // Without rewardTrophy the comparison with null is false, so the button stays hidden.
        btnAdd.Object.SetActive(soVe < 1 && UserInfo.Current.rewardTrophy?.turnBonusTicket < Table.BonusTicketPerDay);
        lbSoVe.Style = lbSoVe.Style with { Colour = soVe > 0 ? Ink.Gold : Ink.Missing };
        UpdateTimeCooldown();
    }

    /// <summary>Shows the time until the next ticket. When it is over, asks the server for the ticket instead and returns false.</summary>
    bool UpdateTimeCooldown()
    {
        if (UserInfo.Current.rewardTrophy is not { } road || GameClient.Instance is not { } client) return true;
        // Measured by the server's clock, so a wrong clock on the device doesn't shift the time
        // shown.
        var left = road.lastTimeTicketCooldown.AddHours(Table.HourTicketCooldown) - client.ServerTime;
        if (left <= TimeSpan.Zero && client.IsConnected)
        {
            client.RequestGetUserInfo(parts, isRunInBackground: true);
            return false;
        }
        Write(soVe < Table.MaxTicket
            ? Localization.Format("PvPTicketLabel", soVe, Table.MaxTicket, ConfigManager.GetFormattedTimeHourMinute(left.Hours, left.Minutes))
            : Localization.Format("PvPTicketFullLabel", soVe, Table.MaxTicket));
        return true;
    }

    /// <summary>Writes the text and puts the plus button behind it.</summary>
    void Write(string text)
    {
        text = Prices.Write(Table.TicketName, " " + text);
        if (text == lbSoVe.Text) return;
        lbSoVe.Text = text;
        // The text is centred, so half its width leads to its end. This has to follow the new
        // text, whose width it measures.
        btnAdd.Object.PutAt(Canvas.Width / 2 + lbSoVe.PreferredWidth / 2 + PlusGap, lineTop - 4, PlusWidth, PlusHeight);
    }

    public void OnBtnAddClick()
    {
        if (UserInfo.Current.GetVPQuantity(Table.TicketName) <= 0) PopupPurchaseVePVP.Creat();
    }
}
