namespace WindingKeep.Battle;

/// <summary>What the battle that is loaded or played begins with.</summary>
public sealed class BattleUserInfor : Single<BattleUserInfor>
{
    public BattleUInfo? battleUInfo { get; set; }
    public SaveWaveInfor? saveWave { get; set; }
    public LeoThapBattleUInfor? leoThapBattleUInfor { get; set; }
    public LeoThapSaveWaveInfor? leoThapSaveWave { get; set; }
    public PvPBattleUInfor? pvpBattleUInfor { get; set; }
}
