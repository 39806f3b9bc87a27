namespace WindingKeep.Battle;

/// <summary>One hat on the table, with the item under it. It can be lifted, put down and moved to another place.</summary>
public sealed class MagicalHatItem : Component
{
    public const float Width = 250, Height = 300;

    const float HatWidth = 264, HatY = 150, ItemWidth = 170, ItemY = 178, Lift = 205, Tilt = 10, MarkWidth = 96;
    const float LiftSeconds = 0.3f, DropSeconds = 0.16f, FadeSeconds = 0.25f, Faded = 0.5f, Nearer = 0.12f, Forward = 56, Back = 64;
    const float NodSeconds = 0.34f, NodLift = 0.2f;

    static readonly SkiaSharp.SKColor stand = new(0xFF5C4BB5);

    Image hat = null!, mark = null!, light = null!;
    Vector3 ground;
    float lifted = 1;

    /// <summary>The place where the hat stands, counted from the left, from 0.</summary>
    public int Place { get; set; }
    public Image Picture { get; private set; } = null!;

    /// <summary>Adds the stand for a hat. It stays where it is when the hats move.</summary>
    internal static void AddStand(SceneObject table, float left)
    {
        table.AddShade(left + 12, Height - 60, Width - 24, 62, Ink.Outline, 31);
        table.AddShade(left + 18, Height - 54, Width - 36, 42, stand, 21);
    }

    internal static MagicalHatItem Create(SceneObject table, int place, float left, float top, Action<MagicalHatItem> chosen)
    {
        var made = Pieces.Begin(table, $"Hat{place}", left, top, Width, Height);
        var item = made.Add<MagicalHatItem>();
        item.Place = place;
        item.light = made.AddPicture("ui/rays", Width / 2, ItemY, 480);
        item.Picture = made.AddImage("", (Width - ItemWidth) / 2, ItemY - ItemWidth / 2, ItemWidth, ItemWidth);
        item.hat = made.AddIcon("Hat", Width / 2, HatY, HatWidth);
        item.mark = item.hat.Object.AddIcon("Video", HatWidth / 2, HatWidth - 60, MarkWidth);
        (item.light.Opacity, item.mark.Opacity) = (0, 0);
        item.ground = item.hat.Object.LocalPosition;
        item.SetLift(1);
        made.Add<Button>().Clicked = () => chosen(item);
        made.Ready();
        return item;
    }

    public void SetStats(ItemType? item) =>
        Picture.SetPicture(item is not null && ConfigManager.itemConfigs.GetItemInfor(item) is { } design ? ConfigManager.GetIconSprite(design.sprite) ?? "" : "");

    void SetLift(float share)
    {
        lifted = share;
        hat.Object.LocalPosition = ground + new Vector3(0, Lift * share, 0);
        hat.Object.LocalRotation = new Vector3(0, 0, Tilt * share);
    }

    /// <summary>Lowers the hat over the item. With <paramref name="icon"/> the hat then shows that icon.</summary>
    public void ShowHat(float wait = 0, string? icon = null)
    {
        hat.FadeTo(1, DropSeconds);
        Tween.To(this, lifted, 0, DropSeconds, SetLift).Ease(Ease.InQuad).After(wait).InRealTime().OnDone(() =>
        {
            QuarnTools.PlaySound("button_click_02");
            Picture.Opacity = 0;
            light.Opacity = 0;
            if (icon is null) return;
            mark.SetPicture("icons/" + icon);
            mark.Opacity = 1;
        });
    }

    /// <summary>Lifts the hat to show what is under it. When the player doesn't get the item, it is pale and the hat disappears.</summary>
    public void Show(bool isFade, bool isTaken = false)
    {
        Tween.StopAll(this);
        mark.Opacity = 0;
        Picture.Opacity = isFade ? Faded : 1;
        if (isTaken) light.FadeTo(1, FadeSeconds);
        if (isFade) hat.FadeTo(0, FadeSeconds);
        Tween.To(this, lifted, 1, LiftSeconds, SetLift).Ease(Ease.OutBack).InRealTime();
    }

    /// <summary>Lifts the hat a little, to invite the player to choose it.</summary>
    public void Nod(float wait) =>
        Tween.Share(this, NodSeconds, t => SetLift(NodLift * MathF.Sin(t * MathF.PI))).Ease(Ease.Linear).After(wait).InRealTime();

    /// <summary>Moves the hat to another place in a half circle, in front of the other hats or behind them.</summary>
    public void MoveTo(Vector3 place, float seconds, bool isInFront)
    {
        var from = Object.LocalPosition;
        if (isInFront) Object.SetAsLastSibling();
        else Object.SiblingIndex = 0;
        Tween.Share(Object, seconds, t =>
        {
            var aside = MathF.Sin(t * MathF.PI);
            Object.LocalPosition = Vector3.Lerp(from, place, Ease.InOutSine.At(t)) + new Vector3(0, isInFront ? -Forward * aside : Back * aside, 0);
            Object.LocalScale = new Vector3(1 + (isInFront ? Nearer : -Nearer) * aside);
        }).Ease(Ease.Linear).InRealTime();
    }
}
