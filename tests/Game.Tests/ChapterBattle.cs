namespace WindingKeep.Tests;

/// <summary>
/// A battle of a chapter with the game's own tables, from its record to its end. This class stands in for the server and the
/// screen, and notes what they are told.
/// </summary>
sealed class ChapterBattle : IBattleServer, IBattleHud, IDisposable
{
    public ChapterBattle(int chapter = 0, int hardMode = 0, ulong seed = 1)
    {
        World = GameWorlds.Make(seed).Entered();
        Battle = WindingKeepGame.CreateServices(World);
        Account = GameClient.Instance!.UInfo = NewAccount.Create(1, World.UtcNow);
        (Account.currentChapter, Account.currentHardMode) = (chapter, hardMode);
        (Battle.Server, Battle.Hud) = (this, this);
        Record = BattleRecordBuilder.Build(Account, chapter, hardMode, World.Random);
        Record.events!.Clear();
    }

    public World World { get; }
    public BattleController Battle { get; }
    public UserInfo Account { get; }
    public BattleUInfo Record { get; private set; }
    public GameController Game => Battle._gameController;
    public WaveController Waves => Battle._waveController;
    public GoldController Gold => Battle._goldController;
    public BattlefieldController Board => Battle.GetBattlefieldCtl()!;

    /// <summary>The last saved board as JSON. Empty before the first.</summary>
    public string Saved { get; private set; } = "";
    public List<EndOfBattle> Ends { get; } = [];
    public List<ResultInfor> Results { get; } = [];
    public List<(HintType Hint, string? Text)> Hints { get; } = [];
    public BattleOffer? Offer => Battle.battleEvent.Offer;
    /// <summary>The items in the hand and waiting for it, for example "atk1 range2".</summary>
    public string Items =>
        string.Join(' ', Battle._listItem._itemInfors.Concat(Battle._listItem._queueItems).Select(static i => $"{i._infor.itemType.ToString()[5..]}{i._infor.level}"));
    public int RevivesOffered { get; private set; }
    public int Pauses { get; private set; }
    /// <summary>The kinds of enemies that were introduced.</summary>
    public List<string> Met { get; } = [];

    /// <summary>Replaces the waves of the chapter. Each argument holds the groups of one wave.</summary>
    public ChapterBattle WithWaves(params BotGateInfor[][] waves)
    {
        Record._allWaveInfor = new AllWaveInfor { waveInfors = [.. waves.Select(static (groups, i) => new WaveInfor(groups) { stageNum = i + 1, gold = 5 })] };
        return this;
    }

    public ChapterBattle WithEvent(EventInforInBattle planned)
    {
        Record.events!.Add(planned);
        return this;
    }

    public ChapterBattle Begin(SaveWaveInfor? saved = null)
    {
        BattleUserInfor.Instance!.UpdateBattleUserInfor(Record, saved);
        Battle.EnableMainGame();
        Game.SetGameState(GAMESTATE.LOADDATATOBATTLE);
        World.Frame(Clock.UsualFrame);
        return this;
    }

    /// <summary>Continues a battle in a new game, from the texts that were saved.</summary>
    public static ChapterBattle Resume(string record, string saved)
    {
        var battle = new ChapterBattle(seed: 99) { Record = Json.Read<BattleUInfo>(record)! };
        return battle.Begin(Json.Read<SaveWaveInfor>(saved));
    }

    public void Run(float seconds) => RunUntil(() => false, seconds);

    /// <summary>Runs until the condition holds, for at most this many seconds. Returns whether it does.</summary>
    public bool RunUntil(Func<bool> isReached, float seconds = 300)
    {
        for (var i = 0; i < seconds * 60 && !isReached(); i++) World.Frame(Clock.UsualFrame);
        return isReached();
    }

    /// <summary>Plays a wave whose enemies die as they come. Stops at the next pause, at an offer or at the end of the battle.</summary>
    public void Win()
    {
        Game.PressStart();
        Assert.Equal(GAMESTATE.INWAVE, Game.gameState);
        Assert.True(RunUntil(() =>
        {
            foreach (var bot in Board.listBots.ToArray()) bot.Hurt(1e9f, "", true, false);
            return Game.gameState is GAMESTATE.CHOOSETOWER or GAMESTATE.PREPARENEXTWAVE or GAMESTATE.OUTBATTLE;
        }));
    }

    /// <summary>Loses all lives in a wave. Stops at the offer to revive or at the end of the battle.</summary>
    public void Lose()
    {
        Game.PressStart();
        Battle.DecreaseBlood(3);
        Assert.True(RunUntil(() => Game.gameState == GAMESTATE.OUTBATTLE));
    }

    public static BotGateInfor Group(int num = 1, BLOCKTYPE gate = BLOCKTYPE.GATE1, string? name = null, float delay = 1, float hp = 100, float speed = 1) =>
        new() { codeName = name, type = gate, num = num, maxhp = hp, speed = speed, delayBetweenBot = delay };

    void IBattleServer.ResetBattleData(bool reload) { }
    void IBattleServer.SaveBattleWaveInfor(BattleUInfo battle, SaveWaveInfor wave, ProtectInforWave evidence) => Saved = Json.Write(wave);
    void IBattleServer.RequestEndBattleData(BattleUInfo battle, EndOfBattle end) => Ends.Add(end);
    void IBattleHud.ShowRevive() => RevivesOffered++;
    void IBattleHud.ShowPause() => Pauses++;
    void IBattleHud.ShowMetNewBot(string codeName) => Met.Add(codeName);
    void IBattleHud.ShowResult(ResultInfor result, GeneralReward? reward, BattleMode mode) => Results.Add(result);
    void IBattleHud.ShowHint(HintType hint, string? text) => Hints.Add((hint, text));

    public void Dispose() => World.Dispose();
}
