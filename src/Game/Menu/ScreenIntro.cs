using System.Numerics;
using SkiaSharp;
using WindingKeep.Engine;

namespace WindingKeep.Menu;

/// <summary>The opening picture: towers hold the winding way while the music begins.</summary>
public sealed class ScreenIntro : ScreenBase
{
    public static readonly Template Template = new("Screens/ScreenIntro", Build);

    static readonly TextStyle NameStyle = new() { Size = 216, Colour = new SKColor(0xFFFFF3A8), Below = new SKColor(0xFFFFA92E), LineHeight = 0.75f };

    SceneObject name = null!;

    static void Build(SceneObject opening)
    {
        opening.Add<Rect>().Fill();
        var scenery = opening.CreateChild("Scenery");
        scenery.Add<Rect>().Fill();
        scenery.Add<Scenery>(s => s.PictureName = "screens/title");

        var name = opening.CreateChild("Name");
        name.Add<Rect>().Place(40, 110, 1000, 350);
        // The wide edge closes the gaps between the letters, the usual one the small holes that a wide one leaves in them.
        AddLetters(name, NameStyle with { OutlineWidth = 0.28f });
        AddLetters(name, NameStyle);
        opening.Add<ScreenIntro>().name = name;
    }

    static void AddLetters(SceneObject name, TextStyle style)
    {
        var letters = name.CreateChild("Letters");
        letters.Add<Rect>().Fill();
        letters.Add<Label>(l => (l.Style, l.Text, l.Wraps) = (style, "Winding\nKeep", true));
    }

    protected override void OnStart()
    {
        GUIManager.Instance?.StartFadeInMusic();
        name.LocalScale = new Vector3(0.6f);
        Tween.ScaleTo(name, 1, 0.7f).Ease(Ease.OutBack).InRealTime();
    }
}
