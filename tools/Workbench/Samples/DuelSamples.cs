namespace WindingKeep.Workbench;

/// <summary>Samples from a real duel: the game that is shown plays against a rival, whose own game runs beside it.</summary>
static class DuelSamples
{
    const long Player = 1, Opponent = 2;
    const string Kind = "decent";

    static PvpController Duel => PvpController.Current;

    static RivalBeside Begin(params ItemType[] gift)
    {
        var shown = World.Current;
        var client = GameClient.Instance!;
        WindingKeepGame.CreateServices(shown);
        client.UInfo = NewAccount.Create(Player, TimeUtils.Now);
        shown.DefineScene(GameScenes.Battle, static () => { });
        return shown.Create("Rival").Add<RivalBeside>(rival => rival.Gift = gift);
    }

    /// <summary>Moves the hall and the rival on together with the shown game. When it is disabled, its owner calls <see cref="Step"/>.</summary>
    public sealed class RivalBeside : Component
    {
        readonly DuelHall hall = new();
        RivalGame rival = null!;

        public ItemType[] Gift { get; set; } = [];

        protected override void OnWake()
        {
            Object.Persistent = true;
            rival = new RivalGame(new World(7, GameContent.Shared), hall, Opponent, Kind, 7);
            BattlePvpClient.Instance!.Hub = new NearLine(hall, BattlePvpClient.Instance, Player);
            var teams = ConfigManager.modPhuConfig.towerMods.beginers[0].towerPacks;
            var (one, other) = DuelRecord.Build("duel",
                new DuelRecord.Side(new PvPTrophy { GID = Player, Name = "Juniper", Avatar = 3, Trophy = 1240 }, ConfigManager.pvpConfig.Even(teams[0])),
                new DuelRecord.Side(new PvPTrophy { GID = Opponent, Name = "Mira the Brave", Avatar = 12, Trophy = 1310 },
                    ConfigManager.pvpConfig.Even(teams[1])), new RandomSource(3));
            one.blessingItems = other.blessingItems = Gift;
            hall.Begin((one, BattlePvpClient.Instance), (other, rival.Client));
        }

        protected override void OnUpdate() => Step(World.Time.RealDelta);

        public void Step(double seconds)
        {
            rival.Frame(seconds);
            hall.Advance(seconds);
        }

        /// <summary>Makes the rival send a boss, and gives it the silver for that, which a fair game couldn't have.</summary>
        public void SendBoss()
        {
            using var scope = rival.World.Enter();
            BattleController.Instance!._goldController.PlusGold(30, false);
            rival.Duel.SummonQuaiSangNhaDich(((PvPBattleUInfor)rival.Duel.Record!).bosses![0].name);
        }

        protected override void OnDestroy() => rival.Dispose();
    }

    public static void Loading() => Begin();

    public static void Gift() => Begin(new ItemType(ITEMTYPE.item_range, 1), new ItemType(ITEMTYPE.item_atkspd, 1));

    /// <summary>Shows a duel. A scripted player builds for the shown game and presses start after so many seconds.</summary>
    public static RivalBeside Battle(double thinks)
    {
        var rival = Begin();
        World.Current.Create("Builder").Add<Builder>(b => b.Thinks = thinks);
        return rival;
    }

    /// <summary>Shows a duel in which both players send a boss at once.</summary>
    public static void Sending()
    {
        var rival = Battle(1);
        Delay.Real(GUIManager.Instance!, 28, () =>
        {
            BattleController.Instance!._goldController.PlusGold(30, false);
            rival.SendBoss();
            World.Current.Find<PvPSummonBossButton>()!.OnBtnSummon();
        });
    }

    sealed class Builder : Component
    {
        readonly Players.ScriptedPlayer player = Players.ScriptedPlayer.Create(Kind, 6);
        double built = -1;

        public double Thinks { get; set; }

        protected override void OnWake() => Object.Persistent = true;

        protected override void OnUpdate()
        {
            if (Duel.gameState != PVPSTATE.CHOOSETOWER) built = -1;
            else if (built < 0)
            {
                player.Prepare();
                built = World.Time.RealTime;
            }
            else if (World.Time.RealTime - built > Thinks) Duel.PressStart();
        }
    }

    /// <summary>Shows how a duel ended, above the board on which it was fought.</summary>
    public static void Result(PvpResult result, int trophies)
    {
        Battle(1);
        Delay.Real(GUIManager.Instance!, 7, () => PopupPVPResult.Create(
            result == PvpResult.NOT_END ? null
                : new PvpBattleResult { Result = result, trophy = trophies, reward = new GeneralReward { ["Gold"] = 480, ["MasteryExp_Magic"] = 60 } },
            Shown()));
    }

    static PvPBattleUInfor Shown()
    {
        var battle = (PvPBattleUInfor)Duel.Record!;
        battle.adsTrophy = 10;
        return battle;
    }
}
