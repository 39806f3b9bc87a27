namespace WindingKeep.Units;

/// <summary>
/// An enemy on a board. Hits and death are in <c>.Damage.cs</c>, the temporary effects of towers in <c>.Effects.cs</c> and
/// <c>.Burns.cs</c>, its way in <c>.Moves.cs</c>, its looks in <c>.Looks.cs</c>.
/// </summary>
public partial class BotController : Component
{
    const float BodyRadius = 0.3f;

    Collider? body;
    bool hasLeft;
    /// <summary>Game time until which a dead enemy can be seen, even the last one of a wave, which ends at once.</summary>
    double fallen;

    public int ID { get; set; }
    public string codeName { get; private set; } = "";
    public BotConfig _botConfig { get; private set; } = new();
    public BattlefieldController battlefield { get; private set; } = null!;
    public AI_GroundUnit _aiGroundUnit { get; private set; } = null!;
    public BotEffect botEffect { get; private set; } = null!;
    public BLOCKTYPE startGate { get; private set; }
    public bool IsDie { get; private set; }

    protected BotStatInitInfor _infor { get; private set; }
    protected float _maxhp { get; set; }
    protected float _maxSpeed { get; private set; }
    protected float _speed { get; private set; }
    public float currentHP { get; protected set; }

    public float GetCurrentSpeed() => _speed;
    public float GetMaxSpd() => _maxSpeed;
    public float GetMaxHp() => _maxhp;
    public bool IsBoss => _botConfig.normalBoss;

    /// <summary>True on the player's own board. On the other board of a duel, the opponent's game decides what happens.</summary>
    public bool IsInMainBattlefield() => BattleController.Instance is { } battle && battle.GetBattlefieldCtl() == battlefield;

    protected override void OnWake()
    {
        Object.Layer = ObjectLayer.Bot;
        body = Object.Get<Collider>() ?? Object.Add<Collider>(c => c.Radius = BodyRadius);
        _aiGroundUnit = Object.GetOrAdd<AI_GroundUnit>();
        botEffect = Object.GetOrAdd<BotEffect>();
        FindLooks();
    }

    public void AssignBattlefield(BattlefieldController board) => (battlefield, hasLeft) = (board, false);

    /// <summary>Begins a new life. <see cref="AssignBattlefield"/> must be called first.</summary>
    public virtual void SetStats(BotStatInitInfor infor)
    {
        (_infor, codeName, startGate) = (infor, infor.codename, infor.gate);
        _botConfig = ConfigManager.botConfigs.FindBotConfig(codeName) ?? throw new InvalidDataException($"There is no enemy {codeName}");
        _maxhp = currentHP = infor.maxhp;
        _maxSpeed = _speed = infor.speed;
        (IsDie, ignoreHitAnim, suffered) = (false, false, null);
        defCurrent = Attribute(BotAttributeType.defInit) * _maxhp / 100;
        (currentBlock, previousBlock) = (BLOCKTYPE.PATH, BLOCKTYPE.PATH);
        ResetEffects();
        ResetLooks();
        SetColliderEnable(true);
        _aiGroundUnit.SetStats(battlefield);
        UpdateSortingLayerByPos(default);
        BattleController.Instance?.Mode?.Lead(this);
        battlefield.AddBot(this, infor.botID);
    }

    protected float Attribute(BotAttributeType type) => _botConfig.GetValueAttribute(type);

    /// <summary>False when shots can't hit the enemy, as when it is under water.</summary>
    public bool IsTangible => body!.Enabled;

    public void SetColliderEnable(bool enable) => body!.Enabled = enable;

    protected override void OnStep() => UpdateGeneral();

    /// <summary>Takes the enemy off the board, however its life ended. Each kind of enemy cleans up in <see cref="OnLeave"/>.</summary>
    public void DespawnBot(bool countBot)
    {
        if (hasLeft) return;
        hasLeft = true;
        SetColliderEnable(false);
        HideVisual();
        if (countBot && IsInMainBattlefield()) Count();
        battlefield.RemoveBot(this);
        var falls = IsDie ? (float)(fallen - World.Time.GameTime) : 0;
        if (falls > 0) Delay.Game(Object, falls, this, static bot => SimplePool.Despawn(bot.Object));
        else SimplePool.Despawn(Object);
        OnLeave();
    }

    /// <summary>Called when the enemy has left the board: killed, at the base or cleared away.</summary>
    protected virtual void OnLeave() { }

    void Count()
    {
        if (IsBoss) BattleController.Instance!.AddBossDie();
        BattleController.Instance!.AddBotDie();
    }
}
