using System.Numerics;
using SkiaSharp;

namespace WindingKeep.Engine;

/// <summary>A still picture on the board: ground, marks, shots. Turned ones are kept ready in 32 directions.</summary>
public sealed class Sprite : BoardVisual
{
    const int Directions = 32;

    Picture? picture;
    string? parts;
    Baked? image;
    float shownScale;
    int version, shownDirection;
    Look shownLook;

    public float Size { get; set; } = 1;
    public Look Look { get; set; }
    /// <summary>Degrees clockwise on the screen.</summary>
    public float Degrees { get; set; }
    /// <summary>From the object's place, in cells down the screen.</summary>
    public float Ground { get; set; }

    public Picture? Picture
    {
        get => picture;
        set
        {
            if (!ReferenceEquals(picture, value)) (picture, version) = (value, 0);
        }
    }

    /// <summary>Which parts are shown ("light"); all of them when none is named.</summary>
    public string? Parts
    {
        get => parts;
        set
        {
            if (parts != value) (parts, version) = (value, 0);
        }
    }

    public void SetPicture(string name, string? colour = null, string? only = null) =>
        (Picture, Parts) = (World.Resources.Pictures.Get(name, colour), only);

    public override void Draw(Painter painter)
    {
        if (picture is null) return;
        var camera = World.Camera;
        var scale = painter.Scale * camera.Scale / Figure.UnitsPerCell * Size;
        var direction = ((int)MathF.Round(Degrees * Directions / 360) % Directions + Directions) % Directions;
        if (version != painter.Version || scale != shownScale || direction != shownDirection || Look != shownLook)
        {
            image = painter.Bakery.Picture(picture, scale, parts, direction * 360f / Directions, Look);
            (version, shownScale, shownDirection, shownLook) = (painter.Version, scale, direction, Look);
        }
        var place = camera.BoardToCanvas(Object.Position) + camera.Shake - new Vector2(0, Ground * camera.Scale);
        var size = Object.Scale;
        if (size.X == 1 && size.Y == 1) painter.Copy(image!, place.X, place.Y);
        else painter.CopyStretched(image!, place.X, place.Y, size.X, size.Y);
    }
}
