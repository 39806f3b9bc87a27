/*
 * Stages a bear that shrugs off five guns but bolts from a spider, after which the guns flee too.
 * Play is an iterator, so nobody enters before it is first advanced, and each yielded Wait holds
 * the script back. Movements that aren't yielded run beside the lines that follow, and only the
 * pauses written there keep them in step.
 */
namespace WindingKeep.Services;

/// <summary>Five bombardiers can't frighten a bear, but a little spider can.</summary>
static class BraveBear
{
    const float Place = 780, BearHead = 400, Head = 190;

    public static IEnumerator<Wait> Play(TheatreStage stage)
    {
        Actor[] guns = [.. Enumerable.Range(0, 5).Select(i => stage.Enter("towers/Bombard", 110 + i * 88, 1.7f, ahead: i % 2 * 70 - 30))];
        yield return TheatreStage.Opening;
        var bear = stage.Enter("enemies/Bear", 1300, 3.3f, looksLeft: true);
        yield return bear.Walk(Place, 1.2f);
        foreach (var gun in guns) gun.Jump(60);
        guns[4].Shout("!", Head);
        yield return Wait.Real(0.4f);
        foreach (var gun in guns)
        {
            gun.Do("attack");
            TheatreStage.Play("Bombard_shoot");
            stage.Throw("shots/Bombard", new(gun.X + 60, 110), new(Place, 150), 0.45f);
            yield return Wait.Real(0.12f);
        }
        for (var i = 0; i < 5; i++)
        {
            // The remainders scatter the blasts without chance: x is 690, 761, 832, 713, 784 and y
            // is 90, 187, 114, 211, 138.
            stage.Explode(Place - 90 + i * 71 % 190, 90 + i * 97 % 170, 2.6f);
            yield return Wait.Real(0.14f);
        }
        yield return Wait.Real(1);
        bear.Shout("?", BearHead, 0.6f);
        // Fades out over the same 1.4 seconds as the spider's walk.
        foreach (var gun in guns) gun.Tremble(1.4f);
        var spider = stage.Enter("enemies/Spider", -60, 1.05f, ahead: 130);
        yield return spider.Walk(560, 1.4f);
        bear.Shout("!", BearHead);
        TheatreStage.Play("refused");
        yield return bear.Jump(330, 0.5f);
        stage.Shake(30);
        TheatreStage.Play("castle_hit");
        yield return bear.Walk(1550, 0.7f);
        spider.LooksLeft = true;
        yield return Wait.Real(0.7f);
        foreach (var gun in guns)
        {
            gun.Shout("!", Head, 0.4f);
            gun.Jump(120);
        }
        yield return Wait.Real(0.35f);
        // A slide keeps the guns facing right, where a walk would turn them round.
        foreach (var gun in guns) gun.Slide(gun.X - 700, 0.5f, Ease.InQuad);
        yield return Wait.Real(0.45f);
        stage.Celebrate(560);
        TheatreStage.Play("battle_win");
        yield return spider.Jump(110);
        yield return spider.Jump(110);
    }
}
