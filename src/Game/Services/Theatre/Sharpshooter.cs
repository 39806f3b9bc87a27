namespace WindingKeep.Services;

/// <summary>A sniper aims at the egg on a blob's head, but hits only what flies above the stage. In the end that is a castle.</summary>
static class Sharpshooter
{
    const float Stand = 260, Mark = 880, Sky = 1400, Head = 330;

    public static IEnumerator<Wait> Play(TheatreStage stage)
    {
        var sniper = stage.Enter("towers/Sniper", Stand, 2.6f);
        var blob = stage.Enter("enemies/BlobBot", Mark, 2.3f, looksLeft: true);
        var egg = stage.Enter("icons/Egg", Mark, 1.5f);
        blob.Do("stand");
        egg.Fall(250, 250, 0);
        yield return TheatreStage.Opening;
        yield return Wait.Real(0.2f);
        foreach (var (victim, x) in new[] { ("enemies/WingBot", 480f), ("enemies/Witch", 640f) })
        {
            yield return Shoot(stage, sniper, blob, egg);
            var fallen = stage.Enter(victim, x, 1.7f, ahead: 80, parts: TheatreStage.WithoutShadow);
            yield return fallen.Fall(Sky, 0, 0.35f);
            fallen.Turn(-90, 0.1f);
            TheatreStage.Play("castle_hit");
            stage.Shake(20);
            sniper.Shout("?", Head, 0.6f);
            yield return Wait.Real(0.7f);
        }
        yield return Shoot(stage, sniper, blob, egg);
        yield return Wait.Real(0.6f);
        sniper.Shout("!", Head, 0.5f);
        yield return Wait.Real(0.4f);
        yield return stage.Enter("tiles/base", Stand - 20, 3.6f, ahead: 40).Fall(Sky, 0, 0.35f);
        stage.Explode(Stand, 60, 3);
        stage.Shake(45);
        yield return Wait.Real(0.9f);
        yield return sniper.Fall(0, 250, 0.3f, Ease.OutBack);
        sniper.Shout("?", Head, 2);
        TheatreStage.Play("battle_win");
        stage.Celebrate(Mark);
        for (var hop = 0; hop < 4; hop++)
        {
            blob.Jump(90);
            yield return egg.Jump(90);
        }
    }

    static Wait Shoot(TheatreStage stage, Actor sniper, Actor blob, Actor egg)
    {
        sniper.Do("attack");
        TheatreStage.Play("Sniper_shoot");
        stage.Throw("shots/Sniper", new(Stand + 170, 130), new(Stand + 400, Sky), 0.3f, 160, 0);
        blob.Tremble(0.5f);
        return egg.Tremble(0.5f);
    }
}
