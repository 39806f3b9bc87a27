/*
 * Has a chest lure a goblin with two coins, swallow him, spit out a part of him and hop away. The
 * chest opens with a clip that keeps its last pose, so each opening is ended by a later Rest.
 * Sideways place, height and size of an actor are moved separately, which lets movements that run
 * together add up to one.
 */
namespace WindingKeep.Services;

/// <summary>A goblin gets coins out of a chest, climbs in for more and is eaten.</summary>
static class HungryChest
{
    const float Place = 720, Head = 400;
    const string Goblin = "enemies/GreedyGoblin";

    public static IEnumerator<Wait> Play(TheatreStage stage)
    {
        var chest = stage.Enter("icons/Chest_Epic", Place, 3.2f, ahead: -160);
        yield return TheatreStage.Opening;
        var goblin = stage.Enter(Goblin, -160, 2.7f);
        yield return goblin.Walk(270, 1.1f);
        goblin.Shout("!", Head, 0.5f);
        yield return Wait.Real(0.5f);
        goblin.LooksLeft = true;
        yield return Wait.Real(0.4f);
        goblin.LooksLeft = false;
        yield return Wait.Real(0.3f);
        for (var coin = 0; coin < 2; coin++)
        {
            chest.Do("open", stays: true);
            TheatreStage.Play("open_chest");
            yield return stage.Throw("icons/Gold", new(Place, 160), new(goblin.X, 230), 0.5f);
            TheatreStage.Play("button_click_02");
            goblin.Jump(90, 0.3f);
            chest.Rest();
            yield return Wait.Real(0.3f);
        }
        chest.Do("open", stays: true);
        yield return Wait.Real(0.45f);
        // Jump, shrinking and slide share 0.45 seconds and so form one leap, which peaks at 330
        // halfway, at x 495.
        goblin.Jump(330, 0.45f);
        goblin.Grow(0.4f, 0.45f);
        yield return goblin.Slide(Place, 0.45f, Ease.Linear);
        goblin.Leave();
        chest.Rest();
        TheatreStage.Play("castle_hit");
        stage.Shake(24);
        for (var bite = 0; bite < 3; bite++)
        {
            yield return chest.Grow(1.12f);
            TheatreStage.Play("Rolled");
            // Takes 0.2 of the 0.24 seconds until the next bite's tremble, so two don't overlap.
            chest.Tremble(0.2f, 16);
            yield return chest.Grow(1);
        }
        yield return Wait.Real(0.6f);
        chest.Do("open", stays: true);
        TheatreStage.Play("Bombard_shoot");
        var hat = stage.Enter(Goblin, Place, 2.7f, parts: "head");
        hat.Slide(260, 0.7f, Ease.Linear);
        // InBack first swings the other way, so the part rises a little above 60 before it drops.
        yield return hat.Fall(60, -210, 0.7f, Ease.InBack);
        chest.Rest();
        yield return Wait.Real(0.2f);
        // Isn't waited for, because the four hops of 0.32 seconds take 1.28 and nearly fill it.
        chest.Slide(1400, 1.3f, Ease.Linear);
        for (var hop = 0; hop < 4; hop++)
        {
            TheatreStage.Play("button_click_02");
            yield return chest.Jump(130, 0.32f);
        }
    }
}
