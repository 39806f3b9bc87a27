namespace WindingKeep.Players;

/// <summary>Remembers what a battle reports instead of an account.</summary>
public sealed class ServerNotes : IBattleServer
{
    public EndOfBattle? End { get; private set; }
    public EndOfSideMode? SideEnd { get; private set; }
    public int Ends { get; private set; }

    /// <summary>Hears of each snapshot while it still agrees with the battle.</summary>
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
