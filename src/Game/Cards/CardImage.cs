namespace WindingKeep.Cards;

/// <summary>A tower's card outside of the collection, for example in a deck that the player chooses or in an opponent's deck.</summary>
public sealed class CardImage : Component
{
    KitMember card = null!;
    SceneObject? btnInfo;

    public string codeName { get; private set; } = "";
    public int level { get; private set; }

    /// <param name="hasInfo">A press on the card opens the tower's page.</param>
    internal void Build(KitMember shown, bool hasInfo)
    {
        card = shown;
        if (!hasInfo) return;
        btnInfo = Object.AddIcon("Info", KitMember.Width - 24, 24, 56).Object;
        Object.Add<Button>().OnClick(OnBtnPreview);
    }

    /// <param name="level">0 shows no level.</param>
    public void ChangeTower(string codeName, string? skinName, int level, string cardQuality, bool freeze = false)
    {
        (this.codeName, this.level) = (codeName, level);
        btnInfo?.SetActive(codeName.Length > 0);
        card.Show(new TeamMember(codeName, cardQuality, level, skinName));
        card.Frozen = freeze;
    }

    /// <summary>Opens the tower's page as a preview, in which nothing can be changed.</summary>
    public void OnBtnPreview()
    {
        if (codeName.Length > 0) PopupCardInfo.Creat(new TowerData { codeName = codeName, towerCardLevel = level }, isPreview: true, canShowUseBtn: false);
    }
}

public static class CardImages
{
    public static CardImage AsCard(this KitMember place, bool hasInfo)
    {
        var card = place.Object.Add<CardImage>();
        card.Build(place, hasInfo);
        return card;
    }
}
