namespace WindingKeep.Interface.Kit;

/// <summary>A framed picture on which other things stand: a banner, a scene, a portrait of a place.</summary>
public sealed class KitScene : Component
{
    public PictureWindow Window { get; internal set; } = null!;
}

public static class Scenes
{
    const float Border = 16, Lip = 9.5f, Radius = 22, StageRadius = 34, RaysZoom = 1.35f, LightSize = 1850;

    /// <summary>
    /// Adds a framed picture, from "scenes", "banners" or any other folder. What stands on it keeps its place in every script. A
    /// banner with words on it needs <paramref name="turns"/>: then all of it is mirrored in right-to-left scripts.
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

    /// <summary>Adds a picture that fills a box, without a frame.</summary>
    public static PictureWindow AddPictureWindow(this SceneObject parent, string picture, float left, float top, float width,
        float height, float radius = 0, string? colour = null, string? parts = null)
    {
        var made = Pieces.Begin(parent, picture, left, top, width, height);
        var window = made.Add<PictureWindow>();
        (window.PictureName, window.Radius, window.Colour, window.Parts) = (picture, radius, colour, parts);
        made.Ready();
        return window;
    }

    /// <summary>Adds a box with light in it, for the one thing that stands out in a panel.</summary>
    public static SceneObject AddStage(this SceneObject parent, float left, float top, float width, float height, SKColor above, SKColor below, float rays = 0.7f)
    {
        var stage = parent.AddBox("Stage", left, top, width, height);
        stage.AddShade(0, 0, width, height, above, StageRadius).Below = below;
        stage.AddRays(0, 0, width, height, StageRadius, RaysZoom, 0.5f).Opacity = rays;
        return stage;
    }

    /// <summary>
    /// Adds rays that fill the screen's width, centred at the given height. They can't turn, because nothing is drawn beyond
    /// the sides.
    /// </summary>
    public static PictureWindow AddLight(this SceneObject popup, float y) => popup.AddPictureWindow("ui/rays", 0, y - LightSize / 2, Canvas.Width, LightSize);

    /// <summary>
    /// Adds rays behind something on a card. <paramref name="focus"/> is the part of their picture that is kept: 0 its left
    /// end, 1 its right end.
    /// </summary>
    internal static PictureWindow AddRays(this SceneObject card, float left, float top, float width, float height, float radius, float zoom, float focus)
    {
        var rays = card.AddPictureWindow("ui/rays", left, top, width, height, radius);
        (rays.Zoom, rays.Focus) = (zoom, new Vector2(focus, 0.5f));
        return rays;
    }
}
