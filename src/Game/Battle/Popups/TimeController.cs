namespace WindingKeep.Battle;

/// <summary>
/// Sets how fast the battle on screen runs: it stands below a pausing popup, however many there are, else it runs as the
/// player likes it and the mode allows. Belongs on the screen: a training has no speed button and can be paused all the same.
/// </summary>
public sealed class TimeController : Component
{
    const string Setting = "tocdotran_";
    const int FirstChapterWithChoice = 2;

    /// <summary>No battle runs faster.</summary>
    public const float Fastest = 1.5f;

    static readonly float[] speeds = [1, Fastest];

    int chosen;

    /// <summary>What stands on the speed button.</summary>
    public string Label { get; private set; } = "";

    static UserInfo? Account => GameClient.Instance?.UInfo;

    static bool IsKnown => Account?.GetHighestChapter() >= FirstChapterWithChoice;

    /// <summary>A press would change something.</summary>
    public static bool HasChoice => IsKnown && BattleController.Instance?.CanSetSpeedBattle(out _) == true;

    protected override void OnEnable()
    {
        Choose(Account is { } account ? World.Settings.GetInt(PlayePrefKey.Of(Setting, account)) : 0);
        ApplyTimeScale();
    }

    protected override void OnUpdate() => ApplyTimeScale();

    protected override void OnDisable() => World.Time.Scale = 1;

    /// <summary>The next speed, remembered for this player. Where there is no choice, the player is told why.</summary>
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

    /// <summary>An opponent doesn't wait.</summary>
    static bool IsPaused => PopupManager.instance is { HasPausingPopup: true } && BattleController.Instance?.CanPauseBattle() != false;

    /// <summary>What comes after a battle runs at the usual speed.</summary>
    float Wanted()
    {
        if (BattleController.Instance is not { Mode: { IsOver: false } } battle) return 1;
        battle.CanSetSpeedBattle(out var most);
        return MathF.Min(speeds[chosen], most);
    }
}
