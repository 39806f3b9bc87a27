namespace WindingKeep.Units;

/// <summary>
/// A tower on a board. Its stats are worked out in <c>.Stats.cs</c>, what it aims at and how often in <c>.Attack.cs</c>, ice,
/// magnets and rage in <c>.Forms.cs</c>, what its items do to enemies in <c>.Skills.cs</c>, its looks and sounds in
/// <c>.Looks.cs</c>.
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
        // A tower that is built during a wave also needs a countdown to its second attack, and a speed to go back to after a rage.
        remainTimeToNextAttack = 1 / currentStats[TypeStats.SPEED];
        RememberStats();
        OnOffWhenStartWave(IsResting);
    }

    protected bool Has(AttributeType type) => _infor.CheckHasAttribute(type);

    /// <summary>A value of the tower's design at its merge level.</summary>
    protected float Design(AttributeType type) => _infor.GetValueAttribute(type, (int)_level);

    /// <summary>A value of the tower's design that is the same at every merge level.</summary>
    protected float FirstDesign(AttributeType type) => _infor.GetValueAttribute(type, -1);

    /// <summary>The radius in which a bomb hurts enemies, in cells.</summary>
    public virtual float GetExpolosionRange() => Design(AttributeType.AOE);

    public int NumTower() => battlefield._listTowerController.GetTotalTowerPerCodename(_infor.codeName);

    public int GetStar() => Has(AttributeType.Star) ? Math.Max(1, (int)Design(AttributeType.Star)) : 1;

    public virtual void ActivateWhenPutTower(float addStats) { }
    public virtual void RemoveActiveWhenDespawn(bool isUpdateImmediate) { }

    /// <summary>Shows or hides what can be seen only between waves: items and auras.</summary>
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
