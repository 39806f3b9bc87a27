/*
 * Shows one challenge with its reward and lets the player accept or decline. The template builds
 * the panel and its two buttons once per popup definition, without knowing the offer; LoadPopup
 * then fills in the title, the boss or icon, the description and a tile with its effect for each
 * item. Declining only closes the popup, while DoChallenge accepts the offer before it closes.
 */
namespace WindingKeep.Battle;

/// <summary>Offers items in exchange for a harder next wave or for a life.</summary>
public sealed class PopupChallenge : OfferPopup<PopupChallenge, ChallengeOffer>
{
    const float PictureHeight = 330, DescriptionTop = 370, DescriptionHeight = 110, ItemsTop = 500, TileSize = 232, TileStep = 256, Width = 744;
    const float EffectTop = ItemsTop + TileSize + 8, EffectHeight = 124;

    PopupPanel panel = null!;

    public static readonly Template Template = Define(static popup =>
    {
        popup.isModal = true;
        popup.panel = popup.AddPanel("", EffectTop + EffectHeight + 30, ribbon: Tint.Red, hasClose: false);
        var (noThanks, acceptChallenge) = popup.panel.AddPair(Localization.Get("PopupChallenge_Decline"), () => popup.OnCloseBtnClick(false),
            Localization.Get("PopupChallenge_Accept"), popup.DoChallenge);
        (noThanks.Object.Name, acceptChallenge.Object.Name) = ("Decline", "Accept");
        popup.AddPreviewButton();
    });

    protected override void LoadPopup()
    {
        var content = panel.Content;
        panel.TitleText = Localization.Get(Offer.Kind.ToString());
        if (Offer.BossName is { } boss) content.AddBotCard(0, 0, Width, PictureHeight, hasName: true, colour: Tint.Legendary).ShowNewBot(boss);
        else
        {
            content.AddPicture("ui/rays", Width / 2, PictureHeight / 2, 520, parts: "glow");
            content.AddIcon(Offer.Kind.ToString(), Width / 2, PictureHeight / 2, PictureHeight - 30);
        }
        content.AddText(Localization.Get(Offer.IsFree ? "BaseHPChallengeFree" : $"{Offer.Kind}Desc"), 0, DescriptionTop,
            Width, DescriptionHeight, Letters.Dark(40, TextAlign.Centre), wraps: true);
        // Several items share the width, so each text gets 256 - 8 = 248 and smaller letters; a
        // single item has all 744.
        var (room, size) = Offer.Items.Count > 1 ? (TileStep - 8, 30) : (Width, 38);
        for (var i = 0; i < Offer.Items.Count; i++)
        {
            // Centres the row of tiles. Three items have their middles at 116, 372 and 628, which
            // fills the width of 744 exactly. Dividing by 2f keeps the half step that an even
            // count needs.
            var (item, middle) = (Offer.Items[i], Width / 2 + (i - (Offer.Items.Count - 1) / 2f) * TileStep);
            var prize = ItemPrizes.Of(item);
            content.AddTile(prize.Picture, prize.Count, middle - TileSize / 2, ItemsTop, TileSize, prize.Colour);
            content.AddText(ItemInfo.EffectOf(ConfigManager.itemConfigs.GetItemInfor(item) ?? new ItemInfor()), middle - room / 2, EffectTop, room, EffectHeight,
                Letters.Dark(size, TextAlign.Centre), wraps: true);
        }
    }

    public void DoChallenge()
    {
        // Accept must come before OnCloseBtnClick, which closes the offer. The tiles also have to
        // fly before that, while they are still in the panel to be found and copied.
        Offer.Accept();
        QuarnTools.PlaySound("purchase_anything");
        panel.Content.FlyItemsToHand();
        OnCloseBtnClick(false);
    }
}
