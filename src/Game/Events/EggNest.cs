namespace WindingKeep.Events;

/// <summary>An egg in its nest, or the broken shell with its prize.</summary>
sealed class EggNest : Component
{
    // Size of the drawing, and how far the shelf's surface lies above its lower edge.
    const float Drawn = 168, DrawnHeight = 164, Below = 30;
    const float PrizeMiddle = 76, GlowWidth = 190;

    static readonly string[] colours = ["pink", "cyan", "lime", "violet", "orange"];

    Image back = null!, egg = null!, glow = null!, prize = null!, front = null!;
    float unit;
    string colour = "";

    /// <summary>The colour of the egg at a place. It depends only on the place and tells nothing about the prize.</summary>
    public static string ColourOf(int place) => colours[(place * 3 + place / 4) % colours.Length];

    public static EggNest Create(SceneObject parent, float x, float ground, float width, float prizeWidth = 104)
    {
        var unit = width / Drawn;
        var made = Pieces.Begin(parent, "Nest", x - width / 2, ground - (DrawnHeight - Below) * unit, width, DrawnHeight * unit);
        return made.Ready().Add<EggNest>(nest =>
        {
            nest.unit = unit;
            nest.back = nest.AddLayer();
            nest.glow = made.AddPicture("ui/rays", width / 2, (DrawnHeight - Below - PrizeMiddle) * unit, GlowWidth * unit, parts: "glow");
            nest.egg = nest.AddLayer();
            var size = prizeWidth * unit;
            nest.prize = made.AddImage("", (width - size) / 2, (DrawnHeight - Below - PrizeMiddle) * unit - size / 2, size, size);
            nest.front = nest.AddLayer();
        });
    }

    /// <summary>Adds a part of the drawing that turns about the point where the egg stands on the shelf.</summary>
    Image AddLayer()
    {
        var layer = Pieces.Begin(Object, "Layer", 0, 0, Drawn * unit, DrawnHeight * unit);
        layer.Rect!.Pivot = new Vector2(0.5f, Below / DrawnHeight);
        layer.Rect.Place(0, 0, Drawn * unit, DrawnHeight * unit);
        var image = layer.Add<Image>();
        layer.Ready();
        return image;
    }

    public void ShowEgg(int place)
    {
        colour = ColourOf(place);
        back.SetPicture("ui/egg", colour, "nest-back");
        egg.SetPicture("ui/egg", colour, "egg");
        front.SetPicture("ui/egg", colour, "nest");
        egg.Object.SetActive(true);
        glow.Object.SetActive(false);
        prize.Object.SetActive(false);
    }

    public void ShowPrize(int place, string picture)
    {
        colour = ColourOf(place);
        back.SetPicture("ui/egg", colour, "nest-back shell-back");
        front.SetPicture("ui/egg", colour, "shell nest");
        prize.SetPicture(picture);
        egg.Object.SetActive(false);
        glow.Object.SetActive(true);
        prize.Object.SetActive(true);
    }

    /// <summary>Rocks the egg, as if something inside wanted to get out.</summary>
    public void Wobble(float degrees = 9, float seconds = 0.7f) => Tween.Share(egg, seconds, t =>
        egg.Object.LocalRotation = new Vector3(0, 0, degrees * (1 - t) * MathF.Sin(t * 6 * MathF.PI))).Ease(Ease.Linear).InRealTime();

    /// <summary>Lets the prize jump out of the shell.</summary>
    public void Rise(float height, float seconds)
    {
        var (thing, place) = (prize.Object, prize.Object.LocalPosition);
        Tween.Share(prize, seconds, t =>
        {
            thing.LocalPosition = place + new Vector3(0, (height - 60 * unit * (1 - t)) * t, 0);
            thing.LocalScale = new Vector3(0.3f + 0.7f * t);
        }).Ease(Ease.OutBack).InRealTime();
        glow.Object.LocalScale = new Vector3(0.4f);
        Tween.ScaleTo(glow.Object, 1.5f, seconds).Ease(Ease.OutQuad).InRealTime();
    }

    /// <summary>Lets the upper half of the shell fly off.</summary>
    public void ThrowCap(float seconds)
    {
        const float Left = -330, Up = 260, Turn = 140, FadesFrom = 0.6f;
        var cap = AddLayer();
        cap.SetPicture("ui/egg", colour, "cap");
        var place = cap.Object.LocalPosition;
        Tween.Share(cap, seconds, t =>
        {
            cap.Object.LocalPosition = place + new Vector3(Left * t, Up * MathF.Sin(t * MathF.PI), 0);
            cap.Object.LocalRotation = new Vector3(0, 0, Turn * t);
            cap.Opacity = Math.Clamp((1 - t) / (1 - FadesFrom), 0, 1);
        }).Ease(Ease.OutSine).InRealTime();
    }
}
