namespace WindingKeep.Cards;

/// <summary>The shortcut that appears over a held card of the collection. It leads to the tower's page or puts the tower into the deck.</summary>
public sealed class HoverCard : Component
{
    public const float Width = 300, Height = 640;
    const float CardHeight = 352, ButtonHeight = 112;

    KitCard towerCardImage = null!;
    KitButton useBtn = null!;
    TowerConfigInfo towerConfigInfo = null!;
    TowerData towerSaveData = null!;

    internal void Build()
    {
        Object.AddFilledFrame("plate", Tint.Night, 1.6f).Shield();
        towerCardImage = Object.AddCard(18, 18, Width - 36, CardHeight);
        towerCardImage.Enliven();
        Object.AddIconButton("Info", 18, CardHeight + 32, Width - 36, ButtonHeight, Tint.Blue, ShowCardInfo).Object.Name = "HoverInfo";
        useBtn = Object.AddButton("", 18, CardHeight + 44 + ButtonHeight, Width - 36, ButtonHeight, Tint.Green, UseCard);
        useBtn.Object.Name = "HoverUse";
    }

    /// <param name="isUse">The tower is already in the deck.</param>
    public void Show(TowerConfigInfo towerConfig, TowerData towerSave, bool isUse)
    {
        (towerConfigInfo, towerSaveData) = (towerConfig, towerSave);
        towerCardImage.Show(towerConfig, towerSave);
        (useBtn.Text, useBtn.Interactable) = (Localization.Get(isUse ? "PopupCardInfo_InDeck" : "Btn_Use"), !isUse);
    }

    void ShowCardInfo()
    {
        GroupCard.Instance!.HideHover();
        PopupCardInfo.Creat(towerSaveData);
    }

    void UseCard() => GroupCard.Instance!.UseCard(towerConfigInfo, towerSaveData);
}
