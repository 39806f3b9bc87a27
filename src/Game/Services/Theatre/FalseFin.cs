/*
 * Lets a loose fin drive two owners from their gold, puts a blob under it and has the real shark
 * chase that blob away. Fin and shark are two actors made from one picture. Nothing ties the fin
 * to the blob, so they stay together only through equal places and durations. The owners' walks
 * count from where they stand, so each relies on the one before having ended.
 */
namespace WindingKeep.Services;

/// <summary>With a shark's fin on its head a blob scares the owners away from their gold, until a real shark comes.</summary>
static class FalseFin
{
    const float Shore = 470, Head = 330, OnHead = 100;
    const string Shark = "enemies/Shark";

    public static IEnumerator<Wait> Play(TheatreStage stage)
    {
        Actor[] owners = [stage.Enter("enemies/NormalBot", 600, 2.2f), stage.Enter("enemies/MiniBoss", 890, 2.4f, looksLeft: true)];
        var gold = stage.Enter("icons/Gold_3", 740, 2, ahead: -20);
        var shark = stage.Enter(Shark, -200, 4, ahead: 80);
        var blob = stage.Enter("enemies/BlobBot", -800, 1.8f, ahead: 100);
        var fin = stage.Enter(Shark, -100, 2.6f, ahead: 100, parts: "fin");
        fin.Do("swim");
        shark.Do("swim");
        yield return TheatreStage.Opening;
        TheatreStage.Play("heartbeat");
        yield return fin.Slide(330, 1.2f, Ease.Linear);
        TheatreStage.Play("refused");
        foreach (var owner in owners)
        {
            owner.Shout("!", Head, 0.4f);
            owner.Jump(90);
        }
        yield return Wait.Real(0.45f);
        foreach (var owner in owners) owner.Walk(owner.X + 700, 0.8f);
        yield return fin.Slide(Shore, 0.9f, Ease.Linear);
        // Brings the blob from its waiting place at -800 to the fin in no time, before the fin
        // rises.
        blob.Slide(Shore, 0);
        TheatreStage.Play("summoned");
        // Also stores 100 as the fin's height, so its later jumps of 70 peak at 170 and land on
        // the head again.
        yield return fin.Fall(0, OnHead, 0.2f, Ease.OutBack);
        shark.Slide(210, 1.1f, Ease.Linear);
        for (var hop = 0; hop < 2; hop++)
        {
            fin.Jump(70);
            yield return blob.Jump(70);
        }
        TheatreStage.Play("heartbeat");
        blob.LooksLeft = true;
        blob.Shout("?", Head, 0.6f);
        yield return Wait.Real(0.9f);
        shark.Do("stand");
        TheatreStage.Play("boss_comes");
        stage.Shake(30);
        yield return shark.Jump(260);
        blob.Walk(1400, 0.6f);
        fin.Fall(OnHead, 0, 0.2f);
        yield return shark.Walk(1500, 0.9f);
        // Their flight ended at 1300 and 1590, so this brings them to 650 and 940.
        foreach (var owner in owners) owner.Walk(owner.X - 650, 0.7f);
        yield return Wait.Real(0.8f);
        TheatreStage.Play("refused");
        foreach (var owner in owners) owner.Shout("!", Head, 0.4f);
        yield return Wait.Real(0.4f);
        foreach (var owner in owners) owner.Walk(owner.X + 650, 0.5f);
        yield return fin.Slide(620, 0.6f, Ease.Linear);
        // Gold and fin both cover 760 in 2 seconds, so the fin stays 120 behind as if pushing.
        gold.Slide(1500, 2, Ease.Linear);
        fin.Slide(1380, 2, Ease.Linear);
    }
}
