/*
 * Plays the little theatre, which the game shows where a video was asked for, and checks the
 * answer, the music and the choice of sketch. Watch goes through the advertisement manager, while
 * other tests come in through VideoExtra, a quest or LittleTheatre itself. A visit lasts about ten
 * seconds of frames, and leaving is possible only after the first few. The lengths given to Run
 * are chosen around these two limits.
 */
namespace WindingKeep.Tests;

/// <summary>Visits to the little theatre, to the end or not.</summary>
public sealed class LittleTheatreTests : InterfaceFixture
{
    readonly List<string> answers = [];

    void Watch() => TarvikAdsManager.instance.ShowVideoAds(() => answers.Add("finished"), () => answers.Add("skipped"), () => answers.Add("failed"), "refresh_shop");

    [Fact]
    public void Whoever_stays_to_the_end_has_seen_it_and_the_music_goes_on()
    {
        World.Sounds.MusicVolume = 0.6f;
        Watch();
        // Too early to leave: the press has no effect, and the visit still ends as "finished".
        PressBack();
        Run(9.5);
        Assert.Empty(answers);
        // The music is turned down during the play, not off, and gets its exact volume back at the
        // end.
        Assert.True(World.Sounds.MusicVolume is > 0 and < 0.6f);
        Run(1);
        Assert.Equal(["finished"], answers);
        Assert.Equal((null, 0.6f, 0), (PopupLittleTheatre.Instance, World.Sounds.MusicVolume, World.Log.Errors));
    }

    [Theory]
    [InlineData("cross")]
    [InlineData("back")]
    [InlineData("logout")]
    public void Whoever_leaves_early_has_skipped_it_and_may_come_again(string way)
    {
        Watch();
        Run(2.5);
        Assert.Null(Finger.Find("LeaveTheatre"));
        Run(1.5);
        if (way == "cross") Finger.Tap("LeaveTheatre");
        else if (way == "back") PressBack();
        else PopupManager.instance!.ClearAll();
        Run(0.2);
        Assert.Equal(["skipped"], answers);
        Watch();
        Run(11);
        Assert.Equal(["skipped", "finished"], answers);
        Assert.Equal(0, World.Log.Errors);
    }

    [Fact]
    public void Two_presses_open_one_theatre_and_whoever_left_it_may_come_back_at_once()
    {
        var video = new VideoExtra(GUIManager.Instance!, "refresh_shop");
        Ask();
        // The second press comes while the first visit is open and must not start another, or be
        // granted later as well.
        Ask();
        Run(3.5);
        PressBack();
        Run(0.2);
        Assert.Equal((null, true), (PopupLittleTheatre.Instance, PopupMessage.Instance is not null));
        Ask();
        Run(10.5);
        // One entry in total: the visit left early granted nothing, and the double press didn't
        // count twice.
        Assert.Equal(["granted"], answers);

        void Ask() => video.Ask(() => answers.Add("granted"));
    }

    /// <summary>The buttons of other quests lead to where they are done.</summary>
    [Fact]
    public void A_quest_for_videos_shows_one_until_there_were_enough()
    {
        var quest = NhiemVuItem.Create(GUIManager.Instance!.Object.AddBox("List", 0, 0, 920, 400));
        var design = new NhiemVuConfigInfo { codename = "Videos", function = NhiemVuFunction.WATCH_ADS, luot = 2, localize = "NhiemVu_WATCH_ADS_Desc" };
        var button = quest.Object.Get<TaskRow>()!.Button;
        // With one of two videos seen the button offers the next. At two it changes to the claim.
        quest.SetItem(new NhiemVuData { Codename = "Videos", Luot = 1 }, design);
        Assert.Equal(VideoExtra.Offer("Free"), button.Text);
        button.Clicked!();
        Assert.NotNull(PopupLittleTheatre.Instance);
        quest.SetItem(new NhiemVuData { Codename = "Videos", Luot = 2 }, design);
        Assert.Equal(Localization.Get("BtnClaim"), button.Text);
    }

    [Fact]
    public void The_players_wait_for_whoever_looks_away()
    {
        Watch();
        Run(4);
        World.IsInBackground = true;
        Run(60);
        World.IsInBackground = false;
        // Makes 9.5 seconds in view. If the 60 in the background counted, the visit would long be
        // over.
        Run(5.5);
        Assert.Empty(answers);
        Run(1);
        Assert.Equal(["finished"], answers);
        World.IsInBackground = true;
        var before = World.Time.RealTime;
        Run(1);
        // With no theatre open, real time goes on in the background, so being there doesn't stop
        // the clock by itself.
        Assert.True(World.Time.RealTime > before);
    }

    [Fact]
    public void No_sketch_comes_again_before_all_others_were_played_also_after_a_restart()
    {
        var seen = new List<string>();
        for (var visit = 0; visit < 2 * Sketch.All.Count; visit++)
        {
            // A new theatre for each visit stands for a restart: what was played has to be
            // remembered outside the object.
            new LittleTheatre().Show(AdKind.Rewarded, static () => { }, static _ => { });
            seen.Add(PopupLittleTheatre.Instance!.Sketch.Name);
            Run(10.2);
        }
        // Checks each run of neighbouring visits as long as the list, not just the two halves.
        // With three sketches, A B C A B C passes, but A B C C B A fails at the second run, B C C.
        for (var first = 0; first <= Sketch.All.Count; first++)
            Assert.Equal(Sketch.All.Select(static s => s.Name).Order(), seen.Skip(first).Take(Sketch.All.Count).Order());
        Assert.Equal(0, World.Log.Errors);
    }
}
