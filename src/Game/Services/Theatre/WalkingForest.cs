namespace WindingKeep.Services;

/// <summary>A knight guards a gem and watches a tree that comes ever nearer. Meanwhile the rock below the gem walks off with it.</summary>
static class WalkingForest
{
    const float Post = 570, Treasure = 860, Head = 350, Away = 1500;

    public static IEnumerator<Wait> Play(TheatreStage stage)
    {
        var legs = stage.Enter("enemies/NormalBot", Treasure, 3.4f, parts: "legBack legFront");
        var rock = stage.Enter("tiles/meadow-rock-1", Treasure, 2.2f);
        var gem = stage.Enter("icons/Gem", Treasure, 1.5f);
        gem.Fall(230, 230, 0);
        var knight = stage.Enter("enemies/Brute", Post, 2.6f, parts: TheatreStage.WithoutShadow);
        var tree = stage.Enter("enemies/OldTree", 10, 2.8f);
        knight.Do("stand");
        legs.Do("stand");
        yield return TheatreStage.Opening;
        yield return Wait.Real(0.2f);
        foreach (var nearer in new[] { 130f, 250f })
        {
            yield return tree.Walk(nearer, 0.7f);
            knight.LooksLeft = true;
            knight.Shout("?", Head, 0.7f);
            yield return Wait.Real(0.9f);
            knight.LooksLeft = false;
            yield return Wait.Real(0.3f);
        }
        knight.LooksLeft = true;
        knight.Shout("!", Head, 0.6f);
        rock.Fall(0, 60, 0.3f);
        yield return gem.Fall(230, 290, 0.3f);
        yield return Wait.Real(0.4f);
        rock.Slide(Away, 1.4f, Ease.Linear);
        gem.Slide(Away, 1.4f, Ease.Linear);
        yield return legs.Walk(Away, 1.4f);
        knight.LooksLeft = false;
        knight.Shout("!", Head, 0.7f);
        TheatreStage.Play("refused");
        yield return tree.Walk(-300, 0.8f);
        knight.LooksLeft = true;
        knight.Shout("?", Head, 0.7f);
        yield return Wait.Real(0.8f);
        yield return knight.Turn(90, 0.3f);
        TheatreStage.Play("castle_hit");
        stage.Shake(30);
    }
}
