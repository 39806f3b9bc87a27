namespace WindingKeep.Battle;

/// <summary>An arrow on the ground: where enemies will pass, and the next cell on their way.</summary>
public readonly record struct GuideArrow(GridPos at, GridPos next);

public sealed partial class BattlefieldController
{
    static readonly BLOCKTYPE[] gateKinds = [BLOCKTYPE.GATE1, BLOCKTYPE.GATE2, BLOCKTYPE.GATE3];

    readonly List<GridPos>[] paths = [[], [], []];
    readonly List<GuideArrow>[] listGuidePaths = [[], [], []];
    readonly List<GridPos> previewed = [];

    /// <summary>The wave whose ways were asked for last.</summary>
    public WaveInfor? waveInfor { get; private set; }

    /// <summary>The ways that enemies of the running wave take; empty for gates that it doesn't use.</summary>
    public List<GridPos> path1 => paths[0];
    public List<GridPos> path2 => paths[1];
    public List<GridPos> path3 => paths[2];

    /// <summary>The arrows to be shown for a gate.</summary>
    public IReadOnlyList<GuideArrow> GuideArrows(BLOCKTYPE gate) => listGuidePaths[(int)gate];

    public bool AreGuidePathsShown { get; private set; }

    /// <summary>Something is carried over the board: the arrows show what could be, not what is.</summary>
    public bool AreGuidePathsTried { get; set; }

    /// <summary>Grows with every change of the arrows.</summary>
    public int GuidePathsVersion { get; private set; }

    public WayWatch WayWatch { get; private set; } = null!;

    /// <summary>Settles the ways for a wave as the board is now. Previews never touch them.</summary>
    public void CachePath(WaveInfor wave)
    {
        waveInfor = wave;
        foreach (var path in paths) path.Clear();
        foreach (var gate in gateKinds)
            if (wave.CheckHasWaveStartFromGate(gate)) mainBFS.FindPathFromGate(paths[(int)gate], gate);
    }

    public void CachePath()
    {
        if (waveInfor is not null) CachePath(waveInfor);
    }

    /// <summary>Shows where the enemies of a wave would walk now.</summary>
    public void PreviewPath(WaveInfor wave)
    {
        waveInfor = wave;
        foreach (var gate in gateKinds)
        {
            previewed.Clear();
            if (wave.CheckHasWaveStartFromGate(gate) && GetGatePos(gate, out _)) mainBFS.FindPathFromGate(previewed, gate);
            GenerateGuidePath(previewed, gate);
        }
        AreGuidePathsShown = true;
        GuidePathsVersion++;
    }

    public void PreviewPath()
    {
        if (waveInfor is not null) PreviewPath(waveInfor);
    }

    /// <summary>Neither the gate nor the base gets an arrow, nor another gate on the way.</summary>
    void GenerateGuidePath(List<GridPos> route, BLOCKTYPE gate)
    {
        var arrows = listGuidePaths[(int)gate];
        arrows.Clear();
        for (var i = 1; i < route.Count - 1; i++)
            if (!CheckStartGate(route[i])) arrows.Add(new GuideArrow(route[i], route[i + 1]));
    }

    public void HidePreviewPath()
    {
        AreGuidePathsShown = false;
        GuidePathsVersion++;
    }

    void HideAllPath()
    {
        foreach (var path in paths) path.Clear();
        foreach (var arrows in listGuidePaths) arrows.Clear();
        HidePreviewPath();
    }

    public bool CheckStartGate(GridPos pos)
    {
        foreach (var gate in gates)
            if (gate is not null && gate.postion == pos) return true;
        return false;
    }

    /// <summary>Would every gate still reach the base with this cell blocked? Vanished towers count: they come back.</summary>
    public bool CheckHasPathToEnd(GridPos cell)
    {
        SetVanishedCellsWalkable(false);
        var free = mainBFS.CheckHasPath(cell);
        if (SetVanishedCellsWalkable(true)) mainBFS.UpdateGraph();
        return free;
    }

    bool SetVanishedCellsWalkable(bool walkable)
    {
        var any = false;
        foreach (var tower in _listTowerController._lisTowerController)
        {
            if (!tower.isVanish || tower.blockController is not { type: not BLOCKTYPE.OBSTACLE } block) continue;
            mainBFS.SetTemporaryCondition(block.postion, walkable);
            any = true;
        }
        return any;
    }

    /// <summary>Shows the ways as if the cell could or could not be walked.</summary>
    public void ShowTemporaryPath(GridPos cell, bool walkable) => RestTemporaryCondition(cell, StoreTemporaryBlock(cell, walkable));

    /// <summary>Shows the ways as they would be with what stands on one cell in the air, and perhaps put down on another. Nothing else changes.</summary>
    public void PreviewMove(BlockController from, BlockController? to)
    {
        // A rock stays when the tower on it is lifted.
        var before = mainBFS.SetTemporaryCondition(from.postion, from.type != BLOCKTYPE.OBSTACLE || !from.isStore);
        if (to is null) PreviewPath();
        else ShowTemporaryPath(to.postion, false);
        RestTemporaryCondition(from.postion, before);
    }

    /// <summary>Keeps the cell changed until <see cref="RestTemporaryMergeBlock"/> gets the answer back.</summary>
    public bool StoreTemporaryBlock(GridPos cell, bool walkable)
    {
        var before = mainBFS.SetTemporaryCondition(cell, walkable);
        PreviewPath();
        return before;
    }

    public void RestTemporaryMergeBlock(GridPos cell, bool walkable)
    {
        RestTemporaryCondition(cell, walkable);
        PreviewPath();
    }

    void RestTemporaryCondition(GridPos cell, bool walkable)
    {
        mainBFS.ResetTemporaryCondition(cell, walkable);
        mainBFS.UpdateGraph();
    }
}
