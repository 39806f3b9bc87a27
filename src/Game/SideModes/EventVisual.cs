namespace WindingKeep.SideModes;

/// <summary>
/// The banner of a side mode. It can be played a few times a day. The last try costs a video or gems; after it the banner counts down
/// to the next day.
/// </summary>
public sealed class EventVisual : ModeCard
{
    KitButton playBtn = null!, playByGemBtn = null!;
    Countdown untilTomorrow = null!;
    VideoExtra video = null!;
    bool needsVideo;

    static GameClient Client => GameClient.Instance!;

    protected override void Build()
    {
        video = new VideoExtra(this, Mode.ToString());
        playBtn = Ways.AddButton(Localization.Get("Btn_Play"), 44, ButtonTop, 290, ButtonHeight, clicked: LoadModPhu, size: 54);
        playBtn.Object.Name = "Play" + Mode;
        playBtn.Refused = () => PopupMessage.Create(MessagePopupType.TEXT, informText.Text);
        playByGemBtn = Ways.AddButton("", 348, ButtonTop, 220, ButtonHeight, Tint.Yellow, LoadModPhuByGem, size: 54);
        playByGemBtn.Object.Name = "PlayByGem" + Mode;
        playBtn.Button.IsWary = playByGemBtn.Button.IsWary = true;
        untilTomorrow = informText.Object.Add<Countdown>();
        untilTomorrow.Write = static left => Localization.Format("FreePlay", $"{(int)left.TotalHours:00}:{left:mm\\:ss}");
    }

    public void SetStatus(int tries)
    {
        var max = ConfigManager.GetMaxTries(Mode);
        var (isSpent, isLast) = (tries >= max, tries == max - 1);
        var neededVideo = needsVideo;
        needsVideo = isLast && !UserInfo.Current.GetPayPlayModPhuType(Mode);
        if (needsVideo && !neededVideo) TrackingEvent.LogEventAdRewardOffer("play_mode_phu");
        playBtn.Colour = needsVideo ? Tint.Blue : Tint.Green;
        playBtn.Interactable = !isSpent;
        playBtn.Text = needsVideo ? VideoExtra.Offer("Btn_Play") : Localization.Get("Btn_Play");
        playByGemBtn.Object.SetActive(needsVideo);
        playByGemBtn.Text = Prices.Write("Gem", ConfigManager.GetGemPayToPlayModePhu(Mode).ToString());
        (untilTomorrow.Enabled, untilTomorrow.End) = (isSpent, Client.ToDeviceTime(Client.ServerTime.Date.AddDays(1)));
        if (!isSpent) informText.Text = Localization.Format(needsVideo ? "AdsTicket" : "FreeTicket", max - tries, max);
        // Tells in advance that the last try isn't free.
        if (tries < max - 1 && !UserInfo.Current.IsHavePremium()) informText.Text += Localization.Format("LastForVideo", Prices.Write(VideoExtra.Icon, ""));
    }

    /// <summary>Starts the battle. If a video is needed, it only unlocks the last try, and the next press starts the battle.</summary>
    public void LoadModPhu()
    {
        if (needsVideo) video.Ask(() => Client.WatchAdsToGetPlayModePhu((int)Mode));
        else Client.RequestStartModPhu((int)Mode, playGem: false);
    }

    public void LoadModPhuByGem()
    {
        if (!VerifyGemPlayModePhu()) return;
        KorvanTarvikSDKInit.Spent("playBattle", Mode.ToString(), "gem", ConfigManager.GetGemPayToPlayModePhu(Mode));
        Client.RequestStartModPhu((int)Mode, playGem: true);
    }

    public bool VerifyGemPlayModePhu() => ConfigManager.GetGemPayToPlayModePhu(Mode) is var price && (price <= 0 || Client.VerifyEnoughGem((int)price, confirmToShop: true));
}
