namespace WindingKeep.Battle;

public sealed partial class BattleController
{
    /// <summary>Enemies are out. The controller of the mode that is played says so.</summary>
    public bool IsInWave { get; set; }
    /// <summary>The same for the opponent in a duel.</summary>
    public bool IsOpponentInWave { get; set; }

    public int countBotDie { get; set; }
    public int countBossDie { get; set; }

    /// <summary>Towers and skills rest between waves.</summary>
    public bool CheckSateDifferInWave(BattlefieldController? board = null) =>
        !(currentMod == BattleMode.PvP && board is not null && board != GetBattlefieldCtl() ? IsOpponentInWave : IsInWave);

    public void AddBotDie() => countBotDie++;
    public void AddBossDie() => countBossDie++;
}
