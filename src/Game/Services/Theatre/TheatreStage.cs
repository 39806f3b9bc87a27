namespace WindingKeep.Services;

/// <summary>What sketches are made with: actors, flying things, smoke and noise. Places count from the left of a stage that is 1080 wide.</summary>
public sealed class TheatreStage(SceneObject boards, SceneObject audience)
{
    const float Ground = 1350, ExplosionSeconds = 0.6f, Duck = 70;

    /// <summary>The parts of an enemy that will lie down. Its shadow would turn with it.</summary>
    public const string WithoutShadow = "legBack legFront armBack body head armFront weapon";

    /// <summary>Adds an actor in front of the earlier ones. ahead moves it down, and so towards the audience.</summary>
    public Actor Enter(string picture, float x, float scale = 2.2f, bool looksLeft = false, float ahead = 0, string? parts = null) =>
        new(boards, picture, x, Ground + ahead, scale, looksLeft, parts);

    /// <summary>Lasts until the curtain is open. Actors who enter before stand there already.</summary>
    public static Wait Opening => Wait.Real(PopupLittleTheatre.CurtainSeconds);

    public static void Play(string sound) => QuarnTools.PlaySound(sound);

    /// <summary>Throws a thing in a high curve.</summary>
    public Wait Throw(string picture, Vector2 from, Vector2 to, float seconds, float width = 110, float height = 260)
    {
        var thing = boards.AddPicture(picture, from.X, Ground - from.Y, width).Object;
        var start = thing.LocalPosition;
        Tween.Share(thing, seconds, t => thing.LocalPosition = start + new Vector3((to.X - from.X) * t, (to.Y - from.Y) * t + height * 4 * t * (1 - t), 0))
            .Ease(Ease.Linear).InRealTime().OnDone(thing.Destroy);
        Tween.RotateTo(thing, new Vector3(0, 0, -360), seconds).Ease(Ease.Linear).InRealTime();
        return Wait.Real(seconds);
    }

    /// <summary>Shows an explosion, before which the first rows of the audience duck.</summary>
    public void Explode(float x, float above, float scale = 2)
    {
        Play("Bombard_impact");
        var smoke = boards.AddFigure("effects/explosion", x, Ground - above, scale);
        smoke.Play("explosion", hold: true);
        Delay.Real(smoke, ExplosionSeconds, smoke.Object.Destroy);
        Shake(14);
        Tween.To(audience, 0, 1, 0.5f, t => audience.Rect!.AnchoredPosition = audience.Rect.AnchoredPosition with { Y = -Canvas.Height / 2 - Duck * MathF.Sin(t * MathF.PI) })
            .Ease(Ease.OutCubic).InRealTime();
    }

    /// <summary>Shakes the stage, as if something heavy had come down.</summary>
    public void Shake(float strength) =>
        Tween.To(boards, 0, 1, 0.3f, t => boards.LocalPosition = new Vector3(0, MathF.Sin(t * 20) * strength * (1 - t), 0)).Ease(Ease.Linear).InRealTime();

    public void Celebrate(float x) => boards.AddBox("Confetti", x, Ground - 420, 0, 0).Add<Confetti>();
}
