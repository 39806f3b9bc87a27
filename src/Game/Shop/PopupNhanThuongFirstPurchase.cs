/*
 * Presents the first purchase's gifts and lets the player claim them once. The template places the
 * gifts on a stage and makes the empty text and button; Init fills these from the account each
 * time Create opens the popup. Two numbers in the wallet, purchases and claims, drive the text,
 * the button and what a press does. The claim itself goes through OffersCalls, whose answer shows
 * the reward.
 */
namespace WindingKeep.Shop;

/// <summary>The reward for the player's first purchase: a hero and other gifts.</summary>
public sealed class PopupNhanThuongFirstPurchase : Popup<PopupNhanThuongFirstPurchase>
{
    const float Width = 744, StageHeight = 470, TextTop = 488, TilesTop = 626, TileSize = 184, Height = 846, HeroGround = 396, HeroScale = 2.5f;
    const int HeroLevel = 6;

    static readonly SKColor above = new(0xFFFF9AC8), below = new(0xFFC83F86);
    /// <summary>Where the gifts stand beside the hero, in their order in the reward.</summary>
    static readonly (float X, float Y, float Size)[] places = [(640, 386, 150), (116, 368, 172)];

    KitButton claimBtn = null!;
    Label text = null!;
    SumariesContainer sumariesContainer = null!;

    /// <summary>
    /// Needs an account with a wallet. AtHome checks for that itself and offers no button without
    /// one.
    /// </summary>
    static GamerData Wallet => UserInfo.Current.gamer!;
    static bool HasClaimed => Wallet.ClaimedFirstPurchased > 0;
    static bool HasBought => Wallet.PurchaseCount > 0;

    public static readonly Template Template = Define(static popup =>
    {
        var panel = popup.AddPanel(Localization.Get("PopupNhanThuongFirstPurchase_Title"), Height, ribbon: Tint.Gold);
        ShowGifts(panel.Content.AddStage(0, 0, Width, StageHeight, above, below, 0.9f));
        popup.text = panel.Content.AddText("", 10, TextTop, Width - 20, 116, Letters.Dark(40, TextAlign.Centre), wraps: true);
        popup.sumariesContainer = panel.Content.AddBox("Gifts", 0, TilesTop, Width, TileSize).Add<SumariesContainer>(static gifts => gifts.Size = TileSize);
        popup.claimBtn = panel.AddMainButton("", popup.OnClaimButtonPress);
        popup.claimBtn.Object.Name = "ClaimFirstPurchase";
    });

    /// <summary>
    /// The button disappears once the reward is claimed or when none is configured. Its alert
    /// appears when a purchase has been made and the gifts are waiting.
    /// </summary>
    public static IEnumerable<HomeButton> AtHome(UserInfo account) =>
        account.gamer is not { ClaimedFirstPurchased: < 1 } wallet || ConfigManager.GetFirstPurchaseReward() is null ? [] :
        [new("Gem_2", Localization.Get("Home_Bonus"), static () => Create()) { HasAlert = wallet.PurchaseCount > 0 }];

    public static PopupNhanThuongFirstPurchase Create() => Open(static popup => popup.Init());

    static void ShowGifts(SceneObject stage)
    {
        // Gems get a picture of their own here. Codes without a picture are dropped before the
        // places are given out, so they leave no gap.
        var pictures = (ConfigManager.GetFirstPurchaseReward() ?? []).Keys.Select(static code => code == RewardChung.GEM ? "icons/Gem_1" : RewardPictures.PictureOf(code))
            .Where(static picture => picture.Length > 0).ToList();
        var hero = pictures.Find(static picture => picture.StartsWith("towers/", StringComparison.Ordinal));
        // Zip stops at the shorter list: with a hero and three other things, the third isn't on
        // the stage, though the row of tiles below is given the whole reward.
        foreach (var (picture, (x, y, size)) in pictures.Where(picture => picture != hero).Zip(places)) stage.AddPicture(picture, x, y, size);
        // The hero is added after the gifts, and only when the reward has a tower.
        if (hero is not null) stage.AddFigure(hero, Width / 2 + 10, HeroGround, HeroScale, level: HeroLevel);
    }

    void Init()
    {
        sumariesContainer.LoadContainer(ConfigManager.GetFirstPurchaseReward());
        text.Text = Localization.Get(HasBought ? "PopupNhanThuongFirstPurchase_Bought" : "PopupNhanThuongFirstPurchase_Text");
        // Claimed is tested first, because a player who has claimed has usually bought as well and
        // would otherwise be offered the claim again. OnClaimButtonPress keeps the same order.
        claimBtn.Text = Localization.Get(HasClaimed ? "Claimed" : HasBought ? "BtnClaim" : "BtnOk");
        claimBtn.Colour = HasClaimed ? Tint.Grey : HasBought ? Tint.Green : Tint.Blue;
    }

    /// <summary>Claims the reward. Before the first purchase it tells that one is needed.</summary>
    public void OnClaimButtonPress()
    {
        if (HasClaimed) PopupMessage.Say("Claimed");
        else if (HasBought) GameClient.Instance!.RequestNhanFirstPurchase();
        else PopupMessage.Say("MakeFirstPurchaseToClaimMessage");
        // Closes without waiting for the server. The claim's answer therefore allows for the popup
        // being gone when it tries to close it.
        OnCloseBtnClick(false);
    }
}
