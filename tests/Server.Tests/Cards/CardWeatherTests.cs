/*
 * Sends six kinds of request, called deeds, over a road that can refuse requests, lose answers or
 * hold them back. Each test takes the text of Seen before the deed and compares the later one with
 * the same text or with the result of Once, which works out the state after a single payment. Do
 * sends a deed directly, while the test of late answers presses the buttons. Seen and Once depend
 * on the same order of parts and must be changed together.
 */
namespace WindingKeep.Server.Tests;

/// <summary>Whatever happens to a request or its answer, a card changes once or not at all, and the player sees what the server has.</summary>
public sealed class CardWeatherTests : RichPlayerFixture
{
    const string Tower = "Sniper", Skin = "Skin_SniperNight";

    /// <summary>
    /// Forty cards at level 1 allow a level-up and a conversion, while 41 is one too many, which
    /// the refused conversion uses. Talents start at 0, so the next level to be paid is 1.
    /// </summary>
    public CardWeatherTests() : base(static account =>
    {
        for (var chapter = 1; chapter < ConfigManager.GetRealChapterCount(); chapter++) account.OpenChapter(chapter);
        foreach (var chapter in account.chapterDatas!) chapter.numPlays = 100;
        (account.gamer!.currentGolds, account.gamer.currentShards, account.gamer.currentRunes) = (100_000, 500, 500);
        var card = account.FindTower(Tower)!;
        (card.towerCardLevel, card.currentTowerCards) = (1, 40);
        account.ListSkins!.Find(static skin => skin.Name == Skin)!.GetOwnned = 1;
        foreach (var talent in account.talentData!.talentInfos) talent.currentLv = 0;
    }) { }

    static TowerData Card => PlayedGame.Account.FindTower(Tower)!;

    /// <summary>
    /// Eight parts separated by spaces: 0 level, 1 cards, 2 mastery, 3 skin, 4 first talent, 5
    /// gold, 6 shards, 7 deck with its towers joined by hyphens. An empty skin name would leave an
    /// empty part, which Split keeps, so the later positions hold.
    /// </summary>
    static string Seen =>
        $"{Card.towerCardLevel} {Card.currentTowerCards} {Card.masteryLeftLevel} {Card.skinName} {PlayedGame.Account.talentData!.talentInfos[0].currentLv} {PlayedGame.Account.GetCurrentGold()} {PlayedGame.Account.GetCurrentShard()} {string.Join('-', PlayedGame.Account.GetTowerInDeck(0))}";

    static void Do(string deed)
    {
        var client = GameClient.Instance!;
        switch (deed)
        {
            case "Grow": client.RequestUpgradeCardlevel(Tower); break;
            case "Learn": client.RequestUpgradeMastery(Tower, ConfigManager.towerConfig.GetTowerConfigInfor(Tower)!.masteryAttributesLeft[0]); break;
            case "Dress": client.RequestEquipTowerSkin(Tower, Skin); break;
            case "Talent": client.RequestUpgradeTalent(PlayedGame.Account.talentData!.talentInfos[0]); break;
            case "Deck": client.SaveDeck(0, [Tower, .. PlayedGame.Account.GetTowerInDeck(0).Skip(1)]); break;
            case "Convert": client.RequestConvertCardLegendaryToShard(Tower, 2, static show => show(), static () => { }); break;
        }
    }

    public static TheoryData<string> Deeds => ["Grow", "Learn", "Dress", "Talent", "Deck", "Convert"];

    [Theory, MemberData(nameof(Deeds))]
    public void A_deed_with_a_card_is_done_once_or_not_at_all(string deed)
    {
        var before = Seen;

        // The request never arrives, and the player gives up.
        Lose(Weather.Refused, () => Do(deed));
        // A deck may look changed before the server has answered; after giving up it too must be
        // as before.
        if (deed != "Deck") Assert.Equal(before, Seen);
        GiveUp();
        Assert.Equal(before, Seen);

        // The request arrives, but the answer is lost. The player tries again.
        Lose(Weather.AnswerLost, () => Do(deed));
        // The weather must clear before Yes is pressed, or the repeated request would lose its
        // answer as well.
        Road.Weather = Weather.Fair;
        Game.Answer("TimeOutDisconnect", "Yes");
        if (deed == "Convert") TakeShards();
        // The first change ends the wait; Settle then leaves time for a second payment to show,
        // which the comparison with Once would catch.
        Game.Until(() => Seen != before);
        Game.Settle();
        Assert.Equal(Once(before, deed), Seen);
        Assert.Equal(0, Game.World.Log.Errors);
    }

    /// <summary>The server has carried out the request, but the player has given up waiting for the answer.</summary>
    [Theory, MemberData(nameof(Deeds))]
    public void What_was_done_unseen_is_seen_as_soon_as_the_server_is_back(string deed)
    {
        var before = Seen;
        Lose(Weather.AnswerLost, () => Do(deed));
        Road.Weather = Weather.Fair;
        Game.Answer("TimeOutDisconnect", "No");
        // After No the test doesn't send the deed again, yet its result must appear.
        Game.Until(() => Seen == Once(before, deed));
        Assert.Null(PopupNetworkLoading.Instance);
    }

    /// <summary>A player who presses again while the server is slow pays once, and nothing changes on the screen before the answer.</summary>
    [Theory]
    [InlineData("Grow", "Cards Sniper Upgrade")]
    [InlineData("Learn", "Cards Sniper Mastery Storey0 Learn")]
    [InlineData("Dress", "Cards Sniper Skins Skin")]
    [InlineData("Talent", "Talent ATK UpgradeTalent")]
    [InlineData("Deck", "Cards Sniper Use Deck0")]
    [InlineData("Convert", "Lab MoreCards Convert")]
    public void A_late_answer_finds_everything_as_it_was_left(string deed, string way)
    {
        // The last word of the way is the button under test and the words before it lead there:
        // for Grow, Cards and Sniper are tapped and Upgrade is pressed four times.
        var (before, steps) = (Seen, way.Split(' '));
        foreach (var step in steps.SkipLast(1))
            if (step == "Lab") PopupLegendaryShardLab.Creat();
            else Tap(step);
        Game.Run(1);
        var button = Game.Player.Finger.PlaceOf(steps[^1]);
        Road.HoldBack();
        for (var press = 0; press < 4; press++)
        {
            Game.Player.Finger.Tap(button);
            Game.Run(0.4);
            Assert.Equal(before, Seen);
        }
        Road.LetThrough();
        if (deed == "Convert") TakeShards();
        Game.Until(() => Seen != before);
        Game.Settle();
        Assert.Equal(Once(before, deed), Seen);
        Assert.Equal(0, Game.World.Log.Errors);
    }

    void TakeShards()
    {
        Game.Until(static () => PopupNhanThuongChung.Instance is not null);
        Game.Run(2);
        Game.Player.Finger.Tap("Continue");
    }

    /// <summary>A request for something that the player can't have is refused with a message and changes nothing.</summary>
    [Theory, MemberData(nameof(Deeds))]
    public void A_refused_deed_changes_nothing(string deed)
    {
        // Only the conversion has a callback for a refusal, so its flag starts false and must be
        // set by it; for the other deeds it is true from the start.
        var (before, client, isFreeAgain) = (Seen, GameClient.Instance!, deed != "Convert");
        switch (deed)
        {
            case "Grow": client.RequestUpgradeCardlevel("Nobody"); break;
            // Entry 1 is refused because entry 0 hasn't been learned yet.
            case "Learn": client.RequestUpgradeMastery(Tower, ConfigManager.towerConfig.GetTowerConfigInfor(Tower)!.masteryAttributesLeft[1]); break;
            case "Dress": client.RequestEquipTowerSkin(Tower, "Skin_NinjaShadow"); break;
            case "Talent": client.RequestUpgradeTalent(new TalentInfo { codeName = "Luck" }); break;
            case "Deck": client.SaveDeck(0, [Tower, Tower, .. PlayedGame.Account.GetTowerInDeck(0).Skip(2)]); break;
            case "Convert": client.RequestConvertCardLegendaryToShard(Tower, 41, static show => show(), () => isFreeAgain = true); break;
        }
        Game.Until(static () => PopupMessage.Instance is not null);
        Game.Settle();
        Assert.Equal((before, true), (Seen, isFreeAgain));
    }

    /// <summary>Returns what <see cref="Seen"/> must be after the deed was done and paid once.</summary>
    static string Once(string before, string deed)
    {
        var (seen, design) = (before.Split(' '), ConfigManager.towerConfig.GetTowerConfigInfor(Tower)!);
        switch (deed)
        {
            case "Grow":
                Add(0, 1);
                // Prices are indexed by the level before the upgrade, which is 1 here.
                Add(1, -design.requireTowerCardPerLevel[1]);
                Add(5, -design.requireGoldPerLevel[1]);
                Add(6, -design.requireShardPerLevel[1]);
                break;
            case "Learn":
                Add(2, 1);
                Add(5, -design.masteryAttributesLeft[0].resourceTieuHao.goldTieuHao);
                break;
            case "Dress": seen[3] = Skin; break;
            case "Talent":
                Add(4, 1);
                // For talents the index is the level to be reached: from 0 to 1 costs entry 1.
                Add(5, -ConfigManager.talentConfig.talents[0].talentLvInfos[1].goldUnlock);
                break;
            // Replaces the text before the first hyphen: a-b-c becomes Sniper-b-c.
            case "Deck": seen[7] = Tower + seen[7][seen[7].IndexOf('-')..]; break;
            case "Convert":
                // Two cards go, 40 to 38, and each brings the shards of one conversion.
                Add(1, -2);
                Add(6, 2 * ConfigManager.GetConvertCardLegendaryToShard());
                break;
        }
        return string.Join(' ', seen);

        void Add(int part, long amount) => seen[part] = (long.Parse(seen[part]) + amount).ToString();
    }
}
