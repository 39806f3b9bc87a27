namespace WindingKeep.Units;

/// <summary>May forge an item when it is merged.</summary>
public sealed class BlackSmith : CommonTower, IForgesItems
{
    const float HammerSeconds = 1, ItemSeconds = 0.8f, ItemSpeed = 1.1f, ItemSize = 0.55f;

    static readonly Template success = Spark("Success", "effects/level-up"), failure = Spark("Failure", "effects/enemy-death-puff");

    static readonly Template flyItem = new("Prefabs/Effect/ForgedItem", static made =>
    {
        made.Add<Sprite>(s => (s.Sorting, s.Size) = (SortingLayer.Overlay, ItemSize));
        made.Add<Glider>(g => g.Velocity = new(0, ItemSpeed, 0));
    });

    static Template Spark(string name, string picture) => new("Prefabs/Effect/Forge" + name, made => made.Add<Effect>().SetPicture(picture));

    /// <summary>The player has the item already; here it is seen to come off the anvil, and from there into the hand.</summary>
    public void ActiveSkillSpecial(bool isSucceess, ItemType? item)
    {
        Animate("crafting", TowerState.Idle);
        if (item is not null && IsTowerInMainfield()) SpawnResourceController.Instance?.SpawnItem(item, World.Camera.BoardToCanvas(Position), HammerSeconds);
        World.Sounds.Play("BlackSmith_forge");
        Delay.Real(Object, HammerSeconds, () => ShowResult(isSucceess ? item : null));
    }

    void ShowResult(ItemType? item)
    {
        SimplePool.SpawnAutoDespawn(item is null ? failure : success, Position, default, HammerSeconds);
        if (item is null || IsTowerInMainfield() || ConfigManager.itemConfigs.GetItemInfor(item) is not { } design) return;
        SimplePool.SpawnAutoDespawn(flyItem, Position, default, ItemSeconds)!.Get<Sprite>()!.SetPicture("icons/" + design.sprite);
    }
}
