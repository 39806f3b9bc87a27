/*
 * Plays duels through the real interface against a rival, with a DuelRoom in the same process in
 * place of a distant server. The constructor connects the client to the room, adds a HallClock
 * that advances the hall with the game, asks for a match and waits until towers can be chosen.
 * Both tests begin at that point and end in the menu, where the account shows the outcome.
 */
using Tarvik.GUI;
using WindingKeep.Duels;
using WindingKeep.Interface;
using WindingKeep.Tests;

namespace WindingKeep.Server.Tests;

/// <summary>Duels as a player sees them, by hand against a rival. The hall keeps time with the game, which plays much faster than life.</summary>
public sealed class DuelPlayTests : RichPlayerTests
{
    const int Trophies = 200;

    readonly DuelRoom room;

    public DuelPlayTests() : base(Duellist)
    {
        // The room must not run on a clock of its own, because the game is played faster than real
        // time and the two would drift apart.
        room = new DuelRoom(Server.Game, static () => new World(5, GameContent.Shared)) { HasClock = false };
        Client.Hub = new NearLine(room.Hall, Client, Client.GID);
        room.Enter(Client);
        Game.World.Create("Hall").Add<HallClock>(clock => clock.Room = room);
        room.FindMatch(Client.GID, Client, BattlePvpClient.CompatibilityVersion);
        Game.Until(static () => Duel.gameState == PVPSTATE.CHOOSETOWER);
    }

    static BattlePvpClient Client => BattlePvpClient.Instance!;
    static PvpController Duel => (PvpController)PlayedGame.Battle.FindMode(BattleMode.PvP)!;
    static UserInfo Account => PlayedGame.Account;
    static PvPBattleUInfor Record => (PvPBattleUInfor)Duel.Record!;

    static void Duellist(UserInfo account)
    {
        ModePlayTests.OpenModes(account);
        account.rewardTrophy!.choosenPack = 1;
        account.pvpTrophy!.Trophy = account.pvpTrophy.highestTrophy = Trophies;
    }

    sealed class HallClock : Component
    {
        public DuelRoom? Room { get; set; }

        /// <summary>
        /// The clock has to outlive the change from menu to battle and back, or the hall would
        /// stop.
        /// </summary>
        protected override void OnWake() => Object.Persistent = true;

        protected override void OnUpdate() => Room!.Advance(World.Time.RealDelta);
    }

    /// <summary>Silver for a boss is put aside from the second wave on, until one was sent.</summary>
    [Fact]
    public void A_duel_is_built_fought_and_paid()
    {
        var (gold, sent, seen) = (Account.GetCurrentGold(), "", false);
        // The handler reads the name at the time of the call, so it responds once a boss was sent
        // and a unit of that name appears.
        Duel.onSpawnNetUnit += (name, _) => seen |= name == sent;
        Game.Until(() =>
        {
            if (Player.CanPress("Start"))
            {
                // Builds in the first waves and again after the boss is sent, but not in between,
                // so that silver can add up.
                if (sent.Length > 0 || PlayedGame.Battle._waveController.stageNum < 2) Game.Player.Build();
                Game.Player.Finger.Tap("Start");
                Assert.False(Player.CanPress("Start"));
            }
            // Tried on every pass until it returns a name, since the silver may not be enough yet.
            if (sent.Length == 0) sent = SendBoss(Record.bosses![0]);
            return PopupPVPResult.Instance is not null;
        });
        Assert.True(sent.Length > 0 && seen);

        Tap("Continue");
        Game.Until(static () => PlayedGame.IsInMenu && PopupPVPResult.Instance is null);
        Game.Settle();
        Assert.True(Account.GetCurrentGold() > gold);
        // The rival may win, so the trophies must have changed, but in either direction.
        Assert.NotEqual(Trophies, Account.pvpTrophy!.Trophy);
        // The finished duel must no longer be remembered as one to return to.
        Assert.Equal(("", false), (Account.rewardTrophy!.lastPVPBattle, Client.haveBattle));
        Assert.Equal(0, Game.World.Log.Errors);
    }

    /// <summary>His name, once the silver lasts and the button can be reached.</summary>
    string SendBoss(PvPBossConfig boss)
    {
        var (purse, button) = (PlayedGame.Battle._goldController, "Send" + boss.name);
        if (!Player.CanPress(button) || purse.currentGold < boss.costSummon) return "";
        // The game runs on for a moment and the button is checked again, as it may have become
        // unusable meanwhile. The silver is read after that, so that income in between doesn't
        // upset the comparison.
        Game.Run(0.3);
        if (!Player.CanPress(button)) return "";
        var silver = purse.currentGold;
        Game.Player.Finger.Tap(button);
        Assert.Equal(silver - boss.costSummon, purse.currentGold);
        return boss.name;
    }

    [Fact]
    public void Who_leaves_is_told_the_price_and_pays_it()
    {
        // Asking to leave shows the warning first, and No changes nothing about the duel.
        Tap("Leave");
        Assert.True(PlayedGame.Says("MessageQuitPvP"));
        Tap("No");
        Assert.Equal(PVPSTATE.CHOOSETOWER, Duel.gameState);

        // Escape leads to the same question as the button.
        Game.World.Input.KeyDown(Key.Escape);
        Game.World.Input.KeyUp(Key.Escape);
        Game.Answer("MessageQuitPvP", "Yes");
        Game.Until(static () => PopupPVPResult.Instance is not null);
        // Leaving ends the duel in the hall at once, so nothing keeps running for the rival.
        Assert.True(room.Hall.IsEmpty);
        Tap("Continue");
        Game.Until(static () => PlayedGame.IsInMenu && PopupPVPResult.Instance is null);
        Game.Settle();
        Assert.True(Account.pvpTrophy!.Trophy < Trophies);
    }
}
