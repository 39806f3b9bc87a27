namespace WindingKeep.Battle;

/// <summary>The first pond looks like a wall. A bubble over it says better, until the player has read it and presses anywhere.</summary>
sealed class PondHint : Component
{
    const double SecondsToRead = 3;
    const float Width = 700, Height = 216, Margin = 24, TailRoom = 90;

    double shownAt;

    static BattleController Battle => BattleController.Instance!;

    /// <summary>Once per player.</summary>
    public static void ShowOnce(SceneObject above)
    {
        var (key, settings) = (PlayePrefKey.Of("FirstWater", UserInfo.Current), above.World.Settings);
        if (settings.Has(key) || Battle.Mode is not { HasHints: true }
            || Battle.GetBattlefieldCtl()?.blocks.Find(static cell => cell.type == BLOCKTYPE.WATER) is not { } pond) return;
        settings.Set(key, 1);
        var place = above.World.Camera.WorldToCanvasPosition(pond.Position);
        var left = Math.Clamp(place.X - Width / 2, Margin, Canvas.Width - Width - Margin);
        var hint = above.AddFilled("PondHint");
        hint.AddBubble(Localization.Get("FirstWater"), left, Canvas.FromTop(place.Y) - Height, Width, Height,
            Math.Clamp(place.X, left + TailRoom, left + Width - TailRoom), Tint.Night);
        hint.DropIn();
        hint.Add<PondHint>().shownAt = hint.World.Time.RealTime;
    }

    protected override void OnUpdate()
    {
        if (Battle.IsInWaveBattle || World.Input.Pressed && World.Time.RealTime - shownAt > SecondsToRead) Object.Destroy();
    }
}
