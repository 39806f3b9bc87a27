namespace WindingKeep.Battle;

/// <summary>A bubble that explains a pond, which looks like a wall although enemies wade through it. A press anywhere closes it.</summary>
sealed class PondHint : Component
{
    const double SecondsToRead = 3;
    const float Width = 700, Height = 216, Margin = 24, TailRoom = 90;

    double readAt;
    bool isInWave;

    static BattleController Battle => BattleController.Instance!;

    /// <summary>Explains the first pond that a player meets, only once.</summary>
    public static void ShowOnce(SceneObject above)
    {
        var (key, settings) = (PlayePrefKey.Of("FirstWater", UserInfo.Current), above.World.Settings);
        if (settings.Has(key) || Battle.Mode is not { HasHints: true }
            || Battle.GetBattlefieldCtl()?.blocks.Find(static cell => cell.type == BLOCKTYPE.WATER) is not { } pond) return;
        settings.Set(key, 1);
        Show(above, pond, SecondsToRead);
    }

    /// <param name="seconds">Time before a press closes the bubble, for a player who hasn't asked for it.</param>
    public static void Show(SceneObject above, BlockController pond, double seconds = 0)
    {
        above.GetInChildren<PondHint>()?.Object.Destroy();
        var place = above.World.Camera.WorldToCanvasPosition(pond.Position);
        var left = Math.Clamp(place.X - Width / 2, Margin, Canvas.Width - Width - Margin);
        var hint = above.AddFilled("PondHint");
        var text = hint.AddBubble(Localization.Get("FirstWater"), left, Canvas.FromTop(place.Y) - Height, Width, Height,
            Math.Clamp(place.X, left + TailRoom, left + Width - TailRoom), Tint.Night);
        // Presses go through the bubble, so that the player can go on building.
        hint.Add<OpacityGroup>(static g => g.Interactable = false);
        text.Object.Parent!.DropIn();
        hint.Add<PondHint>(shown => (shown.readAt, shown.isInWave) = (hint.World.Time.RealTime + seconds, Battle.IsInWaveBattle));
    }

    protected override void OnUpdate()
    {
        if (Battle.IsInWaveBattle != isInWave || World.Input.Pressed && World.Time.RealTime > readAt) Object.Destroy();
    }
}
