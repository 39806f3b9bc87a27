using WindingKeep.Players;

namespace WindingKeep.Server;

/// <summary>The opponent for a player who finds nobody else: a whole game without a window, played by the same rules and at a human pace.</summary>
sealed class RivalGame : IDisposable
{
    const float ShortestPause = 0.7f, LongestPause = 1.5f, BossWish = 0.35f;
    const int FirstWaveOfBosses = 5;

    readonly ScriptedPlayer player;
    readonly RandomSource ideas;
    readonly BattleController battle;
    IEnumerator<BattleRefusal>? moves;
    double pause;
    PvPBossConfig? boss;

    /// <param name="world">A new world, which the rival disposes of.</param>
    public RivalGame(World world, DuelHall hall, long gid, string kind, ulong seed)
    {
        World = world;
        using var scope = World.Enter();
        battle = WindingKeepGame.CreateServices(World);
        (battle.Stage, battle.Server) = (null, null);
        GameClient.Instance!.UInfo = NewAccount.Create(gid, World.UtcNow);
        Client.Hub = new NearLine(hall, Client, gid);
        (player, ideas) = (ScriptedPlayer.Create(kind, seed), new RandomSource(seed + 1));
    }

    public World World { get; }
    public BattlePvpClient Client => World.Singles.Get(typeof(BattlePvpClient)) as BattlePvpClient ?? throw new ObjectDisposedException(nameof(RivalGame));
    public PvpController Duel => (PvpController)battle.FindMode(BattleMode.PvP)!;

    public int Wave => battle._waveController.stageNum;

    GoldController Purse => battle._goldController;

    public void Frame(double seconds)
    {
        World.Frame(seconds);
        using var scope = World.Enter();
        pause -= seconds;
        if (Duel.gameState == PVPSTATE.CHOOSETOWER) Build();
        else moves = null;
        if (Duel.gameState == PVPSTATE.INWAVE && boss is not null && pause <= 0) SendBoss(boss);
    }

    /// <summary>Makes one move after the other, faster when less time is left.</summary>
    void Build()
    {
        if (moves is null)
        {
            battle.battleEvent.Offer?.Close();
            while (battle._listItem.GetItemFromQueue()) { }
            PutSilverAside();
            moves = player.Moves().GetEnumerator();
            pause = LongestPause;
        }
        while (pause <= 0)
        {
            pause += Math.Min(ideas.Range(ShortestPause, LongestPause), Duel.timeChooseTower / 10);
            if (moves.MoveNext()) continue;
            Duel.PressStart();
            return;
        }
    }

    /// <summary>Sometimes chooses a boss to send in the coming wave and sets its price aside, so that no towers are bought for it.</summary>
    void PutSilverAside()
    {
        boss = null;
        if (Wave < FirstWaveOfBosses || !ideas.Chance(BossWish)) return;
        var payable = Array.FindAll(((PvPBattleUInfor)Duel.Record!).bosses ?? [], one => one.costSummon <= Purse.currentGold);
        if (payable.Length == 0) return;
        boss = payable[ideas.Next(payable.Length)];
        Purse.MinusGold(boss.costSummon);
        pause = 0;
    }

    void SendBoss(PvPBossConfig chosen)
    {
        Purse.UpdateGold(Purse.currentGold + chosen.costSummon);
        boss = null;
        Duel.SummonQuaiSangNhaDich(chosen.name);
    }

    public void Dispose() => World.Dispose();
}
