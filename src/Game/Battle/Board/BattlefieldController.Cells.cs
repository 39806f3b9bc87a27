namespace WindingKeep.Battle;

public sealed partial class BattlefieldController
{
    /// <summary>
    /// Returns a cell's type in the layout. The first entry that lists the cell counts, and
    /// cells that aren't listed are open ground.
    /// </summary>
    public BLOCKTYPE GetBlockTypeFromPos(int x, int y)
    {
        foreach (var entry in boardInfors)
            foreach (var pos in entry.pos ?? [])
                if (pos.x == x && pos.y == y) return entry.type;
        return BLOCKTYPE.PATH;
    }

    public BlockController? GetBlockControllerFromPos(int x, int y)
    {
        if (x < 1 || x > sizeBatlle.x || y < 1 || y > sizeBatlle.y) return null;
        var place = (x - 1) * sizeBatlle.y + y - 1;
        return place < blocks.Count ? blocks[place] : null;
    }

    public BlockController? GetBlockControllerFromPos(GridPos pos) => GetBlockControllerFromPos(pos.x, pos.y);

    public BlockController? GetBlockControllerFromPos(Vector3 world) => GetBlockControllerFromPos(GetGridPosFromWorldPos(world));

    /// <summary>Finds the cell at a point of the canvas. Returns null when there is none.</summary>
    public BlockController? GetBlockAtScreenPoint(Vector2 point) => GetBlockControllerFromPos(World.Camera.At(Object.Position).CanvasToBoard(point));

    public static GridPos GetGridPosFromLocalPos(Vector3 local) => new(Nearest(local.X), Nearest(local.Z));

    static int Nearest(float place) => (int)MathF.Round(place, MidpointRounding.ToEven);

    public GridPos GetGridPosFromWorldPos(Vector3 world) => GetGridPosFromLocalPos(GetLocalPosFromWorldPos(world));

    public static Vector3 GetLocalPosByGridPos(GridPos pos, float height) => new(pos.x, height, pos.y);

    public Vector3 GetWorldPosFromLocalPos(Vector3 local) => Object.ToWorld(local);

    public Vector3 GetLocalPosFromWorldPos(Vector3 world) => Object.ToLocal(world);

    public Vector3 GetWorldPosFromGridPos(GridPos pos, float height = 0) => GetWorldPosFromLocalPos(GetLocalPosByGridPos(pos, height)) with { Y = height };

    public Vector3 GetEndPos() => GetWorldPosFromGridPos(_blockEnd?.postion ?? FirstPlaceOf(BLOCKTYPE.END));

    public bool GetGatePos(BLOCKTYPE gate, out GridPos pos)
    {
        pos = gate <= BLOCKTYPE.GATE3 && gates[(int)gate] is { } cell ? cell.postion : FirstPlaceOf(gate);
        return pos != GridPos.None;
    }

    GridPos FirstPlaceOf(BLOCKTYPE type)
    {
        foreach (var entry in boardInfors)
            if (entry.type == type && entry.pos is [var first, ..]) return first;
        return GridPos.None;
    }

    /// <summary>Collects the cells in the square around a cell, without the cell itself.</summary>
    public void GetSurroundingBlocks(List<BlockController> result, GridPos centre, int range) => Collect(result, centre, range, float.MaxValue);

    /// <summary>Collects the cells whose centres are at most this far from the centre of the given one, without the cell itself.</summary>
    public void GetSurroundingBlocksByExactRange(List<BlockController> result, GridPos centre, float range)
    {
        result.Clear();
        if (centre != GridPos.None) Collect(result, centre, (int)MathF.Ceiling(range), range);
    }

    /// <summary>Collects the cells with towers in the whole square around a cell, including its corners.</summary>
    public void GetSurroundingTowerByExactRange(List<BlockController> result, GridPos centre, float range)
    {
        result.Clear();
        if (centre == GridPos.None) return;
        Collect(result, centre, (int)MathF.Ceiling(range), float.MaxValue);
        result.RemoveAll(static b => !b.isStore);
    }

    public void GetSurroundingTowerByExactRangeNotVanish(List<BlockController> result, GridPos centre, float range)
    {
        GetSurroundingTowerByExactRange(result, centre, range);
        result.RemoveAll(static b => b._towerController!.isVanish);
    }

    void Collect(List<BlockController> result, GridPos centre, int half, float range)
    {
        result.Clear();
        for (var x = Math.Max(1, centre.x - half); x <= Math.Min(sizeBatlle.x, centre.x + half); x++)
            for (var y = Math.Max(1, centre.y - half); y <= Math.Min(sizeBatlle.y, centre.y + half); y++)
            {
                var (dx, dy) = (x - centre.x, y - centre.y);
                if ((dx != 0 || dy != 0) && MathF.Sqrt(dx * dx + dy * dy) <= range && GetBlockControllerFromPos(x, y) is { } block) result.Add(block);
            }
    }
}
