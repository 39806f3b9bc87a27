namespace WindingKeep.Interface.Kit;

/// <summary>A place in a ranking: a medal for the first three, a number for the others. A list that isn't a ranking has only numbers.</summary>
public sealed class PlaceMark : Component
{
    const int Medals = 3;

    internal Image Medal = null!;
    internal Label Number = null!;
    internal bool IsRanking = true;

    public void Show(int place)
    {
        var hasMedal = IsRanking && place is > 0 and <= Medals;
        Medal.SetPicture(hasMedal ? "icons/Rank" + place.ToString() : "");
        Number.Text = hasMedal || place <= 0 ? "" : place.ToString();
    }
}

public static class Places
{
    public static PlaceMark AddPlace(this SceneObject parent, int place, float x, float y, float size = 100)
    {
        var made = parent.AddBox("Place", x - size / 2, y - size / 2, size, size);
        var mark = made.Add<PlaceMark>();
        mark.Medal = made.AddImage("", 0, 0, size, size);
        mark.Number = made.AddText("", 0, 0, size, size, Letters.Strong(42, TextAlign.Centre));
        mark.Show(place);
        return mark;
    }
}
