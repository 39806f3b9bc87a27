/*
 * Checks how tables and texts get from raw JSON and CSV into ConfigManager and Localization, and
 * what stays in force when they are damaged. The function passed to LoadConfigs_Client plays the
 * download: it gets a table's name and returns its bytes, or null to leave the built-in table in
 * place. Results are read through static members, so a world must be entered first. Broken
 * downloads are logged and replaced by built-in tables, while broken built-in tables stop the
 * loading. The last tests cover critical hits and the object pool.
 */
using System.Text;

namespace WindingKeep.Tests;

public class TableTests
{
    static Tuning Tune(string json) => new(Json.Tree(Encoding.UTF8.GetBytes(json)));

    [Fact]
    public void Tuning_values_are_strict_about_how_numbers_are_written()
    {
        // The strict readers go by the notation: 1 is no decimal and 1.0 is no whole number.
        // 8589934592 is 2 to the 33rd, too large for an int but fine for a long. The fallback is
        // used for an absent name, not for a wrong value.
        var tuning = Tune("""{ "whole": 1, "decimal": 1.0, "text": "2", "list": [1], "yes": true, "large": 8589934592 }""");
        Assert.Equal((1, 1f, 8589934592, 7), (tuning.Int("whole", 0), tuning.Decimal("decimal", 0), tuning.Long("large", 0), tuning.Int("absent", 7)));
        foreach (var wrong in (Action[])[() => tuning.Int("decimal", 0), () => tuning.Decimal("whole", 0), () => tuning.Int("large", 0),
            () => tuning.Int("text", 0), () => tuning.Bool("whole", false), () => tuning.Element("whole", 0)])
            Assert.Throws<InvalidDataException>(wrong);
        // Lenient reading turns the text "2" into 2 and 1.0 into 1. A value that can't be a number
        // gives -1 and not the fallback 0, so it can be told from an absent one.
        Assert.Equal((2, -1, -1, 1), (tuning.LenientInt("text", 0), tuning.LenientInt("yes", 0), tuning.LenientInt("list", 0), tuning.LenientInt("decimal", 0)));
    }

    /// <summary>
    /// Fractions are cut towards zero, so -2.9 gives -2. 4294967301 is 2 to the 32nd plus 5, and
    /// the whole number wraps round to 5 while the decimal keeps its size. A written null counts as
    /// unreadable, not as absent.
    /// </summary>
    [Theory]
    [InlineData("0.1", 0, 0.1f)]
    [InlineData("-2.9", -2, -2.9f)]
    [InlineData("1e2", 100, 100f)]
    [InlineData("4294967301", 5, 4294967301f)]
    [InlineData("\"7\"", 7, 7f)]
    [InlineData("true", -1, -1f)]
    [InlineData("{}", -1, -1f)]
    [InlineData("null", -1, -1f)]
    public void Lenient_tuning_values_make_the_best_of_what_stands_there(string written, int whole, float @decimal)
    {
        var tuning = Tune($$"""{ "value": {{written}} }""");
        Assert.Equal((whole, @decimal), (tuning.LenientInt("value", 0), tuning.LenientDecimal("value", 0)));
    }

    [Fact]
    public void No_mastery_sells_twice_what_a_tower_can_only_have_once()
    {
        using var world = GameWorlds.Make().Entered();
        ConfigManager.LoadConfigs_Client();
        foreach (var tower in ConfigManager.towerConfig.towerConfigInfos)
        {
            // Collects, in order, only the steps whose attribute a tower can use once; other
            // attributes may repeat along the path.
            var once = tower.masteryAttributesRight.ConvertAll(static step => step.towerAtb.attributeType)
                .FindAll(static type => type is AttributeType.Mas_PiercingKnives or AttributeType.Mas_Boomerang
                    || ConfigManager.IsGoldAttribute(type) || ConfigManager.IsEventAttribute(type));
            // Distinct keeps the first of each value in order, so the two sequences match exactly
            // when nothing is repeated.
            Assert.Equal(once.Distinct(), once);
        }
    }

    [Fact]
    public void A_broken_download_leaves_the_built_in_tables_in_force()
    {
        using var world = GameWorlds.Make().Entered();
        world.Log.Written += (_, _) => { };
        // Only the talents come from this download; the ten chapters show that tables answered
        // with null are still the built-in ones.
        ConfigManager.LoadConfigs_Client(name => name == "TalentConfig" ? """{ "talents": [{ "codeName": "News" }] }"""u8.ToArray() : null);
        Assert.NotNull(ConfigManager.GetTalentConfigInfo("News"));
        Assert.Equal(10, ConfigManager.chapterConfigs._allChapterInfors.Count);

        // One unreadable table discards the whole download. The empty talent list sent with it is
        // valid, yet the built-in talent ATK is found afterwards. The failure is logged once and
        // loading still counts as done.
        ConfigManager.LoadConfigs_Client(name => name == "ShopConfig" ? "{ not json"u8.ToArray() : name == "TalentConfig" ? """{ "talents": [] }"""u8.ToArray() : null);
        Assert.NotNull(ConfigManager.GetTalentConfigInfo("ATK"));
        Assert.True(ConfigManager.loaded && world.Log.Errors == 1);
    }

    [Fact]
    public void What_a_new_download_leaves_out_stays_as_it_was()
    {
        using var world = GameWorlds.Make().Entered();
        // This table names no chapters and no languages, so the chapter list is empty and English
        // alone is supported.
        ConfigManager.LoadConfigs_Client(name => name == "otherConfig" ? """{ "showBots": [], "afkRewards": { "Rune": 7 } }"""u8.ToArray() : null);
        Assert.Empty(ConfigManager.chapterConfigs._allChapterInfors);
        Assert.Equal(["English"], ConfigManager.supportLangues);
        // The second table has no afkRewards, so the 7 from the load before must survive. Zero
        // bytes for ShopConfig count as no download and don't empty the shop.
        ConfigManager.LoadConfigs_Client(name => name == "otherConfig" ? """{ "showBots": [] }"""u8.ToArray() : name == "ShopConfig" ? [] : null);
        Assert.Equal(7, ConfigManager.afkRewards!.GetRune());
        Assert.NotEmpty(ConfigManager.shopConfig.chestInfos);
    }

    /// <summary>With 0 a server switches off news about common cards.</summary>
    [Theory]
    [InlineData(3, "Magic", 6, true)]
    [InlineData(3, "Magic", 5, false)]
    [InlineData(0, "Magic", 6, false)]
    [InlineData(0, "Sniper", 5, true)]
    public void A_clan_hears_about_some_levels_of_cards(int every, string card, int level, bool isNews)
    {
        using var world = GameWorlds.Make().Entered();
        // With 3, level 6 of Magic is news and level 5 isn't. Sniper doesn't follow this number:
        // its level 5 is news even with 0.
        ConfigManager.LoadConfigs_Client(name => name == "otherConfig" ? Encoding.UTF8.GetBytes($$"""{ "showBots": [], "NormalCardLevelShare": {{every}} }""") : null);
        Assert.Equal(isNews, ConfigManager.IsLevelNews(ConfigManager.towerConfig.GetTowerConfigInfor(card)!, level));
    }

    [Theory]
    [InlineData("Arabic", "Arabic")]
    [InlineData("Klingon", "English")]
    [InlineData("../../etc/passwd", "English")]
    public void The_game_speaks_the_chosen_language_as_far_as_it_can(string chosen, string spoken)
    {
        using var world = GameWorlds.Make().Entered();
        Assert.Equal(chosen == spoken, ConfigManager.SetLanguage(chosen));
        // Writing the setting directly goes round the check in SetLanguage, as a stored value from
        // elsewhere could. Loading must then settle on English by itself, without logging an
        // error, even when the name looks like a path.
        world.Settings.Set("language", chosen);
        ConfigManager.LoadConfigs_Client();
        Assert.Equal((spoken, spoken), (ConfigManager.language, Localization.language));
        Assert.Equal(0, world.Log.Errors);
    }

    /// <summary>
    /// Each table is wrong in another way: a number where a list belongs, an object for the deck, a
    /// word for a number, and a list at the root.
    /// </summary>
    [Theory]
    [InlineData("""{ "showBots": 5 }""")]
    [InlineData("""{ "showBots": [], "DeckDefault": { } }""")]
    [InlineData("""{ "showBots": [], "NumChapter": "ten" }""")]
    [InlineData("""[]""")]
    public void A_broken_download_of_the_loose_values_gives_way_to_the_built_in_ones(string table)
    {
        using var world = GameWorlds.Make().Entered();
        // The texts are answered with zero bytes, which must neither log a second error nor clear
        // the built-in texts.
        ConfigManager.LoadConfigs_Client(name => name == "otherConfig" ? System.Text.Encoding.UTF8.GetBytes(table) : name.StartsWith("Localization") ? [] : null);
        Assert.Equal((10, 1), (ConfigManager.chapterConfigs._allChapterInfors.Count, world.Log.Errors));
        // A missing text comes back as its key, so any other answer proves that the texts were
        // loaded.
        Assert.NotEqual("ok", Localization.Get("ok"));
    }

    [Fact]
    public async Task The_program_reads_tables_and_texts_beside_its_first_picture()
    {
        // The world isn't entered here: Load must work from the world it is given. It is entered
        // only afterwards, for the static lookups below.
        using var world = GameWorlds.Make();
        await WindingKeepGame.Load(world);
        world.Frame(Clock.UsualFrame);
        using var scope = world.Enter();
        Assert.True(AccountEntrance.Of(world).IsOpen);
        Assert.NotEqual("quit_confirm_msg", Localization.Get("quit_confirm_msg"));
    }

    [Fact]
    public void Broken_built_in_tables_name_their_file()
    {
        var resources = new Resources();
        // A sound otherConfig lets the loading get as far as the broken item table.
        resources.Add("Configs/otherConfig", new TextAsset("otherConfig", """{ "showBots": [] }"""u8.ToArray()));
        resources.Add("Configs/ItemConfig", new TextAsset("ItemConfig", """{ "items": 5 }"""u8.ToArray()));
        using var world = new World(resources: resources).Entered();
        // There is nothing left to fall back on, so the error reaches the caller, with the file's
        // name in it, and loaded stays false.
        Assert.Contains("ItemConfig", Assert.Throws<InvalidDataException>(() => ConfigManager.LoadConfigs_Client()).Message);
        Assert.False(ConfigManager.loaded);
    }

    [Fact]
    public async Task A_damaged_game_says_which_file_is_broken_and_ends()
    {
        var content = GameContent.Load(ContentFolder.Path);
        // Adding under the same path replaces the sound table. The content is loaded afresh for
        // this test, so the damage stays in this world.
        content.Add("Configs/ItemConfig", new TextAsset("ItemConfig", """{ "items": 5 }"""u8.ToArray()));
        using var world = new World(resources: content);
        var said = new List<string>();
        // Error texts are collected so that the test can demand exactly one.
        world.Log.Written += (level, text) => { if (level == LogLevel.Error) said.Add(text); };
        using (world.Enter()) WindingKeepGame.Begin(world);
        await WindingKeepGame.Load(world);
        // Sixty frames are one second of play, time for the message to be on screen before it is
        // read.
        for (var i = 0; i < 60; i++) world.Frame(Clock.UsualFrame);
        using var scope = world.Enter();
        Assert.Contains("ItemConfig", Assert.Single(said));
        Assert.Contains(Finger.Read(world.Find<PopupConfirm>()!.Object), static text => text.StartsWith("Some files of the game are") && text.Contains("ItemConfig"));
        // Agreeing to the message is what ends the program; until then the player can read which
        // file is broken.
        world.Find<PopupConfirm>()!.OnYesClick();
        Assert.True(world.HasQuit);
    }

    [Fact]
    public void Texts_fall_back_to_the_first_language_and_then_to_their_key()
    {
        using var world = new World().Entered();
        // The rows mix both line endings and cover a quoted comma, doubled quotes, a line break
        // inside quotes and a written \n that becomes a real one. The row "c Mobile" wins over the
        // later plain row "c", so the order of the two doesn't matter.
        Assert.True(Localization.LoadCSV("KEY,English,Arabic\r\na,\"one, \"\"two\"\"\",واحد\nb,line\\nbreak,\nc Mobile,small,\nc,large,\nd,\"over\nlines\"\n{0} of,{0} of {1},"u8.ToArray()));
        Assert.Equal(("one, \"two\"", "line\nbreak", "small", "over\nlines", "nothing"),
            (Localization.Get("a"), Localization.Get("b"), Localization.Get("c"), Localization.Get("d"), Localization.Get("nothing")));
        // The text has two places but only one argument is given, so it comes back unfilled and
        // nothing is thrown.
        Assert.Equal("{0} of {1}", Localization.Format("{0} of", 1));

        // Merging adds a language to the loaded rows. Only "a" has a Vietnamese text, so "b" still
        // shows the first language, English.
        Assert.True(Localization.LoadCSV("KEY,Vietnamese\na,một"u8.ToArray(), merge: true));
        Localization.SelectLanguage("Vietnamese");
        Assert.Equal(("một", "line\nbreak"), (Localization.Get("a"), Localization.Get("b")));
        Localization.language = "Arabic";
        // Texts may be looked up in every frame, so a hundred lookups must not allocate at all.
        // The lambda is static so that it captures nothing itself.
        Assert.Equal(0, Allocated.By(static () =>
        {
            for (var i = 0; i < 100; i++) Localization.Get("a");
        }));
        Assert.True(Localization.IsRTLLanguage());
        // An empty cell counts as missing: "b" has no Arabic text and falls back to English.
        Assert.Equal(("واحد", "line\nbreak"), (Localization.Get("a"), Localization.Get("b")));
    }

    [Fact]
    public void Cards_talents_and_blessings_make_the_critical_hits()
    {
        using var world = GameWorlds.Make().Entered();
        var user = new UserInfo { listTower = [new TowerData { codeName = "Crossbow", towerCardLevel = 1 }] };
        // At card level 1 there is no chance of a critical hit, and the damage stands at its base
        // of 200.
        Assert.Equal((0f, 200f), (user.GetCritRate(), user.GetCritDamage()));
        user.listTower[0].towerCardLevel = 5;
        user.talentData = new TalentData { talentInfos = [new TalentInfo { codeName = "CritDMG", currentLv = 1 }] };
        Assert.Equal(0.6f, user.GetCritRate(), 4);
        // The talent is added to 202, which is the base of 200 and 2 more that come without it.
        Assert.Equal(202f + ConfigManager.GetStatsTalent("CritDMG", 1), user.GetCritDamage(), 3);
        user.listTower[0].masteryRightLevel = 3;
        // The third step of the right-hand mastery adds a blessing of 1000, the only one this user
        // has.
        Assert.Equal([(AttributeType.Mas_AtkBlessing, 1000)], user.GetBlessingAttribute(true, true).Select(b => (b.attributeType, b.value[0])));
    }

    [Fact]
    public void Pools_hand_out_the_oldest_and_forget_the_destroyed()
    {
        using var world = new World().Entered();
        var template = new Template("Effects/Test", _ => { });
        var (first, second) = (SimplePool.Spawn(template), SimplePool.Spawn(template));
        SimplePool.Despawn(first);
        // Returning the same object twice must store it once, or two later callers would share it.
        // The count of 2 below proves this.
        SimplePool.Despawn(first);
        SimplePool.Despawn(second);
        Assert.Equal(2, SimplePool.GetStackCount(template));
        // The destroyed object is the oldest in the pool. Spawn has to pass over it and hand out
        // the second; after that the pool is empty and a new one is made.
        first.Destroy();
        Assert.Same(second, SimplePool.Spawn(template));
        Assert.NotSame(first, SimplePool.Spawn(template));
        // With a lifetime of 0 nothing is spawned.
        Assert.Null(SimplePool.SpawnAutoDespawn(template, default, default, 0));
    }
}
