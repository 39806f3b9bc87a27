/*
 * Prepares one description of the called enemies in SetStats and hands it to the wave controller
 * at each cast. Their health and speed are shares of the figures this enemy started with, so later
 * changes to its own don't reach them.
 */
namespace WindingKeep.Units;

/// <summary>Calls other enemies, one after the other, and stands still until the last one is there.</summary>
public sealed class Necromancer : SkillBoss
{
    internal static Template[] Templates => [EnemyTemplates.Boss<Necromancer>(more: AddCircle)];

    /// <summary>Adds the circle in which the called enemies appear.</summary>
    static void AddCircle(BotController bot)
    {
        // Hangs on ActivateSkill, which the base class switches on at the cast and off when the
        // stay ends.
        var circle = EnemyTemplates.AddPart(bot, VisualBot.ActivateSkill);
        circle.Add<Sprite>(s => (s.Sorting, s.Ground, s.Moves) = (SortingLayer.Marks, Figure.UsualGround, true)).SetPicture("effects/calling-circle");
        circle.Add<RotateObj>();
    }

    BotGateInfor children = new();

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        var (count, delay) = ((int)Attribute(BotAttributeType.maxBotsSpawn), Attribute(BotAttributeType.delayBetweenChildren));
        children = new BotGateInfor
        {
            codeName = GeneralBotConfig.NormalBot,
            type = infor.gate,
            num = count,
            maxhp = infor.maxhp * Attribute(BotAttributeType.childHpRatio),
            speed = infor.speed * Attribute(BotAttributeType.childSpeedRatio),
            delayBetweenBot = delay,
        };
        // Replaces the stay time that the base class read, so it must follow base.SetStats. With 4
        // children and a delay of 0.5, it stands still for 2.5 seconds.
        maxStayTime = delay * (count + 1);
    }

    protected override void CastSkill()
    {
        base.CastSkill();
        BattleController.Instance!._waveController.SpawnBotEachTypeNotInGate(children, Position);
    }
}
