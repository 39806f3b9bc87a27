namespace WindingKeep.Services;

/// <summary>A wizard conjures larger and larger animals out of a hat. When he vanishes from the bear, he ends up below the hat on its head.</summary>
static class TallHat
{
    const float Place = 700, BearHead = 600, Worn = 320;

    public static IEnumerator<Wait> Play(TheatreStage stage)
    {
        var bear = stage.Enter("enemies/Bear", -900, 3.3f, looksLeft: true);
        Actor[] animals = [stage.Enter("enemies/Spider", -900, 1.3f), stage.Enter("enemies/FireCat", -900, 2.7f), bear];
        var wizard = stage.Enter("towers/Magic", 230, 2.7f);
        var escaped = stage.Enter("towers/Magic", -900, 1.9f);
        var hat = stage.Enter("icons/Hat", Place, 3, ahead: -100);
        yield return TheatreStage.Opening;
        foreach (var animal in animals)
        {
            wizard.Do("attack");
            TheatreStage.Play("Magic_shoot");
            yield return hat.Tremble(0.4f, 16);
            animal.Slide(Place, 0);
            TheatreStage.Play("summoned");
            hat.Fall(0, Worn, 0.25f, Ease.OutBack);
            yield return animal.Jump(60);
            if (animal == bear) break;
            wizard.Jump(60);
            yield return animal.Walk(1300, 0.7f);
            yield return hat.Fall(Worn, 0, 0.15f);
        }
        stage.Shake(30);
        wizard.Shout("!", 350, 0.6f);
        hat.Slide(BearHead, 0.3f);
        yield return wizard.Tremble(0.8f);
        wizard.Do("attack");
        TheatreStage.Play("Magic_impact");
        yield return wizard.Grow(0, 0.2f);
        wizard.Leave();
        bear.Shout("?", 600, 0.8f);
        yield return Wait.Real(0.9f);
        escaped.Slide(BearHead, 0);
        escaped.Fall(Worn, Worn, 0);
        TheatreStage.Play("summoned");
        yield return hat.Fall(Worn, Worn + 190, 0.25f, Ease.OutBack);
        hat.Shout("!", 170, 0.7f);
        yield return Wait.Real(1);
        foreach (var carried in new[] { escaped, hat }) carried.Slide(carried.X - 1100, 1.8f, Ease.Linear);
        bear.Walk(Place - 1100, 1.8f);
    }
}
