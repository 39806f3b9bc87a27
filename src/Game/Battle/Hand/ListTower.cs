namespace WindingKeep.Battle;

/// <summary>The deck of a battle, from which summons are drawn.</summary>
public sealed class ListTower : Component
{
    public List<TowerInfor> _listTowerInfors { get; } = [];

    static BattleController Battle => BattleController.Instance!;

    public void SetUpStartGameForMainGame(BattleData battleData)
    {
        ForgetAttributes();
        foreach (var attribute in battleData.attributeAppliedInBattle)
        {
            if (ConfigManager.IsEventAttribute(attribute.attributeType)) Battle.battleEvent.AddEvenAttribue(attribute);
            else if (ConfigManager.IsGoldAttribute(attribute.attributeType)) Battle._goldController.AddEvenAttribue(attribute);
        }
        Fill(battleData.listTowers);
    }

    public void SetUpStartGameForModePhu(List<TowerInfor> towers)
    {
        ForgetAttributes();
        Fill(towers);
    }

    static void ForgetAttributes()
    {
        Battle._goldController.ResetGoldAttribute();
        Battle.battleEvent.ResetEventAttribute();
    }

    void Fill(List<TowerInfor> towers)
    {
        _listTowerInfors.Clear();
        _listTowerInfors.AddRange(towers);
        Battle.randomRate.SetStats(_listTowerInfors);
    }

    public TowerInfor? Find(string codeName) => _listTowerInfors.Find(t => t.codeName == codeName);

    public void Clear() => _listTowerInfors.Clear();
}
