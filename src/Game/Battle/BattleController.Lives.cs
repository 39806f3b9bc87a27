namespace WindingKeep.Battle;

public sealed partial class BattleController
{
    /// <summary>Code name of the last enemy that reached the base. Null until one has.</summary>
    public string? LastThrough { get; private set; }

    /// <summary>
    /// Takes lives for an enemy that has reached the base. Does nothing in modes without lives, nor outside a wave: enemies may
    /// still be walking when the battle has been decided.
    /// </summary>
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

    /// <summary>Sets the lives after a revive, or when a saved battle resumes. The maximum stays as it is.</summary>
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
