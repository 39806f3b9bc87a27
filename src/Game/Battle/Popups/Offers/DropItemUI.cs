/*
 * Builds one loot chest and takes it from closed to taken. Create lays out the item's picture and
 * words, both invisible, and then the chest. OpenChest plays the opening, and the chest's Passed
 * signal runs Reveal, which fades the chest out and brings the item in. Reveal also starts the
 * timer that sets isSeen; from then on Press calls the take callback handed to Create.
 */
namespace WindingKeep.Battle;

/// <summary>A chest with an item in it. The first press opens it. After the player has had time to see the item, another press takes it.</summary>
public sealed class DropItemUI : Component
{
    public const float Width = 328, Height = 430;

    const float PictureTop = 30, PictureSize = 180, NameTop = 208, NameHeight = 58, TextHeight = 130, Side = 32;
    const float ChestWidth = 240, Rise = 90, RiseSeconds = 0.35f, FadeSeconds = 0.3f, SecondsToSee = 1;

    ItemType _itemType = null!;
    Image ground = null!, img = null!;
    OpacityGroup words = null!;
    FigureImage iconChest = null!;
    Action take = null!;
    bool isSeen;

    public bool isOpened { get; private set; }

    internal static DropItemUI Create(SceneObject parent, ItemType item, float left, float top, Action take)
    {
        var made = Pieces.Begin(parent, "Item", left, top, Width, Height);
        var entry = made.Add<DropItemUI>();
        entry.take = take;
        entry.SetStats(item);
        made.Ready();
        return entry;
    }

    void SetStats(ItemType item)
    {
        _itemType = item;
        var design = ConfigManager.itemConfigs.GetItemInfor(item) ?? new ItemInfor();
        ground = Object.AddFilledFrame("slot", Tint.Night, 1.3f);
        ground.CatchesPointer = true;
        Object.Add<Button>().OnClick(Press);
        words = Object.AddFilled("Words").Add<OpacityGroup>();
        words.Object.AddText(ItemInfo.NameOf(design), Side, NameTop, Width - 2 * Side, NameHeight, Letters.Bright(42));
        var effect = words.Object.AddText(ItemInfo.EffectOf(design), Side, 0, Width - 2 * Side, TextHeight,
            Letters.Bright(32) with { Colour = ItemInfo.IsCarried(design) ? Ink.Good : Ink.White }, wraps: true);
        // The text is measured after it has been added, because its height depends on its words
        // and font. It then goes right below the name, at 208 + 58 = 266, and gets at most 130 in
        // height.
        effect.Object.PutAt(Side, NameTop + NameHeight, Width - 2 * Side, MathF.Min(TextHeight, effect.PreferredHeight));
        img = Object.AddImage(ConfigManager.GetIconSprite(design.sprite) ?? "", (Width - PictureSize) / 2, PictureTop, PictureSize, PictureSize);
        (img.Opacity, words.Opacity) = (0, 0);
        AddChest();
    }

    void AddChest()
    {
        var chest = Pieces.Begin(Object, "Chest", (Width - ChestWidth) / 2, (Height - ChestWidth) / 2, ChestWidth, ChestWidth);
        iconChest = chest.Add<FigureImage>();
        iconChest.SetPicture("icons/Chest_" + ItemPrizes.Of(_itemType).Colour);
        // SetPicture must come first, since the scale is taken from the picture's own box: one 480
        // wide gets 240 / 480 = 0.5.
        iconChest.Scale = ChestWidth / iconChest.Picture!.Box.Width;
        chest.Ready();
    }

    void Press()
    {
        // While the item isn't seen yet, further presses reach OpenChest, which ignores them once
        // the chest is open, so a hasty double press takes nothing.
        if (isSeen) take();
        else OpenChest();
    }

    /// <summary>Opens the chest. The item then rises out of it.</summary>
    public void OpenChest()
    {
        if (isOpened) return;
        isOpened = true;
        QuarnTools.PlaySound("Rolled");
        // Attached before Play, so that the signal finds its handler, and only once, thanks to the
        // isOpened guard.
        iconChest.Listener.Passed += _ => Reveal();
        iconChest.Play("open", hold: true);
    }

    void Reveal()
    {
        ground.Colour = ItemPrizes.Of(_itemType).Colour;
        var (picture, place) = (img.Object, img.Object.LocalPosition);
        img.Opacity = 1;
        Tween.Share(picture, RiseSeconds, t =>
        {
            // At t = 0 the picture is 90 lower and 0.3 of its size, at t = 1 it is back in place
            // at full size.
            picture.LocalPosition = place - new Vector3(0, Rise * (1 - t), 0);
            picture.LocalScale = new Vector3(0.3f + 0.7f * t);
        }).Ease(Ease.OutBack).InRealTime();
        iconChest.FadeTo(0, FadeSeconds);
        words.FadeTo(1, FadeSeconds).After(FadeSeconds / 2);
        Delay.Real(this, SecondsToSee, this, static item => item.isSeen = true);
    }

    /// <summary>Lets the item fly to the hand after some seconds, because the player has taken it.</summary>
    public void Leave(float wait) => img.FlyToHand(wait);
}
