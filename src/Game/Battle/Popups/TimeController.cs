namespace WindingKeep.Battle;

/// <summary>
/// Sets how fast the battle on the screen runs. It stands still while a pausing popup is open; otherwise it runs as fast
/// as the player has chosen and the mode allows. Belongs to the screen and not to the speed button, because a training
/// battle has no such button but can be paused.
/// </summary>
public sealed class TimeController : Component
{
    const string Setting = "tocdotran_";
    const int FirstChapterWithChoice = 2;

    /// <summary>The highest speed at which a battle can run.</summary>
    public const float Fastest = 1.5f;

    static readonly float[] speeds = [1, Fastest];

    int chosen;

    /// <summary>The text on the speed button.</summary>
    public string Label { get; private set; } = "";

    static UserInfo? Account => GameClient.Instance?.UInfo;

    static bool IsKnown => Account?.GetHighestChapter() >= FirstChapterWithChoice;

    /// <summary>True when a press on the speed button would change something.</summary>
    public static bool HasChoice => IsKnown && BattleController.Instance?.CanSetSpeedBattle(out _) == true;

    protected override void OnEnable()
    {
        Choose(Account is { } account ? World.Settings.GetInt(PlayePrefKey.Of(Setting, account)) : 0);
        ApplyTimeScale();
    }

    protected override void OnUpdate() => ApplyTimeScale();

    protected override void OnDisable() => World.Time.Scale = 1;

    /// <summary>Switches to the next speed and remembers it for this player. When the speed can't be changed, tells the player why.</summary>
    public void ControlTimeScale()
    {
        if (Account is not { } account) return;
        if (!IsKnown) PopupMessage.Refuse("ClockDesc");
        else if (BattleController.Instance?.CanSetSpeedBattle(out _) != true) PopupMessage.Refuse("CanNotChangeSpeedInThisMod");
        else
        {
            Choose((chosen + 1) % speeds.Length);
            World.Settings.Set(PlayePrefKey.Of(Setting, account), chosen);
            ApplyTimeScale();
        }
    }

    void Choose(int speed)
    {
        chosen = speed >= 0 && speed < speeds.Length ? speed : 0;
        Label = Localization.Get($"BattleSpeed_{chosen + 1}");
    }

    void ApplyTimeScale() => World.Time.Scale = IsPaused ? 0 : Wanted();

    /// <summary>True while a popup pauses the battle. Never in a duel, because the opponent doesn't wait.</summary>
    static bool IsPaused => PopupManager.instance is { HasPausingPopup: true } && BattleController.Instance?.CanPauseBattle() != false;

    /// <summary>Returns the speed without a pause. When the battle is over, everything runs at normal speed.</summary>
    float Wanted()
    {
        if (BattleController.Instance is not { Mode: { IsOver: false } } battle) return 1;
        battle.CanSetSpeedBattle(out var most);
        return MathF.Min(speeds[chosen], most);
    }
}
