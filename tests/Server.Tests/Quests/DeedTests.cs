/*
 * Replaces the quest table with one quest for each NhiemVuFunction and checks which counts a deed
 * moves. Begin gives the player the means for all the deeds, and OneQuestOfEachKind packs the
 * table that the fixture receives. In the long test, Does takes the counts before and after a deed
 * and demands that exactly the named kinds changed. The deeds share one account and one clock, so
 * their order matters. The helpers below the tests each carry out a deed through the server's
 * requests.
 */
using System.IO.Compression;
using static WindingKeep.Tables.NhiemVuFunction;

namespace WindingKeep.Server.Tests;

/// <summary>Every kind of quest is counted by its own deeds and by no others.</summary>
public sealed class DeedTests() : RuleFixture(Begin, OneQuestOfEachKind())
{
    const string Tower = "Crossbow";

    static void Begin(PlayerState player)
    {
        var account = player.Account;
        for (var chapter = 1; chapter < ConfigManager.GetRealChapterCount(); chapter++) account.OpenChapter(chapter);
        foreach (var chapter in account.chapterDatas!) chapter.numPlays = 1;
        // Leaves the first hard mode one wave short of its end, so that the hard battle in the
        // test can finish it.
        account.chapterDatas[0].hardModeDatas[0].highestWave = ConfigManager.chapterConfigs.Find(0)!.WaveCount - 1;
        (account.gamer!.currentGolds, account.gamer.currentGems, account.gamer.currentRunes) = (100_000, 5_000, 500);
        (account.FindTower(Tower)!.currentTowerCards, account.FindTower(Tower)!.currentTowerMasteryExp) = (40, 1000);
    }

    /// <summary>
    /// Each quest bears the name of its kind as codename, which lets Counts turn it back into the
    /// enum value.
    /// </summary>
    static byte[] OneQuestOfEachKind()
    {
        var quests = Enum.GetValues<NhiemVuFunction>().Select(static kind =>
            new { codename = kind.ToString(), function = (int)kind, luot = 10_000, type = (int)NhiemVuType.NhiemVuLoginAchievement, localize = "NhiemVu_LOGIN_Desc" });
        var zip = new MemoryStream();
        // The archive writes its directory when it is disposed, so the bytes may be taken only
        // after this block.
        using (var archive = new ZipArchive(zip, ZipArchiveMode.Create))
        using (var file = archive.CreateEntry("Configs/NhiemVuConfig.json").Open())
            file.Write(System.Text.Json.JsonSerializer.SerializeToUtf8Bytes(new { nhiemVu = quests }));
        return zip.ToArray();
    }

    [Fact]
    public void Every_kind_of_quest_is_moved_by_its_deed_and_by_no_other()
    {
        var moved = new HashSet<NhiemVuFunction>();
        BattleUInfo? battle = null;
        Does(() => battle = Server.Start().battleUInfo, CONSUME_ENERGY);
        var deeds = new BattleDeeds { botDie = 5, bossDie = 1, mergeTower = 3, mergeItem = 2 };
        Does(() => Server.Ask<EndBattleRespone>("RequestEndBattleData",
            new EndBattleRequest { battleID = battle!.id, waveClear = 2, countBotDie = 5, countBossDie = 1, waveInfor = new SaveWaveInfor { deeds = deeds } }),
            PLAY_CHAPTER, COMPLETE_WAVE, CLEAR_WAVE, KILL_MINIONS, KILL_BOSSES, MERGE_TOWER, MERGE_ITEM);
        // The 5 dead bots include the boss, so 5 - 1 = 4 count as minions.
        Assert.Equal((4, 1, 3, 2), (Count(KILL_MINIONS), Count(KILL_BOSSES), Count(MERGE_TOWER), Count(MERGE_ITEM)));
        Does(() =>
        {
            var hard = Server.Start(0, 1).battleUInfo!;
            // Ends the battle with as many waves as it has, so that it counts as finished and not
            // just as played.
            Server.End(hard, hard.allWaveInfor!.waveInfors.Count);
        }, CONSUME_ENERGY, PLAY_CHAPTER, PLAY_HARD_MODE, FINISH_CHAPTER, FINISH_HARD_MODE, COMPLETE_WAVE, CLEAR_WAVE);
        Does(() => Server.OpenChest(0), OPEN_BATTLE_CHEST);
        Does(BuyDeal, BUY_DAILY_DEAL);
        Does(() => Server.Ask<UserInfoResponse>("LevelUpCardRequest", new UpgradeTowerRequest { towerCodeName = Tower }), UPGRADE_HERO);
        Does(() => Master(isLeft: true), UPGRADE_HERO_MASTERY_LEFT);
        Does(() => Master(isLeft: false), UPGRADE_HERO_MASTERY_RIGHT);
        Does(() => Server.Ask<TalentInfoResponse>("UpgradeTalent", new TalentInfoRequest { talentInfo = new TalentInfo { codeName = "ATK" } }), UPGRADE_TALENT);
        // A video watched for WATCHADS_GETREWARD also counts as a watched video, but not the other
        // way round.
        Does(() => Watch(WATCHADS_GETREWARD), WATCHADS_GETREWARD, WATCH_ADS);
        Does(() => Watch(WATCH_ADS), WATCH_ADS);
        Does(() => PlaySideMode(BattleMode.RockBuilder), PLAY_MODEPHU, PLAY_ROCK_BUILDER, EARN_GEM_IN_ROCK_NO_ROLL);
        Does(() => PlaySideMode(BattleMode.TowerRush), PLAY_MODEPHU, PLAY_GOBLIN_HUNTER, EARN_GOLD_IN_GOBLIN_HUNT);
        // The round was reported as half finished, for which 15 gems count.
        Assert.Equal(15, Count(EARN_GEM_IN_ROCK_NO_ROLL));
        Does(Climb, PLAY_MODEPHU);
        // With no kinds named, Does demands that nothing moves. The hours must pass before the
        // claim that follows, and apart from it, so that neither hides what the other counts.
        Does(() => Server.Now += TimeSpan.FromHours(5));
        Does(() => Server.Ask<ClaimAFKRewardRespone>("RequestClaimAFKReward", new ClaimAFKRewardResquest()), CLAIM_GOLD_AFK);
        Does(() => Server.SignIn());
        // Signing in again on the same day moved nothing, but a new day counts as a login as soon
        // as the account is read. The other counts survive midnight, because these quests are not
        // daily ones.
        Does(() => Server.Now += TimeSpan.FromDays(1), LOGIN);
        // A new value in NhiemVuFunction fails here until a deed above moves it.
        Assert.Equal(Enum.GetValues<NhiemVuFunction>().Order(), moved.Order());

        // Compares which kinds changed, not by how much. The order of the names does not matter,
        // but one too many fails as surely as one missing.
        void Does(Action deed, params NhiemVuFunction[] kinds)
        {
            var before = Counts();
            deed();
            var after = Counts();
            Assert.Equal(kinds.Order(), after.Keys.Where(kind => after[kind] != before[kind]).Order());
            moved.UnionWith(kinds);
        }
    }

    /// <summary>When a player gives up a saved battle, the deeds noted with its board count.</summary>
    [Fact]
    public void What_was_done_before_a_battle_was_given_up_counts()
    {
        var battle = Server.Start().battleUInfo!;
        Server.Ask<UserInfoResponse>("SaveBattleWaveInfor",
            new EndWaveRequest { battleID = battle.id, waveInfor = new SaveWaveInfor { wave = 1, deeds = new BattleDeeds { botDie = 7, bossDie = 2, mergeTower = 3 } } });
        // Nothing has counted the saved wave as an ended battle, so the counts come from the saved
        // deeds: 7 bots with 2 bosses among them make 5 minions.
        Server.Ask<UserInfoResponse>("ResetBattleData", new GIDRequest());
        Assert.Equal((1, 5, 2, 3), (Count(CLEAR_WAVE), Count(KILL_MINIONS), Count(KILL_BOSSES), Count(MERGE_TOWER)));
    }

    /// <summary>
    /// Leaves out quests whose codename is no kind. Two quests of the same kind would make
    /// ToDictionary throw.
    /// </summary>
    Dictionary<NhiemVuFunction, int> Counts() => Server.Account.listNhiemVu!.Where(static quest => Enum.TryParse<NhiemVuFunction>(quest.Codename, out _))
        .ToDictionary(static quest => Enum.Parse<NhiemVuFunction>(quest.Codename), static quest => quest.Luot);

    int Count(NhiemVuFunction kind) => Counts()[kind];

    /// <summary>
    /// The end must name the ID that the start gave out.
    /// </summary>
    void PlaySideMode(BattleMode mode)
    {
        var id = Server.Ask<StartModPhuResponse>("RequestGoToModPhu", new StartModPhuRequest { modPhuType = (int)mode }).battleModPhuId;
        Server.Ask<EndModPhuResponse>("RequestEndModPhu", new EndModPhuRequest { battleModePhuId = id, battleType = (int)mode, perFinished = .5f });
    }

    void Climb()
    {
        Server.Ask<JoinLeoThapResponse>("RequestJoinLeoThap", new GIDRequest());
        var battle = Server.Ask<StartBattleLepThapResponse>("RequestStartBattleLeoThap", new StartBattleLepThapRequest { numPlay = 1 }).battleUInfo!;
        Server.Ask<EndBattleRespone>("RequestEndLeoThapBattle", new EndLeoThapBattle { battleID = battle.id, waveClear = 9 });
    }

    void Watch(NhiemVuFunction kind) => Server.Ask<NhiemVuResponse>("RequestNhiemVuWatchAds", new NhiemVuRequest { nhiemvuData = new NhiemVuData { Codename = kind.ToString() } });

    /// <summary>
    /// Draws on the mastery experience that Begin gave this tower.
    /// </summary>
    void Master(bool isLeft) => Server.Ask<UserInfoResponse>("UpgradeMasteryRequest",
        new UpgradeMasteryRequest { codeName = Tower, masteryAttribute = new MasteryAttribute { id = 0, isLeft = isLeft } });

    /// <summary>
    /// The goods of the deal decide the name of the request, so the offer is worked out from the
    /// same account that the deal was taken from.
    /// </summary>
    void BuyDeal()
    {
        var account = Server.Account;
        var deal = account.dailyTodays![1];
        var offer = ShopOffer.OfDeal(deal, account)!;
        Server.Ask<ShopResponse>($"Buy{offer.Goods}Request", new ShopRequest { dealId = deal.dealId, Name = offer.Name });
    }
}
