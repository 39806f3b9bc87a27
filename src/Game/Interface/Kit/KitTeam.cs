using WindingKeep.Engine;

namespace WindingKeep.Interface.Kit;

/// <summary>A tower of a team. Without a name its place is empty; without a level there is no plate.</summary>
public readonly record struct TeamMember(string Tower, string Quality, int Level = 0);

/// <summary>Five towers side by side, of which all is the button.</summary>
public sealed class KitTeam : RisingCard
{
    const int Room = 5;
    const float CardWidth = 186, CardHeight = 232, Gap = 12, Top = 18, DrawnWidth = 160, PlateWidth = 144, PlateHeight = 52;

    readonly record struct Place(Image Ground, Portrait Portrait, Label Level);

    readonly Place[] places = new Place[Room];

    public void Show(IReadOnlyList<TeamMember> members)
    {
        for (var i = 0; i < Room; i++)
        {
            var member = i < members.Count ? members[i] : default;
            var (ground, portrait, level) = places[i];
            var isEmpty = string.IsNullOrEmpty(member.Tower);
            ground.Colour = isEmpty ? Tint.Night : member.Quality;
            portrait.FigureName = isEmpty ? "" : "towers/" + member.Tower;
            level.Object.Parent!.SetActive(!isEmpty && member.Level > 0);
            if (member.Level <= 0) continue;
            level.Object.Parent!.Get<Image>()!.Colour = member.Quality;
            level.Text = Localization.Format("ShortLevelLabel", member.Level);
        }
    }

    internal void Build(Action chosen)
    {
        Build(1.2f, chosen);
        var first = (Object.Rect!.Width - Room * CardWidth - (Room - 1) * Gap) / 2;
        for (var i = 0; i < Room; i++) places[i] = AddPlace(first + i * (CardWidth + Gap));
    }

    Place AddPlace(float left)
    {
        const float Unit = CardWidth / DrawnWidth;
        var card = Face.AddBox("Place", left, Top, CardWidth, CardHeight);
        return new Place(
            card.AddFilledFrame("slot", Tint.Night, 0.95f * Unit),
            card.AddPortrait("", 17 * Unit, 17 * Unit, CardWidth - 34 * Unit, CardHeight - 42 * Unit, 14),
            card.AddPlate("", (CardWidth - PlateWidth) / 2, CardHeight - PlateHeight, PlateWidth, PlateHeight));
    }
}

public static class Teams
{
    public static KitTeam AddTeam(this SceneObject parent, float left, float top, Action chosen)
    {
        var made = Pieces.Begin(parent, "Team", left, top, 1016, 276);
        made.Add<ReadingOrder>();
        var team = made.Add<KitTeam>();
        team.Build(chosen);
        made.Ready();
        return team;
    }
}
