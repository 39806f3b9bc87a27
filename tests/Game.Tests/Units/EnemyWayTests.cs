/*
 * Checks how enemies find and follow their way, using the cells and counters that _aiGroundUnit
 * exposes. GetNewPath and SetPath provide a list of cells, the unit walks along it, and
 * SimulatePosInTime and GoOnFrom work out a place on it from a position. Other tests cover a way
 * that opens when a tower vanishes and the lives that an arrival costs.
 */
namespace WindingKeep.Tests;

public class EnemyWayTests
{
    [Fact]
    public void An_enemy_takes_the_rest_of_its_way_and_searches_only_when_it_is_not_on_it()
    {
        using var battle = new TestBattle("1.....E\n.......\n.......");
        var bot = battle.Send();
        Assert.Equal(7, bot._aiGroundUnit.GetWaypointCount());
        battle.Run(3.2f);
        bot.GetNewPath();
        // After 3.2 seconds the enemy is at column 4.2, so the rest of its old way begins with the
        // cell ahead. Off that way, at (3, 4), a new search begins with the cell it stands on.
        Assert.Equal(new GridPos(1, 5), bot._aiGroundUnit.Path[0]);
        bot.Position = battle[3, 4].Position;
        bot.GetNewPath();
        Assert.Equal((new GridPos(3, 4), new GridPos(1, 7)), (bot._aiGroundUnit.Path[0], bot._aiGroundUnit.Path[^1]));
        battle.Run(7);
        Assert.Empty(battle.Board.listBots);
    }

    [Fact]
    public void A_tower_that_vanishes_opens_a_shorter_way()
    {
        using var battle = new TestBattle("1.#.E\n..#..\n.....");
        battle[1, 3].RemoveRock(false);
        var tower = battle.Put(1, 3);
        var bot = battle.Send();
        // The tower and the rock below it force a detour through row 3, nine cells or eight steps.
        // Once the tower vanishes, the four steps of the first row fit into 4.5 seconds, which the
        // detour would not.
        Assert.Equal(9, bot._aiGroundUnit.GetWaypointCount());
        battle.Board.OnTowerGetVanish([tower]);
        battle.Run(4.5f);
        Assert.Empty(battle.Board.listBots);
    }

    [Theory]
    [InlineData("NormalBot", false, 9)]
    [InlineData("Tidehunter", false, 7)]
    [InlineData("GreedyGoblinLeoThap", false, 9)]
    [InlineData("GreedyGoblinLeoThap", true, 10)]
    public void A_boss_costs_three_lives_and_the_golden_goblin_of_a_climb_none(string kind, bool isClimb, int lives)
    {
        using var battle = new TestBattle("1.E", prepare: () => TestMode.Enable().GoldenGoblin = isClimb);
        battle.Controller.SetMaxBlood(10);
        battle.Send(kind);
        battle.Run(2.5f);
        // Two steps at speed 1 fit into the 2.5 seconds, so the enemy has arrived by now.
        Assert.Equal(lives, battle.Controller.bloodController.CurrentBlood);
    }

    [Fact]
    public void Where_an_enemy_must_be_by_now_follows_from_what_was_last_heard()
    {
        using var battle = new TestBattle("1...\n...E");
        var way = battle.Send(speed: 0)._aiGroundUnit;
        way.SetPath([new(1, 1), new(1, 2), new(1, 3), new(1, 4), new(2, 4)]);
        // Two seconds at speed 1 from Z = 2.5 use 1.5 up to the corner at (1, 4) and 0.5 beyond
        // it, which gives X = 1.5. The indexes then name the corner, 3, and the cell after it, 4.
        Assert.True(way.SimulatePosInTime(2, 1, new Vector3(1, 0, 2.5f), 2, out var place, out var turned, out var from, out var to));
        Assert.Equal((new Vector3(1.5f, 0, 4), true, 3, 4), (place, turned, from, to));
        // A distance beyond the end stops at the last cell, and the next index becomes 5, the
        // number of cells. Starting with that index returns false, since no way is left.
        Assert.True(way.SimulatePosInTime(9, 1, place, 4, out place, out _, out _, out to));
        Assert.Equal((new Vector3(2, 0, 4), 5), (place, to));
        Assert.False(way.SimulatePosInTime(1, 1, place, to, out _, out _, out _, out _));
    }

    /// <summary>The path of an enemy can begin at different cells, depending on when it was found.</summary>
    [Theory]
    [InlineData(1, 1.4f, 1, 2)]
    [InlineData(1.07f, 2.5f, 1, 3)]
    [InlineData(1, 3.4f, 1, 4)]
    [InlineData(1.5f, 4, 2, 4)]
    public void The_place_of_an_enemy_tells_how_much_of_its_way_is_left(float x, float z, int nextX, int nextY)
    {
        using var battle = new TestBattle("1...\n###E");
        var way = battle.Send(speed: 0)._aiGroundUnit;
        GridPos[] whole = [new(1, 1), new(1, 2), new(1, 3), new(1, 4), new(2, 4)];
        for (var first = 0; first < whole.Length; first++)
        {
            way.SetPath(whole[first..]);
            way.GoOnFrom(new Vector3(x, 0, z));
            Assert.Equal(new GridPos(nextX, nextY), way.Path[way.currentWayPoint]);
            Assert.Equal(way.currentWayPoint - 1, way.previousWayPoint);
        }
    }
}
