namespace WindingKeep.Interface.Kit;

/// <summary>Rows of lists and tables on paper.</summary>
public static class Rows
{
    public static SceneObject AddRow(this SceneObject parent, float left, float top, float width, float height, string colour = Tint.Plain, float corners = 1)
    {
        var row = Pieces.Begin(parent, "Row", left, top, width, height);
        row.Add<ReadingOrder>();
        row.AddFilledFrame("row", colour, corners);
        return row.Ready();
    }

    /// <summary>Changes the colour of a row: plain, good, gold, blue or grey.</summary>
    public static void Paint(this SceneObject row, string colour) => row.GetInChildren<Image>(includeInactive: true)!.Colour = colour;

    /// <summary>Adds one value of a tower or an account, with what the next level adds to it.</summary>
    public static (Label Value, Label Gain) AddStat(this SceneObject parent, float left, float top, float width, string icon, string name, string value, string gain = "")
    {
        var row = parent.AddRow(left, top, width, 104, corners: 0.7f);
        row.AddIcon(icon, 54, 49, 80);
        row.AddText(name, 104, 9, width - 124, 44, Letters.Soft(32));
        var number = row.AddText(value, 104, 44, width - 124, 52, Letters.Strong(40));
        var plus = row.AddText(gain, 104, 45, width - 124, 52, Letters.Dark(36) with { Colour = Ink.Gain });
        plus.Rect.AnchoredPosition += new System.Numerics.Vector2((ReadingOrder.IsMirrored(row) ? -1 : 1) * (number.PreferredWidth + 14), 0);
        return (number, plus);
    }

    /// <summary>Adds the amount of something that the player owns. With <paramref name="more"/>, the whole counter is a button.</summary>
    public static Label AddCounter(this SceneObject parent, string icon, string value, float left, float top, float width, Action? more = null)
    {
        var counter = parent.AddBox(icon + "Counter", left, top, width, 68);
        counter.AddShade(22, 4, width - 22, 60, Ink.Outline.WithAlpha(170), 30);
        counter.AddIcon(icon, 34, 34, 76);
        var right = width - (more is null ? 20 : 62);
        if (more is not null)
        {
            counter.AddIconButton("Plus", width - 58, 3, 58, 62, Tint.Green, more, 34);
            counter.Add<Button>().OnClick(more);
        }
        return counter.AddText(value, 72, 4, right - 78, 60, Letters.Bright(36));
    }
}
