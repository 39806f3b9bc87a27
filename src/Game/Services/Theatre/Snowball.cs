namespace WindingKeep.Services;

/// <summary>A joker throws snowballs at an old man and lets a beetle look guilty. Then the beetle tries it too.</summary>
static class Snowball
{
    const string Ball = "shots/Snowball";
    const float Victim = 830;

    public static IEnumerator<Wait> Play(TheatreStage stage)
    {
        var man = stage.Enter("enemies/Anine", Victim, 3);
        var joker = stage.Enter("enemies/Joker", 180, 2.3f);
        var beetle = stage.Enter("enemies/BeetleBot", 480, 1.7f, ahead: 40);
        foreach (var actor in new[] { man, joker, beetle }) actor.Do("stand");
        yield return TheatreStage.Opening;
        foreach (var (thrower, sign) in new[] { (joker, "?"), (joker, "!"), (beetle, "!"), (joker, "?") })
        {
            yield return Wait.Real(0.2f);
            thrower.Do("skill", "stand");
            TheatreStage.Play("Slow_shoot");
            yield return stage.Throw(Ball, new(thrower.X, 180), new(Victim - 60, 220), 0.5f, 120, 170);
            TheatreStage.Play("Slow_impact");
            man.Do("hit", "stand");
            thrower.LooksLeft = true;
            thrower.Shout("<sprite name=\"Music\">", 260, 1);
            yield return Wait.Real(0.3f);
            man.LooksLeft = true;
            man.Shout(sign, 380, 0.7f);
            if (thrower == joker) beetle.Tremble(0.8f);
            yield return Wait.Real(0.8f);
            if (sign == "!")
            {
                man.Do("skill", "stand");
                if (thrower == joker) beetle.Grow(0.6f);
                yield return stage.Throw(Ball, new(Victim, 300), new(thrower.X, 130), 0.5f, 330, 120);
                TheatreStage.Play("castle_hit");
                stage.Shake(30);
                yield return thrower.Slide(-300, 0.3f);
                beetle.Grow(1);
            }
            man.LooksLeft = thrower.LooksLeft = false;
        }
    }
}
