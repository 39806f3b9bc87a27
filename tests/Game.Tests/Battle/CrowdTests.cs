/*
 * Asks for more sounds and effects than a battle grants at once, counts how many are granted, then
 * lets time pass and asks again. The same idea is applied to health: whoever walks in a crowd
 * gives up showing it, except the one in front or a boss. The counts depend on the order of the
 * requests, because earlier ones take up the room of later ones.
 */
namespace WindingKeep.Tests;

/// <summary>However many units fight, the effects and sounds stay within limits.</summary>
public class CrowdTests
{
    const string Road = "1...E\n.....";

    [Fact]
    public void Few_sounds_are_heard_at_a_time_but_warnings_always()
    {
        using var battle = new TestBattle(Road);
        battle.World.Sounds = new Mixer(new SoundBank(battle.World.Resources), new RandomSource(1));
        var sounds = SoundFXController.Instance!;
        // The sounds are requested one by one in the given order, and the names of those that were
        // really played come back.
        string Heard(params string[] towers) => string.Join(" ", towers.Where(t => sounds.PlaySFX(t + "_shoot")));
        Assert.Equal("Crossbow", Heard("Crossbow", "Crossbow", "Nobody"));
        // Crossbow is still sounding, so these four make five and Poison is refused. The repeated
        // Crossbow above was refused earlier, although there was room.
        Assert.Equal("Magic Bombard Slow Hydra", Heard("Magic", "Bombard", "Slow", "Hydra", "Poison"));
        Assert.False(sounds.PlaySFX("Mabu_skill"));
        Assert.True(sounds.PlaySFX("Mabu_skill", isWarning: true));
        battle.Run(0.4f);
        Assert.Equal("", Heard("Crossbow", "Poison"));
        battle.Run(0.2f);
        Assert.Equal("Crossbow Poison", Heard("Crossbow", "Poison"));
    }

    [Fact]
    public void In_a_crowd_the_health_of_whoever_goes_first_is_read_and_that_of_a_boss()
    {
        using var battle = new TestBattle(Road);
        BotController Next(string kind, float speed)
        {
            var next = battle.Send(kind, speed: speed);
            battle.Run(0.1f);
            return next;
        }
        var (first, second) = (Next("NormalBot", 1), Next("NormalBot", 0.5f));
        Assert.Equal((false, true), (first.IsInCrowd(), second.IsInCrowd()));
        var boss = Next("Mabu", 0.1f);
        Assert.Equal((true, true, false), (first.IsInCrowd(), second.IsInCrowd(), boss.IsInCrowd()));
        // After this time the fast one has walked away from the slow boss and is read again.
        battle.Run(1.5f);
        Assert.Equal((false, false), (first.IsInCrowd(), boss.IsInCrowd()));
    }

    [Fact]
    public void A_cell_shows_five_effects_and_forgets_those_that_are_elsewhere_by_now()
    {
        using var battle = new TestBattle(Road);
        var hit = battle.World.Resources.Find<Template>("Prefabs/Impact/Crossbow")!;
        int Shown(int column, int wanted, float seconds) =>
            Enumerable.Range(0, wanted).Count(_ => battle.Board.vfxController.PlayVFX(hit, seconds, battle[2, column].Position, battle.Board) != null);
        // The first cell holds one long effect, so four of seven more fit: five in all. The second
        // cell has its own five.
        Assert.Equal((1, 4, 5), (Shown(1, 1, 5), Shown(1, 7, 0.2f), Shown(2, 7, 0.2f)));
        battle.Run(0.3f);
        // The short effects are over and the long one is not, which leaves four places in the
        // first cell. It is asked last, after ten effects went to other cells, and none of those
        // may count against it.
        Assert.Equal((5, 5, 4), (Shown(2, 7, 5), Shown(3, 7, 5), Shown(1, 7, 5)));
    }
}
