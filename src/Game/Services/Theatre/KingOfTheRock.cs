/*
 * Shows a blob knocking the rock from under a boasting king, who falls only once he notices, and
 * then riding it back in his place. Nothing ties a rider to the rock: king and blob are held up by
 * their own height, so the script has to lift, drop and slide each of them itself.
 */
namespace WindingKeep.Services;

/// <summary>The monkey king is so busy showing off that a blob can push away the rock under him.</summary>
static class KingOfTheRock
{
    const float Middle = 540, Height = 330;

    public static IEnumerator<Wait> Play(TheatreStage stage)
    {
        var rock = stage.Enter("tiles/meadow-rock-1", Middle, 3.7f);
        var king = stage.Enter("towers/Wukong", Middle, 2.8f);
        // A fall from 330 to 330 in no time just puts him on top of the rock.
        king.Fall(Height, Height, 0);
        var blob = stage.Enter("enemies/BlobBot", -130, 2, ahead: 30);
        yield return TheatreStage.Opening;
        Boast(king);
        yield return blob.Walk(260, 1.3f);
        blob.Shout("?", 230);
        yield return Wait.Real(0.7f);
        Boast(king);
        yield return blob.Walk(110, 0.6f);
        // The walk from 260 back to 110 turned it left, and the slides that follow don't turn it.
        blob.LooksLeft = false;
        yield return blob.Tremble(0.3f, 16);
        yield return blob.Slide(300, 0.22f, Ease.InQuad);
        TheatreStage.Play("castle_hit");
        stage.Shake(18);
        rock.Slide(1500, 1);
        blob.Slide(1400, 1.3f);
        Boast(king);
        yield return Wait.Real(1.4f);
        king.LooksLeft = true;
        yield return Wait.Real(0.4f);
        king.LooksLeft = false;
        king.Shout("!", 330, 0.7f);
        TheatreStage.Play("refused");
        yield return Wait.Real(0.7f);
        yield return king.Fall(Height, 0, 0.22f);
        TheatreStage.Play("Bombard_impact");
        stage.Shake(40);
        king.Turn(-90, 0.1f);
        yield return Wait.Real(0.6f);
        // Rock and blob start at 1500 and 1400 but reach 770 together, so the gap of 100 closes on
        // the way.
        rock.Slide(Middle + 230, 0.9f);
        blob.Fall(Height, Height, 0);
        yield return blob.Slide(Middle + 230, 0.9f);
        king.Turn(0, 0.3f);
        king.Slide(240, 0.4f);
        yield return Wait.Real(0.3f);
        TheatreStage.Play("battle_win");
        stage.Celebrate(Middle + 230);
        blob.Grow(1.3f);
        king.Do("attack");
        yield return Wait.Real(0.6f);
    }

    static void Boast(Actor king)
    {
        king.Do("skill");
        TheatreStage.Play("Wukong_shoot");
    }
}
