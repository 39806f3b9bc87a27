namespace WindingKeep.Units;

/// <summary>A boss that charges when it is hit.</summary>
public class Brute : ChargingBoss
{
    internal static Template[] Templates => [EnemyTemplates.Boss<Brute>(), EnemyTemplates.Boss<BruteV2>()];

    const float RememberSeconds = 1;

    double rememberUntil;

    protected override bool MustStop => false;

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        (currentTimeActive, rememberUntil) = (delayBetweenActive, 0);
    }

    /// <summary>Remembers the hit for a second of real time, which neither a pause nor a faster battle changes.</summary>
    public override void Hurt(float damage, string towerCause, bool isNormal, bool isShowText)
    {
        base.Hurt(damage, towerCause, isNormal, true);
        rememberUntil = World.Time.RealTime + RememberSeconds;
    }

    protected override void CanActiveSkill()
    {
        if (rememberUntil <= World.Time.RealTime) return;
        rememberUntil = 0;
        if (IsInMainBattlefield()) SetSkillState(SkillBotState.VanSuc);
    }
}

/// <summary>A boss that charges wherever its way is straight, until the next turn.</summary>
public sealed class BruteV2 : ChargingBoss
{
    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        currentTimeActive = delayBetweenActive;
    }

    public override void Hurt(float damage, string towerCause, bool isNormal, bool isShowText) => base.Hurt(damage, towerCause, isNormal, true);
}
