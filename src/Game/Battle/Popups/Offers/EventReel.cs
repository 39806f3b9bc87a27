namespace WindingKeep.Battle;

/// <summary>A strip of pictures that runs past a window and stops at one of them.</summary>
public sealed class EventReel : Component
{
    public const float Seconds = 2;

    const float IconWidth = 180, Round = 1320;
    const int Rounds = 4;

    // The clicks in the sound, in seconds. Each interval is 7 % longer than the one before.
    const float FirstClick = 0.046f, Slower = 1.07f, LastClick = 1.72f;
    const int Clicks = 20;

    /// <summary>The position of the strip when it stops at an event, in canvas units.</summary>
    static readonly Dictionary<EventTypeNum, float> stops = new()
    {
        [EventTypeNum.MobSpeedChallenge] = -4170, [EventTypeNum.MobHpChallenge] = -4390, [EventTypeNum.BaseHPChallenge] = -4612,
        [EventTypeNum.Forge] = -4830, [EventTypeNum.MagicalHats] = -5043, [EventTypeNum.BossChallenge] = -5269,
    };

    SceneObject strip = null!;

    internal static EventReel Create(SceneObject window)
    {
        var (width, height) = (window.Rect!.Width, window.Rect.Height);
        window.AddFilledFrame("slot", Tint.Night, 1.3f);
        var view = window.AddFilled("View", 22, 0, 22, 0);
        view.Add<Mask>();
        view.Add<ReadingOrder>().Follows = false;
        var reel = view.Add<EventReel>();
        reel.strip = view.AddBox("Strip", 0, 0, width - 44, height);
        for (var round = -1; round < Rounds; round++)
            foreach (var (kind, stop) in stops)
                reel.strip.AddIcon(kind.ToString(), width / 2 - 22 - stop - round * Round, height / 2 - 6, IconWidth);
        window.AddFrame("select", width / 2 - 120, height / 2 - 126, 240, 240);
        return reel;
    }

    public void Roll(EventTypeNum kind)
    {
        var stop = stops.GetValueOrDefault(kind);
        Tween.Share(this, Seconds, t => strip.LocalPosition = new Vector3(stop * Rolled(t * Seconds), strip.LocalPosition.Y, 0)).Ease(Ease.Linear).InRealTime();
    }

    /// <summary>
    /// Returns the share of the way that the strip has moved after some seconds. One picture passes with every
    /// click, and the last one slides into its place.
    /// </summary>
    static float Rolled(float seconds)
    {
        if (seconds < LastClick) return (0.5f + MathF.Log(1 + seconds * (Slower - 1) / FirstClick, Slower)) / Clicks;
        return (Clicks - 0.5f * (1 - Ease.OutCubic.At((seconds - LastClick) / (Seconds - LastClick)))) / Clicks;
    }
}
