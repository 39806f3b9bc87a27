namespace WindingKeep.Units;

/// <summary>
/// A tower on a board. Its numbers are worked out in <c>.Stats.cs</c>, what it aims at and how often in <c>.Attack.cs</c>,
/// ice, magnets and rage in <c>.Forms.cs</c>, what its items do to enemies in <c>.Skills.cs</c>, what is seen and heard of it in <c>.Looks.cs</c>.
/// </summary>
public partial class TowerController : Component
{
    public int ID { get; set; }
    public TowerInfor _infor { get; private set; } = new();
    public TOWERLEVEL _level { get; private set; }
    public BattlefieldController battlefield { get; private set; } = null!;
    public BlockController? blockController { get; set; }
    public BLOCKTYPE _blocktype { get; private set; }
    public ItemController _itemController { get; private set; } = null!;
    protected Template? towerBullet { get; set; }
    protected Template? impact { get; private set; }

    protected override void OnWake()
    {
        _itemController = Object.GetInChildren<ItemController>(includeInactive: true) ?? Object.Add<ItemController>();
        Figure = Object.GetInChildren<Figure>(includeInactive: true);
    }

    public void AssignBattlefield(BattlefieldController board) => battlefield = board;

    public bool IsTowerInMainfield() => BattleController.Instance is { } battle && battle.GetBattlefieldCtl() == battlefield;

    public virtual void SetStats(TowerInfor infor, TOWERLEVEL level, List<CompleteItemInfor>? items, BLOCKTYPE blockType)
    {
        (_infor, _level, _blocktype) = (infor, level, blockType);
        (towerBullet, impact) = (TowerTemplates.FindShot(World, infor), World.Resources.Find<Template>("Prefabs/Impact/" + infor.codeName));
        ResetTables();
        ResetForms();
        ShowFigure();
        _itemController.SetUpStart();
        foreach (var item in items ?? []) _itemController.PutItem(item);
        CalculateFinalStats();
        // Also a tower that comes while enemies are out counts down to its second attack, and has a speed to go back to after a rage.
        remainTimeToNextAttack = 1 / currentStats[TypeStats.SPEED];
        RememberStats();
        OnOffWhenStartWave(IsResting);
    }

    protected bool Has(AttributeType type) => _infor.CheckHasAttribute(type);

    /// <summary>A number of the tower's design at its merge level.</summary>
    protected float Design(AttributeType type) => _infor.GetValueAttribute(type, (int)_level);

    /// <summary>A number that is the same at every merge level.</summary>
    protected float FirstDesign(AttributeType type) => _infor.GetValueAttribute(type, -1);

    /// <summary>How far a bomb reaches.</summary>
    public virtual float GetExpolosionRange() => Design(AttributeType.AOE);

    public int NumTower() => battlefield._listTowerController.GetTotalTowerPerCodename(_infor.codeName);

    public int GetStar() => Has(AttributeType.Star) ? Math.Max(1, (int)Design(AttributeType.Star)) : 1;

    public virtual void ActivateWhenPutTower(float addStats) { }
    public virtual void RemoveActiveWhenDespawn(bool isUpdateImmediate) { }

    /// <summary>What is shown between waves only: items, auras.</summary>
    public virtual void OnOffWhenStartWave(bool isShow) => _itemController.OnOffItemShow(isShow);

    public virtual void ChangeBlockType(BLOCKTYPE blocktype) => _blocktype = blocktype;

    public virtual void Despawn()
    {
        RemoveActiveWhenDespawn(true);
        ForgetCharge();
        StopAllRoutines();
        SimplePool.Despawn(Object);
    }
}
