/*
 * Plays duels through the buttons and popups of one game, while the duel hall runs in the same
 * process. The constructor joins the client to the hall and starts the search, so each test begins
 * while the loading popup is open. HallClock then advances the room whenever the game updates,
 * which is why every wait through Game also moves the duel. Tests that need the boards call Begin
 * first; those that end a duel leave through Claim, which also checks that the account is free for
 * the next one.
 */
namespace WindingKeep.Server.Tests;

/// <summary>
/// Duels on the player's screen, by hand against a rival. The duel hall advances with the frames of the game, which runs much
/// faster than real time.
/// </summary>
public sealed class DuelPlayTests : RichPlayerFixture
{
    const int Trophies = 200;

    readonly DuelRoom room;

    /// <summary>
    /// The hub has to be in place and the client entered before the search starts, because the
    /// hall's answers come back through this client. The clock's Room is set while the component is
    /// added, ahead of its first update.
    /// </summary>
    public DuelPlayTests() : base(Duellist)
    {
        room = new DuelRoom(Server.Game, static () => new World(5, GameContent.Shared)) { HasClock = false };
        Client.Hub = new NearLine(room.Hall, Client, Client.GID);
        room.Enter(Client);
        Game.World.Create("Hall").Add<HallClock>(clock => clock.Room = room);
        room.FindMatch(Client.GID, Client, BattlePvpClient.CompatibilityVersion);
        Game.Until(static () => PopupLoadingPVP.Instance is not null);
    }

    void Begin() => Game.Until(static () => Duel.gameState == PVPSTATE.CHOOSETOWER);

    /// <summary>Claims the result and returns to the menu. No duel may be left to claim then.</summary>
    void Claim()
    {
        // Gives the result popup time to accept a tap on its button.
        Game.Run(0.6);
        Tap("Continue");
        Game.Until(static () => PlayedGame.IsInMenu && PopupPVPResult.Instance is null);
        Game.Settle();
        Assert.Equal(("", false), (Account.rewardTrophy!.lastPVPBattle, Client.haveBattle));
    }

    static BattlePvpClient Client => BattlePvpClient.Instance!;
    static PvpController Duel => (PvpController)PlayedGame.Battle.FindMode(BattleMode.PvP)!;
    static UserInfo Account => PlayedGame.Account;
    static PvPBattleUInfor Record => (PvPBattleUInfor)Duel.Record!;

    /// <summary>
    /// Prepares the account through the base constructor, before the room exists. A choosenPack of
    /// 0 would mean that no team is chosen, and the search would be refused.
    /// </summary>
    static void Duellist(UserInfo account)
    {
        account.OpenModes();
        account.rewardTrophy!.choosenPack = 1;
        account.pvpTrophy!.Trophy = account.pvpTrophy.highestTrophy = Trophies;
    }

    sealed class HallClock : Component
    {
        public DuelRoom? Room { get; set; }

        /// <summary>
        /// The hall must go on while the game changes from the menu to the battle and back, so its
        /// clock has to outlive both.
        /// </summary>
        protected override void OnWake() => Object.Persistent = true;

        /// <summary>
        /// Room is dereferenced without a check, so it must be set before the first frame.
        /// </summary>
        protected override void OnUpdate() => Room!.Advance(World.Time.RealDelta);
    }

    /// <summary>Waits for each wave separately, because a whole duel can take long on a busy machine.</summary>
    [Fact]
    public void A_duel_is_built_fought_and_paid()
    {
        var (gold, sent, seen, result) = (Account.GetCurrentGold(), "", false, (PvpBattleResult?)null);
        // An answer without a result doesn't replace an earlier one, so the trophies are still
        // known after the claim.
        Client.ResultCame += (answer, _) => result = answer.result ?? result;
        // The handler reads sent at the moment of the event. It therefore reacts only to a unit
        // that bears the name of the boss sent by then.
        Duel.onSpawnNetUnit += (name, _) => seen |= name == sent;
        Begin();
        while (PopupPVPResult.Instance is null)
        {
            // Remembered outside the wait, which ends once the number differs or the result is up.
            // Each wave thus gets a time limit of its own.
            var wave = PlayedGame.Battle._waveController.stageNum;
            Game.Until(() =>
            {
                // The button can be pressed only in a building phase. It must go dead with the tap
                // itself, or the next frame would build and start a second time.
                if (Player.CanPress("Start"))
                {
                    Game.Player.Build();
                    Game.Player.Finger.Tap("Start");
                    Assert.False(Player.CanPress("Start"));
                }
                // Tries again each frame until one boss has gone out, and sends no second one.
                if (sent.Length == 0) sent = SendBoss(Record.bosses![0]);
                return PopupPVPResult.Instance is not null || PlayedGame.Battle._waveController.stageNum != wave;
            });
        }
        Assert.True(sent.Length > 0 && seen);

        Claim();
        Assert.True(Account.GetCurrentGold() > gold);
        // The trophies of the result carry their sign: a loss of 30 must leave 170 of the 200.
        Assert.Equal(Trophies + result!.trophy, Account.pvpTrophy!.Trophy);
        // The towers of the player's team gain experience.
        var learners = result.reward!.Keys.Where(static code => code.StartsWith("MasteryExp_", StringComparison.Ordinal))
            .Select(static code => code["MasteryExp_".Length..]).ToList();
        // Assert.All passes on an empty list, so this makes sure that somebody has learnt at all.
        Assert.NotEmpty(learners);
        // The chosen pack counts from 1 and the list from 0: pack 1 is towerPacks[0].
        Assert.All(learners, static tower => Assert.Contains(tower, Account.rewardTrophy!.towerPacks[0].towerNames));
        Assert.Equal(0, Game.World.Log.Errors);
    }

    [Fact]
    public void Start_is_red_until_a_tower_reaches_the_enemies()
    {
        Begin();
        var board = PlayedGame.Battle.GetBattlefieldCtl()!;
        var way = board.GuideArrows(BLOCKTYPE.GATE1).Select(static step => step.at).ToList();
        // Takes the free cell whose nearest step of the way is farthest, counted in columns plus
        // rows. With steps at (3, 1) and (2, 5), the cell (0, 0) has the distances 4 and 7 and so
        // counts as 4 away.
        Build(board.blocks.Where(static b => b.CanPut()).MaxBy(b => way.Min(step => Math.Abs(step.x - b.postion.x) + Math.Abs(step.y - b.postion.y)))!);
        Assert.Equal(Tint.Red, StartColour);
        // The second step lies on the enemies' way itself, so a tower there surely reaches them.
        Build(board.GetBlockControllerFromPos(way[1])!);
        Assert.Equal(Tint.Green, StartColour);

        void Build(BlockController cell)
        {
            // Puts the tower down directly, without finger or purse, and then runs a moment so
            // that the button can take its new colour.
            cell.OnPutTowerInBlock(PlayedGame.Battle._listTower._listTowerInfors[0], TOWERLEVEL.LEVEL1, null);
            Game.Run(0.1);
        }
    }

    [Fact]
    public void Whoever_is_new_hears_how_a_duel_goes_when_the_gift_no_longer_lies_over_the_squire()
    {
        Game.Until(static () => Duel.Record is not null);
        // The gift has to be in the record before the building phase begins, since it is shown
        // then. That is why the test waits for the record first and calls Begin afterwards.
        Record.blessingItems = [new ItemType(ITEMTYPE.item_atk, 1)];
        Begin();
        Game.Run(1);
        // As long as the gift is open the hints must stay silent; claiming it sets them free.
        Assert.Empty(Finger.Read("Hints"));
        Tap("Claim");
        Game.Run(0.5);
        Assert.NotEmpty(Finger.Read("Hints"));
    }

    static string StartColour => Finger.Find("Start")!.Get<KitButton>()!.Colour;

    /// <summary>
    /// Sends the boss if its button can be pressed, and gives the player the silver for it. Returns the boss's name, or "" if
    /// it wasn't sent.
    /// </summary>
    string SendBoss(PvPBossConfig boss)
    {
        var (purse, button) = (PlayedGame.Battle._goldController, "Send" + boss.name);
        if (!Player.CanPress(button)) return "";
        // The button may go dead while the screen is still moving, so it is looked at again after
        // a short wait.
        Game.Run(0.3);
        if (!Player.CanPress(button)) return "";
        purse.UpdateGold(boss.costSummon);
        Game.Player.Finger.Tap(button);
        // An empty purse is the proof that the boss was paid for. Any other remainder counts as
        // not sent, and the caller tries again.
        return purse.currentGold == 0 ? boss.name : "";
    }

    [Fact]
    public void Whose_opponent_leaves_before_the_boards_are_ready_has_won_and_sees_none()
    {
        // The opponent quits through the hall while the loading popup is still up, so no record
        // has reached the game yet.
        room.Hall.QuitBattle(Client.enemyID, Client.BattleId);
        Game.Until(static () => PopupPVPResult.Instance is not null && PopupLoadingPVP.Instance is null);
        Assert.Null(Duel.Record);
        Claim();
        Assert.True(Account.pvpTrophy!.Trophy > Trophies);
        Assert.Equal(0, Game.World.Log.Errors);
    }

    /// <summary>As after a long absence, when the game signs in anew.</summary>
    [Fact]
    public void Whoever_is_signed_out_while_he_looks_at_the_prize_comes_back_to_the_menu_alone()
    {
        room.Hall.QuitBattle(Client.enemyID, Client.BattleId);
        Game.Until(static () => PopupPVPResult.Instance is not null && PopupLoadingPVP.Instance is null);
        Claim();
        // This popup is still open when the game signs out. The menu must come back without the
        // trophy popup that could follow it.
        Assert.NotNull(PopupPlusMasteryExp.Instance);
        GameClient.Instance!.LogOut();
        Game.Run(0.1);
        Game.Until(static () => PlayedGame.IsInMenu);
        Assert.Null(PopupRankTrophy.Instance);
        Assert.Equal(0, Game.World.Log.Errors);
    }

    /// <summary>As if the answer to an earlier claim had got lost.</summary>
    [Fact]
    public void Whose_result_was_paid_already_comes_home_all_the_same()
    {
        room.Hall.QuitBattle(Client.enemyID, Client.BattleId);
        Game.Until(static () => PopupPVPResult.Instance is not null && PopupLoadingPVP.Instance is null);
        // Claims behind the popup's back and updates the account, so that the claim made by the
        // popup's own button comes second.
        GameClient.Instance!.RequestClaimRewardPVPBattle(Account.rewardTrophy!.lastPVPBattle!, false, static answer => GameClient.Instance!.UpdateUserInfo(answer!.UInfo));
        Game.Settle();
        Claim();
    }

    [Fact]
    public void Who_leaves_is_told_the_price_and_pays_it()
    {
        Begin();
        Tap("Leave");
        Assert.True(Finger.Reads("MessageQuitPvP"));
        Tap("No");
        Assert.Equal(PVPSTATE.CHOOSETOWER, Duel.gameState);

        // Leaves by the Escape key this time; the button was tried above and answered with No,
        // which must not end the duel.
        Game.World.Input.KeyDown(Key.Escape);
        Game.World.Input.KeyUp(Key.Escape);
        Game.Answer("MessageQuitPvP", "Yes");
        Game.Until(static () => PopupPVPResult.Instance is not null);
        Assert.True(room.Hall.IsEmpty);
        Claim();
        Assert.True(Account.pvpTrophy!.Trophy < Trophies);
    }
}
