namespace WindingKeep.Cards;

/// <summary>A tower outside of the collection: in a deck to choose from, or in that of an opponent. It may show its page.</summary>
public sealed class CardImage : Component
{
    KitMember card = null!;
    SceneObject? btnInfo;

    public string codeName { get; private set; } = "";
    public int level { get; private set; }

    /// <param name="hasInfo">All of it leads to the tower's page.</param>
    internal void Build(KitMember shown, bool hasInfo)
    {
        card = shown;
        if (!hasInfo) return;
        btnInfo = Object.AddIcon("Info", KitMember.Width - 24, 24, 56).Object;
        Object.Add<Button>().OnClick(OnBtnPreview);
    }

    /// <param name="level">Without one there is no plate.</param>
    public void ChangeTower(string codeName, string? skinName, int level, string cardQuality, bool freeze = false)
    {
        (this.codeName, this.level) = (codeName, level);
        btnInfo?.SetActive(codeName.Length > 0);
        card.Show(new TeamMember(codeName, cardQuality, level, skinName));
        card.Frozen = freeze;
    }

    /// <summary>The numbers of somebody else's card, with which nothing can be done.</summary>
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
