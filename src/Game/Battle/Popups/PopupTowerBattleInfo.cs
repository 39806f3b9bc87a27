namespace WindingKeep.Battle;

/// <summary>
/// Everything about one tower on the board or in the hand: its stats now and at the next tier, what its cell
/// does to it, and its items, which can be taken off between waves. The popup follows the tower and doesn't
/// cover it. The layout is in <c>.Layout.cs</c>.
/// </summary>
public sealed partial class PopupTowerBattleInfo : Popup<PopupTowerBattleInfo>, IBeginDrag, IDrag, IEndDrag
{
    const float SpringSeconds = 0.15f;

    readonly List<(CompleteItemInfor Item, ItemInfor Infor)> shownItems = [];
    readonly List<ItemInfo> itemInfos = [];
    Life<TowerController> tower;
    BlockController? cell;
    TowerInfor design = null!;
    int currentTier, shownVersion;
    bool isTargetHover, couldUnequip;
    Vector3 originBgPos;

    /// <summary>The shown tower when it is on the board. Null for one in the hand.</summary>
    public TowerController? TowerCtrl => tower.Value;

    /// <summary>Opens the popup for a tower on a board.</summary>
    public static PopupTowerBattleInfo Creat(TowerController tower) => Creat(tower._infor, tower._level, tower);

    /// <summary>Opens the popup for a tower in the hand.</summary>
    public static PopupTowerBattleInfo Creat(TowerInfor design, TOWERLEVEL tier) => Creat(design, tier, null);

    static PopupTowerBattleInfo Creat(TowerInfor design, TOWERLEVEL tier, TowerController? tower)
    {
        Instance?.HideRange();
        var popup = Open();
        (popup.design, popup.currentTier, popup.tower) = (design, (int)tier, tower);
        popup.Init();
        return popup;
    }

    void Init()
    {
        var standing = tower.Value;
        if (standing is not null)
        {
            standing.CalculateFinalStats();
            currentTier = (int)standing._level;
        }
        ShowRange();
        Remember(standing);
        Fill(standing);
    }

    void Remember(TowerController? standing)
    {
        (shownVersion, couldUnequip) = standing is null ? (0, false) : (standing.StatsVersion, CanUnequip(standing));
        shownItems.Clear();
        foreach (var item in standing?._itemController.items ?? []) shownItems.Add((item, item._infor));
    }

    protected override void OnUpdate()
    {
        if (World.Input.Pressed) isTargetHover = _guiManager.IsTouchHoverPopup(World.Input.PressedAt);
        if ((World.Input.Pressed || World.Input.Held) && !isTargetHover || cell is not null && tower.Value?.blockController is null)
        {
            OnCloseBtnClick(false);
            return;
        }
        if (tower.Value is { } standing && (standing.StatsVersion != shownVersion || CanUnequip(standing) != couldUnequip)) Follow(standing);
    }

    /// <summary>Updates the popup after the tower has changed. The stats update themselves; the rest is only rebuilt when it differs.</summary>
    void Follow(TowerController standing)
    {
        shownVersion = standing.StatsVersion;
        if ((int)standing._level != currentTier || standing.blockController != cell || CanUnequip(standing) != couldUnequip
            || HasOtherItems(standing._itemController.items)) Init();
        else ShowRange();
    }

    bool HasOtherItems(List<CompleteItemInfor> items)
    {
        if (items.Count != shownItems.Count) return true;
        for (var i = 0; i < items.Count; i++)
            if (shownItems[i] != (items[i], items[i]._infor)) return true;
        return false;
    }

    void ShowRange()
    {
        var now = tower.Value?.blockController;
        if (now != cell) HideRange();
        cell = now;
        cell?.ShowRange();
    }

    void HideRange()
    {
        cell?.HideRange();
        cell = null;
    }

    public override void OnCleanUp() => HideRange();

    protected override void OnDisable()
    {
        HideRange();
        base.OnDisable();
    }

    void OnBtnUnequipClick(int index)
    {
        if (tower.Value is not { } standing || !CanUnequip(standing)) return;
        itemInfos[index].Picture.FlyToHand();
        standing._itemController.RemoveItem(index);
    }

    static bool CanUnequip(TowerController standing) =>
        BattleController.Instance is { } battle && battle.IsInStateCanUnEquipItem() && standing.IsTowerInMainfield();

    void IBeginDrag.OnBeginDrag(PointerEvent pointer) => Tween.StopAll(panel);

    /// <summary>Lets the player push the panel aside to see what is behind it.</summary>
    void IDrag.OnDrag(PointerEvent pointer) => panel.Object.LocalPosition += new Vector3(pointer.Delta, 0);

    void IEndDrag.OnEndDrag(PointerEvent pointer)
    {
        var from = panel.Object.LocalPosition;
        Tween.Share(panel, SpringSeconds, t => panel.Object.LocalPosition = Vector3.Lerp(from, originBgPos, t)).InRealTime();
    }
}
