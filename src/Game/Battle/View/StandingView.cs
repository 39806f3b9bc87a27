namespace WindingKeep.Battle;

/// <summary>What stands on a cell besides towers: a rock, a gate with its number, or the base with its lives.</summary>
sealed class StandingView(SceneObject place, GridPos at)
{
    public const string AnyRock = "tiles/meadow-rock-1";

    const int Rocks = 3;
    const float CountdownSize = 42, CountdownUp = 34, MaskSize = 54, MaskUp = 42;

    readonly Figure figure = place.Add<Figure>(f => f.Order = BlockController.SortingOrder(at));
    BoardLabel? plate, sign;

    public SceneObject Place => place;

    /// <summary>A rock that suits the land where the battle is. Used in the hand, and for rocks that the player has placed.</summary>
    public static string RockPicture => ConfigManager.GetMapSprite(BattleController.Instance!.GetBattlefieldCtl()!.visualChapterInfor.obstacleSprite) ?? AnyRock;

    /// <summary>True in the rock mode, where a rock looks the same in the hand and on every cell.</summary>
    static bool IsLaidByHand => BattleController.Instance?.Mode is { CanMoveRocks: true };

    public static bool Stands(BLOCKTYPE type) => type <= BLOCKTYPE.END || type == BLOCKTYPE.OBSTACLE;

    public void Show(BlockController cell, string look)
    {
        var type = cell.ShownType;
        figure.Enabled = Stands(type);
        if (plate is not null) plate.Text = "";
        if (sign is not null) sign.Text = "";
        if (type == BLOCKTYPE.OBSTACLE) figure.SetPicture(IsLaidByHand ? RockPicture : $"tiles/{look}-rock-{1 + (at.x * 2 + at.y) % Rocks}");
        else if (type == BLOCKTYPE.END) ShowBase(cell.HeartText);
        else if (type <= BLOCKTYPE.GATE3) ShowGate((int)type, cell.WavesUntilUse, cell.AwaitsBoss);
    }

    /// <summary>Shows the base. Of lives like "2/3" only the first number is shown, so that it can be large.</summary>
    void ShowBase(string lives)
    {
        figure.SetPicture("tiles/base");
        WriteOnPlate(lives.Split('/')[0], SKColors.White);
    }

    /// <summary>Shows a gate. If it isn't used yet, it shows in how many waves it opens; if a boss will come out of it, it shows a mask.</summary>
    void ShowGate(int gate, int wavesUntilUse, bool awaitsBoss)
    {
        figure.SetPicture("tiles/gate");
        figure.ShowPart("asleep", wavesUntilUse > 0);
        figure.Speed = wavesUntilUse > 0 ? 0 : 1;
        WriteOnPlate(Text(gate + 1), BoardColours.Gates[gate]);
        if (wavesUntilUse > 0) Write(sign ??= AddLabel(), "<sprite name=\"Timer\">" + Text(wavesUntilUse), new TextStyle { Size = CountdownSize }, -CountdownUp);
        else if (awaitsBoss) Write(sign ??= AddLabel(), "<sprite name=\"BossChallenge\">", new TextStyle { Size = MaskSize }, -MaskUp);
    }

    /// <summary>Lets the gate bulge, because a boss comes out of it.</summary>
    public void Burst()
    {
        const float Size = 1.35f, Seconds = 0.6f;
        figure.Size = Size;
        figure.Resize(1, Seconds);
    }

    /// <summary>Writes on the plate of the figure. The picture says where the plate is and how large its letters are.</summary>
    void WriteOnPlate(string text, SKColor colour)
    {
        var middle = figure.Picture!.Label!.Value;
        Write(plate ??= AddLabel(), text, new TextStyle { Size = middle.Z, Colour = colour }, middle.Y);
    }

    BoardLabel AddLabel() => place.Add<BoardLabel>(l => l.Order = figure.Order + 1);

    static void Write(BoardLabel label, string text, TextStyle style, float down) =>
        (label.Text, label.Style, label.Ground) = (text, style, Figure.UsualGround + down / Figure.UnitsPerCell);

    static string Text(int number) => number.ToString();
}
