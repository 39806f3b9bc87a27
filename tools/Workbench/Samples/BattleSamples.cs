namespace WindingKeep.Workbench;

/// <summary>Samples of a battle and its popups, with a lot to show.</summary>
static class BattleSamples
{
    const int Chapter = 2;

    static readonly GeneralReward reward = new() { ["Gold"] = 760, ["Gem"] = 20, ["Card_Hydra"] = 4, ["MasteryExp_Magic"] = 70 };

    /// <summary>Prepares a battle of the third chapter without showing it.</summary>
    static void Prepare(int hardMode = 0)
    {
        var world = World.Current;
        var battle = WindingKeepGame.CreateServices(world);
        var client = GameClient.Instance!;
        client.UInfo = NewAccount.Create(1, TimeUtils.Now);
        MenuSamples.PlayChapters(client.UInfo);
        client.ChangeCurrentChapter(Chapter);
        client.ChangeCurrentHardmode(hardMode);
        battle.EnableMainGame();
        BattleUserInfor.Instance!.LoadBattleUInfor();
    }

    /// <summary>Shows a battle between two waves, with towers and an item in the hand.</summary>
    public static void Battle() => Battle(0);

    /// <summary>Shows a tower that has turned the enemies' way to where nobody shoots.</summary>
    public static void FreeWay() => Build((9, 7));

    /// <summary>Shows a wall of towers. Enemies go around its end, far from most of them.</summary>
    public static void Wall() => Build((6, 1), (6, 2), (6, 3), (6, 4), (6, 5));

    static void Build(params (int X, int Y)[] cells)
    {
        Battle();
        Delay.Real(GUIManager.Instance!, 0.6f, () =>
        {
            for (var i = 0; i < cells.Length; i++)
                HandDrops.Drop(BattleController.Instance!._listInventory.Slots[i],
                    BattleController.Instance.GetBattlefieldCtl()!.GetBlockControllerFromPos(cells[i].X, cells[i].Y)!);
        });
    }

    /// <summary>Shows a battle on a hard level, with a hint that glows beside the level's rules.</summary>
    public static void HardBattle()
    {
        Battle(2);
        Delay.Real(GUIManager.Instance!, 0.4f, static () => PopupSmartHint.Creat(HintType.MergeTower, null));
    }

    static void Battle(int hardMode)
    {
        Prepare(hardMode);
        BattleController.Instance!.Mode!.Begin();
        Delay.Real(GUIManager.Instance!, 0.3f, static () =>
        {
            var battle = BattleController.Instance!;
            for (var i = 0; i < 5; i++) battle._listInventory.Summon();
            battle._listItem.AddItem(new ItemType(ITEMTYPE.item_atk, 2));
        });
    }

    public static void BuyPremium()
    {
        GameClient.Instance!.UInfo.premiumData = new PremiumData { expireTime = World.Current.UtcNow.AddDays(1) };
        BattleController.Instance!.CheckPremium();
    }

    /// <summary>Shows a tower being dragged to a cell on the enemies' way, from the hand or from another cell.</summary>
    public static void Dragging(bool isFromBoard)
    {
        Battle();
        Delay.Real(GUIManager.Instance!, 0.5f, () =>
        {
            var (world, battle) = (World.Current, BattleController.Instance!);
            battle._listItem.AddItem(new ItemType(ITEMTYPE.item_summon, 1));
            battle._goldController.PlusGold(1234, false);
            var board = battle.GetBattlefieldCtl()!;
            var slots = battle._listInventory.Slots;
            for (var i = 1; i < 4; i++) HandDrops.Drop(slots[i], board.GetBlockControllerFromPos(3 + i, 3 + i % 2)!);
            var target = world.Camera.WorldToCanvasPosition(board.GetBlockControllerFromPos(8, 3)!.Position);
            var from = isFromBoard ? world.Camera.WorldToCanvasPosition(board._listTowerController._lisTowerController[0].Position) : new Vector2(90, 300);
            world.Input.PointerMove(from);
            world.Input.PointerDown(from);
            Delay.Real(GUIManager.Instance!, 0.1f, () => world.Input.PointerMove(target));
        });
    }

    /// <summary>Shows a battle with four towers on the board, and then lets something happen.</summary>
    public static void WithTowers(Action happens)
    {
        Battle();
        Delay.Real(GUIManager.Instance!, 0.4f, () =>
        {
            var battle = BattleController.Instance!;
            for (var i = 0; i < 4; i++) HandDrops.Drop(battle._listInventory.Slots[i], battle.GetBattlefieldCtl()!.GetBlockControllerFromPos(4 + i, 1 + 2 * (i % 2))!);
            battle.GetMainListTowerController()!._lisTowerController[0]._itemController.PutItem(new CompleteItemInfor(new ItemType(ITEMTYPE.item_range, 1)));
            happens();
        });
    }

    public static void CarryItem()
    {
        var world = World.Current;
        var slot = world.Find<BattleDrag>()!.Hand.First(static view => view.Slot.Item is not null);
        world.Input.PointerMove(slot.Object.Rect!.MiddleOnCanvas);
        world.Input.PointerDown(slot.Object.Rect.MiddleOnCanvas);
        Delay.Real(GUIManager.Instance!, 0.1f, () => world.Input.PointerMove(new Vector2(540, 1100)));
    }

    /// <summary>Shows the last wave with its enemies on the board and a full hand.</summary>
    public static void BossWave()
    {
        Battle();
        Delay.Real(GUIManager.Instance!, 0.4f, static () =>
        {
            var battle = BattleController.Instance!;
            foreach (var bot in ConfigManager.showBots) World.Current.Settings.Set(PlayePrefKey.Of(bot, GameClient.Instance!.UInfo), 1);
            HandDrops.Drop(battle._listInventory.Slots[0], battle.GetBattlefieldCtl()!.GetBlockControllerFromPos(4, 3)!);
            battle._waveController.stageNum = battle._waveController.GetAllWaveInfor()!.waveInfors.Count;
            battle._gameController.CheckCurrentWave();
            battle._gameController.ShowIconNexWave();
            foreach (var type in (ReadOnlySpan<ITEMTYPE>)[ITEMTYPE.item_range, ITEMTYPE.item_atkspd, ITEMTYPE.item_up_star, ITEMTYPE.item_atk, ITEMTYPE.item_range])
                battle._listItem.AddItem(new ItemType(type, 3));
            battle._waveController.SpawnBots();
        });
    }

    /// <summary>Shows the hand just after two equal towers have become one.</summary>
    public static void HandMerge()
    {
        Battle();
        Delay.Real(GUIManager.Instance!, 0.6f, static () =>
        {
            var slots = World.Current.Find<BattleDrag>()!.Hand;
            var pair = slots.SelectMany(a => slots.Select(b => (a, b))).First(static p => HandDrops.CanMerge(p.a.Slot, p.b.Slot));
            Pull(pair.a.Object.Rect!.MiddleOnCanvas, pair.b.Object.Rect!.MiddleOnCanvas);
        });
    }

    public static void Pull(Vector2 from, Vector2 to)
    {
        var input = World.Current.Input;
        input.PointerMove(from);
        input.PointerDown(from);
        input.PointerMove(to);
        input.PointerUp(to);
    }

    public static void Loading()
    {
        Prepare();
        World.Current.DefineScene(GameScenes.Battle, static () => { });
        PopupLoadingBattle.Creat(GameScenes.Battle, (int)BattleMode.Normal);
    }

    public static void Victory() => End(ResultBattle.WIN);

    /// <summary>Shows a defeat after a battle in which nothing was ever merged.</summary>
    public static void Defeat()
    {
        End(ResultBattle.LOSE);
        PopupEndGame.Instance!.Object.GetInChildren<EndScene>()!.Say($"{Localization.Format("GotThrough", Localization.Get("NormalBot_NAME"))}\n{Localization.Get("MergeTheCrowd")}");
    }

    public static void Training() => End(ResultBattle.Tutorial);

    /// <summary>Shows the result after the chapter was cleared for the first time. Two of its chests are waiting.</summary>
    public static void Result()
    {
        Victory();
        var chapters = UserInfo.Current.chapterDatas!;
        chapters.RemoveRange(Chapter + 1, chapters.Count - Chapter - 1);
        chapters[Chapter].hardModeDatas[0].isTake = [true, false, false];
        var popup = PopupEndGame.Instance!;
        Delay.Real(popup, 1, popup.ShowResult);
    }

    static void End(ResultBattle result)
    {
        Prepare();
        PopupEndGame.Creat(new ResultInfor(result, 12, 8, Chapter, 0), reward, BattleMode.Normal);
    }

    public static void Unrewarded()
    {
        Prepare();
        PopupEndGame.Creat(new ResultInfor(ResultBattle.LOSE, 3, 8, Chapter, 0), null, BattleMode.Normal).ShowResult();
    }

    public static void PricedRevive()
    {
        Prepare();
        BattleController.Instance!.Server = new Seller();
        PopupRequestHoiSinh.Create();
    }

    public static void Curse() => PopupSmartHint.Creat(HintType.HardLockTower, Localization.Format("hardmode_curseafterboss_7", 3, 2));

    public static void SkilledItem() =>
        Explain(new ItemType(ITEMTYPE.item_atk, 4, [new(AdditionalSkill.Stun, 2), new(AdditionalSkill.CrossAtk, 1), new(AdditionalSkill.IceAtk, 3)]));

    public static void Star() => Explain(new ItemType(ITEMTYPE.item_up_star, 2));

    /// <summary>Explains an item above the first item of the hand.</summary>
    static void Explain(ItemType type)
    {
        Battle();
        Delay.Real(GUIManager.Instance!, 0.4f,
            () => PopupItemTooltip.Create(new CompleteItemInfor(type),
                World.Current.Find<BattleDrag>()!.Hand.First(static place => place.Slot.Item is not null).Object.Rect!.MiddleOnCanvas));
    }

    sealed class Seller : IBattleServer, IReviveSeller
    {
        public void SaveBattleWaveInfor(BattleUInfo battle, SaveWaveInfor wave, ProtectInforWave evidence) { }
        public void RequestEndBattleData(BattleUInfo battle, EndOfBattle end) { }
        public void ResetBattleData(bool reload) { }
        public void RequestReviveByGemBattle(Action onRevived, Action onRefused, Action onUnanswered) => onRevived();
    }
}
