using System.Numerics;

namespace WindingKeep.Battle;

/// <summary>An item in a chest that opens, or one that lies open from the start.</summary>
public sealed class DropItemUI : Component
{
    public const float Width = 328, Height = 350;

    const float PictureTop = 36, PictureSize = 180, NameTop = 218, ChestWidth = 230, Rise = 90, RiseSeconds = 0.35f, ChestFade = 0.3f;

    static readonly string[] qualities = [Tint.Common, Tint.Rare, Tint.Epic, Tint.Legendary];

    Image ground = null!, img = null!;
    FigureImage? iconChest;
    OpacityGroup words = null!;
    string quality = Tint.Common;

    public Image Picture => img;
    public bool isOpened { get; private set; } = true;

    internal static DropItemUI Create(SceneObject parent, ItemType item, float left, float top, bool needOpenChest)
    {
        var made = Pieces.Begin(parent, "Item", left, top, Width, Height);
        var entry = made.Add<DropItemUI>();
        if (ConfigManager.itemConfigs.GetItemInfor(item) is { } design) entry.SetStats(design, needOpenChest);
        made.Ready();
        return entry;
    }

    void SetStats(ItemInfor item, bool needOpenChest)
    {
        quality = qualities[Math.Clamp(item.level, 1, qualities.Length) - 1];
        ground = Object.AddFilledFrame("slot", needOpenChest ? Tint.Night : quality, 1.3f);
        var text = Object.AddFilled("Words");
        words = text.Add<OpacityGroup>();
        text.AddText(ItemInfo.NameOf(item), 20, NameTop, Width - 40, 56, Letters.Bright(40));
        text.AddText(ItemInfo.StatsOf(item), 20, NameTop + 52, Width - 40, 48, Letters.Bright(32) with { Colour = Ink.Good });
        img = Object.AddImage(ConfigManager.GetIconSprite(item.sprite) ?? "", (Width - PictureSize) / 2, PictureTop, PictureSize, PictureSize);
        if (needOpenChest) Close();
    }

    void Close()
    {
        isOpened = false;
        (img.Opacity, words.Opacity) = (0, 0);
        var chest = Pieces.Begin(Object, "Chest", (Width - ChestWidth) / 2, (Height - ChestWidth) / 2, ChestWidth, ChestWidth);
        iconChest = chest.Add<FigureImage>();
        iconChest.SetPicture("icons/Chest_" + quality);
        iconChest.Scale = ChestWidth / iconChest.Picture!.Box.Width;
        chest.Ready();
    }

    /// <summary>The lid springs open, and the item rises out of it.</summary>
    public void OpenChest()
    {
        if (isOpened) return;
        isOpened = true;
        QuarnTools.PlaySound("Rolled");
        iconChest!.Listener.Passed += _ => Reveal();
        iconChest.Play("open", hold: true);
    }

    void Reveal()
    {
        ground.Colour = quality;
        var (picture, place) = (img.Object, img.Object.LocalPosition);
        img.Opacity = 1;
        Tween.Share(picture, RiseSeconds, t =>
        {
            picture.LocalPosition = place - new Vector3(0, Rise * (1 - t), 0);
            picture.LocalScale = new Vector3(0.3f + 0.7f * t);
        }).Ease(Ease.OutBack).InRealTime();
        iconChest!.FadeTo(0, ChestFade);
        words.FadeTo(1, ChestFade);
    }
}
