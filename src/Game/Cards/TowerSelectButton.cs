namespace WindingKeep.Cards;

/// <summary>An owned tower in the list of the deck editor. A check marks the towers of the deck, a plus the others.</summary>
public sealed class TowerSelectButton : Component
{
    public const float Width = 200, Height = 268;

    KitCard card = null!;
    SceneObject addImg = null!, removeImg = null!;

    public string codeName { get; private set; } = "";

    internal void InitButton(string tower)
    {
        (codeName, Object.Name) = (tower, "Pick" + tower);
        card = Object.AddCard(0, 0, Width, Height);
        Object.Add<Button>().OnClick(static () => { });
        addImg = Object.AddIcon("Plus", Width - 26, 26, 64).Object;
        removeImg = Object.AddIcon("Check", Width - 26, 26, 64).Object;
        LoadTowerLevel();
    }

    public void LoadTowerLevel()
    {
        if (UserInfo.Current.FindTower(codeName) is { } own && ConfigManager.towerConfig.GetTowerConfigInfor(codeName) is { } design) card.Show(design, own);
    }

    public void SetTowerStatus(bool isInDeck)
    {
        addImg.SetActive(!isInDeck);
        removeImg.SetActive(isInDeck);
    }

    /// <summary>Hides the card while a copy of it follows the pointer. Its place in the list stays empty.</summary>
    public void ShowLifted(bool isLifted) => card.Object.SetActive(!isLifted);
}
