namespace WindingKeep.Battle;

/// <summary>Places the camera so that the board fits between the bar at the top and the hand at the bottom.</summary>
static class BoardFraming
{
    const float Top = 200, Height = 1250, Width = 984;
    const float DuelCell = 104, DuelBottom = 1450, OpponentCell = 68, OpponentLeft = 64, OpponentTop = 172;

    /// <summary>Places the cameras for a duel: the player's own board as large as possible above the hand, the opponent's small above it.</summary>
    public static void ApplyDuel(BoardCamera camera, GridPos size)
    {
        Frame(camera, DuelCell, (Canvas.Width - DuelCell * size.y) / 2, DuelBottom - DuelCell * size.x, 0);
        Frame(camera.Second = new BoardCamera(), OpponentCell, OpponentLeft, OpponentTop, BattleGround.OpponentPlace);
    }

    static void Frame(BoardCamera camera, float cell, float left, float top, float from)
    {
        camera.Focus = Canvas.Centre;
        camera.Size = Canvas.Height / 2 / cell;
        camera.Position = new Vector3(0.5f + (Canvas.Height / 2 - top) / cell, 0, from + 0.5f + (Canvas.Width / 2 - left) / cell);
    }

    public static void Apply(BoardCamera camera, GridPos size)
    {
        camera.Focus = Canvas.Centre;
        if (ConfigManager.battleGroundConfig.GetCamInfor(size.x, size.y) is { } framing)
        {
            (camera.Size, camera.Position) = (framing.size, new Vector3(framing.positionX, 0, framing.positionY));
            return;
        }
        // Boards whose size isn't in the table are shown as large as possible.
        var cell = MathF.Min(Height / size.x, Width / size.y);
        camera.Size = Canvas.Height / 2 / cell;
        camera.Position = new Vector3(0.5f + (Canvas.Height / 2 - Top - (Height - cell * size.x) / 2) / cell, 0, (size.y + 1) / 2f);
    }
}
