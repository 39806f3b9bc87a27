namespace WindingKeep.Clans;

/// <summary>Shows the first players who wait to join as towers in front of the gate. Accepted ones hop through it, rejected ones hop away.</summary>
sealed class ClanGate : Component
{
    const int Places = 4, Hops = 3;
    const float First = 492, Step = 134, Ground = 308, Scale = 1.12f, GateX = 770, AwayX = -120, HopHeight = 46, Seconds = 0.9f, CloseUpSeconds = 0.35f;

    readonly List<(long Player, FigureImage Figure)> queue = [];

    public void Show(IReadOnlyList<LeaderBoardTrophyData> players)
    {
        foreach (var (_, figure) in queue) figure.Object.Destroy();
        queue.Clear();
        // Drawn from the last to the first, so that those nearer to the gate cover the others.
        for (var i = Math.Min(players.Count, Places) - 1; i >= 0; i--)
        {
            var figure = Object.AddFigure("towers/" + TowerOf(players[i].GID), First - i * Step, Ground, Scale);
            figure.SetUnder(ConfigManager.TowerBase, "shadow");
            queue.Insert(0, (players[i].GID, figure));
        }
    }

    /// <summary>Each player always gets the same tower.</summary>
    static string TowerOf(long gid)
    {
        var towers = ConfigManager.towerConfig.towerConfigInfos;
        return towers[(int)(Math.Abs(gid) % towers.Count)].codeName;
    }

    public void Enter(long player) => Go(player, GateX, isAway: false);

    public void Leave(long player) => Go(player, AwayX, isAway: true);

    void Go(long player, float to, bool isAway)
    {
        var place = queue.FindIndex(one => one.Player == player);
        if (place < 0) return;
        var figure = queue[place].Figure;
        queue.RemoveAt(place);
        figure.Flipped = isAway;
        Move(figure, to, Seconds, Hops).OnDone(() => figure.Object.Destroy());
        for (var i = place; i < queue.Count; i++) Move(queue[i].Figure, First - i * Step, CloseUpSeconds, 1);
    }

    Tween Move(FigureImage figure, float to, float seconds, int hops)
    {
        var thing = figure.Object;
        var from = thing.LocalPosition;
        var way = to - Object.Rect!.Width / 2 - from.X;
        Tween.StopAll(figure);
        return Tween.Share(figure, seconds, t => thing.LocalPosition = from + new Vector3(way * t, HopHeight * MathF.Abs(MathF.Sin(t * hops * MathF.PI)), 0))
            .Ease(Ease.Linear).InRealTime();
    }
}
