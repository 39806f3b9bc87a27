namespace WindingKeep.Duels;

/// <summary>
/// A pin with the face of a boss. For a boss that the player has sent, it flies to the opponent's gate and follows the boss as
/// soon as he has come out. For a boss that the opponent has sent, it follows him at once. It moves in real time.
/// </summary>
public sealed class VisualSummonBotPvP : Component
{
    const float Speed = 4, SecondsAtTarget = 0.5f, Near = 1, Size = 150, FaceShare = 0.53f, FaceTop = 0.395f, Bow = 70;

    string botName = "";
    SceneObject? bot;
    SceneObject pin = null!;
    Vector2 place, target;
    float way, stayTime;

    static PvpController? Duel => BattleController.Instance?.Mode as PvpController;

    static VisualSummonBotPvP Create(SceneObject layer, string boss, Vector2 from)
    {
        var made = Pieces.Begin(layer, "Pin", 0, 0, 0, 0);
        var marker = made.Add<VisualSummonBotPvP>();
        // The tip of the pin is at the object's place.
        var pin = marker.pin = made.AddBox("Face", -Size / 2, -Size, Size, Size);
        pin.AddIcon("BossPin", Size / 2, Size / 2, Size);
        const float Face = Size * FaceShare;
        pin.AddPortrait(ConfigManager.GetBotSkeleton(boss) ?? "", (Size - Face) / 2, Size * FaceTop - Face / 2, Face, Face, Face / 2).Zoom = 0.86f;
        (marker.botName, marker.place) = (boss, from);
        made.Ready();
        return marker;
    }

    /// <summary>Sends a pin to the opponent's board, where the boss hasn't appeared yet.</summary>
    public static void StartNewSummon(SceneObject layer, string botName, Vector2 from, Vector3 targetPos)
    {
        var marker = Create(layer, botName, from);
        marker.target = marker.GetFollowPos(targetPos);
        marker.way = Vector2.Distance(from, marker.target);
        marker.Stand();
        if (Duel is { } duel) duel.onSpawnNetUnit += marker.OnSpawnNetUnit;
    }

    public static void StartNewSummonFromBattlefield(SceneObject layer, string botName, SceneObject bot)
    {
        var marker = Create(layer, botName, default);
        marker.bot = bot;
        marker.place = marker.target = marker.GetFollowPos(bot.Position);
        marker.Stand();
        marker.pin.DropIn();
    }

    Vector2 GetFollowPos(Vector3 worldPos) => World.Camera.WorldToCanvasPosition(worldPos);

    void OnSpawnNetUnit(string name, SceneObject unit)
    {
        if (name == botName && bot is null) (bot, stayTime) = (unit, World.Time.RealDelta);
    }

    protected override void OnUpdate()
    {
        if (bot != null) target = GetFollowPos(bot.Position);
        place = Vector2.Lerp(place, target, Math.Clamp(Speed * World.Time.RealDelta, 0, 1));
        if (stayTime > 0 || Vector2.DistanceSquared(place, target) < Near * Near)
        {
            if (stayTime >= SecondsAtTarget)
            {
                Object.Destroy();
                return;
            }
            stayTime += World.Time.RealDelta;
            if (bot != null) place = target;
        }
        Stand();
    }

    /// <summary>Puts the pin in its place. On its flight it follows a curve along the edge of the boards.</summary>
    void Stand()
    {
        var left = way > 0 && stayTime == 0 ? Vector2.Distance(place, target) / way : 0;
        Object.Position = new Vector3(place - new Vector2(Bow * MathF.Sin(left * MathF.PI), 0), 0);
    }

    protected override void OnDestroy()
    {
        if (Duel is { } duel) duel.onSpawnNetUnit -= OnSpawnNetUnit;
    }
}
