using System.Globalization;
using SkiaSharp;

namespace WindingKeep.Battle;

/// <summary>What stands on a cell and is no tower: a rock, a gate with its number, or the base with its lives.</summary>
sealed class StandingView
{
    const int FirstOrder = 490, OrderPerRow = 10, Rocks = 3;

    readonly GridPos at;
    readonly Figure figure;
    readonly BoardLabel label;

    public StandingView(SceneObject place, GridPos at)
    {
        this.at = at;
        var order = FirstOrder + OrderPerRow * at.x;
        figure = place.Add<Figure>(f => f.Order = order);
        label = place.Add<BoardLabel>(l => l.Order = order + 1);
    }

    public static bool Stands(BLOCKTYPE type) => type <= BLOCKTYPE.END || type == BLOCKTYPE.OBSTACLE;

    public void Show(BlockController cell, string look)
    {
        var type = cell.ShownType;
        figure.Enabled = Stands(type);
        label.Text = "";
        if (type == BLOCKTYPE.OBSTACLE) figure.SetPicture($"tiles/{look}-rock-{1 + (at.x * 2 + at.y) % Rocks}");
        else if (type == BLOCKTYPE.END) ShowBase(cell.HeartText);
        else if (type <= BLOCKTYPE.GATE3) ShowGate((int)type, cell.WavesUntilUse);
    }

    void ShowBase(string lives)
    {
        figure.SetPicture("tiles/base");
        Write(lives, SKColors.White);
    }

    /// <summary>A gate that sleeps tells in how many waves it opens.</summary>
    void ShowGate(int gate, int wavesUntilUse)
    {
        figure.SetPicture("tiles/gate");
        figure.ShowPart("asleep", wavesUntilUse > 0);
        if (wavesUntilUse > 0) Write("<sprite name=\"Timer\">" + wavesUntilUse.ToString(CultureInfo.InvariantCulture), SKColors.White);
        else Write((gate + 1).ToString(CultureInfo.InvariantCulture), BoardColours.Gates[gate]);
    }

    void Write(string text, SKColor colour)
    {
        var place = figure.Picture!.Label!.Value;
        label.Text = text;
        label.Style = new TextStyle { Size = place.Z, Colour = colour };
        label.Ground = Figure.UsualGround + place.Y / Figure.UnitsPerCell;
    }
}
