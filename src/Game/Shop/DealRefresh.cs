namespace WindingKeep.Shop;

/// <summary>A button that replaces today's deals for a video. When the day's limit is reached, it counts down to the next day.</summary>
public sealed class DealRefresh : Component
{
    const float Height = 116, TextSize = 42, WaitingSize = 34;

    KitButton button = null!;
    Countdown untilTomorrow = null!;
    VideoExtra video = null!;

    internal static DealRefresh Build(SceneObject shelf, float left, float width, float middle)
    {
        var button = shelf.AddButton("", left, middle - Height / 2, width, Height, Tint.Blue, size: TextSize);
        button.Object.Name = "RefreshDeals";
        var made = button.Object.Add<DealRefresh>();
        (made.button, made.video, made.untilTomorrow) = (button, new VideoExtra(made, "refresh_shop"), button.Label!.Object.Add<Countdown>());
        made.untilTomorrow.Over = made.Show;
        // The countdown to the next deals is close by, so this one says what it is for.
        made.button.Label!.Wraps = true;
        var write = made.untilTomorrow.Write;
        made.untilTomorrow.Write = left => $"{VideoExtra.Offer("Btn_Refresh")}\n{write(left)}";
        TrackingEvent.LogEventAdRewardOffer("refesh_shop");
        button.Clicked = () => made.video.Ask(static () => GameClient.Instance!.RequestAdsRefeshShop());
        return made;
    }

    public void Show()
    {
        var today = AdsData.Today;
        var isLeft = today.listAdsRefeshShopIDs.Count < ConfigManager.GetMaxAdsRefeshShop();
        (untilTomorrow.Enabled, untilTomorrow.End, button.Interactable) = (!isLeft, GameClient.Instance!.ToDeviceTime(today.nextResetTime), isLeft);
        button.Label!.Style = button.Label.Style with { Size = isLeft ? TextSize : WaitingSize };
        if (isLeft) button.Text = VideoExtra.Offer("Btn_Refresh");
    }
}
