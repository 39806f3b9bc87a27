namespace WindingKeep.Tables;

/// <summary>A cell of the board, or its size: x down the screen, y to the right, both from 1.</summary>
public class Vector2Board
{
    public int x;
    public int y;

    public Vector2Board() { }

    public Vector2Board(int x, int y) => (this.x, this.y) = (x, y);

    public Vector2Board Clone() => new(x, y);

    public override string ToString() => $"({x}, {y})";
}
