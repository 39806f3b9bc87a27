namespace WindingKeep.Units;

/// <summary>
/// An enemy on a board. Hits and death are in <c>.Damage.cs</c>, what towers do to it for a while in <c>.Effects.cs</c> and
/// <c>.Burns.cs</c>, its way in <c>.Moves.cs</c>.
/// </summary>
public partial class BotController : Component
{
    const float SpawnToMoveSeconds = 0.5f, BodyRadius = 0.3f;

    Collider? body;

    public int ID { get; set; }
    public string codeName { get; private set; } = "";
    public BotConfig _botConfig { get; private set; } = new();
    public BattlefieldController battlefield { get; private set; } = null!;
    public AI_GroundUnit _aiGroundUnit { get; private set; } = null!;
    public BotEffect botEffect { get; private set; } = null!;
    /// <summary>What it looks like; none in a battle without pictures.</summary>
    public Figure? mesh { get; private set; }
    public BLOCKTYPE startGate { get; private set; }
    public bool IsDie { get; protected set; }
    /// <summary>Neither skills nor dives are interrupted by the look of a hit.</summary>
    public bool ignoreHitAnim { get; protected set; }

    protected BotStatInitInfor _infor { get; private set; }
    protected float _maxhp { get; set; }
    protected float _maxSpeed { get; set; }
    protected float _speed { get; private set; }
    public float currentHP { get; protected set; }

    public float GetCurrentSpeed() => _speed;
    public float GetMaxSpd() => _maxSpeed;
    public float GetMaxHp() => _maxhp;
    public bool IsBoss => _botConfig.normalBoss;
    public bool IsInMainBattlefield() => BattleController.Instance is { } battle && battle.GetBattlefieldCtl() == battlefield;

    protected override void OnWake()
    {
        Object.Layer = ObjectLayer.Bot;
        body = Object.Get<Collider>() ?? Object.Add<Collider>(c => c.Radius = BodyRadius);
        _aiGroundUnit = Object.GetOrAdd<AI_GroundUnit>();
        botEffect = Object.GetOrAdd<BotEffect>();
        mesh = Object.GetInChildren<Figure>(includeInactive: true);
    }

    public void AssignBattlefield(BattlefieldController board) => battlefield = board;

    /// <summary>Begins a new life. The board must be known.</summary>
    public virtual void SetStats(BotStatInitInfor infor)
    {
        (_infor, codeName, startGate) = (infor, infor.codename, infor.gate);
        _botConfig = ConfigManager.botConfigs.FindBotConfig(codeName) ?? throw new InvalidDataException($"There is no enemy {codeName}");
        _maxhp = currentHP = infor.maxhp;
        _maxSpeed = _speed = infor.speed;
        (IsDie, ignoreHitAnim) = (false, false);
        defCurrent = Attribute(BotAttributeType.defInit) * _maxhp / 100;
        ResetEffects();
        SetColliderEnable(true);
        (currentBlock, previousBlock) = (BLOCKTYPE.PATH, BLOCKTYPE.PATH);
        mesh?.Reset();
        _aiGroundUnit.SetStats(battlefield);
        Delay.Game(Object, SpawnToMoveSeconds, this, static bot =>
        {
            if (!bot.IsDie) bot.Animate("spawnToMove");
        });
        battlefield.AddBot(this, infor.botID);
    }

    protected float Attribute(BotAttributeType type) => _botConfig.GetValueAttribute(type);

    protected void Animate(string trigger) => mesh?.SetTrigger(trigger);

    public void SetColliderEnable(bool enable) => body!.Enabled = enable;

    protected override void OnStep() => UpdateGeneral();

    /// <summary>Takes the enemy off the board, however its life ended.</summary>
    public virtual void DespawnBot(bool countBot)
    {
        Tween.StopAll(Object);
        SetColliderEnable(false);
        botEffect.HideAll();
        if (countBot && IsInMainBattlefield()) Count();
        battlefield.RemoveBot(this);
        SimplePool.Despawn(Object);
    }

    void Count()
    {
        if (IsBoss) BattleController.Instance!.AddBossDie();
        BattleController.Instance!.AddBotDie();
    }
}
