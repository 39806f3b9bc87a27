namespace WindingKeep.Battle;

public sealed partial class BattleController
{
    /// <summary>The enemy that has reached the castle last.</summary>
    public string? LastThrough { get; private set; }

    /// <summary>Enemies that are still on their way when the battle is decided take nothing more, and in some modes nothing at all.</summary>
    internal void LetThrough(string codeName, int lives)
    {
        if (!IsInWaveBattle || Mode is not { StartLives: > 0 }) return;
        LastThrough = codeName;
        DecreaseBlood(lives);
        Hud.OnGotThrough(codeName);
    }

    public void SetMaxBlood(int num)
    {
        LastThrough = null;
        bloodController.MaxBlood = bloodController.CurrentBlood = num;
        ShowBlood();
    }

    public void DecreaseBlood(int decrease)
    {
        var changed = bloodController.Decrease(decrease);
        ShowBlood();
        if (changed) OnChangeBlood();
    }

    /// <summary>Lives after a defeat, or those of a battle that goes on. The most there can be stays.</summary>
    public void ReviveWith(int lives)
    {
        bloodController.CurrentBlood = lives;
        ShowBlood();
    }

    void ShowBlood()
    {
        if (Mode is { StartLives: > 0 }) GetBattlefieldCtl()?.ShowBlood(bloodController.CurrentBlood, bloodController.MaxBlood);
    }

    public float GetCritRate() => Mode?.CritRate ?? 0;

    public float GetCritDamage() => Mode?.CritDamage ?? 0;
}
