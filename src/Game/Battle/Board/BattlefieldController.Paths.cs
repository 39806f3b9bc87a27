namespace WindingKeep.Battle;

/// <summary>An arrow on the ground that shows the enemies' path: its own cell, and the next cell on the path.</summary>
public readonly record struct GuideArrow(GridPos at, GridPos next);

public sealed partial class BattlefieldController
{
    static readonly BLOCKTYPE[] gateKinds = [BLOCKTYPE.GATE1, BLOCKTYPE.GATE2, BLOCKTYPE.GATE3];

    readonly List<GridPos>[] paths = [[], [], []];
    readonly List<GuideArrow>[] listGuidePaths = [[], [], []];
    readonly List<GridPos> previewed = [];

    /// <summary>The wave for which paths were last calculated or previewed.</summary>
    public WaveInfor? waveInfor { get; private set; }

    /// <summary>The paths of the running wave from each gate. Empty for a gate that the wave doesn't use.</summary>
    public List<GridPos> path1 => paths[0];
    public List<GridPos> path2 => paths[1];
    public List<GridPos> path3 => paths[2];

    /// <summary>The path of the running wave from a gate; null for any other kind of cell.</summary>
    public List<GridPos>? WayFrom(BLOCKTYPE gate) => gate is BLOCKTYPE.GATE1 or BLOCKTYPE.GATE2 or BLOCKTYPE.GATE3 ? paths[(int)gate] : null;

    /// <summary>The arrows that show the path from a gate.</summary>
    public IReadOnlyList<GuideArrow> GuideArrows(BLOCKTYPE gate) => listGuidePaths[(int)gate];

    public bool AreGuidePathsShown { get; private set; }

    /// <summary>True while the player drags something over the board. The arrows then show how the paths would change.</summary>
    public bool AreGuidePathsTried { get; set; }

    /// <summary>Increases with every change of the arrows.</summary>
    public int GuidePathsVersion { get; private set; }

    public WayWatch WayWatch { get; private set; } = null!;

    /// <summary>Calculates the paths for a wave, on the board as it is now. Previews don't change them.</summary>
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

    /// <summary>Shows where the enemies of a wave would walk on the board as it is now.</summary>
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

    /// <summary>Creates the arrows of a path. The cells of the gate, of the base and of other gates on the path get none.</summary>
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

    /// <summary>
    /// Returns true when every gate would still reach the base with this cell blocked.
    /// Vanished towers also block, as they come back.
    /// </summary>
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

    /// <summary>Shows the paths as if the cell could or couldn't be walked. Nothing else changes.</summary>
    public void ShowTemporaryPath(GridPos cell, bool walkable) => RestTemporaryCondition(cell, StoreTemporaryBlock(cell, walkable));

    /// <summary>Shows the paths as if what stands on one cell were lifted, and put down on the other one if given. Nothing else changes.</summary>
    public void PreviewMove(BlockController from, BlockController? to)
    {
        // A rock stays in place when the tower on it is lifted.
        var before = mainBFS.SetTemporaryCondition(from.postion, from.type != BLOCKTYPE.OBSTACLE || !from.isStore);
        if (to is null) PreviewPath();
        else ShowTemporaryPath(to.postion, false);
        RestTemporaryCondition(from.postion, before);
    }

    /// <summary>
    /// Changes a cell and shows the paths. Returns the cell's old state, which
    /// <see cref="RestTemporaryMergeBlock"/> needs to change it back.
    /// </summary>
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
