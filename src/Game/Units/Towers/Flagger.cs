namespace WindingKeep.Units;

/// <summary>Strengthens the attack or the speed of the towers around it. If several reach a tower, only the strongest counts.</summary>
public sealed class Flagger : CommonTower, IGivesAura
{
    const float AuraOpacity = 0.6f;

    internal static Template[] Templates =>
    [
        .. TowerTemplates.Tower<Flagger, BulletController>("FlaggerAttack", static made => AddAura(made, TypeStats.ATK, new SKColor(0xFFFF6A5A))),
        .. TowerTemplates.Tower<Flagger, BulletController>("FlaggerSpeed", static made => AddAura(made, TypeStats.SPEED, new SKColor(0xFF3FD3F2))),
    ];

    static void AddAura(SceneObject tower, TypeStats stat, SKColor colour)
    {
        tower.Get<Flagger>()!._typeBuff = stat;
        tower.CreateChild("Aura").Add<RangeCircle>(c => (c.Colour, c.Opacity) = (colour, AuraOpacity));
    }

    const float BeatSeconds = 0.5f;

    RangeCircle? objAura;

    public TypeStats _typeBuff { get; set; } = TypeStats.ATK;

    public TypeStats GetBuffType() => _typeBuff;

    public float GetBuffStats() => Design(_typeBuff == TypeStats.SPEED ? AttributeType.SpeedSupport : AttributeType.DamageSupport);

    protected override void OnWake()
    {
        base.OnWake();
        objAura = Object.GetInChildren<RangeCircle>(includeInactive: true);
    }

    public bool IsBlockInRangeAura(BlockController? block) =>
        block is not null && blockController is { } own && block != own
        && BattlefieldController.IsInRangeAura(own.postion, block.postion, currentStats[TypeStats.RANGE]);

    public override void CalculateFinalStats()
    {
        base.CalculateFinalStats();
        if (objAura is not null) objAura.Radius = currentStats[TypeStats.RANGE];
    }

    /// <summary>Shows how it cheers on the towers around it when a wave begins.</summary>
    public override void StorePreBatlleStats()
    {
        base.StorePreBatlleStats();
        PlayAttackSound();
        Animate("isAttack", TowerState.Attack);
        var beat = _typeBuff == TypeStats.SPEED ? TowerTemplates.Gust : TowerTemplates.Drumbeat;
        SimplePool.SpawnAutoDespawn(beat, Position, default, BeatSeconds)!.Get<Effect>()!.Size = currentStats[TypeStats.RANGE];
    }

    /// <summary>Shows the aura while the player builds, and hides it during a wave.</summary>
    public override void OnOffWhenStartWave(bool isShow)
    {
        base.OnOffWhenStartWave(isShow);
        objAura?.Object.SetActive(isShow);
    }
}
