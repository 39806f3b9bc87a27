/*
 * Draws what is being carried as one object with four graphics on top of each other, of which each
 * Show method leaves only its own visible. Create returns it inactive, so its user picks the
 * content, moves it and activates it.
 */
namespace WindingKeep.Battle;

/// <summary>The picture at the pointer while the player drags something.</summary>
sealed class DragImg : Component
{
    const float TowerSize = 150, ItemSize = 120, IconShare = 0.68f, Lift = 24;

    FigureImage tower = null!;
    Image itemGround = null!, itemIcon = null!, stones = null!;

    public static DragImg Create(SceneObject parent)
    {
        var made = parent.CreateChild("Carried", active: false);
        made.Add<Rect>().SizeDelta = new Vector2(TowerSize);
        var carried = made.Add<DragImg>();
        // Smaller y is higher here: the tower's middle lies at 75 - 24 = 51, above the middle of
        // the items and rocks at 75.
        carried.tower = InvetoryUIElement.AddTower(made, TowerSize / 2, TowerSize / 2 - Lift, TowerSize);
        carried.itemGround = made.AddIcon("ItemLevel1", TowerSize / 2, TowerSize / 2, ItemSize);
        carried.itemIcon = made.AddIcon("item_atk", TowerSize / 2, TowerSize / 2, ItemSize * IconShare);
        carried.stones = made.AddPicture(StandingView.AnyRock, TowerSize / 2, TowerSize / 2, ItemSize);
        return carried;
    }

    public void ShowImgTower(TowerInfor shown, TOWERLEVEL level)
    {
        ShowOnly(tower);
        InvetoryUIElement.ShowImgTower(tower, shown, level);
    }

    public void ShowImgItem(ItemInfor item)
    {
        ShowOnly(itemGround, itemIcon);
        InvetoryUIElement.ShowImgItem(itemGround, itemIcon, item);
    }

    public void ShowImgStone()
    {
        ShowOnly(stones);
        // Set at each showing, because Create only gave it the AnyRock picture.
        stones.SetPicture(StandingView.RockPicture);
    }

    void ShowOnly(params ReadOnlySpan<Graphic> shown)
    {
        // Everything is hidden first, so nothing remains from the previous load. A new graphic
        // must join this list too, or it would stay visible.
        foreach (var graphic in (ReadOnlySpan<Graphic>)[tower, itemGround, itemIcon, stones]) graphic.Object.SetActive(false);
        foreach (var graphic in shown) graphic.Object.SetActive(true);
    }

    public void MoveTo(Vector2 place) => Object.Position = new Vector3(place, 0);
}
