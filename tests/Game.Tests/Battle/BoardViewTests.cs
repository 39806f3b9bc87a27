/*
 * Checks what the player sees of a board: figures, labels, marks, ranges, ways, water and the
 * camera. Show lays the ground, adds a BattlefieldVisual to the world and runs the battle briefly;
 * Seen then lists the view's running components by cell, and Draw paints the world into a bitmap
 * where single colours matter. The view follows the board, so a test that changes the board
 * afterwards runs the battle again before it looks. One test plays the same battle with and
 * without the view, which must not influence it.
 */
using SkiaSharp;

namespace WindingKeep.Tests;

public class BoardViewTests
{
    /// <summary>
    /// Four rows of seven cells: gates at (1, 1) and (1, 7), the base at (4, 1), a rock at (3, 5),
    /// and a pond over rows 1 and 2 in columns 3 and 4. The tests below name these cells by number,
    /// so a change here moves their expectations.
    /// </summary>
    const string Map = """
        1.~~..2
        ..~~...
        ....#..
        E......
        """;

    /// <summary>
    /// Opaque colours with alpha first, as SKColor reads a number.
    /// </summary>
    const uint Sea = 0xFF58C8EC, Shore = 0xFFF6E7B4, Meadow = 0xFFBFE08A;

    static BattlefieldVisual Show(TestBattle battle)
    {
        battle.Controller._battleGround.SetChapterBg("Map1", battle.Board.sizeBatlle);
        var view = battle.World.Create<BattlefieldVisual>();
        battle.Run(0.1f);
        return view;
    }

    /// <summary>Returns the running components of a kind, with the cells on which they stand.</summary>
    static List<(GridPos Cell, T Visual)> Seen<T>(TestBattle battle, BattlefieldVisual view) where T : BoardVisual
    {
        // Components that do not run are left out, so a place that was emptied counts as showing
        // nothing. A position is rounded to the nearest cell, which lets a label or figure stand a
        // little beside the centre.
        var found = view.Object.GetAllInChildren<T>();
        return [.. found.Where(static v => v.IsRunning).Select(v => (battle.Board.GetGridPosFromWorldPos(v.Position), v))];
    }

    /// <summary>
    /// Labels with no text are skipped, so a cell without a message gives an empty array.
    /// </summary>
    static string[] Texts(TestBattle battle, BattlefieldVisual view, int x, int y) =>
        [.. Seen<BoardLabel>(battle, view).Where(l => l.Cell == new GridPos(x, y) && l.Visual.Text.Length > 0).Select(static l => l.Visual.Text)];

    /// <summary>
    /// The caller owns the returned bitmap and disposes it. At scale 1 a canvas unit is a pixel; at
    /// another scale, places have to be scaled before a pixel is read.
    /// </summary>
    static SKBitmap Draw(TestBattle battle, float scale)
    {
        var picture = new SKBitmap(new SKImageInfo((int)(Canvas.Width * scale), (int)(Canvas.Height * scale)));
        using var canvas = new SKCanvas(picture);
        using var renderer = new Renderer(battle.World);
        renderer.Draw(canvas, picture.Width, picture.Height);
        return picture;
    }

    [Fact]
    public void The_pointer_finds_the_cells_of_both_boards_of_a_duel()
    {
        using var battle = new TestBattle("1.....\n......\nE.....");
        var (own, other) = (battle.Board, battle.World.Create("Opponent").Add<BattlefieldController>());
        other.Object.Position = new Vector3(0, 0, 100);
        other.SetUpGeneral(own.sizeBatlle, [.. own.boardInfors], default);
        // The second board is set up and made known to the ground before Show, which places the
        // ground for the battle as it is then.
        battle.Controller._battleGround.pvpTeam2Field = other;
        Show(battle);
        foreach (var (board, beside) in (ReadOnlySpan<(BattlefieldController, BattlefieldController)>)[(own, other), (other, own)])
            foreach (var cell in board.blocks)
            {
                var pointer = battle.World.Camera.WorldToCanvasPosition(cell.Position);
                // The centre of a cell leads back to that cell on its own board and to nothing on
                // the other. A pointer that hit both boards would make a drag ambiguous.
                Assert.Same(cell, board.GetBlockAtScreenPoint(pointer));
                Assert.Null(beside.GetBlockAtScreenPoint(pointer));
            }
    }

    [Fact]
    public void Everything_that_stands_on_a_board_is_shown_where_it_stands()
    {
        using var battle = new TestBattle(Map);
        battle.Board.ShowBlood(2, 3);
        var view = Show(battle);

        // ToDictionary throws when two pictures stand on one cell, so this also shows that nothing
        // is drawn twice. The four are two gates, the base and the rock.
        var standing = Seen<Figure>(battle, view).Where(static f => f.Visual.Picture is not null).ToDictionary(static f => f.Cell, static f => f.Visual.Picture!.Name);
        Assert.Equal(4, standing.Count);
        Assert.Equal("tiles/gate", standing[new(1, 1)]);
        Assert.Equal("tiles/gate", standing[new(1, 7)]);
        Assert.Equal("tiles/base", standing[new(4, 1)]);
        Assert.StartsWith("tiles/meadow-rock", standing[new(3, 5)]);
        Assert.Equal(["2"], Texts(battle, view, 4, 1));
        Assert.Equal(["2"], Texts(battle, view, 1, 7));

        battle.Board.ShowBlood(1, 3);
        battle[3, 5].RemoveRock(true);
        battle.Run(0.1f);
        Assert.Equal(["1"], Texts(battle, view, 4, 1));
        // Figures without a picture count here as well: after the rock is removed, none may still
        // run on its cell.
        Assert.DoesNotContain(Seen<Figure>(battle, view), static f => f.Cell == new GridPos(3, 5));
    }

    /// <summary>Checks the colour at places on the board. Halves lie between two cells.</summary>
    [Theory]
    [InlineData(1, 3.1f, Sea)]
    [InlineData(1, 3.5f, Sea)]
    [InlineData(1.5f, 3.2f, Sea)]
    [InlineData(1.5f, 3.5f, Sea)]
    [InlineData(1.2f, 2.56f, Shore)]
    [InlineData(2.2f, 4.44f, Shore)]
    [InlineData(2.44f, 3.2f, Shore)]
    [InlineData(3, 3, Meadow)]
    public void Water_has_a_shore_where_land_begins(float x, float y, uint colour)
    {
        // Here x is the row and y the column. The pond reaches from 2.5 to 4.5 across and ends at
        // row 2.5, so 2.56, 4.44 and 2.44 lie just 0.06 inside its edge, on the shore. The halves
        // within the pond lie where two or four water cells meet, and must show no seam.
        using var battle = new TestBattle(Map);
        Show(battle);
        var place = battle.World.Camera.WorldToCanvasPosition(new Vector3(x, 0, y));
        using var picture = Draw(battle, 1);
        // Canvas places count upwards from the bottom but pixel rows downwards from the top, so
        // the height is turned round.
        Assert.Equal(new SKColor(colour), picture.GetPixel((int)place.X, (int)Canvas.FromTop(place.Y)));
    }

    [Fact]
    public void Choices_and_ranges_are_marked_until_they_are_over()
    {
        using var battle = new TestBattle(Map);
        battle.Put(3, 2);
        battle.Put(3, 3);
        var view = Show(battle);
        string[] Marks(int x, int y) =>
            [.. Seen<Sprite>(battle, view).Where(s => s.Cell == new GridPos(x, y) && s.Visual.Sorting == SortingLayer.Marks).Select(static s => s.Visual.Parts!)];

        battle.Board.ShowSuitbale(battle[3, 2]);
        // The false makes the circle some colour other than white, as checked below.
        battle[3, 2].ShowRange(1.5f, false);
        battle.Run(0.1f);
        Assert.Equal(["select"], Marks(3, 2));
        Assert.Equal(["merge"], Marks(3, 3));
        // A circle can run with radius 0 while nothing is chosen, so the radius decides whether it
        // is seen. Single also fails if a second cell shows a range.
        var circle = Seen<RangeCircle>(battle, view).Single(static c => c.Visual.Radius > 0);
        Assert.Equal((new GridPos(3, 2), 1.5f), (circle.Cell, circle.Visual.Radius));
        Assert.NotEqual(SKColors.White, circle.Visual.Colour);

        battle.Board.BackToDefaultMaterial();
        battle.Run(0.1f);
        Assert.Empty(Marks(3, 2));
        Assert.Empty(Marks(3, 3));
        Assert.DoesNotContain(Seen<RangeCircle>(battle, view), static c => c.Visual.Radius > 0);
    }

    [Fact]
    public void Only_gates_of_the_wave_show_their_way()
    {
        using var battle = new TestBattle(Map);
        var view = Show(battle);
        Assert.Empty(Seen<Line>(battle, view));
        // A preview replaces the one before: one line for a wave from gate 2, then two for a wave
        // from both gates, not three.
        battle.Board.PreviewPath(TestBattle.Wave(BLOCKTYPE.GATE2));
        battle.Run(0.1f);
        Assert.Single(Seen<Line>(battle, view));
        battle.Board.PreviewPath(TestBattle.Wave(BLOCKTYPE.GATE1, BLOCKTYPE.GATE2));
        battle.Run(0.1f);
        Assert.Equal(2, Seen<Line>(battle, view).Count);
        battle.Board.HidePreviewPath();
        battle.Run(0.1f);
        Assert.Empty(Seen<Line>(battle, view));
    }

    [Theory]
    [InlineData(10, 7)]
    [InlineData(12, 8)]
    [InlineData(15, 9)]
    [InlineData(21, 7)]
    [InlineData(6, 9)]
    public void Every_board_stands_between_the_bar_and_the_hand(int rows, int columns)
    {
        using var battle = new TestBattle(Map);
        battle.Board.SetUpGeneral(new GridPos(rows, columns), [], default);
        Show(battle);
        var camera = battle.World.Camera;
        // These are the outer corners of the board, half a cell beyond the first and last centres.
        var (first, last) = (camera.WorldToCanvasPosition(new Vector3(0.5f, 0, 0.5f)), camera.WorldToCanvasPosition(new Vector3(rows + 0.5f, 0, columns + 0.5f)));
        // The first row is the upper one. The board has to stay below the top 199 units, above the
        // lowest 469 and 24 from the left edge. As the two x values add up to the full width, it
        // is centred, so the right margin follows from the left.
        Assert.InRange(first.Y, last.Y, Canvas.FromTop(199));
        Assert.InRange(last.Y, 469, first.Y);
        Assert.InRange(first.X, 24, Canvas.Width / 2);
        Assert.Equal(Canvas.Width, first.X + last.X, 0.5f);
    }

    [Fact]
    public void A_battle_runs_the_same_whether_it_is_seen_or_not()
    {
        static string Play(bool seen)
        {
            using var run = new BattleRun(GameContent.Shared, new BattlePlan(3));
            if (seen) run.World.Create<BattlefieldVisual>();
            var report = run.Play(ScriptedPlayer.Create("greedy", 1), untilWave: 6);
            // Two runs that break in the same way would have equal hashes, so each must also be
            // free of errors.
            Assert.Equal(0, run.World.Log.Errors);
            return report.Hash;
        }

        // Both runs have the same plan and player. If the view changed the battle or used up its
        // random numbers, the hashes would part.
        Assert.Equal(Play(false), Play(true));
    }

    [Fact]
    public void Hits_on_the_base_shake_the_picture_for_a_moment()
    {
        using var battle = new TestBattle(Map);
        battle.Controller.SetMaxBlood(3);
        var view = Show(battle);
        Assert.Equal(Vector2.Zero, battle.World.Camera.Shake);
        battle.Controller.bloodController.Decrease(1);
        battle.Run(0.05f);
        Assert.NotEqual(Vector2.Zero, battle.World.Camera.Shake);
        battle.Run(1);
        Assert.Equal(Vector2.Zero, battle.World.Camera.Shake);

        // The view goes away in the middle of a shake. The camera belongs to the world and
        // outlives it, so it must not be left displaced.
        battle.Controller.bloodController.Decrease(1);
        battle.Run(0.05f);
        view.Object.Destroy();
        battle.Run(0.05f);
        Assert.Equal(Vector2.Zero, battle.World.Camera.Shake);
    }

    [Fact]
    public void A_new_board_takes_the_place_of_the_old_one()
    {
        using var battle = new TestBattle(Map);
        var view = Show(battle);
        battle.Board.SetUpGeneral(new GridPos(3, 3), [new BoardInfor { type = BLOCKTYPE.END, pos = [new Vector2Board(2, 2)] }], default);
        battle.Run(0.1f);
        // The old gates and the old rock must be gone: the new layout holds nothing but a base.
        Assert.Equal([new GridPos(2, 2)], Seen<Figure>(battle, view).Select(static f => f.Cell));
        battle.Board.ClearBoard();
        battle.Run(0.1f);
        Assert.Empty(Seen<Figure>(battle, view));
        // The ground of a cleared board can still be drawn, in any size.
        var place = battle.World.Camera.WorldToCanvasPosition(new Vector3(2, 0, 2)) / 2;
        // The picture has half the size, so the place was halved above, and the height is turned
        // round by hand within the smaller picture.
        using var picture = Draw(battle, 0.5f);
        Assert.Equal(new SKColor(Meadow), picture.GetPixel((int)place.X, picture.Height - (int)place.Y));
    }
}
