namespace WindingKeep.Battle;

public sealed partial class BattleController
{
    public void SetMaxBlood(int num)
    {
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
        if (Mode is { HasLives: true }) GetBattlefieldCtl()?.ShowBlood(bloodController.CurrentBlood, bloodController.MaxBlood);
    }

    public float GetCritRate() => Mode?.CritRate ?? 0;

    public float GetCritDamage() => Mode?.CritDamage ?? 0;
}
