namespace WindingKeep.Engine;

/// <summary>Names the land that a wide window shows around the canvas, where no single picture fills the canvas itself.</summary>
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
