namespace WindingKeep.Units;

/// <summary>A tower that may forge an item when it is merged.</summary>
public sealed class BlackSmith : CommonTower, IForgesItems
{
    internal static Template[] Templates => TowerTemplates.Tower<BlackSmith, BulletController>();

    /// <summary>When the stars of the merge no longer hide the smith, its hammer falls twice. Then it lifts its work.</summary>
    const float StarSeconds = 0.4f, HammerSeconds = 0.92f, FirstStrike = 0.28f;
    const float SparkSize = 0.7f, ItemSeconds = 0.8f, ItemSpeed = 1.1f, ItemSize = 0.55f;

    static readonly Template flyItem = new("Prefabs/Effect/ForgedItem", static made =>
    {
        made.Add<Sprite>(s => (s.Sorting, s.Size) = (SortingLayer.Overlay, ItemSize));
        made.Add<Glider>(g => g.Velocity = new(0, ItemSpeed, 0));
    });

    protected override void OnWake()
    {
        base.OnWake();
        if (Figure is not null) Figure.Listener.Passed += mark => { if (mark == "strike" && impact is not null) EnemyEffects.Show(impact, bulletSpawnPos, SparkSize); };
    }

    /// <summary>Shows the forging. The player has the item already; here it comes off the anvil and goes from there to the hand.</summary>
    public void ActiveSkillSpecial(bool isSucceess, ItemType? item)
    {
        if (item is not null && IsTowerInMainfield())
            BattleController.Instance?.Hud.OnForge(bulletSpawnPos, item, StarSeconds + HammerSeconds);
        Delay.Real(Object, StarSeconds, () => Animate("crafting", TowerState.Idle));
        Delay.Real(Object, StarSeconds + FirstStrike, () => World.Sounds.Play("BlackSmith_forge"));
        Delay.Real(Object, StarSeconds + HammerSeconds, () => ShowResult(isSucceess ? item : null));
    }

    void ShowResult(ItemType? item)
    {
        if (item is null) EnemyEffects.Show(TowerTemplates.Smoke, bulletSpawnPos, SparkSize);
        else EnemyEffects.Show(TowerTemplates.Shine, Position);
        if (item is null || IsTowerInMainfield() || ConfigManager.itemConfigs.GetItemInfor(item) is not { } design) return;
        SimplePool.SpawnAutoDespawn(flyItem, Position, default, ItemSeconds)!.Get<Sprite>()!.SetPicture("icons/" + design.sprite);
    }
}
