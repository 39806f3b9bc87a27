using System.Numerics;

namespace WindingKeep.Menu;

/// <summary>An owned tower in the list of the deck editor: to be taken, or already in the deck.</summary>
public sealed class TowerSelectButton : Component
{
    public const float Width = 200, Height = 268;
    const float MarkReach = 108;

    KitCard card = null!;
    SceneObject mark = null!, addImg = null!, removeImg = null!;

    public string codeName { get; private set; } = "";

    internal void InitButton(string tower)
    {
        (codeName, Object.Name) = (tower, "Pick" + tower);
        card = Object.AddCard(0, 0, Width, Height);
        Object.Add<Button>().OnClick(static () => { });
        mark = Object.AddBox("Mark" + tower, Width - 26 - MarkReach / 2, 26 - MarkReach / 2, MarkReach, MarkReach);
        addImg = mark.AddIcon("Plus", MarkReach / 2, MarkReach / 2, 64).Object;
        removeImg = mark.AddIcon("Check", MarkReach / 2, MarkReach / 2, 64).Object;
        mark.Add<Button>().OnClick(() => PopupChonDoiHinh.Instance?.OnPressTowerSelect(codeName));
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

    /// <summary>The mark answers by itself; everywhere else the tower can be lifted.</summary>
    public bool CanLift(Vector2 at) => Object.Rect!.Contains(at) && !mark.Rect!.Contains(at);

    /// <summary>Its place stays while the card itself follows the pointer.</summary>
    public void ShowLifted(bool isLifted) => card.Object.SetActive(!isLifted);
}
