/*
 * Shows one exchange offer in one of two layouts, a plain card or a wide one for a skin, and sends
 * the player's exchange request. Create builds the layout, and SetInfo then fills it and must run
 * before a press can mean anything. A press on the price goes through OnBtnClaimClick, the popup
 * and OnConfirmPurchase, which calls the server. The purse and the owned skins are read from
 * UserInfo.Current each time, not kept here.
 */
namespace WindingKeep.Events;

/// <summary>A prize that festival money is exchanged for: its picture, how many are left and its price. A press on it explains the prize.</summary>
public sealed class DoiThuongEventLimit : Component
{
    public const float Width = 296, Height = 372;
    const float StarWidth = 920, StarHeight = 500, FigureScale = 2.4f;
    const int HighestBase = 7;

    /// <summary>
    /// The lanterns mirror each other about the card's middle at 460: 212 + 708 and 304 + 616 both
    /// give the width of 920.
    /// </summary>
    static readonly (float X, string Colour, float Size, float Y)[] lanterns = [(212, "red", 88, 88), (304, "gold", 112, 104), (616, "gold", 112, 104), (708, "red", 88, 88)];

    ExchangeItemConfig config = new();
    Image ground = null!, picture = null!;
    Portrait portrait = null!;
    FigureImage? figure;
    Label count = null!, txtLuot = null!;
    KitButton price = null!;
    SceneObject owned = null!;
    string vpName = "", skinName = "";

    public int ItemIdx { get; private set; } = -1;
    public string EventID { get; private set; } = "";
    /// <summary>
    /// Only BuildStar creates a figure, so its presence tells the two layouts apart.
    /// </summary>
    public bool IsStar => figure is not null;
    public bool IsGone => config.Exchanged >= config.Attempt;

    /// <summary>The price of one prize, rounded down to a whole number.</summary>
    int VpRequired => (int)config.VPRequired;

    /// <summary>
    /// Skips entries with an amount of zero. If nothing is left, the result is a default pair whose
    /// key is null, which is why callers guard the key.
    /// </summary>
    static KeyValuePair<string, long> Shown(ExchangeItemConfig exchange) => exchange.Reward.FirstOrDefault(static thing => thing.Value != 0);

    public static bool IsSkin(ExchangeItemConfig exchange) => Shown(exchange).Key?.StartsWith(RewardChung.SkinPrefix, StringComparison.Ordinal) == true;

    internal static DoiThuongEventLimit Create(SceneObject list, bool isStar)
    {
        var made = Pieces.Begin(list, "Prize", 0, 0, isStar ? StarWidth : Width, isStar ? StarHeight : Height);
        made.Add<ReadingOrder>();
        var card = made.Add<DoiThuongEventLimit>();
        if (isStar) card.BuildStar();
        else card.BuildCard();
        // Reads card.config at the moment of the press, so it explains the prize of the latest
        // SetInfo.
        made.Add<Button>().OnClick(() => ItemChung.Explain(Shown(card.config).Key ?? ""));
        made.Ready();
        return card;
    }

    void BuildCard()
    {
        ground = Object.AddFrame("slot", 0, 0, Width, Height - 46, Tint.Rare, 1.1f);
        portrait = Object.AddPortrait("", (Width - 216) / 2, 70, 216, 180, 14);
        picture = Object.AddImage("", (Width - 176) / 2, 74, 176, 176);
        count = Object.AddText("", 34, 196, Width - 68, 72, Letters.Bright(48, TextAlign.End) with { Colour = Ink.Gold });
        txtLuot = Object.AddPlate("", 22, 20, 116, 56);
        owned = Object.AddDone(Width - 46, 46, 72).Object;
        price = Object.AddButton("", 16, Height - 108, Width - 32, 108, Tint.Yellow, OnBtnClaimClick, size: 44);
    }

    /// <summary>Builds the wide card for a skin: the tower wears it and stands on the highest pedestal.</summary>
    void BuildStar()
    {
        ground = Object.AddFrame("slot", 0, 0, StarWidth, 446, Tint.Legendary, 1.3f);
        Object.AddRays(26, 26, 868, 376, 26, 1.35f, 0.5f);
        foreach (var (x, colour, size, y) in lanterns) Object.AddPicture("ui/lantern", x, y, size, colour, "glow on");
        figure = Object.AddFigure("", 460, 328, FigureScale, level: HighestBase);
        txtLuot = Object.AddPlate("", 30, 30, 116, 56);
        owned = Object.AddDone(850, 70, 92).Object;
        price = Object.AddButton("", 310, 376, 300, 116, Tint.Yellow, OnBtnClaimClick, size: 48);
    }

    public void SetInfo(ExchangeItemConfig exchange, int index, string eventID, string currency)
    {
        (config, ItemIdx, EventID, vpName) = (exchange, index, eventID, currency);
        var (code, amount) = Shown(exchange);
        // Stays empty for prizes that aren't skins, which makes HaveOwnedSkin answer false for
        // them.
        skinName = IsSkin(exchange) ? code : "";
        ShowReward(code ?? "", amount);
        // With 5 attempts and 2 exchanged this shows 3 of 5. More exchanges than attempts show 0,
        // not a negative number.
        txtLuot.Text = Localization.Format("LabelValuePerMax", Math.Max(0, exchange.Attempt - exchange.Exchanged), exchange.Attempt);
        var colour = IsGone ? Tint.Common : RewardPictures.ColourOf(code ?? "");
        ground.Colour = colour;
        txtLuot.Object.Parent!.Paint(colour);
        owned.SetActive(HaveOwnedSkin(skinName));
        price.Object.Name = $"Swap{index}";
        // Lack of money or an owned skin only changes how the price looks. The button stays
        // pressable, so that OnBtnClaimClick can give the reason; only a used-up prize disables
        // it.
        price.ShowPrice(vpName, VpRequired, HaveEnoughMaterial(vpName, VpRequired) && !HaveOwnedSkin(skinName));
        price.Interactable = !IsGone;
        price.Refused = OnBtnClaimedClick;
        // Comes after ShowPrice so that the sold-out text replaces the price.
        if (IsGone) (price.Text, price.TextColour) = (Localization.Get("HetLuotDoiThuongEvent"), Ink.White);
    }

    void ShowReward(string code, long amount)
    {
        var shown = RewardPictures.PictureOf(code);
        // The wide card has no portrait, picture or count, so it must return before those fields
        // are touched.
        if (figure is not null)
        {
            figure.SetPicture(shown);
            return;
        }
        // Towers go to the portrait and everything else to the picture; the unused one gets an
        // empty name.
        var isTower = shown.StartsWith("towers/", StringComparison.Ordinal);
        (portrait.FigureName, count.Text) = (isTower ? shown : "", ItemChung.PromiseOf(code, amount));
        picture.SetPicture(isTower ? "" : shown);
    }

    static bool HaveOwnedSkin(string skin) => skin.Length > 0 && UserInfo.Current.ListSkins?.Exists(known => known.Name == skin && known.GetOwnned > 0) == true;

    static bool HaveEnoughMaterial(string currency, long amount) => UserInfo.Current.GetVPQuantity(currency) >= amount;

    void OnBtnClaimClick()
    {
        // Ownership is tested before money, so an owner is told about the skin even when the purse
        // is too small.
        if (HaveOwnedSkin(skinName)) PopupMessage.Refuse("YouOwnedSkinMessage");
        else if (!HaveEnoughMaterial(vpName, VpRequired)) PopupMessage.Refuse("NotEnoughMaterial");
        else PopupConfirmExchangeVP.Create(config.Reward, 1, config.Attempt - config.Exchanged, vpName, VpRequired).onConfirmed = OnConfirmPurchase;
    }

    static void OnBtnClaimedClick() => PopupMessage.Refuse("HetLuotDoiThuongEvent");

    void OnConfirmPurchase(int quantity)
    {
        // The total is checked again because the quantity is known only now. The cast to long
        // keeps the product from overflowing: 50,000 × 50,000 is 2,500,000,000, more than an int
        // holds.
        if (HaveEnoughMaterial(vpName, (long)quantity * VpRequired)) GameClient.Instance!.RequestDoiThuongGameEvent(EventID, ItemIdx, quantity);
        else PopupMessage.Refuse("NotEnoughMaterial");
    }
}
