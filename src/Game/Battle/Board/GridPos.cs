namespace WindingKeep.Battle;

/// <summary>The position of a cell: x counts down the screen, y to the right, both from 1. (0, 0) stands for no cell.</summary>
public readonly record struct GridPos(int x, int y)
{
    public static readonly GridPos None;

    public static implicit operator GridPos(Vector2Board? pos) => pos is null ? None : new(pos.x, pos.y);

    public bool IsWithin(float reach, GridPos other)
    {
        var (dx, dy) = (x - other.x, y - other.y);
        return dx * dx + dy * dy <= reach * reach;
    }

    public Vector2Board ToRecord() => new(x, y);

    public override string ToString() => $"({x}, {y})";
}
