using System.Diagnostics;

namespace WindingKeep.Hands;

/// <summary>Plays whole battles with a <see cref="Finger"/>: builds, starts the waves and answers what is asked.</summary>
public sealed class Player(World world)
{
    const float PatienceSeconds = 4000;
    static readonly TimeSpan patienceWithServers = TimeSpan.FromSeconds(30);

    public Finger Finger { get; } = new(world);

    static BattleController Battle => BattleController.Instance!;
    static BattlefieldController Board => Battle.GetBattlefieldCtl()!;
    static HandSlots Hand => Battle._listInventory.Slots;

    public Vector2 Place(int slot) => Finger.PlaceOf($"Slot{slot}");

    public static bool CanPress(string element) => Finger.Find(element)?.Get<Button>() is { Interactable: true };

    /// <summary>Plays wave after wave and answers what is asked, until this popup opens.</summary>
    public void PlayUntil<T>(Action prepare) where T : PopupBase
    {
        PlayUntil(static () => PopupManager.instance!.activePopups.OfType<T>().Any(), prepare);
        Finger.Wait(2);
    }

    public void PlayUntil(Func<bool> isReached, Action prepare)
    {
        for (var (begun, watch) = (world.Time.RealTime, Stopwatch.StartNew()); !isReached();)
        {
            // The game's time alone is no limit, because thousands of frames go by while a server writes to a slow disk.
            if (world.Time.RealTime - begun > PatienceSeconds && watch.Elapsed > patienceWithServers)
                throw new TimeoutException($"It never came to that; in wave {Battle._waveController.stageNum}");
            if (PopupManager.instance!.activePopups.LastOrDefault(p => p is not PopupMessage and not PopupSmartHint) is { } asked) Answer(asked);
            else if (CanPress("Start"))
            {
                prepare();
                Finger.Tap("Start");
            }
            Finger.Wait(0.5);
        }
    }

    /// <summary>Presses one button after the other until the popup is gone. A sketch is watched to its end.</summary>
    void Answer(PopupBase asked)
    {
        if (asked is PopupLittleTheatre) return;
        foreach (var button in asked.Object.GetAllInChildren<Button>())
        {
            if (asked == null || !asked.Object.Active) return;
            if (button.IsRunning && button.Interactable) Finger.Tap(Finger.Middle(button.Object));
            Finger.Wait(0.5);
        }
    }

    /// <summary>Spends all silver on towers. Equal ones merge, the others go beside the enemies' way. Items go to towers.</summary>
    public void Build()
    {
        while (CanPress("Summon")) Finger.Tap("Summon");
        for (var slot = 0; slot < HandSlots.Count; slot++)
        {
            if (Hand[slot].Tower is { } tower)
            {
                var target = Board.blocks.Find(b => b.CanMerge(tower._towereInfor, tower._towerlevel)) ?? BesideTheWay(tower._towereInfor);
                if (target is not null) Finger.Drag(Place(slot), Finger.PlaceOf(target));
            }
            else if (Hand[slot].Item is not null && Board.blocks.Find(b => HandDrops.WhyNotDrop(Hand[slot], b) == BattleRefusal.None) is { } carrier)
                Finger.Drag(Place(slot), Finger.PlaceOf(carrier));
        }
    }

    static BlockController? BesideTheWay(TowerInfor tower)
    {
        var way = Board.GuideArrows(BLOCKTYPE.GATE1).Select(a => a.at).ToHashSet();
        return Board.blocks.Where(b => !way.Contains(b.postion) && b.CanPut(tower))
            .MaxBy(b => way.Count(w => Math.Abs(w.x - b.postion.x) <= 1 && Math.Abs(w.y - b.postion.y) <= 1));
    }

    /// <summary>Makes all towers ten times as strong, so that no change of the game's balance decides whether a test passes.</summary>
    public static void TrainTowers()
    {
        foreach (var tower in Battle._listTower._listTowerInfors)
        {
            var damage = tower.towerAttributesByTier.Find(a => a.attributeType == AttributeType.BasicDamage)!.value;
            for (var level = 0; level < damage.Count; level++) damage[level] *= 10;
        }
    }
}
