namespace WindingKeep.Services;

/// <summary>
/// A figure or a thing on the stage of the little theatre. Each movement begins at once; a sketch that wants to wait for its end
/// yields the returned value.
/// </summary>
public sealed class Actor
{
    const float Feet = 50;

    readonly Rect place;
    readonly FigureImage figure;
    float height;

    internal Actor(SceneObject stage, string picture, float x, float ground, float scale, bool looksLeft, string? parts)
    {
        var body = stage.AddBox(picture, x - Feet, ground - Feet, 2 * Feet, 2 * Feet);
        place = body.Rect!;
        figure = body.AddFigure(picture, Feet, Feet, scale, looksLeft);
        figure.Parts = parts;
    }

    SceneObject Body => place.Object;

    public float X => place.AnchoredPosition.X;

    public bool LooksLeft { set => figure.Flipped = value; }

    /// <summary>Plays a clip. With then, plays it once and goes on with that clip; with stays, keeps its last pose.</summary>
    public void Do(string clip, string? then = null, bool stays = false) => figure.Play(clip, then, stays);

    public void Rest() => figure.SetTrigger("isIdle");

    /// <summary>Walks to a place, facing the way it goes.</summary>
    public Wait Walk(float to, float seconds)
    {
        LooksLeft = to < X;
        figure.Play("walk");
        var way = Slide(to, seconds, Ease.Linear);
        Delay.Real(place, seconds, () => figure.Play("stand"));
        return way;
    }

    public Wait Slide(float to, float seconds, Ease ease = Ease.OutCubic)
    {
        var from = X;
        Tween.To(place, from, to, seconds, x => place.AnchoredPosition = new Vector2(x, place.AnchoredPosition.Y)).Ease(ease).InRealTime();
        return Wait.Real(seconds);
    }

    /// <summary>Moves from one height above the ground to another.</summary>
    public Wait Fall(float from, float to, float seconds, Ease ease = Ease.InQuad)
    {
        height = to;
        Tween.To(figure, from, to, seconds, Lift).Ease(ease).InRealTime();
        return Wait.Real(seconds);
    }

    /// <summary>Jumps from the height to which it last fell or rose, and lands there again.</summary>
    public Wait Jump(float high, float seconds = 0.35f)
    {
        Tween.To(figure, 0, 1, seconds, t => Lift(height + high * 4 * t * (1 - t))).Ease(Ease.Linear).InRealTime();
        return Wait.Real(seconds);
    }

    void Lift(float to) => figure.Object.LocalPosition = new Vector3(0, to, 0);

    /// <summary>Changes the size. 1 is the original one.</summary>
    public Wait Grow(float scale, float seconds = 0.12f)
    {
        Tween.ScaleTo(Body, scale, seconds).Ease(Ease.OutBack).InRealTime();
        return Wait.Real(seconds);
    }

    public Wait Turn(float degrees, float seconds)
    {
        Tween.RotateTo(Body, new Vector3(0, 0, degrees), seconds).InRealTime();
        return Wait.Real(seconds);
    }

    public Wait Tremble(float seconds, float strength = 9)
    {
        Tween.To(figure, 0, 1, seconds, t => figure.Object.LocalPosition = new Vector3(MathF.Sin(t * seconds * 60) * strength * (1 - t), figure.Object.LocalPosition.Y, 0))
            .Ease(Ease.Linear).InRealTime();
        return Wait.Real(seconds);
    }

    /// <summary>Shows a sign that needs no language above the head. It moves along with the actor.</summary>
    public void Shout(string sign, float height, float seconds = 0.8f)
    {
        var said = figure.Object.AddText(sign, Feet - 100, Feet - height - 150, 200, 150, Letters.Bright(150, TextAlign.Centre) with { Colour = Ink.Gold }).Object;
        said.LocalScale = Vector3.Zero;
        Tween.ScaleTo(said, 1, 0.2f).Ease(Ease.OutBack).InRealTime();
        Delay.Real(said, seconds, said.Destroy);
    }

    public void Leave() => Body.Destroy();
}
