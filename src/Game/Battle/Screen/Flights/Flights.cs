namespace WindingKeep.Battle;

/// <summary>Items fly into the hand.</summary>
public static class Flights
{
    /// <summary>An item flies from a place of the canvas to where it lies in the hand. Before that it isn't seen anywhere.</summary>
    public static void SpawnItem(this SpawnResourceController flights, ItemType item, Vector2 pos, float wait = 0)
    {
        const float Size = 120;
        if (ConfigManager.GetIconSprite(ConfigManager.itemConfigs.GetItemInfor(item)?.sprite) is { } picture)
            FlyItem.Begin(flights.Object, picture, pos, Size, wait, isMade: wait > 0);
    }

    /// <summary>The item of a popup that the player has taken, even when that popup is already gone.</summary>
    public static void FlyToHand(this Image picture, float wait = 0)
    {
        var (min, size) = picture.Rect.OnCanvas;
        if (SpawnResourceController.Instance is { } flights) FlyItem.Begin(flights.Object, picture.PictureName, min + size / 2, size.X, wait);
    }
}
