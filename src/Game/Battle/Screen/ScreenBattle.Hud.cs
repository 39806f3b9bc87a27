namespace WindingKeep.Battle;

public sealed partial class ScreenBattle
{
    const float BeforeCheer = 0.25f, BeforeReminder = 1;

    /// <summary>Lets a new tower jump into the hand. When it lands, all towers that could merge with it hop, in the hand and on the board.</summary>
    public void OnSummon(HandSlot place)
    {
        if (drag.IsDragging) return;
        drag.ShowHand();
        var (button, size) = summon.Object.Rect!.OnCanvas;
        foreach (var view in drag.Hand)
            if (view.Slot == place) view.Catch(button + size * new Vector2(0.5f, 0.8f), () => ShowPairs(place));
    }

    void ShowPairs(HandSlot place)
    {
        if (place.Tower is not { } tower) return;
        var hasPair = view != null && view.Greet(tower);
        foreach (var other in drag.Hand)
        {
            if (!HandDrops.CanMerge(place, other.Slot)) continue;
            other.Hop();
            hasPair = true;
        }
        if (hasPair) World.Sounds.Play("summoned", PairVolume, PairTune);
    }

    public void OnForge(HandSlot place, ItemType? item)
    {
        foreach (var view in drag.Hand)
        {
            if (view.Slot != place) continue;
            view.ShowForge(item is not null);
            if (item is not null) SpawnResourceController.Instance?.SpawnItem(item, new Vector2(view.Object.Position.X, view.Object.Position.Y));
        }
    }

    public void OnForge(Vector3 from, ItemType item, float wait) => SpawnResourceController.Instance?.SpawnItem(item, World.Camera.WorldToCanvasPosition(from), wait);

    /// <summary>
    /// Tells the player that the hand is full. Not during a wave, when smiths forge one
    /// item after another and nobody can make room.
    /// </summary>
    public void OnItemWaits()
    {
        if (!Battle.IsInWaveBattle) PopupMessage.Say("HandIsFullItem");
    }

    public void OnCoins(int money, Vector3 from)
    {
        var (counter, size) = silver.Object.Parent!.Rect!.OnCanvas;
        SpawnResourceController.Instance?.SpawnGoldInBoard(money, World.Camera.WorldToCanvasPosition(from), counter + new Vector2(size.Y / 2));
    }

    /// <summary>Lets a piece of the prize fly to the counter. This is only for show: the counter reads its amount from the battle.</summary>
    public void OnPrize(Vector3 from)
    {
        if (Mode.Prize is not { } earned) return;
        var (counter, size) = prize.Object.Rect!.OnCanvas;
        SpawnResourceController.Instance?.Fly(earned.Code, 1, World.Camera.WorldToCanvasPosition(from), counter + new Vector2(size.Y / 2), static _ => { });
    }

    /// <summary>
    /// Says what towers of this kind need to be strong, because they have just lost it. For example, one Solar too many weakens
    /// all of them, and players don't count while building.
    /// </summary>
    public void OnMoodLost(string codeName)
    {
        var needs = Localization.Get(codeName + "TowerDescription");
        // All towers of a kind lose their strength at once, but the player needs to be told only once.
        if (!Mode.CanPressStart || advice.Remark == needs) return;
        if (Mode.HasOpponent) PopupMessage.Create(MessagePopupType.TEXT, needs);
        else advice.Say(needs, SecondsToRead);
    }

    public void OnGotThrough(string codeName)
    {
        if (!Mode.HasOpponent) advice.Blame(codeName);
    }

    /// <summary>Shows how the player is paid for a cleared wave, and how the towers cheer. The battle doesn't wait for it.</summary>
    public void OnWaveCleared(int silver)
    {
        if (Battle.GetBattlefieldCtl()?._blockEnd is { } castle) OnCoins(silver, castle.Position);
        if (view != null) view.Cheer();
        // The death of the last enemy can still be heard. The death of a boss and a victory have fanfares of their own.
        Delay.Real(this, BeforeCheer, static () =>
        {
            if (!Mode.IsOver && SoundFXController.Instance?.IsCooling("boss_dies") != true) QuarnTools.PlaySound("wave_cleared");
        });
        Delay.Real(this, BeforeReminder, this, static screen => screen.RemindOfHand());
    }

    /// <summary>
    /// Shows how to place a tower, if an enemy got through while more towers were in the hand than on the board. This
    /// is for players who don't read the advice.
    /// </summary>
    void RemindOfHand()
    {
        if (!advice.NamesThief || !Mode.CanPressStart || drag.IsDragging || PopupManager.instance is not { activePopups.Count: 0 }) return;
        var waiting = Battle._listInventory.Slots.Of<InventoryElement>().Count;
        if (waiting > Battle.GetMainListTowerController()!._lisTowerController.Count) drag.ShowHowToBuild();
    }

    public void ActiveParticleCurseBoss()
    {
        curse.Object.SetActive(true);
        curse.Play("hit-magic", hold: true);
        Tween.PunchScale(summon.SubLabel!.Object, new Vector3(0.3f), CurseSeconds, 4).InRealTime();
        Delay.Real(this, CurseSeconds, this, static screen => screen.curse.Object.SetActive(false));
    }

    public void OnBonusWave() => PopupMessage.Say("WaveBonusLeoThap");

    internal IReadOnlyList<InvetoryUIElement> Hand => drag.Hand;

    /// <summary>Opens the offer as soon as the last enemy, often a boss, has fallen.</summary>
    public void ShowOffer(BattleOffer offer)
    {
        if (Battle.SecondsOfFall is > 0 and var seconds) Delay.Game(this, seconds, () => Open(offer));
        else Open(offer);
    }

    static void Open(BattleOffer offer)
    {
        // The player may have paused and left the battle while the enemy was falling.
        if (offer.IsClosed || Mode.IsOver) return;
        PopupMessage.Hush();
        OfferPopups.Show(offer);
    }

    public void ShowBlessing(ItemType[] items) => PopupVisualBlessing.Create(items);

    /// <summary>Pauses the battle, unless the game is in the background because of a video.</summary>
    public void ShowPause()
    {
        if (!TarvikAdsManager.instance.appPauseByAds) PopupPause.Create();
    }

    public void ShowRevive() => PopupRequestHoiSinh.Create();

    /// <summary>Shows the result, which itself names the enemy that got through.</summary>
    public void ShowResult(ResultInfor result, GeneralReward? reward, BattleMode mode)
    {
        advice.ForgetThief();
        Battle.Stage?.ShowResult(result, reward, mode);
    }

    public void ShowHint(HintType hint, string? text) => PopupSmartHint.Creat(hint, text);

    public void ShowMetNewBot(string codeName) => PopupShowMetNewBot.Create(codeName);

    void ShowBossInWave()
    {
        PopupShowBossInWave.Create(Mode.listShowYBotsInWave.ConvertAll(static b => b.codeName!));
        ShowNewcomer();
    }

    static void ShowHardRules() => Battle.Stage?.ShowRules();

    /// <summary>Explains what is in a place of the hand, because the player has tapped it.</summary>
    internal void ShowInfor(HandSlot slot, Vector2 place)
    {
        if (!Mode.ExplainsTowers)
        {
            drag.Hand.First(view => view.Slot == slot).Hop();
            return;
        }
        QuarnTools.PlaySound("button_click");
        if (slot.Item is { } item) PopupItemTooltip.Create(item, place);
        if (slot.Tower is { } tower) PopupTowerBattleInfo.Creat(tower._towereInfor, tower._towerlevel);
    }

    /// <summary>Explains what is on a cell, because the player has tapped it.</summary>
    internal void ShowInfor(BlockController cell)
    {
        if (!Mode.ExplainsTowers || World.Time.RealTime < askFrom) return;
        PopupBase? shown = cell._towerController is { } tower ? PopupTowerBattleInfo.Creat(tower) : PopupInforSlate.Create(cell);
        if (shown is not null) QuarnTools.PlaySound("button_click");
        else if (cell.type == BLOCKTYPE.WATER) PondHint.Show(Object, cell);
        else drag.ShowHowToLay(cell);
    }
}
