namespace WindingKeep.Services;

/// <summary>Four blobs sneak past a sleeping bear. They don't wake it, but its sneeze blows them away.</summary>
static class SleepingBear
{
    const string EyesClosed = "shadow legBack2 legFront2 legBack legFront body head";

    public static IEnumerator<Wait> Play(TheatreStage stage)
    {
        var bear = stage.Enter("enemies/Bear", 790, 3.3f, looksLeft: true, parts: EyesClosed);
        Actor[] thieves = [.. Enumerable.Range(0, 4).Select(i => stage.Enter("enemies/BlobBot", -60 - i * 150, 1.3f, ahead: 110))];
        yield return TheatreStage.Opening;
        for (var step = 0; step < 5; step++)
        {
            if (step % 2 == 0) bear.Shout("z", 330 + step * 20);
            bear.Grow(step % 2 == 0 ? 1.07f : 1, 0.7f);
            foreach (var thief in thieves) thief.Slide(thief.X + 150, 0.45f);
            yield return thieves[step % 4].Jump(50);
            yield return Wait.Real(0.6f);
        }
        thieves[0].Shout("!", 190);
        yield return bear.Grow(1.35f, 0.9f);
        stage.Explode(560, 150, 2.6f);
        bear.Grow(1, 0.1f);
        foreach (var thief in thieves)
        {
            thief.Turn(-720, 0.9f);
            thief.Slide(-300, 0.7f, Ease.OutQuad);
        }
        yield return Wait.Real(0.9f);
        thieves[0].Slide(830, 0);
        yield return thieves[0].Fall(1300, 440, 0.6f);
        bear.Shout("z", 450);
    }
}
