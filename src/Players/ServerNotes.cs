namespace WindingKeep.Players;

/// <summary>Records what a battle reports, instead of changing an account.</summary>
public sealed class ServerNotes : IBattleServer
{
    public EndOfBattle? End { get; private set; }
    public EndOfSideMode? SideEnd { get; private set; }
    public int Ends { get; private set; }

    /// <summary>Called with each snapshot of the battle, while the battle is still in the state that the snapshot shows.</summary>
    public Action<SaveWaveInfor>? WaveSaved { get; set; }

    public void SaveBattleWaveInfor(BattleUInfo battle, SaveWaveInfor wave, ProtectInforWave evidence) => WaveSaved?.Invoke(wave);

    public void RequestEndBattleData(BattleUInfo battle, EndOfBattle end)
    {
        End = end;
        Ends++;
    }

    public void RequestEndModPhu(EndOfSideMode end)
    {
        SideEnd = end;
        Ends++;
    }

    public void ResetBattleData(bool reload) { }
}
