namespace WindingKeep.Players;

/// <summary>Calculates one number from everything that matters in a battle. Two battles that went the same way have the same number.</summary>
static class StateHash
{
    const ulong Start = 14695981039346656037, Prime = 1099511628211;

    public static string Of(World world, BattleController battle)
    {
        var hash = Start;
        void Add(long number)
        {
            for (var i = 0; i < 8; i++, number >>= 8) hash = (hash ^ (byte)number) * Prime;
        }
        Add(world.Time.StepNumber);
        Add((long)world.Random.State);
        Add(battle._waveController.stageNum);
        Add(battle.bloodController.CurrentBlood);
        Add(battle._goldController.currentGold);
        Add(battle.countBotDie);
        foreach (var tower in battle.GetMainListTowerController()!._lisTowerController)
        {
            Add(tower.ID);
            Add((int)tower._level);
            Add(tower.blockController!.postion.x * 100 + tower.blockController.postion.y);
            foreach (var item in tower._itemController.items) Add((int)item._infor.itemType * 10 + item._infor.level);
        }
        foreach (var slot in battle._listInventory.Slots.All) Add((int)slot.type * 1000 + (int)(slot.Tower?._towerlevel ?? 0) * 10 + (slot.Item?._infor.level ?? 0));
        return hash.ToString("x16");
    }
}
