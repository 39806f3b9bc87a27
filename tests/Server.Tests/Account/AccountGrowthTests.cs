/*
 * Checks how NewAccount.BringUpToDate mends stored accounts. The tests take a new account, age or
 * alter it by hand, run the method and look at the result. The method returns a version, which
 * goes into the next call so that a conversion is not done twice. The last test covers
 * UserInfo.UpdateData instead and finds the fields to check by reflection.
 */
namespace WindingKeep.Server.Tests;

/// <summary>An account is brought up to date with the present tables whenever it is read.</summary>
public sealed class AccountGrowthTests : IDisposable
{
    readonly World world = new World(3, GameContent.Shared).Entered();

    public void Dispose() => world.Dispose();

    [Fact]
    public void What_has_come_into_the_game_since_is_added_and_what_is_there_stays()
    {
        var now = world.UtcNow;
        var whole = NewAccount.Create(1, now);
        // These two values are set by hand to prove that existing data is kept. They must not sit
        // in the last entry of their lists, because that one is cut off below.
        whole.FindTower("Hydra")!.currentTowerCards = 7;
        whole.FindChapter(0)!.hardModeDatas[0].isTake[1] = true;

        var old = Json.Copy(whole);
        foreach (var list in (System.Collections.IList[])[old.listTower!, old.ListSkins!, old.talentData!.talentInfos,
            old.listNhiemVu!, old.modePhuDatas!, old.growthInfor!.isChapterClamp,
            old.rewardTrophy!.listClaimed, old.rewardTrophy.listRankTruongThanhClaimed, old.FindChapter(0)!.hardModeDatas[0].isTake]) list.RemoveAt(list.Count - 1);
        old.FindChapter(0)!.hardModeDatas = old.FindChapter(0)!.hardModeDatas[..1];
        (old.lastSeasonPVP, old.afkRewardData) = (null, null);
        NewAccount.BringUpToDate(old, 0, now);
        // The texts are compared whole, so restored entries must also come back in the same order.
        Assert.Equal(Json.Write(whole), Json.Write(old));
    }

    [Fact]
    public void A_tower_that_has_left_the_game_leaves_the_deck_to_another_one()
    {
        var account = NewAccount.Create(1, world.UtcNow);
        account.listTower!.Add(new TowerData { codeName = "Forgotten", towerCardLevel = 9 });
        // Raised to level 3, this spare card must take the first freed place in the deck. Unlike
        // "Forgotten", "Lost" has no card in the account at all.
        var strong = account.listTower.Find(static card => card.towerCardLevel == 0)!;
        strong.towerCardLevel = 3;
        account.GetTowerInDeck(0)[2] = "Forgotten";
        account.GetTowerInDeck(0)[3] = "Lost";
        NewAccount.BringUpToDate(account, 0, world.UtcNow);

        var deck = account.GetTowerInDeck(0);
        Assert.Equal((strong.codeName, 5, 5), (deck[2], deck.Count, deck.Distinct().Count()));
        Assert.All(deck, tower => Assert.True(account.FindTower(tower)!.towerCardLevel > 0 && ConfigManager.towerConfig.GetTowerConfigInfor(tower) is not null));
        BattleRecordBuilder.Build(account, 0, 0, world.Random);
    }

    /// <summary>The talent used to have fifteen levels of half a coin each.</summary>
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(0, 1)]
    [InlineData(3, 3)]
    [InlineData(14, 8)]
    public void The_purse_keeps_the_coins_that_were_paid_for(int level, int coins)
    {
        var account = NewAccount.Create(1, world.UtcNow);
        account.GetTalentInfo("GoldStart")!.currentLv = level;
        // The expected coins fit 1 + level / 2, rounded up: level 3 gives 2.5 and so 3, level 14
        // gives 8, while -1 yields nothing. The second call gets the returned version and must
        // leave the converted level alone.
        var version = NewAccount.BringUpToDate(account, 2, world.UtcNow);
        NewAccount.BringUpToDate(account, version, world.UtcNow);
        Assert.Equal(coins, ConfigManager.GetStatsTalent("GoldStart", account.GetTalentInfo("GoldStart")!.currentLv));
    }

    [Theory]
    [InlineData(8, TutorialStats.Doing)]
    [InlineData(9, TutorialStats.Done)]
    public void Lessons_are_for_those_who_have_not_cleared_the_first_chapter(int wave, TutorialStats expected)
    {
        var account = NewAccount.Create(1, world.UtcNow);
        Assert.All(account.tutorialInfors!.infor, static lesson => Assert.Equal(TutorialStats.Doing, lesson.stats));
        account.FindChapter(0)!.hardModeDatas[0].highestWave = wave;
        NewAccount.BringUpToDate(account, 0, world.UtcNow);
        Assert.All(account.tutorialInfors!.infor, lesson => Assert.Equal(expected, lesson.stats));
    }

    /// <summary>Whatever a player can own must be in one of the account's parts, because only these are sent.</summary>
    [Fact]
    public void No_part_of_an_account_is_left_behind()
    {
        string[] ofTheGame = ["listHardMode"];
        var whole = new UserInfo();
        // A new public field of a reference type is picked up here by itself. Its type needs a
        // parameterless constructor, or CreateInstance throws.
        var parts = typeof(UserInfo).GetFields().Where(field => !field.IsStatic && !field.FieldType.IsValueType && !ofTheGame.Contains(field.Name)).ToList();
        foreach (var part in parts) part.SetValue(whole, Activator.CreateInstance(part.FieldType));
        var copy = new UserInfo();
        copy.UpdateData(whole);
        Assert.True(parts.Count > 25);
        // UpdateData has to hand over the very same objects, not copies.
        Assert.All(parts, part => Assert.Same(part.GetValue(whole), part.GetValue(copy)));
        Assert.Equal(AccountPart.All.Count, UserInfo.ALL_PROPS.Distinct().Count());
    }
}
