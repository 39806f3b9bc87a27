namespace WindingKeep.Battle;

/// <summary>Items for whoever dares more: a harder next wave, or a life of the castle.</summary>
public sealed class PopupChallenge : OfferPopup<PopupChallenge, ChallengeOffer>
{
    const float PictureHeight = 330, DescriptionTop = 370, DescriptionHeight = 110, ItemsTop = 500, TileSize = 232, TileStep = 256, Width = 744;

    PopupPanel panel = null!;

    public static readonly Template Template = Define(static popup =>
    {
        popup.isModal = true;
        popup.panel = popup.AddPanel("", ItemsTop + TileSize + 30, ribbon: Tint.Red, hasClose: false);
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
        for (var i = 0; i < Offer.Items.Count; i++)
        {
            var prize = ItemPrizes.Of(Offer.Items[i]);
            content.AddTile(prize.Picture, prize.Count, Width / 2 - TileSize / 2 + (i - (Offer.Items.Count - 1) / 2f) * TileStep, ItemsTop, TileSize, prize.Colour);
        }
    }

    public void DoChallenge()
    {
        Offer.Accept();
        QuarnTools.PlaySound("purchase_anything");
        panel.Content.FlyItemsToHand();
        OnCloseBtnClick(false);
    }
}
