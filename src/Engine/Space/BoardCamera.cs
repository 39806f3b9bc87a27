namespace WindingKeep.Engine;

/// <summary>
/// Looks straight down on the board. Board x runs down the screen, board z to the right; height is shown as up.
/// </summary>
public sealed class BoardCamera
{
    /// <summary>The place on the board that is shown at <see cref="Focus"/>.</summary>
    public Vector3 Position { get; set; }

    /// <summary>Where on the canvas the camera's position is shown.</summary>
    public Vector2 Focus { get; set; } = Canvas.Centre;

    /// <summary>Half the height of the view in cells.</summary>
    public float Size { get; set; } = 8;

    /// <summary>Canvas units per cell.</summary>
    public float Scale => Canvas.Height / (2 * Size);

    /// <summary>Moves the picture in canvas units, for a shake or a push. Rules and picking aren't affected.</summary>
    public Vector2 Shake { get; set; }

    /// <summary>From this z on, places belong to a second board, which is shown at a place and size of its own.</summary>
    public const float SecondBoard = 60;

    /// <summary>The camera of the second board; null when there is none.</summary>
    public BoardCamera? Second { get; set; }

    /// <summary>Returns the camera that shows this place of the board.</summary>
    public BoardCamera At(Vector3 place) => Second is { } second && place.Z > SecondBoard ? second : this;

    public Vector2 WorldToCanvasPosition(Vector3 place) => At(place) is var shown && shown != this ? shown.WorldToCanvasPosition(place) : new(
        Focus.X + (place.Z - Position.Z) * Scale,
        Focus.Y - (place.X - Position.X) * Scale + (place.Y - Position.Y) * Scale);

    public Vector3 CanvasToBoard(Vector2 point, float height = 0) => new(
        Position.X - (point.Y - Focus.Y) / Scale + (height - Position.Y),
        height,
        Position.Z + (point.X - Focus.X) / Scale);
}
