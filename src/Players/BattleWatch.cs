namespace WindingKeep.Players;

/// <summary>Records what goes wrong in a battle: errors, waves that don't end, and towers or items that are missing after a wave.</summary>
sealed class BattleWatch
{
    const double LongestWave = 600;

    readonly World world;
    readonly BattleController battle;
    readonly List<string> faults = [];
    (int Towers, int Items)? held;
    double waveBegan;

    public BattleWatch(World world, BattleController battle)
    {
        (this.world, this.battle) = (world, battle);
        world.Log.Written += (level, text) =>
        {
            if (level == LogLevel.Error) faults.Add(text);
        };
    }

    public IReadOnlyList<string> Faults => faults;
    public bool IsStuck => held is not null && world.Time.GameTime - waveBegan > LongestWave;

    public void BeginWave() => (held, waveBegan) = (Count(), world.Time.GameTime);

    /// <summary>
    /// Checks that nothing was lost in the wave. Enemies may steal, lock and freeze towers, but after the wave all
    /// of them must be back.
    /// </summary>
    public void EndWave()
    {
        if (IsStuck) faults.Add($"A wave does not end: {string.Join(", ", battle.GetBattlefieldCtl()!.listBots.Select(static b => b.Name).Distinct())} still there");
        else if (held is { } before && Count() is var after && (after.Towers != before.Towers || (after.Items < before.Items && battle._hardModeController.CurseAfterBoss is null)))
            faults.Add($"A wave began with {before.Towers} towers and {before.Items} items and ended with {after.Towers} and {after.Items}");
        held = null;
        CheckBoard();
    }

    (int Towers, int Items) Count()
    {
        var (standing, slots) = (battle.GetMainListTowerController()!._lisTowerController, battle._listInventory.Slots.All);
        return (standing.Count + slots.Count(static s => s.Tower is not null),
            standing.Sum(static t => t._itemController.items.Count) + battle._listItem._itemInfors.Count + battle._listItem._queueItems.Count);
    }

    void CheckBoard()
    {
        var (standing, cells) = (battle.GetMainListTowerController()!._lisTowerController, battle.GetBattlefieldCtl()!.blocks);
        if (standing.Any(static t => t == null || t.blockController?._towerController != t) || cells.Count(static c => c._towerController is not null) != standing.Count)
            faults.Add("Cells and towers disagree about who stands where");
    }
}
