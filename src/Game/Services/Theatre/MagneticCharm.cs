/*
 * Follows a magnet that pulls coins and a bomb from a goblin, is blown into the air and comes down
 * to pull the goblin himself. The stage throws things in flight, but the caught bomb becomes an
 * actor, because it then has to move along with the magnet. Pairs of actors stay together only
 * through equal distances and times.
 */
namespace WindingKeep.Services;

/// <summary>A magnet draws a goblin's coins, then his bomb. That makes the goblin so rich that the magnet draws him too.</summary>
static class MagneticCharm
{
    const string Goblin = "enemies/GreedyGoblin";
    const float Stand = 240, Place = 800, Hold = 250, Head = 380, Sky = 1500;

    public static IEnumerator<Wait> Play(TheatreStage stage)
    {
        var magnet = stage.Enter("enemies/Razor", Place, 3, looksLeft: true);
        yield return TheatreStage.Opening;
        var goblin = stage.Enter(Goblin, -160, 2.4f);
        yield return goblin.Walk(Stand, 0.8f);
        magnet.Do("skill");
        TheatreStage.Play("Razor_skill");
        for (var coin = 0; coin < 3; coin++)
        {
            yield return stage.Throw("icons/Gold", new(Stand, 150), new(Place, 200), 0.4f, height: 90);
            TheatreStage.Play("coin_lands");
        }
        goblin.Shout("?", Head, 0.5f);
        yield return Wait.Real(0.6f);
        goblin.Shout("!", Head, 0.5f);
        yield return Wait.Real(0.6f);
        yield return stage.Throw("shots/Bombard", new(Stand, 150), new(Place, Hold), 0.5f, 200, 120);
        var bomb = stage.Enter("shots/Bombard", Place, 3.4f, parts: "spin");
        bomb.Fall(Hold, Hold, 0);
        TheatreStage.Play("BlackSmith_impact");
        magnet.Shout("!", Head, 0.5f);
        // The last stop has to be Place, where the blast, the flying coins and the magnet's return
        // are set.
        foreach (var x in new[] { 600f, 880f, 640f, Place })
        {
            TheatreStage.Play("clock_tick");
            bomb.Slide(x, 0.3f, Ease.Linear);
            yield return magnet.Walk(x, 0.3f);
        }
        bomb.Leave();
        stage.Explode(Place, Hold, 4);
        magnet.Fall(0, Sky, 0.5f, Ease.OutQuad);
        for (var coin = 0; coin < 8; coin++)
        {
            stage.Throw("icons/Gold", new(Place, Hold), new(Stand, 200), 0.6f, height: 500);
            yield return Wait.Real(0.1f);
            // The sixth pass gets here after 0.6 seconds, just as the first coin lands. The sizes
            // are 1.12, 1.24 and 1.36.
            if (coin > 4) goblin.Grow(1 + (coin - 4) * 0.12f);
        }
        // The last coin leaves at 0.7 seconds and flies for 0.6, so it lands as this pause ends at
        // 1.3.
        yield return Wait.Real(0.5f);
        yield return magnet.Fall(Sky, 0, 0.3f);
        stage.Shake(30);
        // A figure that stays enlarged would look coarse.
        goblin.Leave();
        // 2.4 times the last growth of 1.36 is about 3.3, so the new figure matches the old one's
        // size.
        goblin = stage.Enter(Goblin, Stand, 3.3f);
        magnet.LooksLeft = true;
        magnet.Do("skill");
        TheatreStage.Play("Razor_skill");
        goblin.Shout("!", 500);
        yield return goblin.Tremble(0.5f);
        yield return goblin.Slide(Place - 230, 0.25f, Ease.InQuad);
        TheatreStage.Play("BlackSmith_impact");
        stage.Shake(30);
        yield return Wait.Real(0.8f);
        // Both cover 900 in one second, so the goblin stays 230 behind the magnet.
        goblin.Slide(1470, 1, Ease.Linear);
        magnet.Walk(1700, 1);
    }
}
