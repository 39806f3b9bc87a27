namespace WindingKeep.Units;

/// <summary>Splits into two smaller ones when it dies, and those split again.</summary>
public sealed class JellyFish : BotController
{
    internal static Template[] Templates => [EnemyTemplates.Enemy<JellyFish>()];

    const float SplitSeconds = 0.2f, SizeOfHalf = 0.8f;

    int numSpilit;
    float originHpJelly, usualSize;

    /// <summary>How many splits led to this one: 0 if it came through a gate.</summary>
    public int GetNumSplit() => numSpilit;

    bool WillSplit => numSpilit < (int)Attribute(BotAttributeType.numSpilit);

    protected override void OnWake()
    {
        base.OnWake();
        usualSize = initSize;
    }

    public override void SetStats(BotStatInitInfor infor) => SetJellyStats(infor, 0);

    /// <summary>Begins a life after some splits. <paramref name="infor"/> always has the hit points of the first of the family.</summary>
    public void SetJellyStats(BotStatInitInfor infor, int numSipilt)
    {
        var kind = ConfigManager.botConfigs.FindBotConfig(infor.codename)!;
        // In a duel the opponent's game says how many there were. After fewer than none it would hide the player's own board.
        numSipilt = Math.Clamp(numSipilt, 0, (int)kind.GetValueAttribute(BotAttributeType.numSpilit));
        (numSpilit, originHpJelly, initSize) = (numSipilt, infor.maxhp, usualSize * MathF.Pow(SizeOfHalf, numSipilt));
        PlaceMarks();
        if (numSipilt > 0) infor = infor with { maxhp = originHpJelly * kind.GetValueInArrayAttribute(BotAttributeType.spilitHp, numSipilt - 1) };
        base.SetStats(infor);
    }

    /// <summary>
    /// Adds the small ones before the big one is gone, so that the wave doesn't end in between. Only the death of the first
    /// of a family is counted.
    /// </summary>
    public override void Die(float delayTime)
    {
        if (IsDie) return;
        BeginToDie(SplitSeconds);
        ShowDeath(WillSplit ? "isSpilit" : "isDie");
        if (!IsInMainBattlefield()) return;
        if (numSpilit == 0) this.PostEvent(EventID.OnMonsterDie, this);
        if (WillSplit)
        {
            EnemyEffects.Show(EnemyEffects.Splash, Position);
            SpawnSmallJellyFish(_aiGroundUnit.currentWayPoint - 1);
            SpawnSmallJellyFish(_aiGroundUnit.currentWayPoint);
        }
        BattleController.Instance!.OnBotGetJellySplit(this);
        ProcessExplosionOnDeath();
    }

    void SpawnSmallJellyFish(int waypoint)
    {
        var battle = BattleController.Instance!;
        var place = battlefield.GetLocalPosFromWorldPos(_aiGroundUnit.GetWorldPosInPath(waypoint));
        var template = battle._waveController.GetBotPrefabByPrefabName(codeName)!;
        var small = battle._waveController.InternalSpawnJelly(0, originHpJelly, _maxSpeed, template, startGate, place, numSpilit + 1, battlefield);
        battle.OnSpawnedBotNotInGate(small, _maxhp, _maxSpeed, codeName, startGate, place, battlefield);
    }

    /// <summary>Called when the opponent's game in a duel says that it has split there.</summary>
    public void OnGetSplitFromNet(int numSplit)
    {
        numSpilit = numSplit;
        Die(DieSeconds);
    }
}
