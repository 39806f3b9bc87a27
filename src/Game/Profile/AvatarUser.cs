/*
 * Draws a player's flag and name over a picture of a keep, at whatever size the parent asks for.
 * AddAvatar creates the scene and runs Build, which must come first, because it sets the scale
 * that X and Y use and creates the flag that ShowUser and AddPen need.
 */
namespace WindingKeep.Profile;

/// <summary>Shows a player: his keep with his flag above it, and his name on a plate.</summary>
public sealed class AvatarUser : Component
{
    const float Border = 26, Lip = 8, SceneWidth = 720, SceneHeight = 420;
    const float FlagLeft = 363, FlagTop = 20, FlagWidth = 196, PenLeft = 540, PenTop = 120;

    float unit, shift;
    WavingFlag flag = null!;
    Label? plate;

    public void ShowUser(int avaID, string name)
    {
        flag.Flag = avaID;
        if (plate is not null) plate.Text = name;
    }

    /// <summary>Adds a pen beside the flag. A press on the flag does the same.</summary>
    public KitButton AddPen(Action pressed)
    {
        flag.Object.Add<Button>().OnClick(pressed);
        var pen = Object.AddIconButton("Edit", X(PenLeft), Y(PenTop), 96, 100, Tint.Blue, pressed);
        pen.Object.Name = "EditFlag";
        return pen;
    }

    float X(float drawn) => Border / 2 + drawn * unit;
    float Y(float drawn) => Border / 2 + shift + drawn * unit;

    internal void Build(float width, float height, bool hasName)
    {
        // Positions are given in units of the 720 by 420 drawing. A width of 744 gives a unit of
        // 718 / 720, about 0.997. The shift centres the drawing vertically: about 8.6 at a height
        // of 470, but about -6.4 at 440, where the drawing is taller than its room.
        unit = (width - Border) / SceneWidth;
        shift = (height - Border - Lip - SceneHeight * unit) / 2;
        flag = Object.AddWavingFlag(0, X(FlagLeft), Y(FlagTop), FlagWidth * unit);
        if (!hasName) return;
        plate = Object.AddPlate("", (width - 480) / 2, height - 46, 480, 88, Tint.Rare);
        plate.Style = Letters.Bright(52) with { IsPlain = true };
    }
}

public static class Avatars
{
    public static AvatarUser AddAvatar(this SceneObject parent, float top, float width, float height, bool hasName = true)
    {
        var avatar = parent.AddScene("scenes/Keep", 0, top, width, height).Object.Add<AvatarUser>();
        avatar.Build(width, height, hasName);
        return avatar;
    }
}
