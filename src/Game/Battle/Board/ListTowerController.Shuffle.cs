namespace WindingKeep.Battle;

public sealed partial class ListTowerController
{
    readonly List<int> firstIDs = [], secondIDs = [];

    /// <summary>
    /// Swaps random pairs of towers. Both towers of a pair stand on the same kind of ground, so that each can stand where the
    /// other was. In a duel the opponent's game is told the pairs and swaps the same ones.
    /// </summary>
    public void GenerateRandomPermutation()
    {
        if (battlefield.IsMain) SwapPairs();
        RecalculateAllTowersStat();
        foreach (var tower in _lisTowerController) tower.blockController?.ShowFxMerge();
    }

    void SwapPairs()
    {
        firstIDs.Clear();
        secondIDs.Clear();
        foreach (var ground in (ReadOnlySpan<BLOCKTYPE>)[BLOCKTYPE.OBSTACLE, BLOCKTYPE.WATER, BLOCKTYPE.PATH])
        {
            chosen.Clear();
            foreach (var tower in _lisTowerController)
                if (!tower.isVanish && tower.blockController?.type == ground) chosen.Add(tower);
            while (chosen.Count >= 2) SwapPosTower(Draw(firstIDs), Draw(secondIDs));
        }
        BattleController.Instance?.OnSwapTowers(firstIDs, secondIDs, battlefield);
    }

    TowerController Draw(List<int> ids)
    {
        var place = World.Random.Next(chosen.Count);
        var tower = chosen[place];
        chosen.RemoveAt(place);
        ids.Add(tower.ID);
        return tower;
    }

    public static void SwapPosTower(TowerController a, TowerController b)
    {
        if (a.blockController is { } cellA && b.blockController is { } cellB) BlockController.SwapTowerInBlock(cellA, cellB, false, false);
    }

    public void SwapPosTower(int id1, int id2)
    {
        if (GetTower(id1) is { } a && GetTower(id2) is { } b) SwapPosTower(a, b);
    }
}
