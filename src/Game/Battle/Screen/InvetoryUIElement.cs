namespace WindingKeep.Battle;

/// <summary>One place of the hand on the screen.</summary>
public sealed class InvetoryUIElement : HandPlace
{
    public const float Width = 124, Height = 144;

    const float TowerSize = 118, DrawnTower = 144, GroundBelowMiddle = 44, LargestTower = 1.16f;
    const float ItemGround = 104, ItemIcon = 70, ShownForge = 1;
    const float CelebratedSize = 1.25f, CelebratedSeconds = 0.45f, SparkSeconds = 0.6f, LightSize = 150;

    Image itemGround = null!, itemIcon = null!, stones = null!;
    Label stoneCount = null!;
    SceneObject mergeMark = null!;
    FigureImage light = null!, sparks = null!;
    SummonJump jump = null!;
    object? shown;

    public FigureImage Tower { get; private set; } = null!;

    public static InvetoryUIElement Create(SceneObject parent, int place, float left, float top)
    {
        var made = Pieces.Begin(parent, $"Slot{place}", left, top, Width, Height);
        made.AddFilledFrame("slot", Tint.Night, 0.75f).CatchesPointer = true;
        var view = made.Add<InvetoryUIElement>();
        view.light = AddTower(made, Width / 2, 70, LightSize);
        view.Tower = AddTower(made, Width / 2, 70, TowerSize);
        view.itemGround = made.AddIcon("ItemLevel1", Width / 2, 68, ItemGround);
        view.itemIcon = made.AddIcon("item_atk", Width / 2, 64, ItemIcon);
        view.stones = made.AddPicture(StandingView.AnyRock, Width / 2, 64, ItemGround);
        view.stoneCount = made.AddText("", 0, 88, Width - 12, 56, Letters.Bright(36, TextAlign.End));
        view.sparks = AddTower(made, Width / 2, 70, TowerSize);
        view.sparks.Object.SetActive(false);
        view.light.Object.SetActive(false);
        view.mergeMark = made.AddIcon("BonusUp", Width / 2, 26, 100).Object;
        view.mergeMark.SetActive(false);
        made.Ready();
        view.jump = SummonJump.Of(view.Tower);
        return view;
    }

    /// <summary>Adds a figure for a tower, around the given point of the parent.</summary>
    public static FigureImage AddTower(SceneObject parent, float x, float y, float size)
    {
        var scale = size / DrawnTower;
        var made = Pieces.Begin(parent, "Tower", x - size / 2, y - size / 2, size, size);
        made.Rect!.Pivot = new Vector2(0.5f, 0.5f - GroundBelowMiddle / DrawnTower);
        made.Rect.Place(x - size / 2, y - size / 2, size, size);
        var figure = made.Add<FigureImage>();
        figure.Scale = scale;
        made.Ready();
        return figure;
    }

    /// <summary>Shows a tower on the plate of its level. It grows with its level as on the board, until it fills its place.</summary>
    public static void ShowImgTower(FigureImage figure, TowerInfor tower, TOWERLEVEL level)
    {
        figure.Scale = figure.Rect.Width / DrawnTower
            * MathF.Min(LargestTower, ConfigManager.GetSacleTowerByTier((int)level) / ConfigManager.GetSacleTowerByTier((int)TOWERLEVEL.LEVEL2));
        figure.SetPicture(ConfigManager.GetTowerPicture(tower.codeName, tower.skinName));
        figure.StandOnPlate(level);
    }

    public static void ShowImgItem(Image ground, Image icon, ItemInfor item)
    {
        ground.SetPicture("icons/ItemLevel" + item.level);
        icon.SetPicture("icons/" + item.itemType);
    }

    public override void Show(HandSlot slot)
    {
        Slot = slot;
        ShowImg(slot.type, slot);
        var content = (object?)slot.Tower ?? (object?)slot.Item ?? slot.Stones;
        if (ReferenceEquals(content, shown)) return;
        (shown, Since, IsAwaited) = (content, World.Time.RealTime, false);
        jump.End();
        if (content is not null) Greet();
    }

    public override void ShowTaken()
    {
        jump.End();
        light.Object.SetActive(false);
        if (Slot.Stones is { num: > 1 and var rocks }) stoneCount.Text = (rocks - 1).ToString();
        else ShowImg(InventoryUIType.NONE, Slot);
    }

    void ShowImg(InventoryUIType type, HandSlot slot)
    {
        Tower.Object.SetActive(type == InventoryUIType.TOWER);
        itemGround.Object.SetActive(type == InventoryUIType.ITEM);
        itemIcon.Object.SetActive(type == InventoryUIType.ITEM);
        stones.Object.SetActive(type == InventoryUIType.STONE);
        stoneCount.Object.SetActive(type == InventoryUIType.STONE);
        if (type == InventoryUIType.TOWER) ShowImgTower(Tower, slot.Tower!._towereInfor, slot.Tower._towerlevel);
        if (type == InventoryUIType.ITEM) ShowImgItem(itemGround, itemIcon, slot.Item!._infor);
        if (type != InventoryUIType.STONE) return;
        stones.SetPicture(StandingView.RockPicture);
        stoneCount.Text = slot.Stones!.num.ToString();
    }

    public void ShowUpgradeBlock(bool shown) => mergeMark.SetActive(shown);

    /// <summary>Real time since which the place has its current content.</summary>
    public double Since { get; private set; }

    /// <summary>True while the item of this place is still flying to it. The place looks empty until then.</summary>
    public bool IsAwaited
    {
        get;
        set
        {
            field = value;
            itemGround.Opacity = itemIcon.Opacity = value ? 0 : 1;
        }
    }

    /// <summary>Shows the awaited item, because it has arrived.</summary>
    public void Welcome()
    {
        IsAwaited = false;
        Greet();
    }

    /// <summary>Plays the animation for something that has arrived here or come back.</summary>
    internal void Greet()
    {
        Object.LocalScale = new Vector3(0.8f);
        Tween.ScaleTo(Object, 1, 0.25f).Ease(Ease.OutBack).InRealTime();
    }

    /// <summary>Plays the animation for two things that have merged here.</summary>
    public void Celebrate()
    {
        Tween.StopAll(Object);
        Object.LocalScale = new Vector3(CelebratedSize);
        Tween.ScaleTo(Object, 1, CelebratedSeconds).Ease(Ease.OutBack).InRealTime();
        Play(sparks, "merge");
    }

    static void Play(FigureImage figure, string effect, string? colour = null)
    {
        figure.SetPicture("effects/" + effect, colour);
        figure.Object.SetActive(true);
        figure.Play(effect, hold: true);
        Delay.CancelAll(figure);
        Delay.Real(figure, SparkSeconds, figure, static shown => shown.Object.SetActive(false));
    }

    /// <summary>Lets a summoned tower jump from the button into this place. The colour of the light where it lands shows how rare it is.</summary>
    public void Catch(Vector2 from, Action landed)
    {
        Tween.StopAll(Object);
        (Object.LocalScale, Object.SiblingIndex) = (Vector3.One, int.MaxValue);
        var quality = ConfigManager.towerConfig.GetTowerConfigInfor(Slot.Tower!._towereInfor.codeName)?.cardQuality;
        jump.Begin(from, () =>
        {
            Play(light, "summon", quality);
            landed();
        });
    }

    /// <summary>Lets the tower hop, for example because it could merge with the one that has just been summoned.</summary>
    public void Hop() => jump.Hop();

    /// <summary>Shows whether the smith in this place has forged an item.</summary>
    public void ShowForge(bool isSuccess)
    {
        Tower.Look = isSuccess ? Look.White : Look.Grey;
        Tower.Play("skill", "idle");
        Delay.Real(this, ShownForge, this, static view => view.Tower.Look = Look.Normal);
    }
}
