namespace WindingKeep.Units;

/// <summary>Grows with every cast, and its health with it.</summary>
public sealed class Mabu : SkillBoss
{
    const float GrowSeconds = 0.5f;

    int numCastSkill;
    float usualSize;

    protected override void OnWake()
    {
        base.OnWake();
        usualSize = mesh?.Size ?? 1;
    }

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        numCastSkill = 0;
        if (mesh is not null) mesh.Size = Size(0);
    }

    /// <summary>Beyond the table it stays as big as it is.</summary>
    float Size(int step) => _botConfig.GetValueInArrayAttribute(BotAttributeType.visualBoss, step) is var size and > 0 ? usualSize * size : mesh!.Size;

    protected override void CastSkill()
    {
        base.CastSkill();
        numCastSkill++;
        if (mesh is { } figure) Tween.To(Object, figure.Size, Size(numCastSkill), GrowSeconds, size => figure.Size = size).InGameTime();
        var gain = _infor.maxhp * Attribute(BotAttributeType.hpHealPer) / 100;
        _maxhp = _infor.maxhp + gain * numCastSkill;
        currentHP = MathF.Min(currentHP + gain, _maxhp);
    }
}
