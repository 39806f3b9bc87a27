namespace WindingKeep.Interface.Kit;

/// <summary>
/// The pieces that all widgets are made of. Places are counted from the parent's upper left corner, as in the drawings. If the
/// parent is mirrored in right-to-left scripts, they are mirrored with it.
/// </summary>
public static class Pieces
{
    /// <summary>Creates an empty child at a place. It stays inactive until <see cref="Ready"/>, so that it wakes with everything it needs.</summary>
    public static SceneObject Begin(SceneObject parent, string name, float left, float top, float width, float height)
    {
        var made = parent.CreateChild(name, active: false);
        made.Add<Rect>();
        made.PutAt(left, top, width, height);
        return made;
    }

    /// <summary>Moves something to another place of its parent.</summary>
    public static void PutAt(this SceneObject thing, float left, float top, float width, float height)
    {
        var rect = thing.Rect!;
        rect.Pivot = new Vector2(0.5f);
        rect.Place(left, top, width, height);
        if (thing.Parent is { } parent && ReadingOrder.IsMirrored(parent)) rect.Mirror();
    }

    public static SceneObject Ready(this SceneObject made)
    {
        made.SetActive(true);
        return made;
    }

    public static SceneObject AddBox(this SceneObject parent, string name, float left, float top, float width, float height) =>
        Begin(parent, name, left, top, width, height).Ready();

    /// <summary>Adds a child that fills its parent except for a border.</summary>
    public static SceneObject AddFilled(this SceneObject parent, string name, float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        var made = parent.CreateChild(name, active: false);
        made.Add<Rect>().Fill(left, top, right, bottom);
        return made.Ready();
    }

    /// <summary>Adds a turning sign around this point. It shows the player that something is being waited for.</summary>
    public static SceneObject AddSpinner(this SceneObject parent, float x, float y, float size)
    {
        var spinner = parent.AddPicture("ui/spinner", x, y, size).Object;
        spinner.Add<Spinner>();
        return spinner;
    }

    /// <summary>Adds a picture centred at a point. Its height follows from its proportions.</summary>
    public static Image AddPicture(this SceneObject parent, string picture, float x, float y, float width, string? colour = null, string? parts = null)
    {
        var box = parent.World.Resources.Pictures.Get(picture).Box;
        return AddImage(parent, picture, x - width / 2, y - width * box.Height / box.Width / 2, width, width * box.Height / box.Width, colour, parts);
    }

    public static Image AddIcon(this SceneObject parent, string icon, float x, float y, float width) => parent.AddPicture("icons/" + icon, x, y, width);

    /// <summary>Adds a picture, as large as fits into a box.</summary>
    public static Image AddImage(this SceneObject parent, string picture, float left, float top, float width, float height, string? colour = null, string? parts = null)
    {
        var made = Begin(parent, picture.Length == 0 ? "Picture" : picture, left, top, width, height);
        var image = made.Add<Image>();
        image.SetPicture(picture, colour, parts);
        made.Ready();
        return image;
    }

    /// <summary>Adds a picture that is stretched to a size. Its border keeps its shape.</summary>
    public static Image AddFrame(this SceneObject parent, string picture, float left, float top, float width,
        float height, string? colour = null, float corners = 1, string? parts = null)
    {
        var image = parent.AddImage("ui/" + picture, left, top, width, height, colour, parts);
        (image.Fit, image.Corners) = (ImageFit.Sliced, corners);
        return image;
    }

    public static Image AddFilledFrame(this SceneObject parent, string picture, string? colour = null, float corners = 1, string? parts = null)
    {
        var made = parent.AddFilled(picture);
        var image = made.Add<Image>();
        (image.Fit, image.Corners) = (ImageFit.Sliced, corners);
        image.SetPicture("ui/" + picture, colour, parts);
        return image;
    }

    /// <summary>Adds a text in the middle of a box's height.</summary>
    public static Label AddText(this SceneObject parent, string text, float left, float top, float width, float height, TextStyle style, bool wraps = false)
    {
        var made = Begin(parent, "Text", left, top, width, height);
        var label = made.Add<Label>();
        (label.Style, label.Wraps, label.Text) = (style, wraps, text);
        made.Ready();
        return label;
    }

    /// <summary>Adds a plain rectangle, with round corners if a radius is given.</summary>
    public static Shade AddShade(this SceneObject parent, float left, float top, float width, float height, SkiaSharp.SKColor colour, float radius = 0)
    {
        var made = Begin(parent, "Shade", left, top, width, height);
        var shade = made.Add<Shade>();
        (shade.Colour, shade.Radius) = (colour, radius);
        made.Ready();
        return shade;
    }

    /// <summary>Turns a picture that points forwards, like an arrow, around in right-to-left scripts.</summary>
    public static void PointOn(this Image arrow)
    {
        if (ReadingOrder.IsMirrored(arrow.Object)) arrow.Object.LocalRotation = new Vector3(0, 0, 180);
    }
}
