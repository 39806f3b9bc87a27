using Microsoft.Data.Sqlite;

namespace WindingKeep.Server.Tests;

/// <summary>Stored accounts go on with newer tables, and with damaged files as far as possible.</summary>
public sealed class StoredAccountTests : InstalledGame
{
    /// <summary>
    /// Saved by the game of December 2026: the first chapter is cleared, its chests are open, and a battle of the second one
    /// waits before its fourth wave, with eight towers. The secret of its device is lost.
    /// </summary>
    [Fact]
    public void An_account_of_the_first_days_is_whole_and_its_battle_goes_on()
    {
        Install("accounts-2026-12.db");
        Play(game =>
        {
            var account = PlayedGame.Account;
            Assert.Equal([0, 1], account.chapterDatas!.Select(static chapter => chapter.chapterID));
            Assert.Equal([true, true, true], account.FindChapter(0)!.hardModeDatas[0].isTake);
            Assert.Equal(ConfigManager.towerConfig.towerConfigInfos.Select(static tower => tower.codeName).Order(),
                account.listTower!.Select(static card => card.codeName).Order());

            game.Run(0.5);
            PopupConfirm.Instance!.OnYesClick();
            game.Until(() => PlayedGame.State == GAMESTATE.CHOOSETOWER);
            Assert.Equal((1, 4, 8), (PlayedGame.Battle.BattleRecord!.chapter, PlayedGame.Battle._waveController.stageNum,
                PlayedGame.Battle.GetBattlefieldCtl()!.blocks.Count(static block => block.isStore)));
            game.WinWave();
            var gold = account.GetCurrentGold();
            PlayedGame.Battle.BackToMenu();
            game.Until(() => PopupEndGame.Instance is not null);
            game.Run(2);
            Assert.True(PlayedGame.Account.GetCurrentGold() > gold);
            PopupEndGame.Instance!.OnCloseBtnClick(false);
            game.StartBattle();
        });
    }

    /// <summary>
    /// Saved by the game of December 2026 on the third day of a festival, with a bought pass, two finished quests that the game
    /// doesn't have any more, a battle before its third wave, a climb before its second, and a duel and a rock builder that
    /// were left as soon as they had begun.
    /// </summary>
    [Fact]
    public void An_account_that_was_left_in_the_middle_of_everything_goes_on_with_all_of_it()
    {
        var now = new DateTime(2026, 12, 9, 12, 0, 0, DateTimeKind.Utc);
        Install("accounts-2026-12-festival.db");
        Play(game =>
        {
            var account = PlayedGame.Account;
            Assert.Equal((true, "Gardens_12"), (account.BattlePass!.Premium, account.BattlePass.ID));
            Assert.Equal([174, 6, 3, 0, 1, 3], Assert.Single(account.ListEvents!).Tasks.Select(static task => task.progress));
            Assert.Equal(20, account.ListMails!.Where(static mail => mail.name == "Mail_Event_Name").Sum(static mail => mail.content!.reward!.GetGem()));
            Assert.Equal(0, account.FindSideMode(BattleMode.RockBuilder)!.numPlay);
            GetPVPBattleResultResponse? duel = null;
            GameClient.Instance!.Ask(DuelRequests.LastDuel, new GIDRequest(), answer => duel = answer);
            game.Until(() => duel is not null);
            Assert.Equal((PvpResult.NOT_RECORD, 3), (duel!.result!.Result, duel.UInfo!.GetVPQuantity(ConfigManager.pvpConfig.TicketName)));

            game.Run(0.5);
            PopupConfirm.Instance!.OnYesClick();
            game.Until(() => PlayedGame.State == GAMESTATE.CHOOSETOWER);
            Assert.Equal((3, 4), (PlayedGame.Battle._waveController.stageNum, PlayedGame.Battle.GetBattlefieldCtl()!.blocks.Count(static block => block.isStore)));
            game.WinWave();
        }, now);
        Play(game =>
        {
            game.Run(0.5);
            PopupConfirm.Instance!.OnNoClick();
            GUIManager.Instance!.GetScreen<ScreenMain>()!.GoTo(ScreenMain.Modes);
            game.Tap("PlayLeoThap");
            game.Tap("ContinueClimb");
            game.Until(() => PopupLoadingBattle.Instance is null && Player.CanPress("Start"));
            Assert.Equal((BattleMode.LeoThap, 2), (PlayedGame.Battle.currentMod, PlayedGame.Battle._waveController.stageNum));
        }, now);
    }

    string Accounts => Path.Combine(folder, "accounts.db");

    [Theory]
    [InlineData(0)]
    [InlineData(100)]
    [InlineData(20_000)]
    public void Damaged_accounts_go_on_from_their_copy(int wholeBytes)
    {
        var (gid, sum) = (0L, 0L);
        Install("accounts-2026-12.db");
        Play(_ => (gid, sum) = (PlayedGame.Account.GID, PlayedGame.Account.GetCurrentGold()));
        Damage(Accounts, wholeBytes);
        Play(_ => Assert.Equal((gid, sum, 2), (PlayedGame.Account.GID, PlayedGame.Account.GetCurrentGold(), PlayedGame.Account.chapterDatas!.Count)));
    }

    /// <summary>The database doesn't notice that the account is damaged, and the key still has the right length.</summary>
    [Fact]
    public void An_account_and_a_key_that_cannot_be_read_bar_nobody_from_the_game()
    {
        var (gid, sum) = (0L, 0L);
        Install("accounts-2026-12.db");
        Play(_ => (gid, sum) = (PlayedGame.Account.GID, PlayedGame.Account.GetCurrentGold()));
        using (var store = new AccountStore(folder)) store.Write(gid, [.. "{?"u8, .. store.Read(gid).AsSpan(2)]);
        File.WriteAllText(Path.Combine(folder, "payload.key"), new string('!', 24));
        Play(_ => Assert.Equal((gid, sum, 2), (PlayedGame.Account.GID, PlayedGame.Account.GetCurrentGold(), PlayedGame.Account.chapterDatas!.Count)));
    }

    /// <summary>Damage that occurs while the server runs must not get into the copy.</summary>
    [Fact]
    public void A_copy_keeps_what_is_damaged_meanwhile()
    {
        Install("accounts-2026-12.db");
        using (var store = new AccountStore(folder)) Change(store, static state => state);
        using (var store = new AccountStore(folder)) Change(store, static state => [.. "{?"u8, .. state.AsSpan(2)]);
        Play(static _ => Assert.Equal(2, PlayedGame.Account.chapterDatas!.Count));

        static void Change(AccountStore store, Func<byte[], byte[]> change)
        {
            using var changes = store.Begin();
            store.Write(1, change(store.Read(1)));
            store.Commit();
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void When_the_copy_is_damaged_too_the_player_is_told_where_both_lie(bool isWholeFile)
    {
        Play(static _ => { });
        foreach (var file in (string[])[Accounts, Path.Combine(folder, "accounts.copy.db")])
            if (isWholeFile) Damage(file, 100);
            else DamageAccount(file);
        using var game = new PlayedGame(async () => (await HomeServer.Start(folder)).Access, new Settings());
        game.Until(() => GUIManager.Instance?.screenContainer.GetInChildren<WindingKeep.Interface.Kit.KitButton>() is not null);
        Assert.Contains(Localization.Format("SavesDamaged", folder), Finger.Read(GUIManager.Instance!.screenContainer));
    }

    static void DamageAccount(string file)
    {
        using var database = new SqliteConnection($"Data Source={file};Pooling=false");
        database.Open();
        using var command = database.CreateCommand();
        command.CommandText = "UPDATE player SET state = '{?' || state";
        Assert.Equal(1, command.ExecuteNonQuery());
    }

    /// <summary>Overwrites the file after its first bytes. With 0 the file becomes empty.</summary>
    static void Damage(string file, int wholeBytes)
    {
        var bytes = File.ReadAllBytes(file);
        bytes.AsSpan(wholeBytes).Fill(0x5A);
        File.WriteAllBytes(file, wholeBytes == 0 ? [] : bytes);
    }
}
