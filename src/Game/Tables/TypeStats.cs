namespace WindingKeep.Tables;

/// <summary>Stats of towers, auras and curses of cells, and what the tower card shows.</summary>
public enum TypeStats
{
    ATK, SPEED, RANGE, NONE, ReduceATK, ReduceATKSPEED, DowngradeTower, DowngradeItem,
    CRITDMG, CRITRATE, SLOW, WEAKEN, NUMLEVELFLASHBUFFED, NUMSOLARGROUP,
}

/// <summary>How often a tower has been merged in this battle.</summary>
public enum TOWERLEVEL { LEVEL1, LEVEL2, LEVEL3, LEVEL4, LEVEL5, LEVEL6, LEVEL7 }
