using WindingKeep.Account;
using WindingKeep.Battle;
using WindingKeep.Configuration;
using WindingKeep.Core;
using WindingKeep.Network;

namespace WindingKeep.Workbench.Careers;

/// <summary>One player from the first start on, day by day, by the rules of the server and in real battles.</summary>
sealed class Career : IDisposable
{
    /// <summary>Whoever has lost so often comes back when the towers are so much stronger. Only the newest chapter is tried again every day.</summary>
    const int Hope = 2;
    const double Stronger = 1.1;
    /// <summary>So hard may a hard level be beside the hardest that was won.</summary>
    const double Daring = 0.9;
    /// <summary>Enemies of a hard level against those of the normal one.</summary>
    static readonly double[] hardness = [1, 1.35, 1.8, 3.3];
    static readonly DateTime birth = new(2026, 1, 5, 0, 0, 0, DateTimeKind.Utc);

    readonly Habit habit;
    readonly OwnServer server;
    readonly Games games;
    readonly Errands errands;
    readonly Duels duels;
    readonly Dictionary<(int Chapter, int Hard), (int Day, int Times, double Power)> lost = [];
    readonly HashSet<string> legends = [];
    double hardestWon;
    int revives, defeats;
    Day day = new(0);

    public Career(Habit habit, ulong seed)
    {
        this.habit = habit;
        server = new OwnServer(seed, birth.AddHours(habit.Hours[0]));
        (games, errands, duels) = (new Games(server, habit, seed), new Errands(server, habit), new Duels(server, habit, seed));
    }

    public List<Day> Days { get; } = [];
    /// <summary>The day on which each chapter was cleared, and how strong the towers were when it opened.</summary>
    public Dictionary<int, int> ClearedOn { get; } = [];
    public Dictionary<int, double> PowerAt { get; } = new() { [0] = 1 };
    /// <summary>How far each round of an event was played: levels of the pass, prizes of the festival, eggs of the hatchery.</summary>
    public Dictionary<string, int> Events { get; } = [];
    /// <summary>The days on which a new legendary tower came.</summary>
    public List<int> LegendsOn { get; } = [];
    /// <summary>In the chapter that has resisted longest.</summary>
    public int MostDefeats { get; private set; }
    /// <summary>Of duels.</summary>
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
            var finishOther = games.BeginOther();
            isAwake = Fight();
            finishOther?.Invoke();
            Tidy();
        }
        while (games.BeginOther() is { } finish) finish();
        duels.Play();
        LookAround();
    }

    /// <summary>When the game is opened, and before it is closed: everything is taken, the shop and the events are visited.</summary>
    void LookAround()
    {
        // The very first battle is fought with what everybody begins with.
        if (Account.chapterDatas![0].numPlays == 0) return;
        errands.TakeWhatWaits();
        Tidy();
        var purse = new Purse(server, habit, day);
        purse.SpendGems();
        purse.SpendPocketMoney();
        errands.VisitEvents(purse.Worth());
        Tidy();
    }

    /// <summary>Between two battles.</summary>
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
        var (chapter, hard) = Choose();
        var isNew = hard == 0 && !IsCleared(chapter, 0);
        var waves = ConfigManager.chapterConfigs.Find(chapter)!.WaveCount;
        if (games.PlayChapter(chapter, hard, wave => isNew && wave >= waves - 1 && Wallet.currentGems >= ConfigManager.GetGemRevive() && revives-- > 0) is not { } isWon) return false;
        day.Battles++;
        if (isWon)
        {
            day.Won++;
            hardestWon = Math.Max(hardestWon, Hardness(chapter, hard));
            lost.Remove((chapter, hard));
            if (isNew) (defeats, ClearedOn[chapter], PowerAt[chapter + 1]) = (0, day.Number, Strength.Of(Account));
        }
        else
        {
            if (isNew) MostDefeats = Math.Max(MostDefeats, ++defeats);
            var times = lost.TryGetValue((chapter, hard), out var before) && !IsStrongerThan(before.Power) ? before.Times : 0;
            lost[(chapter, hard)] = (day.Number, times + 1, times == 0 ? Strength.Of(Account) : before.Power);
        }
        return true;
    }

    /// <summary>The newest chapter while there is hope, then a hard level that looks possible, then what pays best.</summary>
    (int Chapter, int Hard) Choose()
    {
        var newest = Account.GetHighestChapter();
        if (!IsCleared(newest, 0) && (newest == 0 || HasHope(newest, 0))) return (newest, 0);
        var cleared = Account.chapterDatas!.Where(chapter => IsCleared(chapter.chapterID, 0)).Select(static chapter => chapter.chapterID).ToList();
        if (!Account.IsLockedEventMode(EventModeType.HardMode))
        {
            var next = cleared.Select(chapter => (Chapter: chapter, Hard: Enumerable.Range(1, 3).FirstOrDefault(level => !IsCleared(chapter, level))))
                .Where(level => level.Hard > 0 && HasHope(level.Chapter, level.Hard) && Hardness(level.Chapter, level.Hard) <= hardestWon * Daring)
                .OrderBy(level => Hardness(level.Chapter, level.Hard)).ToList();
            if (next.Count > 0) return next[0];
        }
        // What was lost last time pays worse than what is sure.
        return (cleared.FindLast(chapter => !lost.TryGetValue((chapter, 0), out var tried) || IsStrongerThan(tried.Power)), 0);
    }

    static double Hardness(int chapter, int hard) => ConfigManager.GetChapterHpRatio(chapter) * hardness[hard];

    bool HasHope(int chapter, int hard) => !lost.TryGetValue((chapter, hard), out var tried) || tried.Times < Hope || hard == 0 && tried.Day != day.Number || IsStrongerThan(tried.Power);

    bool IsStrongerThan(double power) => Strength.Of(Account) > power * Stronger;

    bool IsCleared(int chapter, int hard) => Account.FindChapter(chapter)!.hardModeDatas[hard].highestWave + 1 >= ConfigManager.chapterConfigs.Find(chapter)!.WaveCount;

    void Note()
    {
        if (Account.BattlePass is { } pass) Events[pass.ID] = pass.CurrentLevel;
        foreach (var festival in Account.ListEvents!) Events[festival.ID] = festival.Exchanges.Sum(static prize => prize.Exchanged);
        foreach (var house in Account.ListDapTrungEvents!) Events[house.ID] = house.OpenedEggs;
        Trophies = Account.pvpTrophy!.Trophy;
        var deck = Account.GetTowerInDeck(Account.GetCurrentDeck());
        (day.Chapter, day.Cleared, day.Power) = (Account.GetHighestChapter() + 1, ClearedOn.Count, Strength.Of(Account));
        (day.Gold, day.Gems, day.Runes, day.Shards) = (Wallet.currentGolds, Wallet.currentGems, Wallet.currentRunes, Wallet.currentShards);
        (day.DeckLevel, day.Towers) = (deck.Average(tower => Account.FindTower(tower)!.towerCardLevel), Account.listTower!.Count(static card => card.towerCardLevel > 0));
    }

    public void Dispose() => server.Dispose();
}
