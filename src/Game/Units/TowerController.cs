/*
 * Holds the state that towers share: design, level, cell, items, stats and whether they are frozen
 * or vanished. SetStats prepares a tower for play and ends by working out its stats, which can be
 * done again later through CalculateFinalStats. The virtual methods with empty bodies are hooks
 * that kinds of towers override, for instance to show an aura or react to a wave. Despawn hands
 * the object back to the pool.
 */
namespace WindingKeep.Units;

/// <summary>A tower on a board.</summary>
public class TowerController : Component
{
    public int ID { get; set; }
    public TowerInfor _infor { get; private set; } = new();
    public TOWERLEVEL _level { get; private set; }
    public BattlefieldController battlefield { get; private set; } = null!;
    public BlockController? blockController { get; set; }
    public BLOCKTYPE _blocktype { get; private set; }
    public ItemController _itemController { get; private set; } = null!;
    /// <summary>
    /// Filled by CalculateFinalStats. Reading a stat before that throws, because the key doesn't
    /// exist yet.
    /// </summary>
    public Dictionary<TypeStats, float> currentStats { get; } = [];
    public bool isFrozen { get; protected set; }
    public int turnIsFrozen { get; set; }
    public float timeFrozen { get; protected set; }
    public bool isVanish { get; protected set; }
    public bool IsMagnetic { get; set; }

    protected override void OnWake() => _itemController = Object.GetInChildren<ItemController>(includeInactive: true) ?? Object.Add<ItemController>();

    public void AssignBattlefield(BattlefieldController board) => battlefield = board;

    /// <summary>
    /// The design and level must be stored before CalculateFinalStats, which looks up its values
    /// with them.
    /// </summary>
    public virtual void SetStats(TowerInfor infor, TOWERLEVEL level, List<CompleteItemInfor>? items, BLOCKTYPE blockType)
    {
        (_infor, _level, _blocktype) = (infor, level, blockType);
        (isFrozen, turnIsFrozen, IsMagnetic) = (false, 0, false);
        // Without this, items from an earlier setup would stay and take up places. PutItem refuses
        // those beyond the limit, and they are left out.
        _itemController.SetUpStart();
        foreach (var item in items ?? []) _itemController.PutItem(item);
        CalculateFinalStats();
    }

    /// <summary>
    /// Overwrites the stats with the design's values for this level, so calling it repeatedly
    /// doesn't pile anything up. An override that builds on these values has to call this first.
    /// </summary>
    public virtual void CalculateFinalStats()
    {
        currentStats[TypeStats.ATK] = _infor.GetValueAttribute(AttributeType.BasicDamage, (int)_level);
        currentStats[TypeStats.SPEED] = _infor.GetValueAttribute(AttributeType.AttackSpeed, (int)_level);
        currentStats[TypeStats.RANGE] = _infor.GetValueAttribute(AttributeType.Range, (int)_level);
    }

    public virtual void ActivateWhenPutTower(float addStats) { }
    public virtual void RemoveActiveWhenDespawn(bool isUpdateImmediate) { }
    public virtual void StorePreBatlleStats() => CalculateFinalStats();
    public virtual void OnOffWhenStartWave(bool isShow) { }
    public virtual void ChangeBlockType(BLOCKTYPE blocktype) => _blocktype = blocktype;
    public void SetLayer(int layer) { }
    public bool BuffFlash(TypeStats type, float buffStats) => false;
    public int ProcessAdditionalSkillMoneyUp() => 0;

    /// <summary>Looks as if the thing in the player's hand doesn't go with it, until <see cref="BackToNormalTower"/>.</summary>
    public void ShowUnsuitable() { }
    public void BackToNormalTower() { }

    public void Frozen(float timeFr) => (isFrozen, timeFrozen) = (true, timeFr);
    /// <summary>
    /// Shares the isFrozen flag with Frozen, but measures the length in turns instead of time.
    /// </summary>
    public void FrozenByTurn(int turn) => (isFrozen, turnIsFrozen) = (true, turn);
    public void SetVanish() => isVanish = true;
    public virtual void ResetVanish() => isVanish = false;

    /// <summary>
    /// The hook runs first, while the tower is still active. Routines are stopped before the pool
    /// gets the object, so that none goes on in its next use.
    /// </summary>
    public virtual void Despawn()
    {
        RemoveActiveWhenDespawn(true);
        StopAllRoutines();
        SimplePool.Despawn(Object);
    }
}
