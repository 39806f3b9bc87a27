/*
 * Covers the moments around the start of a wave: what lets the Start button work, what holds it
 * back, and which advice or hint the player sees. The tests put towers straight on the board with
 * Build, act through taps and drags on named screen elements, and let time run so that the screen
 * can answer. Results are mostly read from IsInWaveBattle, the Advice label and the CarryHint
 * element. With no tower on the board, silver that has just run out or an unread curse, the first
 * press must not begin the wave.
 */
namespace WindingKeep.Tests;

/// <summary>One press on the green button begins the wave, whatever the player has done just before.</summary>
public sealed class StartTests : FirstBattleFixture
{
    static string Advice => Finger.Find("Advice")!.Get<Label>()!.Text;

    /// <summary>
    /// The step is an index from 0 into the arrows of the first gate, not a count of cells. There
    /// must be more arrows than that, or the lookup throws.
    /// </summary>
    static BlockController OnTheWay(int step) => Board.GetBlockControllerFromPos(Board.GuideArrows(BLOCKTYPE.GATE1)[step].at)!;

    /// <summary>
    /// Takes for each free path cell the distance in rows plus columns to its nearest arrow, and
    /// returns the cell where this is greatest. A cell 3 rows and 1 column from its nearest arrow
    /// counts 4.
    /// </summary>
    static BlockController FarFromTheWay() =>
        Board.blocks.Where(static b => b is { type: BLOCKTYPE.PATH, isStore: false } && b.CanPut())
            .MaxBy(static b => Board.GuideArrows(BLOCKTYPE.GATE1).Min(a => Math.Abs(a.at.x - b.postion.x) + Math.Abs(a.at.y - b.postion.y)))!;

    /// <summary>
    /// Puts a tower of the first level on the cell directly, without a summon or a drag, so the
    /// hand stays as it is.
    /// </summary>
    static TowerController Build(BlockController cell) => cell.OnPutTowerInBlock(Battle._listTower._listTowerInfors[0], TOWERLEVEL.LEVEL1, null)!;

    [Theory]
    [InlineData("nothing")]
    [InlineData("looked at a tower")]
    [InlineData("looked at a tower of the hand")]
    [InlineData("looked at an item")]
    [InlineData("moved a tower onto the way")]
    [InlineData("built where nobody comes by")]
    [InlineData("pressed the speed button")]
    [InlineData("got a tip")]
    [InlineData("summoned")]
    public void A_single_press_begins_the_wave(string before)
    {
        // A tower has to stand before the press, since an empty board would itself keep the wave
        // from starting.
        var cell = before == "built where nobody comes by" ? FarFromTheWay() : Board.blocks.Last(static b => b.CanPut());
        Build(cell);
        Run(1);
        switch (before)
        {
            case "looked at a tower": Finger.Tap(Finger.PlaceOf(cell)); break;
            case "looked at a tower of the hand":
                Finger.Tap("Summon");
                Run(0.5);
                Finger.Tap("Slot0");
                break;
            case "looked at an item":
                Battle._listItem.AddItem(new ItemType(ITEMTYPE.item_atk, 1));
                Run(0.5);
                Finger.Tap("Slot0");
                break;
            case "moved a tower onto the way": Finger.Drag(Finger.PlaceOf(cell), Finger.PlaceOf(OnTheWay(3))); break;
            case "pressed the speed button": Finger.Tap("Speed"); break;
            case "got a tip": PopupSmartHint.Creat(HintType.MergeItem, null); break;
            case "summoned": Finger.Tap("Summon"); break;
        }
        Run(0.1);
        // Tapped once: a press that merely closed a selection or a tip would leave the wave
        // unstarted and fail the test.
        Finger.Tap("Start");
        Assert.True(Battle.IsInWaveBattle);
    }

    [Fact]
    public void A_thumb_that_still_taps_when_the_silver_is_gone_begins_no_wave()
    {
        Build(Board.blocks.Last(static b => b.CanPut()));
        Battle._goldController.UpdateGold(0);
        Run(0.1);
        Finger.Tap("Summon");
        // No time passes after the failed summon, so this tap must be ignored. The same tap works
        // below, once the advice has gone.
        Finger.Tap("Start");
        Assert.Equal((false, Localization.Get("NotEnoughSilver")), (Battle.IsInWaveBattle, Advice));
        Run(2.5);
        Assert.Equal("", Advice);
        Finger.Tap("Start");
        Assert.True(Battle.IsInWaveBattle);
    }

    [Fact]
    public void Who_wants_a_tower_while_enemies_come_is_told_to_wait()
    {
        Build(Board.blocks.Last(static b => b.CanPut()));
        Finger.Tap("Start");
        Run(0.1);
        Finger.Tap("Summon");
        Assert.Equal(Localization.Get("MoveInWave"), Advice);
    }

    /// <summary>Players who don't read the text also see why the wave doesn't begin.</summary>
    [Fact]
    public void Without_a_tower_on_the_field_a_hand_shows_how_one_gets_there()
    {
        Finger.Tap("Summon");
        Run(1);
        Finger.Tap("Start");
        Run(0.3);
        var hint = Finger.Find("CarryHint")?.Children.First();
        Assert.Equal((false, true), (Battle.IsInWaveBattle, hint?.Active));
        // About 2.3 seconds after the press the hand has hidden itself. The element found before
        // is checked again, so it must be switched off and not just replaced.
        Run(2);
        Assert.False(hint!.Active);
    }

    [Fact]
    public void Whoever_builds_has_read_who_got_through()
    {
        var cell = Board.blocks.Last(static b => b.CanPut());
        Build(cell);
        Battle.Hud.OnGotThrough("BlobBot");
        Run(0.5);
        var said = Localization.Format("GotThrough", Localization.Get("BlobBot_NAME"));
        Assert.Equal(said, Advice);
        // Moving a tower counts as building, so it must take the message away.
        Finger.Drag(Finger.PlaceOf(cell), Finger.PlaceOf(OnTheWay(3)));
        Run(0.5);
        Assert.NotEqual(said, Advice);
    }

    /// <summary>No hint appears for a single tower, nor without a lost life: the player may keep towers back on purpose.</summary>
    [Theory]
    [InlineData(1, true, false)]
    [InlineData(2, true, true)]
    [InlineData(2, false, false)]
    public void After_a_lost_life_a_hand_shows_the_way_out_of_a_full_hand(int inHand, bool gotThrough, bool isShown)
    {
        Build(Board.blocks.Last(static b => b.CanPut()));
        for (var i = 0; i < inHand; i++)
        {
            Finger.Tap("Summon");
            Run(1);
        }
        if (gotThrough) Battle.Hud.OnGotThrough("BlobBot");
        // Reports a cleared wave without playing one. The lost life has to be reported before it,
        // because the hint is decided by what happened in that wave.
        Battle.Hud.OnWaveCleared(0);
        Run(1.3);
        Assert.Equal(isShown, Finger.Find("CarryHint")!.Children.First().Active);
    }

    [Fact]
    public void A_curse_is_read_before_the_wave_however_soon_that_is_begun()
    {
        Build(Board.blocks.Last(static b => b.CanPut()));
        var rules = Battle._hardModeController;
        UserInfo.Current.currentHardMode = 2;
        rules.SetStats();
        rules.CheckStatHardModeCurseAfterBoss();
        rules.GetCurseAfterBoss();
        Run(0.2);
        Finger.Tap("Start");
        Run(1);
        // The press is held back while the curse is unread. Its stats stay set until FollowHint is
        // tapped and are null afterwards, and then the same button begins the wave.
        Assert.Equal((false, true), (Battle.IsInWaveBattle, rules.statsHardMode is not null));
        Finger.Tap("FollowHint");
        Run(0.5);
        Assert.Null(rules.statsHardMode);
        Finger.Tap("Start");
        Assert.True(Battle.IsInWaveBattle);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void Who_took_a_heart_stands_below_the_hand_until_the_next_wave(int hearts)
    {
        Build(Board.blocks.Last(static b => b.CanPut()));
        Battle.DecreaseBlood(hearts);
        Battle.Hud.OnGotThrough("BlobBot");
        // After three lost hearts the defeat is called by hand and revived, and the message must
        // outlast both.
        if (hearts == 3)
        {
            Battle._gameController.ComeToLose(true, false);
            Run(1);
            Finger.Tap("Revive");
        }
        Run(1);
        Assert.Equal(Localization.Format("GotThrough", Localization.Get("BlobBot_NAME")), Advice);
        Finger.Tap("Start");
        // The message goes as soon as the wave begins, as no time runs between the tap and this
        // check.
        Assert.Equal((true, ""), (Battle.IsInWaveBattle, Advice));
    }

    /// <summary>Red is only for what costs lives. A player who merges late may have a reason.</summary>
    [Fact]
    public void Who_merges_late_is_advised_and_not_warned()
    {
        // Cells without an arrow count 0 and sort first, so the crowd is built beside the arrows
        // as long as there is room.
        var byTheWay = Board.blocks.Where(static b => b.CanPut()).OrderBy(static b => Board.GuideArrows(BLOCKTYPE.GATE1).Count(a => a.at == b.postion));
        // The twelve cells are fixed before the first tower stands, so the towers built in the
        // loop can't change the choice.
        foreach (var cell in byTheWay.Take(12).ToArray()) Build(cell);
        Run(0.5);
        Assert.Equal((Localization.Get("MergeTheCrowd"), Ink.White), (Advice, Finger.Find("Advice")!.Get<Label>()!.Style.Colour));
    }

    /// <summary>Two towers may have been kept for a merge.</summary>
    [Theory]
    [InlineData(2, "")]
    [InlineData(3, "3 towers never left your hand.")]
    public void A_defeat_tells_who_was_forgotten_in_the_hand(int towers, string said)
    {
        Build(Board.blocks.Last(static b => b.CanPut()));
        for (var i = 0; i < towers; i++)
        {
            Finger.Tap("Summon");
            Run(0.5);
        }
        // The board itself has no flaw in either case, so the text must come from the hand: two
        // towers are passed over, three are mentioned.
        Assert.Equal(("", said), (BuildFlaw.Of(Board).Text, BuildFlaw.OfDefeat(Board, Hand).TextAfterDefeat));
    }
}
