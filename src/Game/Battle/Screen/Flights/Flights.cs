namespace WindingKeep.Battle;

/// <summary>Lets items fly into the hand.</summary>
public static class Flights
{
    /// <summary>Lets an item fly from a point of the canvas to its place in the hand, after some seconds. The place looks empty until then.</summary>
    public static void SpawnItem(this SpawnResourceController flights, ItemType item, Vector2 pos, float wait = 0)
    {
        const float Size = 120;
        if (ConfigManager.GetIconSprite(ConfigManager.itemConfigs.GetItemInfor(item)?.sprite) is { } picture)
            FlyItem.Begin(flights.Object, picture, pos, Size, wait, isMade: wait > 0);
    }

    /// <summary>Lets an item that the player has taken in a popup fly to the hand, even when the popup is already gone.</summary>
    public static void FlyToHand(this Image picture, float wait = 0)
    {
        var (min, size) = picture.Rect.OnCanvas;
        if (SpawnResourceController.Instance is { } flights) FlyItem.Begin(flights.Object, picture.PictureName, min + size / 2, size.X, wait);
    }
}
