/*
 * Shows a team in a fixed row of five slots, which Build creates and each Show refills. AddTeam
 * runs Build before it returns the card, because Show needs the slots.
 */
namespace WindingKeep.Interface.Kit;

/// <summary>A card with the five towers of a team. The whole card is the button.</summary>
public sealed class KitTeam : RisingCard
{
    const int Room = 5;
    const float Gap = 12, Top = 18;

    readonly KitMember[] places = new KitMember[Room];

    public IReadOnlyList<KitMember> Places => places;

    public void Show(IReadOnlyList<TeamMember> members)
    {
        // Slots past the end of a shorter list are given default, not skipped; members beyond the
        // fifth are ignored.
        for (var i = 0; i < Room; i++) places[i].Show(i < members.Count ? members[i] : default);
    }

    internal void Build(Action chosen)
    {
        Build(1.2f, chosen);
        // Centres the row: half of the width that five members and four gaps leave free.
        var first = (Object.Rect!.Width - Room * KitMember.Width - (Room - 1) * Gap) / 2;
        for (var i = 0; i < Room; i++) places[i] = Face.AddMember(first + i * (KitMember.Width + Gap), Top);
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
