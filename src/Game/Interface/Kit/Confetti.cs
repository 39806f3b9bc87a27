/*
 * Throws a fixed set of paper scraps and hides its object when their time is over. OnWake draws
 * the scraps and their random throws, and OnEnable only resets the start time, so enabling the
 * object again replays the same throw.
 */
namespace WindingKeep.Interface.Kit;

/// <summary>Scraps of paper that fly up and sink, in real time. Each scrap's position is computed from the time since the start.</summary>
public sealed class Confetti : Component
{
    const int Count = 60;
    const float Gravity = 1300, Drag = 1.6f, Sway = 34, LongestLife = 4;

    readonly record struct Scrap(Shade Paper, Vector2 Speed, float Turn, float Phase);

    static readonly SKColor[] colours = [Ink.Gold, Ink.Good, new(0xFF5CC8FF), new(0xFFFF7A9C), new(0xFFB98CFF), Ink.White];

    readonly Scrap[] scraps = new Scrap[Count];
    double begun;

    protected override void OnWake()
    {
        var chance = World.LooksRandom;
        for (var i = 0; i < Count; i++)
        {
            // The angle lies between 36 and 144 degrees, so every scrap starts upwards.
            var angle = chance.Range(0.2f, 0.8f) * MathF.PI;
            var speed = chance.Range(600, 2000);
            var paper = Object.AddShade(-12, -8, chance.Range(16, 28), chance.Range(10, 18), colours[i % colours.Length], 4);
            scraps[i] = new Scrap(paper, new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * speed, chance.Range(-500, 500), chance.Range(0, 6));
        }
    }

    protected override void OnEnable() => begun = World.Time.RealTime;

    protected override void OnUpdate()
    {
        var age = (float)(World.Time.RealTime - begun);
        if (age > LongestLife)
        {
            Object.SetActive(false);
            return;
        }
        // The air slows the throw down until the paper sinks at an even speed.
        var thrown = (1 - MathF.Exp(-Drag * age)) / Drag;
        // The sinking speed approaches 1300 / 1.6 = 812.5. At an age of 1 second thrown is about
        // 0.5, which makes fallen about 407; the position uses 0.6 of it, about 244.
        var fallen = Gravity / Drag * (age - thrown);
        foreach (var scrap in scraps)
        {
            var place = scrap.Speed * thrown;
            scrap.Paper.Object.LocalPosition = new Vector3(place.X + Sway * MathF.Sin(age * 3 + scrap.Phase), place.Y - fallen * 0.6f, 0);
            scrap.Paper.Object.LocalRotation = new Vector3(0, 0, scrap.Turn * age);
            // Opaque until an age of 3 seconds, then fading to nothing at 4, when the object is
            // hidden.
            scrap.Paper.Opacity = Math.Clamp(LongestLife - age, 0, 1);
        }
    }
}
