namespace WindingKeep.Battle;

/// <summary>What the server needs to check a wave: the strongest towers, and the damage that the enemies took.</summary>
public class ProtectInforWave
{
    public List<AddInforTower>? towers;
    public List<AddInforBot>? bots;
}

public class AddInforTower
{
    public string codeName = "";
    public int level;
    public List<CompleteItemInfor> items = [];
    public OrderedDictionary<string, float> currentStats = [];
    public OrderedDictionary<string, float> specialStats = [];

    public bool Equal(string name, int lev, List<CompleteItemInfor> item) =>
        codeName == name && level == lev && items.Count == item.Count && item.TrueForAll(i => CheckEqualInListItem(items, i));

    public static bool CheckEqualInListItem(List<CompleteItemInfor> items, CompleteItemInfor item) => items.Exists(i => i.CheckEqual(item));

    public void UpdateHigherInformation(OrderedDictionary<string, float> newCurrentStats, OrderedDictionary<string, float> newSpecialStats) =>
        (currentStats, specialStats) = (Higher(currentStats, newCurrentStats), Higher(specialStats, newSpecialStats));

    static OrderedDictionary<string, float> Higher(OrderedDictionary<string, float> old, OrderedDictionary<string, float> added)
    {
        var higher = new OrderedDictionary<string, float>();
        foreach (var (key, value) in added) higher[key] = old.TryGetValue(key, out var before) && before >= value ? before : value;
        return higher;
    }
}

public class AddInforBot
{
    public string codeName = "";
    public float hp;
    public float speed;
    public int num = 1;
    public OrderedDictionary<string, float> maxDamageGetFromTower = [];
    public float maxWeakenPer;

    public void UpdateDamgeCause(string towerName, float damge, float weakenPer)
    {
        var at = maxDamageGetFromTower.IndexOf(towerName);
        if (at >= 0 && damge > maxDamageGetFromTower.GetAt(at).Value) maxDamageGetFromTower.SetAt(at, damge);
        maxWeakenPer = Math.Max(maxWeakenPer, weakenPer);
    }
}
