using Level = (int Chapter, int Hard);

namespace WindingKeep.Workbench.Careers;

/// <summary>Plays the life of one player, day by day from the first start, by the rules of the server and in real battles.</summary>
sealed class Career : IDisposable
{
    /// <summary>
    /// How much stronger the towers have to be before a lost level is tried again: by this share if the first wave was lost, by less the
    /// more waves were cleared.
    /// </summary>
    const double Missing = 0.4;
    /// <summary>
    /// Factor per day on the strength that a lost level needs to be tried again, because players try again even without stronger towers.
    /// </summary>
    const double Forgetting = 0.97;
    /// <summary>Factors on the player's courage after each battle.</summary>
    const double AfterWin = 1.03, AfterDefeat = 0.9;
    /// <summary>The first chapter with hard levels, counted from 0.</summary>
    const int FirstHard = 2;
    /// <summary>How strong the enemies of each level are, compared with the normal one.</summary>
    static readonly double[] hardness = [1, 1.35, 1.8, 3.3];
    static readonly DateTime birth = new(2026, 1, 5, 0, 0, 0, DateTimeKind.Utc);

    readonly Habit habit;
    readonly OwnServer server;
    readonly Games games;
    readonly Errands errands;
    readonly CareerDuels duels;
    /// <summary>How strong the towers have to be before each lost level is tried again.</summary>
    readonly Dictionary<Level, double> lost = [];
    readonly HashSet<string> legends = [];
    /// <summary>How hard a level the player dares to try with towers of strength 1.</summary>
    double courage = 1;
    int revives;
    Day day = new(0);

    public Career(Habit habit, ulong seed)
    {
        this.habit = habit;
        server = new OwnServer(seed, birth.AddHours(habit.Hours[0]));
        (games, errands, duels) = (new Games(server, habit, seed), new Errands(server, habit), new CareerDuels(server, habit, seed));
    }

    public List<Day> Days { get; } = [];
    /// <summary>The day on which each chapter was cleared, and how strong the towers were when it opened.</summary>
    public Dictionary<int, int> ClearedOn { get; } = [];
    public Dictionary<int, double> PowerAt { get; } = new() { [0] = 1 };
    /// <summary>How far the player came in each round of an event: levels of the pass, prizes of the festival, eggs of the hatchery.</summary>
    public Dictionary<string, int> Events { get; } = [];
    /// <summary>The days on which the player got a new legendary tower.</summary>
    public List<int> LegendsOn { get; } = [];
    /// <summary>How often each chapter was lost before it was cleared.</summary>
    public Dictionary<int, int> Defeats { get; } = [];
    public int HardLevels => day.HardLevels;
    /// <summary>The player's trophies from duels.</summary>
    public int Trophies { get; private set; }
    public int DuelsWon => duels.Won;
    public int DuelsLost => duels.Lost;
    public IReadOnlyList<string> Faults => server.Faults;

    UserInfo Account => server.Account;
    GamerData Wallet => server.Wallet;

    public void Live(int days)
    {
        using var _ = server.Enter();
        for (var number = Days.Count + 1; number <= days; number++)
        {
            Days.Add(day = new Day(number));
            revives = habit.Revives;
            foreach (var level in lost.Keys) lost[level] *= Forgetting;
            for (var session = 0; session < habit.Hours.Length; session++)
            {
                var hour = birth.AddDays(number - 1).AddHours(habit.Hours[session]);
                if (hour > server.Now) server.Now = hour;
                Play(habit.Battles * (session + 1) / habit.Hours.Length - habit.Battles * session / habit.Hours.Length);
            }
            Note();
        }
    }

    void Play(int battles)
    {
        server.SignIn();
        LookAround();
        for (var isAwake = true; battles > 0 && isAwake; battles--)
        {
            day.Earned += GoldFrom(() =>
            {
                var finishOther = games.BeginOther();
                isAwake = Fight();
                finishOther?.Invoke();
                errands.TakeWhatIsDone();
            });
            Tidy();
        }
        while (games.BeginOther() is { } finish) day.Earned += GoldFrom(finish);
        duels.Play();
        LookAround();
    }

    long GoldFrom(Action deed)
    {
        var before = Wallet.currentGolds;
        deed();
        return Wallet.currentGolds - before;
    }

    /// <summary>Takes everything that waits, and visits the shop and the events. Done when the game is opened, and before it is closed.</summary>
    void LookAround()
    {
        // Nothing is taken before the very first battle, which is fought with what everybody begins with.
        if (Account.chapterDatas![0].numPlays == 0) return;
        day.Found += GoldFrom(errands.TakeWhatWaits);
        Tidy();
        var purse = new Purse(server, habit, day);
        purse.SpendGems();
        purse.SpendPocketMoney();
        errands.VisitEvents(purse.Worth());
        Tidy();
    }

    /// <summary>Takes rewards, chooses the deck and spends gold. Done between two battles.</summary>
    void Tidy()
    {
        errands.TakeWhatIsDone();
        var purse = new Purse(server, habit, day);
        purse.ChooseDeck();
        purse.SpendGold();
        foreach (var card in Account.listTower!)
            if (card.towerCardLevel > 0 && ConfigManager.towerConfig.GetTowerConfigInfor(card.codeName)!.cardQuality == nameof(ERarity.Legendary) && legends.Add(card.codeName))
            {
                day.News.Add(card.codeName);
                LegendsOn.Add(day.Number);
            }
    }

    bool Fight()
    {
        var level = Choose();
        var (chapter, hard) = level;
        var (isNew, waves) = (hard == 0 && !IsCleared(level), Waves(chapter));
        if (games.PlayChapter(chapter, hard, lost.ContainsKey(level) ? habit.TakesCare : habit.Name, WantsRevive) is not var (cleared, isFlawless)) return false;
        var (isWon, power) = (cleared == waves, Strength.Of(Account));
        day.Battles++;
        courage *= isWon ? AfterWin : AfterDefeat;
        if (isWon)
        {
            day.Won++;
            if (isFlawless) day.Flawless++;
            lost.Remove(level);
            if (isNew) (ClearedOn[chapter], PowerAt[chapter + 1]) = (day.Number, power);
        }
        else
        {
            if (isNew) Defeats[chapter] = Defeats.GetValueOrDefault(chapter) + 1;
            lost[level] = power * (1 + Missing * (waves - cleared) / waves);
        }
        return true;

        bool WantsRevive(int wave) => isNew && wave >= waves - 1 && Wallet.currentGems >= ConfigManager.GetGemRevive() && revives-- > 0;
    }

    /// <summary>
    /// Chooses the newest chapter while there is hope to win it, then a hard level whose prize is still to be had, then what pays best.
    /// When all of that is too hard, the easiest level.
    /// </summary>
    Level Choose()
    {
        Level newest = (Account.GetHighestChapter(), 0);
        if (!IsCleared(newest) && (newest.Chapter == 0 || HasHope(newest))) return newest;
        var (daring, open) = (courage * Strength.Of(Account), Open().ToList());
        return open.Where(level => HasHope(level) && Hardness(level) <= daring).OrderBy(IsCleared).ThenByDescending(Pay).FirstOrDefault(open.MinBy(Hardness));
    }

    /// <summary>Returns the cleared chapters, and their hard levels up to the first that isn't cleared.</summary>
    IEnumerable<Level> Open() =>
        from chapter in Account.chapterDatas!
        from hard in Enumerable.Range(0, chapter.chapterID < FirstHard || Account.IsLockedEventMode(EventModeType.HardMode) ? 1 : chapter.hardModeDatas.Length)
        where IsCleared((chapter.chapterID, Math.Max(0, hard - 1)))
        select (chapter.chapterID, hard);

    static double Hardness(Level level) => ConfigManager.GetChapterHpRatio(level.Chapter) * hardness[level.Hard];

    long Pay(Level level) => ConfigManager.chapterConfigs.Find(level.Chapter)!.rewardPlayChapter[level.Hard].GetValueOrDefault(RewardChung.GOLD) + AskedFor(level);

    /// <summary>Returns the gold that today's quests pay for a victory there.</summary>
    long AskedFor(Level level) => ConfigManager.nhiemVuConfig.nhiemVu
        .Where(quest => quest.TakesTurns() && quest.chapter == level.Chapter + 1 && (level.Hard > 0 || quest.function != NhiemVuFunction.FINISH_HARD_MODE)
            && Account.listNhiemVu!.Exists(mine => mine.Codename == quest.codename && mine.Luot < quest.luot))
        .Sum(quest => Account.GetTotalGoldRewardByBaseVal(quest.reward.GetGold()));

    bool HasHope(Level level) => Strength.Of(Account) >= lost.GetValueOrDefault(level);

    bool IsCleared(Level level) => Account.FindChapter(level.Chapter)!.hardModeDatas[level.Hard].highestWave + 1 >= Waves(level.Chapter);

    static int Waves(int chapter) => ConfigManager.chapterConfigs.Find(chapter)!.WaveCount;

    void Note()
    {
        if (Account.BattlePass is { } pass) Events[pass.ID] = pass.CurrentLevel;
        foreach (var festival in Account.ListEvents!) Events[festival.ID] = festival.Exchanges.Sum(static prize => prize.Exchanged);
        foreach (var house in Account.ListDapTrungEvents!) Events[house.ID] = house.OpenedEggs;
        Trophies = Account.pvpTrophy!.Trophy;
        day.HardLevels = Account.IsLockedEventMode(EventModeType.HardMode) ? 0 : Open().Count(level => level.Hard > 0 && IsCleared(level));
        var deck = Account.GetTowerInDeck(Account.GetCurrentDeck());
        (day.Chapter, day.Power) = (Account.GetHighestChapter() + 1, Strength.Of(Account));
        (day.Gold, day.Gems, day.Runes, day.Shards) = (Wallet.currentGolds, Wallet.currentGems, Wallet.currentRunes, Wallet.currentShards);
        (day.DeckLevel, day.Towers) = (deck.Average(tower => Account.FindTower(tower)!.towerCardLevel), Account.listTower!.Count(static card => card.towerCardLevel > 0));
    }

    public void Dispose() => server.Dispose();
}
