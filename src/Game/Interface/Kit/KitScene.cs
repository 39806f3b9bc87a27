namespace WindingKeep.Interface.Kit;

/// <summary>A picture in a frame, on which other things stand: a banner, a scene, a portrait of a place.</summary>
public sealed class KitScene : Component
{
    public PictureWindow Window { get; internal set; } = null!;
}

public static class Scenes
{
    const float Border = 16, Lip = 9.5f, Radius = 22, StageRadius = 34, RaysZoom = 1.35f, LightSize = 1850;

    /// <summary>
    /// What stands on a scene keeps its place, whatever the script. A banner with words on it <paramref name="turns"/> with the
    /// script, as a mirror image. The picture may lie in "scenes", in "banners" or anywhere else.
    /// </summary>
    public static KitScene AddScene(this SceneObject parent, string picture, float left, float top, float width, float height,
        string colour = Tint.Night, bool turns = false, float focus = 0.5f, float corners = 0.82f)
    {
        var made = Pieces.Begin(parent, picture, left, top, width, height);
        made.Add<ReadingOrder>().Follows = turns;
        var scene = made.Add<KitScene>();
        made.AddFilledFrame("slot", colour, corners);
        var border = MathF.Round(Border * corners);
        scene.Window = made.AddPictureWindow(picture, border, border, width - 2 * border, height - 2 * border - MathF.Round(Lip * corners), Radius);
        scene.Window.Focus = new Vector2(focus, 0.5f);
        made.Ready();
        return scene;
    }

    /// <summary>A picture that fills a box, without a frame.</summary>
    public static PictureWindow AddPictureWindow(this SceneObject parent, string picture, float left, float top, float width,
        float height, float radius = 0, string? colour = null, string? parts = null)
    {
        var made = Pieces.Begin(parent, picture, left, top, width, height);
        var window = made.Add<PictureWindow>();
        (window.PictureName, window.Radius, window.Colour, window.Parts) = (picture, radius, colour, parts);
        made.Ready();
        return window;
    }

    /// <summary>A lit box for the one thing that shines in a panel.</summary>
    public static SceneObject AddStage(this SceneObject parent, float left, float top, float width, float height, SKColor above, SKColor below, float rays = 0.7f)
    {
        var stage = parent.AddBox("Stage", left, top, width, height);
        stage.AddShade(0, 0, width, height, above, StageRadius).Below = below;
        stage.AddRays(0, 0, width, height, StageRadius, RaysZoom, 0.5f).Opacity = rays;
        return stage;
    }

    /// <summary>
    /// Light that fills the screen from a height. It stands still, as what is beyond the sides isn't drawn.
    /// </summary>
    public static PictureWindow AddLight(this SceneObject popup, float y) => popup.AddPictureWindow("ui/rays", 0, y - LightSize / 2, Canvas.Width, LightSize);

    /// <summary>Light behind something on a card; the focus says where it stands.</summary>
    internal static PictureWindow AddRays(this SceneObject card, float left, float top, float width, float height, float radius, float zoom, float focus)
    {
        var rays = card.AddPictureWindow("ui/rays", left, top, width, height, radius);
        (rays.Zoom, rays.Focus) = (zoom, new Vector2(focus, 0.5f));
        return rays;
    }
}
