using System.Text;
using SkiaSharp;

namespace WindingKeep.Tests;

public class CoverTests
{
    const int Scenes = 50, Things = 9, Rounded = 200;
    const string Panel = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200" data-slice="60 60 60 60">
          <rect id="body" width="200" height="200" rx="50" fill="#EE4B4B"/>
        </svg>
        """;
    const string Holed = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200">
          <path id="body" fill="#4B4BEE" fill-rule="evenodd" d="M0 0H200V200H0ZM60 60H80V80H60Z"/>
        </svg>
        """;

    const string Swinging = """{ "clips": { "idle": { "length": 0.2, "loop": true, "parts": { "body": { "x": [[0, 0], [0.1, 20], [0.2, 0]] } } } } }""";

    /// <summary>
    /// Random scenes must look the same whether or not the renderer skips what lies hidden below something large: in masks,
    /// faded, turned, stretched, or while it moves.
    /// </summary>
    [Fact]
    public void What_is_hidden_is_spared_and_nothing_else()
    {
        var resources = new Resources();
        foreach (var (name, text) in new[] { ("panel", Panel), ("holed", Holed), ("clips", Swinging) })
            resources.Add("Art/ui/" + name, new TextAsset(name, Encoding.UTF8.GetBytes(text)));
        using var world = new World(resources: resources).Entered();
        using Renderer whole = new(world) { SparesHidden = false }, sparing = new(world);
        whole.Painter.RenewingMilliseconds = sparing.Painter.RenewingMilliseconds = double.MaxValue;
        using SKBitmap all = new(540, 960), spared = new(540, 960);
        var random = world.Random;
        for (var scene = 0; scene < Scenes; scene++)
        {
            var root = world.Create("Interface");
            root.Add<InterfaceRoot>();
            root.GetOrAdd<Rect>();
            var places = new List<SceneObject> { root };
            for (var i = 0; i < Things; i++) places.Add(AddThing(places[random.Next(places.Count)], random));
            for (var frame = 0; frame < 3; frame++)
            {
                places[random.Range(1, places.Count)].LocalPosition += new Vector3(random.Range(-90, 90), random.Range(-90, 90), 0);
                world.Frame(Clock.UsualFrame);
                Draw(whole, all);
                Draw(sparing, spared);
                Assert.True(LooksAlike(all.GetPixelSpan(), spared.GetPixelSpan()), $"Scene {scene} looks different in frame {frame}");
            }
            root.Destroy();
        }
    }

    static SceneObject AddThing(SceneObject parent, RandomSource random)
    {
        var thing = parent.CreateChild("Thing");
        thing.Add<Rect>().Place(random.Range(-300, 700), random.Range(-300, 1200), random.Range(100, 1200), random.Range(100, 1900));
        switch (random.Next(8))
        {
            case 0: thing.Add<Mask>(); break;
            case 1: thing.Add<OpacityGroup>().Opacity = random.Next(2) * 0.5f + 0.5f; break;
            case 2: thing.LocalRotation = new Vector3(0, 0, 12); break;
            case 3: thing.LocalScale = new Vector3(0.7f, 0.7f, 1); break;
        }
        if (random.Next(6) == 0) thing.Add<Shade>().Colour = SKColors.Teal;
        else if (random.Next(5) == 0) thing.Add<FigureImage>(f => f.Scale = random.Range(1, 5)).SetPicture("ui/holed");
        else if (random.Next(3) == 0)
        {
            var window = thing.Add<PictureWindow>();
            (window.PictureName, window.Radius) = (random.Next(2) == 0 ? "ui/holed" : "ui/panel", 30);
        }
        else
        {
            var image = thing.Add<Image>();
            image.Fit = ImageFit.Sliced;
            image.SetPicture("ui/panel");
            if (random.Next(4) == 0) image.FillAmount = 0.6f;
            if (random.Next(4) == 0) image.Opacity = 0.5f;
        }
        return thing;
    }

    /// <summary>
    /// True when the images differ in a few of their two million bytes at most: the edge of a turned image may be rounded
    /// differently where it is cut.
    /// </summary>
    static bool LooksAlike(ReadOnlySpan<byte> one, ReadOnlySpan<byte> other)
    {
        var different = 0;
        for (var from = 0; one[from..].CommonPrefixLength(other[from..]) is var same && (from += same) < one.Length; from++) different++;
        return different < Rounded;
    }

    static void Draw(Renderer renderer, SKBitmap bitmap)
    {
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.White);
        renderer.Draw(canvas, bitmap.Width, bitmap.Height);
    }
}
