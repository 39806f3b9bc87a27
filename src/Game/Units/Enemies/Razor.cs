namespace WindingKeep.Units;

/// <summary>Towers near it cannot attack. They are free again when it is gone, wherever it went.</summary>
public sealed class Razor : BotController
{
    readonly List<Life<TowerController>> held = [];
    float magneticRange;

    public override void SetStats(BotStatInitInfor infor)
    {
        base.SetStats(infor);
        magneticRange = Attribute(BotAttributeType.magneticRange);
        CauseMagnetic();
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (!IsDie && currentHP > 0) CauseMagnetic();
    }

    /// <summary>Looked at anew in each step, since towers come and go too, and another of its kind may have let go of some.</summary>
    void CauseMagnetic()
    {
        if (battlefield.GetBlockControllerFromPos(Position) is not { } here) return;
        for (var i = held.Count - 1; i >= 0; i--)
            if (held[i].Value is not { } tower || !IsNear(tower, here)) LetGo(i);
        foreach (var tower in battlefield._listTowerController._lisTowerController)
        {
            if (!IsNear(tower, here)) continue;
            tower.IsMagnetic = true;
            if (!held.Contains(tower)) held.Add(tower);
        }
    }

    bool IsNear(TowerController tower, BlockController here)
    {
        if (tower.blockController is not { } cell || cell == here) return false;
        var (dx, dy) = (cell.postion.x - here.postion.x, cell.postion.y - here.postion.y);
        return dx * dx + dy * dy <= magneticRange * magneticRange;
    }

    void LetGo(int place)
    {
        if (held[place].Value is { } tower) tower.IsMagnetic = false;
        held.RemoveAt(place);
    }

    void Release()
    {
        for (var i = held.Count - 1; i >= 0; i--) LetGo(i);
    }

    public override void Die(float delayTime)
    {
        if (!IsDie) Release();
        base.Die(delayTime);
    }

    protected override void OnLeave() => Release();
}
