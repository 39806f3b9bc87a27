/*
 * Fills an offer card with one spending milestone and lets the player claim it. SetInfo compares
 * the money spent with the milestone in the event's own units; only the texts are converted, with
 * the price base and currency code read from the popup. Since these are read during SetInfo, a
 * price that arrives later shows only after another call.
 */
namespace WindingKeep.Events;

/// <summary>A milestone of the money spent during a patron event: its reward and the player's progress towards it.</summary>
public sealed class DoiThuongPurchaseEvent : Component
{
    const float Height = 340;

    static readonly string[] colours = [Tint.Rare, Tint.Epic, Tint.Legendary];

    OfferCard card = null!;
    PopupPurchaseEvents popup = null!;
    bool isClaimed;

    public int ItemIdx { get; private set; } = -1;
    public string EventID { get; private set; } = "";

    internal static DoiThuongPurchaseEvent Create(SceneObject list, PopupPurchaseEvents popup)
    {
        // The card starts with an empty action because the component that handles the press
        // doesn't exist yet; it is attached just below.
        var card = list.AddOfferCard(0, 0, static () => { }, Height);
        return card.Object.Add<DoiThuongPurchaseEvent>(made =>
        {
            (made.card, made.popup) = (card, popup);
            card.Button.Clicked = made.OnBtnClaimClick;
            card.Button.Refused = made.SayWhyNot;
        });
    }

    public void SetInfo(ExchangeItemConfig milestone, int index, string eventID, float spent)
    {
        (ItemIdx, EventID) = (index, eventID);
        // With a price base of 0.9, an amount of 10 reads "9".
        var (have, need) = (MoneyText(spent), MoneyText(milestone.VPRequired));
        var target = popup.isoCurrencyCode.Length > 0 ? Localization.Format("LabelTotalPurhaseEvent", need, popup.isoCurrencyCode)
            : Localization.Format("LabelTotalPurhaseEvent", "$" + need, "").TrimEnd();
        // Milestones from the third on share the last colour.
        card.Show(target, Contents(milestone.Reward), colours[Math.Clamp(index, 0, colours.Length - 1)]);
        card.ShowScene(ConfigManager.GetBgSprite(milestone.BgImg));
        // Progress is passed as whole hundredths, so 2.5 of 10 becomes 250 of 1000 and the
        // fraction isn't lost. The bar's text is then set to the readable amounts.
        card.ShowProgress((long)(spent * 100), (long)(milestone.VPRequired * 100));
        card.Bar.Text = $"{have}/{need}";
        card.Button.Object.Name = $"Milestone{index}";
        card.Button.Colour = Tint.Green;
        card.Button.Text = Localization.Get("BtnClaim");
        card.Button.Interactable = spent >= milestone.VPRequired;
        isClaimed = milestone.Exchanged >= milestone.Attempt;
        if (isClaimed) card.MarkAsTaken(Localization.Get("Claimed"));
    }

    /// <summary>Converts units of money into the store's currency. Returns the plain number when the store's price isn't known.</summary>
    string MoneyText(float amount) => popup.localizedPriceBase > 0
        ? (popup.localizedPriceBase * (decimal)amount).ToString("0.##")
        : amount.ToString("0.##");

    static List<Prize> Contents(RewardChung reward) =>
        [.. reward.Select(static thing => new Prize(RewardPictures.PictureOf(thing.Key), ItemChung.CountOf(thing.Key, thing.Value, 1), RewardPictures.ColourOf(thing.Key)))];

    void OnBtnClaimClick() => GameClient.Instance!.RequestDoiThuongGamerPurchaseEvent(EventID, ItemIdx, 1);

    /// <summary>
    /// Before the milestone is reached, the card's title serves as the answer, since it states the
    /// amount needed.
    /// </summary>
    void SayWhyNot() => PopupMessage.Create(MessagePopupType.TEXT, isClaimed ? Localization.Get("Claimed") : card.Title.Text);
}
