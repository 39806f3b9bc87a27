/*
 * Follows a bundle of tables from the zip through the server to the game, and checks what is
 * refused on the way. Zip builds a bundle in memory, Open starts a server with one, and Begin
 * starts a game that keeps what it fetches in a folder. Games begun within one test share settings
 * and that folder, so a later game finds what an earlier one has left. The tests without a server
 * give their bytes or text straight to ConfigBundle and TablesOffer.
 */
using System.IO.Compression;

namespace WindingKeep.Server.Tests;

/// <summary>Tables that a server uses and that its games fetch.</summary>
public sealed class TablesTests : FolderFixture
{
    readonly Settings settings = new();

    public TablesTests() => settings.Set("TOS", 1);

    internal static byte[] Zip(params (string Name, string Text)[] files)
    {
        var zip = new MemoryStream();
        // The archive writes its directory when it is disposed, so the bytes may be taken only
        // after this block. Within it, an entry has to be closed before the next is created.
        using (var archive = new ZipArchive(zip, ZipArchiveMode.Create))
            foreach (var (name, text) in files)
            {
                using var entry = archive.CreateEntry(name).Open();
                entry.Write(Encoding.UTF8.GetBytes(text));
            }
        return zip.ToArray();
    }

    /// <summary>Writes a bundle of the built-in tables in which a battle costs this much stamina. Returns its path.</summary>
    string File(int cost)
    {
        var usual = GameContent.Shared.Find<TextAsset>("Configs/otherConfig")!.Text;
        var changed = usual.Replace("\"TheLucPlayCost\": 5", $"\"TheLucPlayCost\": {cost}");
        // Replace gives back the same text if it finds nothing. Without this check, a change in
        // the table's layout would leave the usual cost in place unnoticed.
        Assert.NotEqual(usual, changed);
        var file = Path.Combine(folder, "summer.2.zip");
        System.IO.File.WriteAllBytes(file, Zip(("Configs/otherConfig.json", changed)));
        return file;
    }

    [Fact]
    public void A_game_plays_by_the_tables_of_its_server_also_when_that_is_gone()
    {
        var (host, access) = Open(File(cost: 3));
        using (host)
        using (var game = Begin(access))
        {
            game.Until(() => PlayedGame.IsInMenu);
            PlayedGame.SkipLessons();
            // Cost 3 instead of the usual 5 shows that the server's tables are in use. Of the file
            // name summer.2.zip, the version is the part before the first dot.
            Assert.Equal((3, 1, "summer"), (ConfigManager.GetTheLucPlayCost(), LoaderBundleManager.instance!.IsLoaded, GameClient.Instance!.GetConfigVersionString()));
            var stamina = PlayedGame.Account.gamer!.TheLuc!.Val;
            game.StartBattle();
            Assert.Equal(stamina - 3, PlayedGame.Account.gamer!.TheLuc!.Val);
        }
        // The server has been disposed by now, so the tables can come only from the kept file.
        Assert.Equal((3, 1), Offline());
        var kept = Assert.Single(Directory.GetFiles(Path.Combine(folder, "kept")));
        // One byte less makes the kept file unusable. The game must then fall back on the built-in
        // cost of 5 and report -1.
        System.IO.File.WriteAllBytes(kept, [.. System.IO.File.ReadAllBytes(kept).SkipLast(1)]);
        Assert.Equal((5, -1), Offline());

        (int, int) Offline()
        {
            using var game = Begin(access);
            // Without a server the start ends in a question to the player, and by then the choice
            // of tables has been made.
            game.Until(() => PopupConfirm.Instance is not null);
            return (ConfigManager.GetTheLucPlayCost(), LoaderBundleManager.instance!.IsLoaded);
        }
    }

    PlayedGame Begin(ServerAccess access) => new(() => Task.FromResult(access), settings, Path.Combine(folder, "kept"));

    (IDisposable, ServerAccess) Open(string bundle)
    {
        var host = ServerHost.Create(folder, "http://127.0.0.1:0", ServedTables.Open(bundle));
        // Started on a pool thread, so that waiting for it here can't block its own continuation.
        Task.Run(() => host.StartAsync()).GetAwaiter().GetResult();
        return (host, new ServerAccess(host.Urls.Single() + ServerHost.Folder, PayloadKey.Find(folder), "my device"));
    }

    [Fact]
    public void A_game_that_is_too_old_for_its_server_asks_for_a_newer_one_and_goes_no_further()
    {
        // The version comes from the remembered answer in the settings, so the test needs no
        // server. One above the game's own is enough to make the game too old.
        settings.Set("AssetBundleConfigURL", Json.Write(new AssetBundleConfigResponse { data = "{}", version = TarvikGameVersion.GameVersion + 1 }));
        using var game = Begin(new ServerAccess("http://127.0.0.1:9/game/", TarvikAes.GenerateIV(), "my device"));
        game.Until(() => PopupConfirm.Instance is not null);
        // Gives the game time to go on wrongly before the check that no tables, no account and no
        // second dialog have appeared.
        game.Run(1);
        Assert.Equal((false, 0, 1), (ConfigManager.loaded, PlayedGame.Account.GID, PopupManager.instance!.activePopups.Count));
    }

    [Fact]
    public void Tables_of_which_no_game_can_be_made_are_refused_whole()
    {
        // Entering a world loads the built-in tables, which the refused bundles must leave in
        // place.
        using var world = new World(1, GameContent.Shared).Entered();
        foreach (var (name, text) in ((string, string)[])[("TowerConfig", "{}"), ("TowerConfig", "{ no table"),
            ("otherConfig", """{ "showBots": [] }"""), ("BattleGround", """{ "chapterBoards": [] }""")])
        {
            // Reading succeeds, as the zip itself is sound; only putting the tables to use fails.
            // A checksum of 0 is accepted for any of these zips.
            Assert.False(ConfigBundle.Read(Zip(($"Configs/{name}.json", text)), 0).Use());
            Assert.True(ConfigManager.loaded && ConfigManager.GetRealChapterCount() > 0);
        }
    }

    /// <summary>
    /// No gem offers, a chance of 5 where 1 is the most, and a chest without a list of cards. The
    /// server must refuse to start, and its message must name both the bundle and the reason.
    /// </summary>
    [Theory]
    [InlineData("cashShop", """{ "GemOffer": [] }""", "no account")]
    [InlineData("ShopConfig", """{ "chestInfos": [{ "codeName": "Chest_Epic", "cardsInChest": [{ "quality": "Legendary", "count": 3, "rate": 5 }] }] }""", "above 1")]
    [InlineData("ShopConfig", """{ "chestInfos": [{ "codeName": "Chest_Epic", "cardsInChest": null }] }""", "cannot be served")]
    public void A_server_does_not_begin_with_tables_that_would_keep_everybody_out_or_give_everything_away(string table, string text, string reason)
    {
        var bundle = Path.Combine(folder, "summer.zip");
        System.IO.File.WriteAllBytes(bundle, Zip(($"Configs/{table}.json", text)));
        var refusal = Assert.Throws<InvalidDataException>(() => Open(bundle)).Message;
        Assert.Contains("summer", refusal, StringComparison.Ordinal);
        Assert.Contains(reason, refusal, StringComparison.Ordinal);
    }

    [Fact]
    public void What_comes_from_outside_is_checked_before_it_is_used()
    {
        // The path in the entry's name leads out of the folder, yet the bundle can be read. It
        // serves below as the good example to spoil.
        var good = Zip(("../../etc/TowerConfig.json", "{}"));
        ConfigBundle.Read(good, ConfigBundle.ChecksumOf(good));
        // A wrong checksum, a zip cut short, no bytes, two files that differ only in folder and
        // ending, and a file of 65 MiB which packs to very little, so the size of the zip doesn't
        // reveal it. All but the first pass 0, so it isn't the checksum that refuses them.
        foreach (var (zip, checksum) in ((byte[], uint)[])[(good, 1), ([.. good.SkipLast(9)], 0), ([], 0),
            (Zip(("a/One.json", ""), ("b/One.csv", "")), 0), (Zip(("Large.json", new string(' ', 65 << 20))), 0)])
            Assert.Throws<InvalidDataException>(() => ConfigBundle.Read(zip, checksum));
    }

    /// <summary>
    /// An unreadable version falls back to the 141 given by the caller, and an unreadable checksum
    /// to 0, while -1 becomes 4294967295. Slashes in a file's name are escaped, so it can't climb
    /// out of its folder. Other schemes than http and https, no address, no file for the platform
    /// and broken JSON give no offer.
    /// </summary>
    [Theory]
    [InlineData("""{ "url": "http://a/b/", "version": "150", "android": { "5.1": 4294967295, "6": 1 } }""", "http://a/b/android/5.1", 150, uint.MaxValue)]
    [InlineData("""{ "url": "https://a", "version": "new", "android": { "../../x y": "-1" } }""", "https://a/android/..%2F..%2Fx%20y", 141, uint.MaxValue)]
    [InlineData("""{ "url": "http://a", "android": { "5": "none" } }""", "http://a/android/5", 141, 0)]
    [InlineData("""{ "url": "file:///etc", "android": { "5": 1 } }""", null, 0, 0)]
    [InlineData("""{ "url": "", "android": { "5": 1 } }""", null, 0, 0)]
    [InlineData("""{ "url": "http://a", "android": {} }""", null, 0, 0)]
    [InlineData("""{ "url": "http://a", "other": { "5": 1 } }""", null, 0, 0)]
    [InlineData("[]", null, 0, 0)]
    [InlineData("{", null, 0, 0)]
    [InlineData(null, null, 0, 0)]
    public void A_server_says_where_its_tables_are(string? data, string? address, int version, uint checksum)
    {
        var file = TablesOffer.Read(data)?.FileFor("android", 141);
        // Without a file the three values become null, 0 and 0, as the rows expect.
        Assert.Equal((address, version, checksum), (file?.Address.AbsoluteUri, file?.Version ?? 0, file?.Checksum ?? 0));
    }
}
