using WindingKeep.Duels;
using WindingKeep.Players;

namespace WindingKeep.Server;

/// <summary>An opponent for whoever is alone: a whole game without a window, played by the same rules.</summary>
sealed class RivalGame : IDisposable
{
    const double BossWish = 0.25;
    const int FirstWaveOfBosses = 5;

    readonly ScriptedPlayer player;
    readonly RandomSource ideas;
    readonly BattleController battle;
    double untilStart, untilBoss;
    bool hasBuilt;

    public RivalGame(Resources content, DuelHall hall, long gid, string kind, ulong seed)
    {
        World = new World(seed, content);
        using var scope = World.Enter();
        battle = WindingKeepGame.CreateServices(World);
        battle.Stage = null;
        GameClient.Instance!.UInfo = NewAccount.Create(gid, World.UtcNow);
        Client.Hub = new NearLine(hall, Client, gid);
        (player, ideas) = (ScriptedPlayer.Create(kind, seed), new RandomSource(seed + 1));
    }

    public World World { get; }
    public BattlePvpClient Client => World.Singles.Get(typeof(BattlePvpClient)) as BattlePvpClient ?? throw new ObjectDisposedException(nameof(RivalGame));
    public PvpController Duel => (PvpController)battle.FindMode(BattleMode.PvP)!;
    public int Wave => battle._waveController.stageNum;
    /// <summary>Seconds in which nothing is done before the start is pressed.</summary>
    public double Thinks { get; init; } = 10;

    public void Frame(double seconds)
    {
        World.Frame(seconds);
        using var scope = World.Enter();
        if (Duel.gameState == PVPSTATE.CHOOSETOWER) Build(seconds);
        else hasBuilt = false;
        if (Duel.gameState == PVPSTATE.INWAVE) SendBoss(seconds);
    }

    void Build(double seconds)
    {
        if (!hasBuilt)
        {
            battle.battleEvent.Offer?.Close();
            player.Prepare();
            (hasBuilt, untilStart) = (true, Thinks);
        }
        else if ((untilStart -= seconds) <= 0) Duel.PressStart();
    }

    void SendBoss(double seconds)
    {
        if ((untilBoss -= seconds) > 0) return;
        untilBoss = 1;
        if (battle._waveController.stageNum >= FirstWaveOfBosses && ideas.Float() < BossWish && ((PvPBattleUInfor)Duel.Record!).bosses is { Length: > 0 } bosses)
            Duel.SummonQuaiSangNhaDich(bosses[ideas.Next(bosses.Length)].name);
    }

    public void Dispose() => World.Dispose();
}
