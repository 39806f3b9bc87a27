namespace WindingKeep.Engine;

/// <summary>Sets the picture that a wide window continues beside the canvas, for screens without a single picture that fills the canvas.</summary>
public sealed class Beyond : Graphic
{
    Picture? picture;

    public void SetPicture(string name) => picture = World.Resources.Pictures.Get(name);

    protected override void Renew(Painter painter, float scale) { }

    protected override void Show(Painter painter, Vector2 pivot)
    {
        if (picture is not null) painter.ContinueAround(picture);
    }
}
