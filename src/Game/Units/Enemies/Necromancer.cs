namespace WindingKeep.Units;

/// <summary>Calls children, one after the other, and stands still until the last is there.</summary>
public sealed class Necromancer : SkillBoss
{
    const string Child = GeneralBotConfig.NormalBot;

    int waiting;
    float untilNext;

    float Delay => Attribute(BotAttributeType.delayBetweenChildren);

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        waiting = 0;
        maxStayTime = Delay * ((int)Attribute(BotAttributeType.maxBotsSpawn) + 1);
    }

    protected override void CastSkill()
    {
        base.CastSkill();
        (waiting, untilNext) = ((int)Attribute(BotAttributeType.maxBotsSpawn), 0);
    }

    protected override void UsingSkill()
    {
        if (waiting > 0 && (untilNext -= World.Time.Delta) <= 0)
        {
            (waiting, untilNext) = (waiting - 1, Delay);
            SpawnBot(Child, _infor.maxhp * Attribute(BotAttributeType.childHpRatio), _infor.speed * Attribute(BotAttributeType.childSpeedRatio), Position);
        }
        base.UsingSkill();
    }
}
