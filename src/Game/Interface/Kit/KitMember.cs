/*
 * Shows one place of a team with a tower that moves from the start. AddMember begins the piece and
 * lets Build create ground, figure and level plate; Show can then be called again whenever the
 * place gets another tower or becomes empty.
 */
namespace WindingKeep.Interface.Kit;

/// <summary>A tower of a team. An empty name is an empty place, and level 0 hides the plate with the level.</summary>
public readonly record struct TeamMember(string Tower, string Quality, int Level = 0, string? Skin = null);

/// <summary>A place of a team, with a moving tower in it.</summary>
public sealed class KitMember : Component
{
    public const float Width = 186, Height = 232;
    const float DrawnWidth = 160, PlateWidth = 144, PlateHeight = 52, Overhang = 12;

    Image ground = null!;
    FigureImage figure = null!;
    Label level = null!;

    /// <summary>Stops or resumes the tower's motion.</summary>
    public bool Frozen { set => figure.Frozen = value; }

    public void Show(TeamMember member)
    {
        var isEmpty = string.IsNullOrEmpty(member.Tower);
        ground.Colour = isEmpty ? Tint.Night : member.Quality;
        figure.SetPicture(isEmpty ? "" : ConfigManager.GetTowerPicture(member.Tower, member.Skin));
        // An empty place hides the plate even if a level was given.
        level.Object.Parent!.SetActive(!isEmpty && member.Level > 0);
        // The plate is hidden by now, so it keeps its old text and colour until a level above 0 is
        // shown.
        if (member.Level <= 0) return;
        level.Object.Parent!.Get<Image>()!.Colour = member.Quality;
        level.Text = Localization.Format("ShortLevelLabel", member.Level);
        // The plate can get wider than the place itself: up to 198 at the usual width of 186.
        level.StretchPlate(PlateWidth, Object.Rect!.Width + Overhang);
    }

    internal void Build(float width, float height)
    {
        var unit = width / DrawnWidth;
        ground = Object.AddFilledFrame("slot", Tint.Night, 0.95f * unit);
        // The portrait only lends its window: Enliven puts the moving figure there and switches
        // the portrait off.
        figure = Object.AddPortrait("", 17 * unit, 17 * unit, width - 34 * unit, height - 42 * unit).Enliven();
        // Unlike the ground and figure, the plate doesn't scale with the width; it sits on the
        // lower edge, at 180 of 232.
        level = Object.AddPlate("", (width - PlateWidth) / 2, height - PlateHeight, PlateWidth, PlateHeight);
    }
}

public static class Members
{
    public static KitMember AddMember(this SceneObject parent, float left, float top, float width = KitMember.Width, float height = KitMember.Height)
    {
        var made = Pieces.Begin(parent, "Place", left, top, width, height);
        var member = made.Add<KitMember>();
        member.Build(width, height);
        made.Ready();
        return member;
    }
}
