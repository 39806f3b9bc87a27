namespace WindingKeep.Units;

/// <summary>One of two bosses that revive each other. They die when both are down, or when one is down and the other is gone.</summary>
public sealed class TwinDeer : SkillBoss
{
    internal static Template[] Templates => [EnemyTemplates.Boss<TwinDeer>(First, AddBond), EnemyTemplates.Boss<TwinDeer>(Second, AddBond)];

    /// <summary>Adds the line that leads from the one who helps to the one who is being revived.</summary>
    static void AddBond(BotController bot) =>
        EnemyTemplates.AddPart(bot, VisualBot.ActivateSkill)
            .Add<Line>(l => (l.Sorting, l.Colour, l.Core, l.Width) = (SortingLayer.Effects, new SKColor(0xFF93E62E), new SKColor(0xFFDFFF7A), 0.12f));

    const string First = "TwinDeer", Second = "TwinDeerFriend";
    /// <summary>Added to the number of the first to get that of its twin. So both boards of a duel use the same number for it.</summary>
    const int ToTwin = 1_000_000;
    const float Antlers = 0.75f, BetweenPulses = 0.5f, PulseSize = 0.7f, HalfLength = 0.4f;

    Life<TwinDeer> twinDeerFriend;
    bool hasFriend;

    public bool isKnockdown { get; private set; }

    /// <summary>The middle of its body while it lies on its back.</summary>
    Vector3 LyingPlace => Position + new Vector3(0, 0, mesh is { FacesLeft: true } ? HalfLength : -HalfLength);

    TwinDeer? Twin => twinDeerFriend.Value;

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        (twinDeerFriend, hasFriend, isKnockdown) = (default, false, false);
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (IsDie) return;
        // The twin may have reached the base while this one lay on the ground.
        if (CheckDie()) Die(DieSeconds);
        else if (!hasFriend && _aiGroundUnit.GetWaypointCount() > 0) SpawnFriend();
    }

    void SpawnFriend()
    {
        hasFriend = true;
        if (BattleController.Instance?._waveController.GetBotPrefabByPrefabName(codeName == First ? Second : First) is not { } template) return;
        var ahead = _aiGroundUnit.GetWorldPosInPath(_aiGroundUnit.currentWayPoint + 1) - Position;
        ahead = ahead.Length() is var length and > 0.00001f ? ahead / length * Attribute(BotAttributeType.distanceFromBear) : Vector3.Zero;
        var twin = SimplePool.Spawn(template, Position + ahead).Get<TwinDeer>()!;
        twin.AssignBattlefield(battlefield);
        twin.SetStats(new BotStatInitInfor(_maxhp * Attribute(BotAttributeType.bearHpRatio), _maxSpeed, template.Name, startGate, ID + ToTwin));
        (twinDeerFriend, twin.twinDeerFriend, twin.hasFriend) = (twin, this, true);
    }

    public override bool CheckCanNhanSt() => currentHP <= 0 || isKnockdown;

    public override bool CheckDie() => currentHP <= 0 && Twin is not { isKnockdown: false, IsDie: false };

    protected override void ActiveDie()
    {
        if (currentHP > 0) return;
        if (CheckDie())
        {
            ShakeForBoss();
            Twin?.Die(DieSeconds);
            Die(DieSeconds);
            return;
        }
        if (!isKnockdown) ShowDeath("isKnockdown");
        (isKnockdown, ignoreHitAnim) = (true, true);
    }

    /// <summary>Another motion if it lies on the ground already, so that it doesn't fall again.</summary>
    protected override string DeathMotion => isKnockdown ? "isGone" : base.DeathMotion;

    /// <summary>Casts only to revive the other, and even while it is stunned.</summary>
    protected override void CanActiveSkill()
    {
        if (Twin is { isKnockdown: true } && IsInMainBattlefield()) SetSkillState(SkillBotState.VanSuc);
    }

    protected override void CastSkill()
    {
        base.CastSkill();
        ShowBond();
        Twin?.ReviveByFriend(maxStayTime);
    }

    protected override void CastSkillOfOpponent()
    {
        base.CastSkillOfOpponent();
        ShowBond();
    }

    void ShowBond()
    {
        if (Twin is { } twin) visualObjs[0].obj.Get<Line>()!.SetPoints([new Vector3(-Antlers, 0, 0), twin.LyingPlace - Position]);
    }

    /// <summary>Revives it after some seconds. Until then, pulses show that life comes back to it.</summary>
    void ReviveByFriend(float timeRevive)
    {
        Delay.Game(Object, timeRevive, this, static deer => deer.Revive());
        for (var time = 0f; time < timeRevive; time += BetweenPulses) Delay.Game(Object, time, this, static deer => deer.ShowPulse());
    }

    void ShowPulse()
    {
        if (!IsDie) EnemyEffects.Show(EnemyEffects.Heal, LyingPlace, PulseSize);
    }

    void Revive()
    {
        if (IsDie || !isKnockdown) return;
        Animate("isRevive");
        EnemyEffects.Show(EnemyEffects.Heal, Position);
        currentHP = _maxhp * Attribute(BotAttributeType.reviveHpPer) / 100;
        (isKnockdown, ignoreHitAnim, stayTime) = (false, false, 0);
        UpdateSpeed(_maxSpeed);
    }
}
