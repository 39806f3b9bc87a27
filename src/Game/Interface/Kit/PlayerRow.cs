namespace WindingKeep.Interface.Kit;

/// <summary>What a list shows of a player or a clan. Place 0 and an empty note are left out.</summary>
public readonly record struct RowEntry(int Flag, string Name, long Trophies, int Place = 0, string Note = "", bool IsLeader = false, bool IsLocked = false)
{
    /// <summary>What the list compares instead of trophies. Null when it compares trophies.</summary>
    public (string Icon, string Text)? Score { get; init; }
}

/// <summary>A player or a clan in a list: place, flag, name and trophies. The whole row can be a button.</summary>
public sealed class PlayerRow : Component
{
    const float FlagWidth = 104, FlagX = 78, NameLeft = 148, PlaceRoom = 100, PlaceX = 62, PlaceBesidePole = 52, PoleX = 12,
        TrophyWidth = 68, CountWidth = 130, Gap = 14, Middle = 60, Margin = 26;
    const float MiddleAboveNote = 42, BannerWidth = 72, SmallBanner = 54, CountSize = 40, ScoreSize = 34;

    Image? flag;
    WavingFlag? waving;
    PlaceMark? place;
    Image banner = null!, padlock = null!, cup = null!;
    Label name = null!, note = null!, trophies = null!;
    float nameLeft, nameWidth;

    public Button Button { get; private set; } = null!;

    public void Show(in RowEntry entry, string colour = Tint.Plain)
    {
        Object.Paint(colour);
        flag?.SetPicture(ConfigManager.GetFlagSprite(entry.Flag));
        if (waving is not null) waving.Flag = entry.Flag;
        place?.Show(entry.Place);
        (name.Text, note.Text) = (entry.Name, entry.Note);
        var (icon, count) = entry.Score ?? ("Trophy", entry.Trophies.ToString());
        cup.SetPicture("icons/" + icon);
        trophies.Text = count;
        trophies.Style = trophies.Style with { Size = entry.Score is null ? CountSize : ScoreSize };
        padlock.Object.SetActive(entry.IsLocked);
        var (middle, size) = entry.Note.Length > 0 ? (MiddleAboveNote, SmallBanner) : (Middle, BannerWidth);
        var room = nameWidth - (entry.IsLeader ? size + Gap : 0);
        name.Object.PutAt(nameLeft, middle - 32, room, 64);
        banner.Object.SetActive(entry.IsLeader);
        if (entry.IsLeader) banner.Object.PutAt(nameLeft + MathF.Min(name.PreferredWidth, room) + Gap, middle - size / 2, size, size);
    }

    internal void Build(bool isClan, bool hasPlace, float buttonsRoom, Action? clicked)
    {
        var shift = hasPlace ? PlaceRoom : 0;
        if (hasPlace)
        {
            place = Object.AddPlace(0, isClan ? PlaceBesidePole : PlaceX, Middle);
            place.IsRanking = !isClan;
        }
        if (isClan)
        {
            var pole = PoleX + shift;
            Object.AddPole(pole, 5, 111);
            waving = Object.AddWavingFlag(0, pole + 2, Middle - 42, FlagWidth);
        }
        else flag = Object.AddFlag(0, FlagX + shift, Middle, FlagWidth);
        padlock = Object.AddIcon("Lock", FlagX + shift + 36, 90, 52);
        var right = Object.Rect!.Width - Margin - buttonsRoom;
        cup = Object.AddIcon("Trophy", right - TrophyWidth / 2, Middle, TrophyWidth);
        trophies = Object.AddText("", right - TrophyWidth - Gap - CountWidth, Middle - 32, CountWidth, 64, Letters.Strong(CountSize, TextAlign.End));
        (nameLeft, nameWidth) = (NameLeft + shift, right - TrophyWidth - 2 * Gap - CountWidth - NameLeft - shift);
        name = Object.AddText("", nameLeft, 0, nameWidth, 64, Letters.Strong() with { IsPlain = true });
        note = Object.AddText("", nameLeft, 66, nameWidth, 46, Letters.Soft(32));
        banner = Object.AddIcon("Clan", 0, 0, BannerWidth);
        Button = Object.Add<Button>();
        if (clicked is null) Button.Enabled = false;
        else Button.OnClick(clicked);
    }
}

public static class PlayerRows
{
    public const float Height = 129, Step = 145;

    /// <summary>Adds a row. <paramref name="buttonsRoom"/> leaves room at the right end for buttons, which are 112 wide and 126 apart.</summary>
    public static PlayerRow AddPlayerRow(this SceneObject parent, float left, float top, Action? clicked = null, float width = 920,
        bool isClan = false, bool hasPlace = false, float buttonsRoom = 0)
    {
        var row = parent.AddRow(left, top, width, Height).Add<PlayerRow>();
        row.Build(isClan, hasPlace, buttonsRoom, clicked);
        return row;
    }
}
