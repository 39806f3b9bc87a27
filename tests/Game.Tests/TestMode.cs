/*
 * Lets a test choose the rules of a battle by setting plain fields, which the overridden
 * properties return. Enable must run while a battle exists, such as in the prepare step of
 * TestBattle.
 */
namespace WindingKeep.Tests;

/// <summary>A mode that plays like the chapters, but whose answers a test can set.</summary>
sealed class TestMode : GameController
{
    /// <summary>
    /// The defaults resemble a chapter. Properties read these fields on each call, so a change
    /// during the battle shows at the next question.
    /// </summary>
    public bool Chapter = true, Talents = true, EqualStart, Pauses = true, GoldenGoblin, Rocks, RealTime;
    public int Lives = 3;
    public BattlefieldController? Opponent;
    public WaveInfor? Wave;

    public override void Enter(BattleMode kind) => Kind = kind;
    public override bool HasChapter => Chapter;
    public override bool HasTalents => Talents;
    public override bool HasEqualStart => EqualStart;
    public override int StartLives => Lives;
    public override bool CanPauseBattle => Pauses;
    public override bool EndsWithGoldenGoblin => GoldenGoblin;
    public override bool CanMoveRocks => Rocks;
    public override bool SendsInRealTime => RealTime;
    public override BattlefieldController? pvpTeam2Field => Opponent;
    public override WaveInfor? OwnWave => Wave;

    /// <summary>Makes the next battle one of this mode.</summary>
    public static TestMode Enable(BattleMode kind = BattleMode.Normal, Action<TestMode>? prepare = null)
    {
        var battle = BattleController.Instance!;
        var mode = battle.Object.CreateChild("Test").Add<TestMode>();
        // The answers are set before the battle gets the mode, because it may ask for them while
        // enabling it.
        prepare?.Invoke(mode);
        battle.Enable(mode, kind);
        return mode;
    }
}
