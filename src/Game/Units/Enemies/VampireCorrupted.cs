namespace WindingKeep.Units;

/// <summary>While one of them is on the board, only towers near one can attack.</summary>
public sealed class VampireCorrupted : Magnet, IMakesTowersMagnetic
{
    internal static Template[] Templates =>
        [EnemyTemplates.Boss<VampireCorrupted>(more: EnemyTemplates.Reach(VisualBot.Aura, BotAttributeType.magneticRange, new SKColor(0xFFC9FCFF)))];

    public bool updateThisFrame { get; set; }

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        updateThisFrame = false;
        PlaySound();
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (!IsDie && currentHP > 0 && !updateThisFrame) battlefield._listTowerController.MagneticByAllVampireCorrupted(this);
    }

    public void CauseMagnetic()
    {
        LookAround();
        updateThisFrame = true;
    }

    public bool Frees(TowerController tower) => IsNear(tower);

    /// <summary>Makes the remaining ones decide anew, without this one, which towers can attack.</summary>
    protected override void Release()
    {
        var towers = battlefield._listTowerController;
        foreach (var tower in towers._lisTowerController)
            if (IsNear(tower)) tower.IsMagnetic = false;
        towers.ResetVampireCorruptedInBattle();
    }
}
