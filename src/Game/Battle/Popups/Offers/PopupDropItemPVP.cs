using System.Numerics;

namespace WindingKeep.Battle;

/// <summary>A duel does not wait: what was dropped in it lies above the board for a moment and then comes by itself.</summary>
public sealed class PopupDropItemPVP : OfferPopup<PopupDropItemPVP, DropOffer>
{
    const float Seconds = 5, TileSize = 248, Across = 272, Rise = 470;

    PopupPanel pannel = null!;
    OpacityGroup hideObj = null!;
    Action? leaving;

    public static readonly Template Template = Define(popup =>
    {
        popup.isModal = true;
        var panel = popup.pannel = popup.AddPanel(Localization.Get("DropItemPVP"), TileSize, ribbon: Tint.Gold, hasClose: false);
        popup.Object.Get<PopupMotion>()!.Ground!.Object.SetActive(false);
        panel.Object.Rect!.AnchoredPosition = new Vector2(0, Rise);
        panel.AddMainButton(Localization.Get("BtnClaim"), () => popup.OnCloseBtnClick(false)).Object.Name = "Claim";
        popup.hideObj = panel.Object.Add<OpacityGroup>();
    });

    protected override void Load()
    {
        Object.SiblingIndex = 0;
        Listen(EventID.OnPreviewBtnDown, _ => hideObj.Opacity = 0);
        Listen(EventID.OnPreviewBtnUp, _ => hideObj.Opacity = 1);
        var left = (pannel.Content.Rect!.Width - TileSize - (Offer.Items.Count - 1) * Across) / 2;
        for (var i = 0; i < Offer.Items.Count; i++) AddItem(Offer.Items[i], left + i * Across);
        Delay.Real(this, Seconds, this, static popup => popup.OnCloseBtnClick(false));
    }

    void AddItem(ItemType item, float left)
    {
        var prize = ItemPrizes.Of(item);
        var tile = pannel.Content.AddTile(prize.Picture, prize.Count, left, 0, TileSize, prize.Colour);
        leaving += () => tile.Picture.FlyToHand();
    }

    /// <summary>The next wave doesn't wait for the player to look.</summary>
    protected override void OnUpdate()
    {
        if (Offer.IsClosed) OnCloseBtnClick(false);
    }

    public override void OnCleanUp() => leaving?.Invoke();
}
