/*
 * Offers the extra idle reward for gems or a video. Build lays out the controls for the template,
 * and Init fills them from the current account when Creat opens the popup. Both buttons end in
 * ClaimRewardExtra, the gem button after a check of the gems and the video button through
 * VideoExtra; the prefix tells the request which payment was used.
 */
namespace WindingKeep.Idle;

/// <summary>An extra reward that the towers earn besides the usual one. The player can claim it a few times a day, for gems or a video.</summary>
public sealed class PopupAfkExtra : Popup<PopupAfkExtra>
{
    const float Width = 744, Height = 610, LeftTop = 500;

    PopupPanel panel = null!;
    SumariesContainer sumariesContainerExtra = null!;
    SceneObject emptyListGrpExtra = null!;
    Label txtSoLanNhanConLai = null!;
    KitButton btnUseGem = null!, btnWatchAds = null!;
    VideoExtra video = null!;

    public static readonly Template Template = Define(static popup => popup.Build());

    void Build()
    {
        panel = this.AddPanel(Localization.Get("PopupAfkReward_Extra"), Height, ribbon: Tint.Purple);
        var content = panel.Content;
        content.AddIcon("IdleReward", 372, 84, 180);
        var hours = (int)ConfigManager.GetMaxAFKTimeExtra().TotalHours;
        content.AddText(Localization.Format("RewardExtra_DES", hours), 20, 182, 704, 114, Letters.Dark(40, TextAlign.Centre), wraps: true);
        sumariesContainerExtra = content.AddBox("Collected", 0, 320, 744, 160).Add<SumariesContainer>(static list => list.Size = 126);
        emptyListGrpExtra = content.AddText(Localization.Get("PopupAfkReward_Empty"), 20, 340, 704, 110, Letters.Soft(36, TextAlign.Centre), wraps: true).Object;
        txtSoLanNhanConLai = content.AddText("", 0, LeftTop, Width, 56, Letters.Soft(36, TextAlign.Centre));
        video = new VideoExtra(this, "afk_reward_extra");
        (btnUseGem, btnWatchAds) = panel.AddPair("", UseGem, "", () => video.Ask(RequestReceiveReward), Tint.Yellow);
        (btnUseGem.Object.Name, btnWatchAds.Object.Name) = ("ClaimMore", "ClaimForVideo");
    }

    public static PopupAfkExtra Creat() => Open(static popup => popup.Init());

    void Init()
    {
        var account = UserInfo.Current;
        var most = ConfigManager.GetExtraAFKMaxTimes();
        // Each id in today's list uses up one attempt. With a limit of 3 and 4 ids the difference
        // is -1, which is shown as 0.
        var left = Math.Max(0, most - (AdsData.Today.listAdsExtraAFKIDs.Count));
        // Missing idle data, a missing list and an empty list all count as empty, because the
        // pattern fails on null too.
        var isEmpty = account.afkRewardData?.afkRewardExtra is not { Count: > 0 };
        emptyListGrpExtra.SetActive(isEmpty);
        sumariesContainerExtra.LoadContainer(account.afkRewardData?.afkRewardExtra);
        panel.ContentHeight = Height + sumariesContainerExtra.MoreRoom;
        // The line moves down by the same MoreRoom that the panel grows by, so it stays below a
        // longer list.
        txtSoLanNhanConLai.Object.PutAt(0, LeftTop + sumariesContainerExtra.MoreRoom, Width, 56);
        txtSoLanNhanConLai.Text = Localization.Format("popup_afk_extra_reward_attempt", left, most);
        btnWatchAds.Text = VideoExtra.Offer("Free");
        btnUseGem.ShowPrice(RewardChung.GEM, ConfigManager.GetExtraAFKGemCost(), account.GetCurrentGem() >= ConfigManager.GetExtraAFKGemCost());
        // A lack of gems doesn't disable the gem button; UseGem checks the amount when it is
        // pressed.
        btnUseGem.Interactable = btnWatchAds.Interactable = left > 0 && !isEmpty;
    }

    void UseGem()
    {
        if (GameClient.Instance!.VerifyEnoughGem(ConfigManager.GetExtraAFKGemCost(), false)) ClaimRewardExtra("Gem-");
    }

    void RequestReceiveReward() => ClaimRewardExtra("");

    void ClaimRewardExtra(string payment)
    {
        // Both popups close without regard to the answer, whose handler opens the popup with the
        // reward.
        GameClient.Instance!.RequestClaimAFKRewardExtra(payment);
        OnCloseBtnClick(false);
        PopupAfkReward.Instance?.OnCloseBtnClick(false);
    }
}
