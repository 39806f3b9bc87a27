using System.Numerics;
using SkiaSharp;
using WindingKeep.Engine;

namespace WindingKeep.Menu;

/// <summary>The opening picture: towers hold the winding way while the music begins.</summary>
public sealed class ScreenIntro : ScreenBase
{
    public static readonly Template Template = new("Screens/ScreenIntro", Build);

    static readonly TextStyle NameStyle = new() { Size = 216, Colour = new SKColor(0xFFFFF3A8), Below = new SKColor(0xFFFFA92E), LineHeight = 1 };

    SceneObject name = null!;

    static void Build(SceneObject opening)
    {
        opening.Add<Rect>().Fill();
        var scenery = opening.CreateChild("Scenery");
        scenery.Add<Rect>().Fill();
        scenery.Add<Scenery>(s => s.PictureName = "screens/title");

        var name = opening.CreateChild("Name");
        name.Add<Rect>().Place(40, 110, 1000, 340);
        AddWord(name, "Winding", 0);
        AddWord(name, "Keep", 180);
        opening.Add<ScreenIntro>().name = name;
    }

    static void AddWord(SceneObject name, string word, float top)
    {
        var label = name.CreateChild(word);
        label.Add<Rect>().Place(0, top, 1000, 190);
        label.Add<Label>(l => (l.Style, l.Text) = (NameStyle, word));
    }

    protected override void OnStart()
    {
        GUIManager.Instance?.StartFadeInMusic();
        name.LocalScale = new Vector3(0.6f);
        Tween.ScaleTo(name, 1, 0.7f).Ease(Ease.OutBack).InRealTime();
    }
}
