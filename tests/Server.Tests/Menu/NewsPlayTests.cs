/*
 * Checks the popups that bring news, the reminders and a restart in another language. The tests
 * hand their steps to Play, which starts a server and a game in the folder and finally checks that
 * nothing was logged as an error. Most steps write straight into the account to set the scene,
 * then let time pass with Run or Until, because the game only moves on in those calls. Popups are
 * found through their static Instance, which is null while none is open.
 */
namespace WindingKeep.Server.Tests;

/// <summary>What the menu announces and reminds of in the first days, and a game that restarts in another language.</summary>
public sealed class NewsPlayTests : InstalledGame
{
    [Fact]
    public void Stars_of_a_day_fly_into_the_sky_and_days_to_come_are_closed() => Play(game =>
    {
        game.Until(static () => Player.CanPress("LoginCalendar"));
        game.Run(1);
        game.Player.Finger.Tap("LoginCalendar");
        game.Run(1);
        game.Player.Finger.Tap("Day2");
        // Pressing a day that hasn't come only shows a hint to wait.
        Assert.True(Finger.Reads("Popup7DayWaitNextDay"));
        var rows = PopupLoginAchievement.Instance!.Object.GetAllInChildren<TaskRow>();
        Assert.Equal((3, Localization.Get("BtnClaim")), (rows.Count(static row => row.Object.ActiveInHierarchy), rows[0].Button.Text));
        // Calls the button's action directly, without a finger that would have to find the right
        // one of several rows.
        rows[0].Button.Clicked!();
        game.Until(static () => PopupNhanThuongChung.Instance is not null);
        game.Until(static () => PopupNhanThuongChung.Instance is null);
        // The sky still shows the old number when the reward popup has closed. It changes to 4
        // only when the stars have arrived, at most 3 seconds later.
        Assert.DoesNotContain("4", Sky());
        game.Run(3);
        Assert.Contains("4", Sky());
        Assert.Equal(4, PlayedGame.Account.gamer!.loginAchievementData!.missionProgress);
        // The claimed row stays in its place, so that no other one moves under the finger.
        Assert.Equal((0, Localization.Get("Claimed")), (rows[0].Object.SiblingIndex, rows[0].Button.Text));

        static List<string> Sky() => Finger.Read(PopupLoginAchievement.Instance!.Object.FindChild("Panel/Content/Sky")!);
    });

    [Fact]
    public void A_new_chapter_is_announced_once() => Play(game =>
    {
        foreach (var lesson in PlayedGame.Account.tutorialInfors!.infor) lesson.stats = TutorialStats.Done;
        PlayedGame.Account.OpenChapter(1);
        Announce();
        PopupNewChapter.Instance!.OnBackBtnClick();
        game.Run(3);
        game.Player.Finger.Tap("Continue");
        game.Run(1);
        // The same news is queued a second time, and the queue must drop it without opening the
        // popup.
        Announce();
        Assert.Null(PopupNewChapter.Instance);

        // AddNewFeature only puts the news into the queue, and CheckQueuePopup decides whether it
        // may open. It opens within that call, so the caller can look at Instance without running
        // a frame.
        static void Announce()
        {
            PopupManager.instance!.AddNewFeature(FeatureType.NewChapter);
            PopupManager.instance.CheckQueuePopup();
        }
    });

    [Fact]
    public void Whoever_presses_what_is_locked_learns_what_opens_it() => Play(game =>
    {
        ScreenMain.SayWhatOpens(EventModeType.BattlePass);
        Assert.True(Finger.Reads("Clear chapter 1 to unlock the pass"));
    });

    /// <summary>
    /// Puts the conditions for the merchant to the test one after another. Each refusal is followed
    /// by lifting its cause, so the True at the end shows that nothing else had kept him away.
    /// </summary>
    [Fact]
    public void The_merchant_comes_only_to_a_quiet_home_after_a_battle_and_neither_to_beginners_nor_to_an_empty_purse() => Play(game =>
    {
        var account = PlayedGame.Account;
        // The offer never expires, so its time can't be the reason for a refusal.
        account.ListOffers!.Add(new OfferStoreData { PackageName = "Booster_Stormeye", Type = OfferType.BoosterOffer, ExpireTime = DateTime.MaxValue });
        account.chapterDatas![0].numPlays = 5;
        // Five plays are on record, but no battle has been fought since the game started.
        Assert.False(Comes());
        game.StartBattle();
        account.chapterDatas![0].numPlays = 4;
        BattleFlow.Leave(new ResultInfor(ResultBattle.LOSE, 0, 0, 0, 0));
        game.Run(0.5);
        // Now a battle has ended, but with 4 plays the player still counts as a beginner. Setting
        // 5 below lifts that.
        Assert.False(Comes());
        account.chapterDatas![0].numPlays = 5;
        var hint = PopupSmartHint.Creat(HintType.UpgradeCard, null);
        // An open hint alone is enough to keep the merchant away, and so is the shop screen after
        // it.
        Assert.False(Comes());
        hint!.OnCloseBtnClick(false);
        ScreenMain.instance!.mainScroll.GoToPanel(ScreenMain.Shop, atOnce: true);
        Assert.False(Comes());
        ScreenMain.instance.mainScroll.GoToPanel(ScreenMain.Home, atOnce: true);
        var money = account.pocketMoney!.Money;
        account.pocketMoney.Money = 0.01m;
        // With 0.01 in the purse he stays away although all else is right.
        Assert.False(Comes());
        account.pocketMoney.Money = money;
        Assert.True(Comes());

        static bool Comes()
        {
            PopupManager.instance!.AddNewFeature(FeatureType.NewOffer);
            PopupManager.instance.CheckQueuePopup();
            return PopupNewOffer.Instance is not null;
        }
    });

    /// <summary>Neither the back key nor an early press closes the popup.</summary>
    [Fact]
    public void Something_new_flies_to_its_place_when_the_chains_have_burst() => Play(game =>
    {
        // The popup ignores the click and the back key half a second after it opened, and is still
        // there at 2 seconds. After 3.5 seconds in all, the button Go works and the popup leaves
        // within 1.5 seconds.
        var news = PopupUnlockNewFeature.Creat(FeatureType.UnlockTalent);
        game.Run(0.5);
        news.OnClick();
        news.OnBackBtnClick();
        game.Run(1.5);
        Assert.Same(news, PopupUnlockNewFeature.Instance);
        game.Run(1.5);
        game.Player.Finger.Tap("Go");
        game.Run(1.5);
        Assert.Null(PopupUnlockNewFeature.Instance);

        PopupUnlockNewFeature.Creat(FeatureType.UnlockTalent);
        // Waits the same 3.5 seconds as the three runs above, this time to close the popup with
        // the Enter key.
        game.Run(3.5);
        game.World.Input.KeyDown(Key.Enter);
        game.Run(1.5);
        Assert.Null(PopupUnlockNewFeature.Instance);
    });

    /// <summary>The question about the saved battle comes before any news, so that the player doesn't think the battle lost.</summary>
    [Fact]
    public void In_another_language_the_battle_still_waits() => Play(game =>
    {
        // The lessons are finished by requests, so that the server knows of them and they are
        // still done when the restarted game signs in again.
        foreach (var stage in Enum.GetValues<TutorialStage>())
            GameClient.Instance!.Ask(TrainingRequests.FinishLesson, new DoneStepTutorialRequest { stage = stage, step = 2 }, static _ => { });
        // Forgets whether the new chapter was announced. Otherwise PopupNewChapter could be
        // missing below just because it had been shown before.
        game.World.Settings.Delete(PlayePrefKey.Of("NewChapter", PlayedGame.Account));
        game.StartBattle();
        game.WinWave();
        var wave = PlayedGame.Battle._waveController.stageNum;
        Assert.True(ConfigManager.SetLanguage("Arabic"));
        GameClient.Instance!.RestartGame();
        game.Until(static () => PlayedGame.IsInMenu && PopupConfirm.Instance is not null);
        game.Run(1);
        // The question about the battle is open while the news is not, and its text is already
        // found in the new language.
        Assert.Equal(("Arabic", true, null), (ConfigManager.language, Finger.Reads("PlaySaveBattle"), PopupNewChapter.Instance));
        PopupConfirm.Instance!.OnYesClick();
        game.Until(static () => PlayedGame.State == GAMESTATE.CHOOSETOWER);
        Assert.Equal(wave, PlayedGame.Battle._waveController.stageNum);
    });

    /// <summary>
    /// Keeps the titles of the reminders in the order in which they are shown, and leaves out their
    /// texts.
    /// </summary>
    sealed class Notes : List<string>, INotifier
    {
        public void Show(string title, string text) => Add(title);
    }

    [Fact]
    public void Whoever_puts_the_game_aside_is_reminded_and_whoever_is_there_is_not() => Play(game =>
    {
        var (now, said, reminders) = (game.World.UtcNow, new Notes(), NotificationManager.Instance!);
        // The clock reads the variable, so each later change of now moves the game's time.
        game.World.WallClock = () => now;
        reminders.Notifier = said;
        PlayedGame.Account.gamer!.TheLuc!.Val = 0;
        reminders.SetTheLucNoti();
        // With no stamina left, the reminder is due after 10800 seconds, which is 3 hours.
        Assert.Equal(now.AddSeconds(10800), reminders.Reminders[NotificationManager.idTheLuc].Due);
        PlayedGame.Account.chestDatas = [new ChestData { Name = "Chest_Epic", LastClaimFreeChest = GameClient.Instance!.ServerTime.AddHours(-1) }];
        Leave(true);
        // The chest was claimed an hour ago and is free 24 hours after a claim, so 23 hours
        // remain. The tolerance of 0.01 hours is 36 seconds, as the claim was set by the server's
        // clock.
        Assert.Equal(23, (reminders.Reminders[NotificationManager.idFreeEpicChest].Due - now).TotalHours, 0.01);
        Leave(false);
        PlayedGame.Account.chestDatas[0].LastClaimFreeChest = now.AddHours(-80);
        Leave(true);
        // After 80 hours the chest has long been free. The reminder then comes 1200 seconds after
        // leaving, not at once.
        Assert.Equal(now.AddSeconds(1200), reminders.Reminders[NotificationManager.idFreeEpicChest].Due);
        Leave(false);
        // Coming back cancels the reminders that leaving had set. The one for stamina was set by
        // its own call and stays.
        Assert.Equal([NotificationManager.idTheLuc], reminders.Reminders.Keys);
        now = now.AddHours(4);
        game.Run(0.1);
        // Four hours on, the stamina reminder was due after 3, but the player is there, so nothing
        // is shown.
        Assert.Empty(said);
        Leave(true);
        now = now.AddHours(25);
        game.Run(0.1);
        // After 25 hours away, the chest and the 24-hour reminder are due, and the one for stamina
        // isn't made up for. Both fall into the same run, so the titles are sorted before
        // comparing.
        Assert.Equal([Localization.Get("Noti_Free_Epic_Chest_Name"), Localization.Get("Noti_24h_Name")], said.Order());

        void Leave(bool isLeft)
        {
            game.World.IsInBackground = isLeft;
            // The game notices the change of the flag only when it runs.
            game.Run(0.1);
        }
    });

    /// <summary>Scripts stand in for the programs of the desktop and write down their arguments.</summary>
    [Fact]
    public void Whoever_closes_the_game_is_reminded_by_the_desktop_until_he_comes_back()
    {
        // The desktop programs and the file modes used here belong to Linux, so elsewhere the test
        // ends at once.
        if (!OperatingSystem.IsLinux()) return;
        var desktop = Directory.CreateTempSubdirectory("desktop").FullName;
        foreach (var program in (string[])["systemd-run", "systemctl"])
        {
            var script = Path.Combine(desktop, program);
            // Each call writes to a file named after its own process, so calls don't overwrite one
            // another. The file gets its final name only when it is complete, so Told never reads
            // half of one.
            File.WriteAllText(script, """
                #!/bin/sh
                printf '%s|' "$@" > "$0.$$"
                mv "$0.$$" "$0.$$.told"
                """);
            File.SetUnixFileMode(script, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        }
        var now = new DateTime(2026, 12, 24, 20, 15, 0, DateTimeKind.Utc);
        Play(game =>
        {
            game.World.WallClock = () => now;
            NotificationManager.Instance!.Notifier = new Desktop.DesktopNotifier(desktop);
            // A new notifier first stops the timers of all five reminders, in a single call.
            Assert.Equal(["--user|--quiet|stop|" + string.Concat(new[] { 1000, 1024, 1072, 1144, 1113 }.Select(static id => $"winding-keep-reminder-{id}.timer|"))],
                Told("systemctl", 1));
            NotificationManager.Instance.Notifier.ShowAt(now.ToLocalTime(), 7, "--\"$HOME\"", "`rm` \n;");
            // The local time is turned back into UTC. The dollar is doubled because systemd would
            // replace a variable in the command, and the lone -- keeps a title that starts with
            // dashes from being read as an option.
            Assert.Equal(["--user|--quiet|--collect|--unit=winding-keep-reminder-7|--on-calendar=2026-12-24 20:15:00 UTC|notify-send|--app-name=Winding Keep|--|--\"$$HOME\"|`rm` \n;|"], Told("systemd-run", 1));
        });
        // One of the five calls is the reminder 7 from above, so closing the game must have added
        // four.
        var told = Told("systemd-run", 5);
        // The days follow from the hours in the names: from the 24th, 24 hours lead to the 25th,
        // 72 to the 27th and 144 to the 30th.
        foreach (var (id, text, day) in ((int, string, int)[])[(1024, "Noti_24h", 25), (1072, "Noti_72h", 27), (1144, "Noti_144h", 30)])
            Assert.Contains(told, words => words.Contains($"-{id}|--on-calendar=2026-12-{day} 20:15:00 UTC|notify-send|", StringComparison.Ordinal));
        Directory.Delete(desktop, recursive: true);

        List<string> Told(string program, int count)
        {
            // The scripts run in processes of their own and may finish later than the call that
            // started them, so this waits up to 30 seconds for enough files.
            Assert.True(SpinWait.SpinUntil(() => Directory.GetFiles(desktop, program + ".*.told").Length >= count, TimeSpan.FromSeconds(30)));
            return Directory.GetFiles(desktop, program + ".*.told").Select(File.ReadAllText).ToList();
        }
    }
}
