namespace WindingKeep.Units;

/// <summary>May forge an item when it is merged.</summary>
public sealed class BlackSmith : CommonTower, IForgesItems
{
    const float HammerSeconds = 1, ItemSeconds = 0.8f, ItemHeight = 0.9f;

    static readonly Template success = Spark("Success", "effects/level-up"), failure = Spark("Failure", "effects/enemy-death-puff");

    static readonly Template flyItem = new("Prefabs/Effect/ForgedItem", static made => made.Add<Sprite>(s => s.Sorting = SortingLayer.Overlay));

    static Template Spark(string name, string picture) => new("Prefabs/Effect/Forge" + name, made => made.Add<Effect>().SetPicture(picture));

    /// <summary>The player has the item already; here it is seen to come off the anvil.</summary>
    public void ActiveSkillSpecial(bool isSucceess, ItemType? item)
    {
        Animate("crafting", TowerState.Idle);
        World.Sounds.Play("BlackSmith_forge");
        Delay.Real(Object, HammerSeconds, () => ShowResult(isSucceess ? item : null));
    }

    void ShowResult(ItemType? item)
    {
        SimplePool.SpawnAutoDespawn(item is null ? failure : success, Position, default, HammerSeconds);
        if (item is null || ConfigManager.itemConfigs.GetItemInfor(item) is not { } design) return;
        var flying = SimplePool.SpawnAutoDespawn(flyItem, Position, default, ItemSeconds)!;
        flying.Get<Sprite>()!.SetPicture("icons/" + design.sprite);
        Tween.MoveTo(flying, Position + new System.Numerics.Vector3(0, ItemHeight, 0), ItemSeconds).Ease(Ease.OutCubic);
    }
}
