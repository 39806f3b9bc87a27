/*
 * Checks how the game's records reach the publisher, with a whole PlayedGame running against a
 * TestPublisher that keeps the requests it hears. Open starts a game with a fixed clock and a
 * storage folder; records are then queued by Send and leave while Run or Until drives the game.
 * Tests set publisher.Now to refuse, delay or lose answers, and publisher.Values to change the
 * configuration asked for at start-up. Some start a second game, to which the folder hands on
 * unsent records and other state. Disposing a game also sends and writes, so the place of a check
 * inside or after the using block matters.
 */
using System.Text.RegularExpressions;

namespace WindingKeep.Server.Tests;

/// <summary>The publisher, if there is one, hears how the game fares: every record once, whatever happens on the way.</summary>
public sealed partial class PublisherTests : ServedFixture
{
    /// <summary>
    /// Fields shared by the records, without braces because a record's own fields follow.
    /// Identifiers are written as # and values that depend on the machine or on running time as *.
    /// The text "gate:2_bonus:True" comes from Values below: the names in abTestingFields, in that
    /// order, each with its value from configs.
    /// </summary>
    const string Common = """
        "appVersion$":"1.0.41","abTestingValue$":"gate:2_bonus:True","abTestingVariable$":"spring","retentionDay$":0,"level$":0,"sessionId":1,"sessionUid":"#","inAppCount":0,"adCount":0,"interAdCount":0,"rewardAdCount":0,"uuid":"#","inAppLtv":0,"maxInApp":0,"ltvIsoCurrencyCode":"unknown","sessionsSum":*,"activeDays":1,"apiId":0,"accountId$$":"1","installVersion$":"1.0.41","installDay$":"2026-03-04","deviceId":"#","deviceOs":"*","deviceName":"*","deviceModel":"*","screenWidth":1080,"screenHeight":1920,"screenDpi":96.0,"deviceGpu":"none","deviceCpu":"*","language":"*","advertisingId":"","idFv":"#"
        """;
    const string Attribution = """
        ,"appsflyerIsFirstLaunch":true,"appsflyerIsRetargeting":false,"appsflyerId":"#","appsflyerMediaSource":"a friend"}
        """;

    /// <summary>
    /// Wall clock of a game started by Open, until a test moves it. In milliseconds it is
    /// 1772625600000, the clientSendTime expected below.
    /// </summary>
    static readonly DateTime noon = new(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc);

    readonly TestPublisher publisher = new() { Values = """{"runningAbTesting":"spring","abTestingFields":["gate","bonus"],"configs":{"gate":2,"bonus":true}}""" };
    /// <summary>
    /// The test framework creates the class anew for each test case, so each case has a folder of
    /// its own.
    /// </summary>
    readonly string kept = Directory.CreateTempSubdirectory("publisher").FullName;

    string DataFile => Path.Combine(kept, "data", "Sdk", "Data.txt");

    /// <summary>
    /// Starts a game and returns when it has finished initialising. Without isTold the publisher's
    /// address stays unset. Settings are new on each call, so what one start leaves for the next
    /// goes through the folder; other names a different one, such as the copy left by a killed
    /// game.
    /// </summary>
    PlayedGame Open(bool isTold = true, string? other = null)
    {
        var settings = new Settings();
        settings.Set("TOS", 1);
        if (isTold) settings.Set(PublisherEntrance.Setting, publisher.Address);
        var game = new PlayedGame(() => Task.FromResult(Server.Access), settings);
        game.World.WallClock = static () => noon;
        // Answers can take long on a busy machine.
        (PublisherEntrance.Of(game.World).Folder, PublisherEntrance.Of(game.World).LongestGoodbye) = (other ?? kept, TimeSpan.FromSeconds(30));
        game.Until(static () => KorvanMain.InitComplete);
        return game;
    }

    static void Send(int count, string name = "step")
    {
        for (var i = 0; i < count; i++) new KEventLog(name + i, null, null).Send();
    }

    List<string> Steps => publisher.Records("/event-log-v2").Where(static record => record.Event == "k_sdk_event_data")
        .Select(static record => record.Data.GetProperty("eventName$").GetString()!).ToList();

    [GeneratedRegex("[0-9a-f]{8}-?[0-9a-f]{4}-?[0-9a-f]{4}-?[0-9a-f]{4}-?[0-9a-f]{12}")]
    private static partial Regex Id();

    /// <summary>
    /// The lookbehind keeps the field name and replaces only its value, so a missing or renamed
    /// field still fails the comparison.
    /// </summary>
    [GeneratedRegex("(?<=\"(deviceOs|deviceName|deviceModel|deviceCpu|language)\":\")[^\"]*|(?<=\"sessionsSum\":)\\d+")]
    private static partial Regex OfThisDevice();

    /// <summary>Compares whole records: the fields of each kind, and the common fields that it counts up.</summary>
    [Fact]
    public void Every_kind_of_record_arrives_to_the_letter()
    {
        // Funnels use the player's local date.
        var today = KTime.DateToString(noon.ToLocalTime());
        (Func<PlainLog> Make, string Event, string Own, (string Before, string After)[] Counted)[] kinds =
        [
            (static () => new KResourceLog(FlowType.Sink, "playBattle", "chapter", "energy", -5, 1), "k_sdk_resource_data",
                """{"flowType$":1,"itemType$":"playBattle","currency$":"energy","itemId":"chapter","amount":0,"currentLevel":1}""", []),
            (static () => new KPropertyLog("hand", "left", -1, null), "k_sdk_property_data", """{"pName$":"hand","pValue$":"left","priority":0}""", []),
            (static () => new KEventLog("found", new() { ["what"] = "a hat" }, 3), "k_sdk_event_data",
                """{"eventName$":"found","paramsStr":"{\"what\":\"a hat\"}","currentLevel":3}""", []),
            (static () => new KSessionLog("pvp", TimeSpan.FromSeconds(61.9), 2), "k_sdk_session_data",
                """{"gameMode$":"pvp","sessionTime":61,"modeTotalTime":61,"currentLevel":2}""", []),
            (static () => new KFilteredFunnelLog("Way", "begin", 0, 1), "k_sdk_funnel_data",
                $$"""{"funnelName$":"Way","funnelDay$":"{{today}}","priority$":0,"action":"begin","currentLevel":1}""", [("apiId\":0", "apiId\":1")]),
            (static () => new KFunnelLog("Way", "arrive", 2, null), "k_sdk_funnel_data",
                $$"""{"funnelName$":"Way","funnelDay$":"{{today}}","priority$":2,"action":"arrive"}""", [("apiId\":0", "apiId\":2")]),
            (static () => new KRetentionLog(noon.Date), "k_sdk_retention_data", """{"localDate":"2026-03-04"}""", [("apiId\":0", "apiId\":1")]),
            (static () => new KLevelLog(3, "easy", LevelStatus.Pass, TimeSpan.FromSeconds(90), 20), "k_sdk_level_data",
                """{"currentLevel$":3,"difficulty$":"easy","status$":1,"duration":90,"failCount":0,"playCount":0,"wave":20}""", [("level$\":0", "level$\":3")]),
            (static () => new KLevelLog(3, "easy", LevelStatus.Fail, TimeSpan.FromSeconds(9), null), "k_sdk_level_data",
                """{"currentLevel$":3,"difficulty$":"easy","status$":3,"duration":9,"failCount":1,"playCount":0}""", [("level$\":0", "level$\":3"), ("apiId\":0", "apiId\":1")]),
            (static () => new KAdLog(AdType.Reward, "revive", "BID", "VN", "net", "med", 4, 0.5, 1.25), "k_sdk_ads_data",
                """{"type$":2,"adWhere$":"revive","typeCount":1,"adPrecision":"BID","adCountry":"VN","adNetwork":"net","adMediation":"med","adRev":0.5,"currentLevel":4}""",
                [("level$\":0", "level$\":3"), ("adCount\":0", "adCount\":1"), ("\"sessionsSum", "\"adLtv\":1.25,\"sessionsSum")]),
            (static () => new KInAppLog("gems", 4.99m, "", "shop", "t1", null, 4), "k_sdk_in_app_data",
                """{"productId$":"gems","where$":"shop","isoCurrencyCode":"USD","transactionId":"t1","localizedPrice":4.99,"currentLevel":4}""",
                [("level$\":0", "level$\":3"), ("inAppCount\":0", "inAppCount\":1"), ("\"adCount\":0", "\"adCount\":1"), ("rewardAdCount\":0", "rewardAdCount\":1"),
                    ("inAppLtv\":0", "inAppLtv\":4.99"), ("maxInApp\":0", "maxInApp\":4.99"), ("unknown", "USD"),
                    ("\"idFv", "\"firstIapDay\":\"2026-03-04\",\"firstIapLevel\":3,\"idFv"), ("\"sessionsSum", "\"adLtv\":1.25,\"sessionsSum")]),
        ];
        using var game = Open();
        // The start sends two records of its own. They have to be in before the kinds are sent,
        // and are skipped below.
        const int before = 2;
        game.Until(() => publisher.Records("/event-log-v2").Count == before);
        // The order of kinds matters, since records count up what later ones carry. apiId counts
        // earlier records of the same kind: start-up used 0 for its funnel record, so "begin" gets
        // 1 and "arrive" 2. The passed level leaves level$ at 3 for the records after it, and the
        // video still says rewardAdCount 0 while the purchase after it says 1.
        foreach (var kind in kinds) kind.Make().Send();
        // This step is out of order, so the funnel drops it.
        new KFilteredFunnelLog("Way", "fly", 5, 1).Send();
        // Waiting for one more record is enough, because the kinds were sent without a frame
        // between them and come in one request.
        game.Until(() => publisher.Records("/event-log-v2").Count > before);

        // The replacements in Counted are applied one after another to Common; [1..^1] then cuts
        // the braces of Own so that its fields can stand in the middle.
        var expected = kinds.Select(static kind => kind.Event + " {"
            + kind.Counted.Aggregate(Common, static (text, count) => text.Replace(count.Before, count.After, StringComparison.Ordinal)) + "," + kind.Own[1..^1] + Attribution);
        var heard = publisher.Records("/event-log-v2").Skip(before)
            .Select(static record => record.Event + " " + OfThisDevice().Replace(Id().Replace(record.Data.GetRawText(), "#"), "*"));
        Assert.Equal(string.Join('\n', expected), string.Join('\n', heard));
        // A batch is an array of texts, and the last one belongs to the last kind. [1..] drops the
        // opening brace, because other fields stand before clientSendTime.
        Assert.EndsWith("""{"clientSendTime":1772625600000,"event":"k_sdk_in_app_data","packageName":"winding-keep","platform":"android","URL":"ADDRESS/event-log-v2"}"""[1..]
            .Replace("ADDRESS", publisher.Address, StringComparison.Ordinal),
            Json.Read<string[]>(publisher.Heard[^1].Body)![^1], StringComparison.Ordinal);
    }

    [Fact]
    public void It_is_told_how_far_a_new_player_comes()
    {
        using var game = Open();
        game.Until(static () => PopupWelcome.Instance is not null);
        PopupWelcome.Instance!.OnCloseBtnClick(false);
        GUIManager.Instance!.GetScreen<ScreenMain>()!.grpChapter.LoadBattle();
        game.Until(static () => PlayedGame.Battle.Mode is TutorialController { gameState: GAMESTATE.TUTORIAL } && PopupLoadingBattle.Instance is null);
        PlayedGame.Battle.Mode!.PressStart();
        // Long enough for the first wave to begin, which is step 2; leaving then leads straight to
        // step 7.
        game.Run(1);
        PlayedGame.Battle.BackToMenu();
        game.Until(static () => LogSendService.Analytics.Count == 0);
        Assert.Equal("Login_FAILED_ASSETBUNDLE_CONFIG Login_LOADED_GAME_CONFIG_FROM_CLIENT Login_StartLoginDevice Login_DoneDeviceAccount Login_LoginResponseOK Login_LoadMainScreen Login_DoneMainScreen "
            + "FTUE_Step_1_training_battle_start FTUE_Step_1_training_battle_start FTUE_Step_2_training_battle_start_wave_1 FTUE_Step_7_training_battle_end",
            string.Join(' ', publisher.Records("/analytics").Select(static step => step.Event)
                .Where(static step => step.StartsWith("Login_", StringComparison.Ordinal) || step.StartsWith("FTUE_", StringComparison.Ordinal))));
    }

    /// <summary>
    /// Records are sent again when the publisher refuses them, when a foreign page answers, or when the answer is lost. They
    /// don't change, so the publisher can recognise repeated ones.
    /// </summary>
    [Theory]
    [InlineData(Mood.Refuses)]
    [InlineData(Mood.Babbles)]
    [InlineData(Mood.Forgets)]
    public void Nothing_is_lost_or_told_twice_even_when_the_game_is_killed(Mood mood)
    {
        var copy = Path.Combine(kept, "killed");
        using (var killed = Open())
        {
            // Lets the records of the start go out before the publisher changes its mood.
            killed.Run(16);
            publisher.Now = mood;
            Send(20);
            killed.Run(31);
            // step19 is the last of the twenty, so once it is in the file the copy holds them all.
            killed.Until(() => File.Exists(DataFile) && File.ReadAllText(DataFile).Contains("step19", StringComparison.Ordinal));
            Directory.CreateDirectory(Path.Combine(copy, "data", "Sdk"));
            File.Copy(DataFile, Path.Combine(copy, "data", "Sdk", "Data.txt"));
            // The copy shows what a killed game leaves behind. What this one still writes while it closes isn't in it.
        }
        publisher.Now = Mood.Listens;
        using var next = Open(other: copy);
        Send(1, "late");
        next.Run(16);
        next.Until(() => Steps.Contains("late0"));
        // The kept records come before the new one and in their old order, each once.
        Assert.Equal([.. Enumerable.Range(0, 20).Select(static i => "step" + i), "late0"], Steps);
        next.Run(40);
        // Had the answer not cleared the queue, the extra 40 seconds could have brought late0 a
        // second time.
        Assert.Single(publisher.Heard, static request => request.Body.Contains("late0", StringComparison.Ordinal));
    }

    [Fact]
    public void Whoever_takes_his_time_to_answer_hears_nothing_twice()
    {
        using var game = Open();
        game.Run(16);
        publisher.Now = Mood.Ponders;
        Send(3);
        game.Run(40);
        Send(3, "later");
        game.Run(40);
        publisher.Now = Mood.Listens;
        game.Until(() => Steps.Count == 6 && LogSendService.Instance.Count == 0);
        // Counts requests, so a batch sent again while the first was still unanswered would be
        // found.
        foreach (var step in Steps) Assert.Single(publisher.Heard, request => request.Body.Contains(step, StringComparison.Ordinal));
    }

    [Fact]
    public void The_last_words_of_a_closed_game_are_not_repeated_by_the_next()
    {
        using (var game = Open())
        {
            // Waits until nothing else is being sent.
            game.Until(() => publisher.Records("/analytics").Exists(static told => told.Event == "af_ConversionDataSuccess") && LogSendService.Analytics.Count == 0);
            publisher.Now = Mood.Ponders;
            TrackingEvent.LogCustomEvent("last_words");
            // Makes sure that the request is on its way, and still unanswered, before the game
            // closes.
            game.Until(() => publisher.Heard.Any(static request => request.Body.Contains("last_words", StringComparison.Ordinal)));
            // The answer comes after the last frame of the game.
            publisher.Now = Mood.Listens;
        }
        // A record still in the file would be sent again by the next start, so the closing game
        // has to take in the answer before it writes.
        Assert.DoesNotContain("last_words", File.ReadAllText(DataFile), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(Mood.Listens)]
    [InlineData(Mood.Refuses)]
    public void Nothing_that_is_told_or_written_down_opens_an_account(Mood mood)
    {
        // Set before the game starts, so sign-in and start-up reports are covered in both moods.
        publisher.Now = mood;
        var said = new List<string>();
        Server.World.Log.Written += (_, text) => said.Add(text);
        string token;
        using (var game = Open())
        {
            game.Until(static () => PlayedGame.IsInMenu);
            token = GameClient.Instance!.AccessToken;
            // The server refuses this request.
            GameClient.Instance.RequestUpgradeCardlevel("nobody");
            Send(3);
            game.Run(31);
            said.AddRange(game.Said);
        }
        said.AddRange(publisher.Heard.Select(static request => request.Body));
        // Runs after the game has closed, so what it wrote last is searched as well.
        said.AddRange(Directory.EnumerateFiles(kept, "*", SearchOption.AllDirectories).Select(File.ReadAllText));
        foreach (var secret in (string[])[token, Server.Access.DeviceID, Server.Access.Key]) Assert.DoesNotContain(said, text => text.Contains(secret, StringComparison.Ordinal));
    }

    /// <summary>Records under trial go to a second address as well, and none are missing at the first.</summary>
    [Fact]
    public void What_is_tried_out_comes_to_a_second_place()
    {
        // With three dollar signs only triple braces are filled in, so the JSON keeps its own. The
        // batch address works, but the one for single records can't be used.
        publisher.Values =
            $$$"""{"configs":{"kCoreAnalyticTesting":true,"kCoreAnalyticTestingBatchUrl":"{{{publisher.Address}}}/batch/trial","kCoreAnalyticTestingSingleUrl":"no address at all"}}""";
        using (var game = Open())
        {
            Send(2);
            game.Until(static () => LogSendService.Instance.Count + LogSendService.Tests.Count == 0);
        }
        Assert.Equal(publisher.Records("/event-log-v2").Select(static record => record.Data.GetRawText()),
            publisher.Records("/trial").Select(static record => record.Data.GetRawText()));
        Assert.Single(publisher.Heard, static request => request.Path == "/event-log-v2");
        // The record that couldn't be sent is kept for the next start.
        Assert.Contains("USER_TOTAL_TIME", File.ReadAllText(DataFile), StringComparison.Ordinal);
    }

    [Fact]
    public void How_long_somebody_played_is_told_when_he_leaves()
    {
        using (var game = Open())
        {
            game.World.WallClock = static () => noon.AddHours(1);
            game.World.IsInBackground = true;
            game.Run(0.1);
            // Time in a minimised window doesn't count as played.
            game.World.WallClock = static () => noon.AddHours(2);
            // From noon to one o'clock makes 3600 seconds. Had the hour in the background counted
            // too, the sum would be at least 7200.
            Assert.InRange(PlayTimeCheckService.SessionsSum, 3600, 7199);
        }
        // A record sent by itself comes as an object whose data field is again a JSON text, so it
        // is read twice.
        var (_, body) = Assert.Single(publisher.Heard, static request => request.Path == "/event-log-v2");
        var record = Json.Read<JsonElement>(Json.Read<JsonElement>(body).GetProperty("data").GetString()!);
        Assert.Equal("USER_TOTAL_TIME", record.GetProperty("gameMode$").GetString());
        // Time on the title counts as well.
        Assert.InRange(record.GetProperty("sessionTime").GetInt32(), 3600, 7199);
        // The backslash matches only a record waiting to be sent, whose quotes are escaped because
        // it is JSON inside JSON. The name by itself may stand elsewhere in the file.
        Assert.DoesNotContain("USER_TOTAL_TIME\\", File.ReadAllText(DataFile), StringComparison.Ordinal);
    }

    /// <summary>The game sends the player's properties when it next asks the publisher for its values.</summary>
    [Fact]
    public void Banners_come_as_one_sum_and_what_is_said_of_the_player_by_name_has_the_last_word()
    {
        using (var game = Open())
        {
            // Three times 0.25 makes the 0.75 expected below. Only the second call gives the last
            // argument, and its 4 has to outlast the null after it.
            for (var i = 0; i < 3; i++) BannerLogStatistic.Instance.Log("menu", "BID", "VN", "net", "med", 0.25, i == 1 ? 4 : null);
            KPlayerInfoRepo.SelfDefine.AddProperties(new() { ["level"] = 7, ["hand"] = "left", ["mood"] = "good" });
            KPlayerInfoRepo.SelfDefine.RemoveProperty("mood");
            // This record carries level 5, but the level 7 given by name has to win when the
            // properties are sent.
            DWHLog.Instance.PropertyLog(5, "hand", "left", 1);
            game.World.IsInBackground = true;
            game.Run(0.1);
            game.Until(static () => LogSendService.Instance.Count == 0);
        }
        var told = publisher.Records("/event-log-v2");
        var banner = Assert.Single(told, static record => record.Event == "k_sdk_ads_data").Data;
        Assert.Equal((0.75, 4, 1), (banner.GetProperty("adRev").GetDouble(), banner.GetProperty("adLtv").GetDouble(), banner.GetProperty("typeCount").GetInt32()));
        Assert.Equal(5, Assert.Single(told, static record => record.Event == "k_sdk_property_data").Data.GetProperty("level$").GetInt32());
        using var next = Open();
        // Last picks the request of the second start; the first one asked before these properties
        // were set.
        var asked = Json.Read<JsonElement>(publisher.Heard.Last(static request => request.Path.EndsWith("get-config", StringComparison.Ordinal)).Body).GetProperty("properties");
        Assert.Equal(("android", 7, "left", false),
            (asked.GetProperty("platform").GetString(), asked.GetProperty("level").GetInt32(), asked.GetProperty("hand").GetString(), asked.TryGetProperty("mood", out _)));
    }

    [Fact]
    public void Without_an_address_nobody_is_told_and_only_the_latest_are_kept()
    {
        long size = 0;
        for (var visit = 0; visit < 3; visit++)
        {
            using (var game = Open(isTold: false))
            {
                Send(300);
                game.Run(31);
                // During the first visit nothing may be written until the game closes; later
                // visits find the file of the one before.
                Assert.False(File.Exists(DataFile) && visit == 0);
                // Each visit sends 300 records, yet 101 remain, even when the visit before has
                // left stored ones behind.
                Assert.Equal((101, 0), (LogSendService.Instance.Count, LogSendService.Analytics.Count));
            }
            var now = new FileInfo(DataFile).Length;
            // About the same size after each visit shows that stored records don't pile up.
            if (visit > 0) Assert.InRange(now, size - 500, size + 500);
            size = now;
        }
        Assert.Empty(publisher.Heard);
        var stored = File.ReadAllText(DataFile);
        Assert.DoesNotContain(Server.Access.DeviceID, stored, StringComparison.Ordinal);
        Assert.DoesNotContain(Server.Access.Key, stored, StringComparison.Ordinal);
        Assert.DoesNotContain("$type", stored, StringComparison.Ordinal);
    }

    /// <summary>
    /// The result is 1 if the wanted version is newer, and only parts that both have are compared:
    /// 1.5 beats 1.4.9 at the second part, while 1.2 and 1.2.7 count as equal. A wanted version
    /// that can't be read gives -1, as if it were older.
    /// </summary>
    [Theory]
    [InlineData("1.5", "1.4.9", 1)]
    [InlineData("1.2", "1.2.7", 0)]
    [InlineData("1.4", "1.5", -1)]
    [InlineData("1.x", "1.0", -1)]
    [InlineData("", "1.0", -1)]
    public void Versions_are_compared_as_far_as_both_go(string wanted, string own, int result) => Assert.Equal(result, CorePopupForceUpdate.CompareVersion(wanted, own));

    /// <summary>After an unusable answer the values of the last start remain.</summary>
    [Fact]
    public void The_publisher_switches_things_from_afar_and_asks_for_a_newer_game()
    {
        publisher.Values = """{"configs":{"androidShowInter":true,"k_core_popupUpdate_minVersion_android":"9.0"}}""";
        // The game is at 1.0.41, below the wanted 9.0, so the popup is there as soon as start-up
        // ends.
        using (Open()) Assert.Equal((true, false), (KorvanRemoteConfig.instance.androidShowInter, KorvanPopupForceUpdate.Instance is null));
        // This is valid JSON without content. The switch and the wanted version have to come from
        // what the last start stored.
        publisher.Values = "null";
        using var next = Open();
        Assert.True(KorvanRemoteConfig.instance.androidShowInter);
        next.Run(1);
        next.World.Input.KeyDown(Key.Escape);
        next.Run(1);
        Assert.NotNull(KorvanPopupForceUpdate.Instance);
        // No store is named, so the press answers with a message.
        next.Player.Finger.Tap("Update");
        Assert.Contains(PopupManager.instance!.activePopups, static popup => popup is PopupMessage);
        // Signing out doesn't get around the popup.
        GameClient.Instance!.LogOut();
        next.Until(static () => PlayedGame.IsInMenu);
        next.Run(5);
        Assert.NotNull(KorvanPopupForceUpdate.Instance);
    }

    [Fact]
    public void What_the_publisher_leaves_empty_is_as_if_he_had_not_named_it()
    {
        // A null name is skipped without leaving a separator, so the text is just "gate:2", and a
        // null minimum version may not cause an error.
        publisher.Values = """{"abTestingFields":[null,"gate"],"configs":{"gate":2,"k_core_popupUpdate_minVersion_android":null}}""";
        using var game = Open();
        Send(1);
        game.Until(() => Steps.Count == 1);
        Assert.Equal("gate:2", KorvanConfig.AbTestingString);
        Assert.DoesNotContain(game.Said, static said => said.StartsWith("Error", StringComparison.Ordinal));
    }

    public override void Dispose()
    {
        publisher.Dispose();
        Directory.Delete(kept, recursive: true);
        base.Dispose();
    }
}
