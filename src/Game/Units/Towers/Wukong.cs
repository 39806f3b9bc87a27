/*
 * Gives a tower two attacks: the ordinary one, left to CommonTower, and a timed blow that hurts
 * enemies along a line. OnStep fills currentTimeSkill; when it reaches the TimeCrit value, Attack
 * begins a special shot, and Shoot passes the damage of such a shot to StrikeLine. The block type
 * underfoot sets both the extra range and the pose, so a change of block refreshes both.
 */
namespace WindingKeep.Units;

/// <summary>Reaches further from a rock. From time to time its staff hits all enemies on a line.</summary>
public sealed class Wukong : CommonTower
{
    const float BlowSize = 2.2f;

    internal static Template[] Templates =>
    [
        .. TowerTemplates.Tower<Wukong, BulletController>(),
        new("Prefabs/Bullet/Wukong_Skill", static made =>
        {
            made.Add<Glider>();
            made.Add<Sprite>(s => (s.Sorting, s.Size, s.Moves) = (SortingLayer.Effects, BlowSize, true)).SetPicture("shots/Wukong_Skill");
        }),
    ];

    const float StaffWidth = 0.1f, BlowSeconds = 0.25f, GroundOnRock = -0.1f;

    float currentTimeSkill;
    Template? staff;

    public override void SetStats(TowerInfor infor, TOWERLEVEL level, List<CompleteItemInfor>? items, BLOCKTYPE blockType)
    {
        (currentTimeSkill, staff) = (0, TowerTemplates.FindShot(World, infor, "_Skill"));
        base.SetStats(infor, level, items, blockType);
        SetAnimSwitchStateOnCloud();
    }

    protected override bool IsSpecialShotNext => currentTimeSkill >= Design(AttributeType.TimeCrit);

    protected override void OnStep()
    {
        currentTimeSkill += World.Time.Delta;
        base.OnStep();
    }

    public override float GetInitStats(AttributeType type, int level)
    {
        // The extra range is a percentage of the tower's own value: with 200 and an extra of 25,
        // 50 is added. Elsewhere than on a rock, or for another attribute, it is 0.
        var extra = type == AttributeType.Range && _blocktype == BLOCKTYPE.OBSTACLE ? FirstDesign(AttributeType.ExtraRangeOnRock) : 0;
        return base.GetInitStats(type, level) + _infor.GetValueAttribute(type, level) * extra / 100;
    }

    public override void ChangeBlockType(BLOCKTYPE blocktype)
    {
        if (blocktype == _blocktype) return;
        base.ChangeBlockType(blocktype);
        // GetInitStats reads _blocktype, so this follows the base call, and the final stats are
        // calculated after it.
        initStats[TypeStats.RANGE] = GetInitStats(AttributeType.Range, (int)_level);
        CalculateFinalStats();
        SetAnimSwitchStateOnCloud();
    }

    /// <summary>Shows it on a cloud when it stands on a rock.</summary>
    void SetAnimSwitchStateOnCloud()
    {
        if (Figure is null) return;
        var isOnRock = _blocktype == BLOCKTYPE.OBSTACLE;
        Figure.SetFloat("onCloud", isOnRock ? 1 : 0);
        Figure.Ground = isOnRock ? GroundOnRock : Figure.UsualGround;
    }

    protected override void Attack(BotController target, bool isFullDamage)
    {
        if (!IsSpecialShotNext)
        {
            base.Attack(target, isFullDamage);
            return;
        }
        // The wait restarts when the shot begins. IsSpecialShotNext no longer tells which attack
        // this is, so isSkill carries the choice on.
        currentTimeSkill = 0;
        BeginShot(target, isFullDamage, isSkill: true, "isAttack2", TowerState.Attack2);
    }

    protected override void Shoot(BotController target, bool isFullDamage, bool isSkill)
    {
        if (!isSkill)
        {
            base.Shoot(target, isFullDamage, isSkill);
            return;
        }
        PlayAttackSound(isSkill);
        // The first bonus is added to the whole, the second multiplies: 200 in WukongChargeShot
        // makes the roll threefold, and 200 in WukongChargeDamage doubles that to sixfold.
        var damage = Roll(isFullDamage, out var isNotCrit) * (1 + Design(AttributeType.WukongChargeShot) / 100);
        if (Has(AttributeType.WukongChargeDamage)) damage *= Design(AttributeType.WukongChargeDamage) / 100;
        StrikeLine((target.Position - Position) with { Y = 0 }, damage, isNotCrit);
    }

    void StrikeLine(Vector3 way, float damage, bool isNotCrit)
    {
        var reach = currentStats[TypeStats.RANGE];
        FoundEnemies found = default;
        // OnLine fills found and returns the count, which limits the loop to the filled part.
        foreach (var bot in found[..EnemyFinder.OnLine(battlefield, Position, way, reach, StaffWidth, found)])
            TriggerDamageOnBot(bot!, damage, isNotCrit, true);
        // The damage is already dealt, so only the picture is skipped. A zero way has no direction
        // and can't be normalized.
        if (staff is null || way == Vector3.Zero) return;
        var blow = SimplePool.SpawnAutoDespawn(staff, Position, default, BlowSeconds)!;
        // Crosses the whole reach just as the blow's time runs out: a reach of 3 in 0.25 seconds
        // needs a speed of 12.
        blow.Get<Glider>()!.Velocity = Vector3.Normalize(way) * reach / BlowSeconds;
        blow.Get<Sprite>()!.Degrees = BulletController.DegreesOnScreen(way);
    }
}
