using WindingKeep.Engine;

namespace WindingKeep.Interface.Kit;

/// <summary>A tower of a team. Without a name its place is empty; without a level there is no plate.</summary>
public readonly record struct TeamMember(string Tower, string Quality, int Level = 0, string? Skin = null);

/// <summary>A place of a team, and the living tower that stands in it.</summary>
public sealed class KitMember : Component
{
    public const float Width = 186, Height = 232;
    const float DrawnWidth = 160, PlateWidth = 144, PlateHeight = 52;

    Image ground = null!;
    FigureImage figure = null!;
    Label level = null!;

    /// <summary>A frozen tower stands still.</summary>
    public bool Frozen { set => figure.Frozen = value; }

    public void Show(TeamMember member)
    {
        var isEmpty = string.IsNullOrEmpty(member.Tower);
        ground.Colour = isEmpty ? Tint.Night : member.Quality;
        figure.SetPicture(isEmpty ? "" : Figures.OfTower(World, member.Tower, member.Skin));
        level.Object.Parent!.SetActive(!isEmpty && member.Level > 0);
        if (member.Level <= 0) return;
        level.Object.Parent!.Get<Image>()!.Colour = member.Quality;
        level.Text = Localization.Format("ShortLevelLabel", member.Level);
    }

    internal void Build()
    {
        const float Unit = Width / DrawnWidth;
        ground = Object.AddFilledFrame("slot", Tint.Night, 0.95f * Unit);
        figure = Object.AddPortrait("", 17 * Unit, 17 * Unit, Width - 34 * Unit, Height - 42 * Unit).Enliven();
        level = Object.AddPlate("", (Width - PlateWidth) / 2, Height - PlateHeight, PlateWidth, PlateHeight);
    }
}

public static class Members
{
    public static KitMember AddMember(this SceneObject parent, float left, float top)
    {
        var made = Pieces.Begin(parent, "Place", left, top, KitMember.Width, KitMember.Height);
        var member = made.Add<KitMember>();
        member.Build();
        made.Ready();
        return member;
    }
}
