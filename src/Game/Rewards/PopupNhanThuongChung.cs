namespace WindingKeep.Menu;

/// <summary>
/// Shows what the server has granted, thing after thing. The account stays as it was until the player goes on; then what was
/// seen flies to its counters.
/// </summary>
public sealed class PopupNhanThuongChung : Popup<PopupNhanThuongChung>
{
    PrizePage page = null!;
    List<GrantedItem> items = [];
    GeneralReward reward = new();
    ChestReward[] chestReward = [];
    int chestOpenCount;
    long goldInChests;

    internal Grant Grant { get; private set; } = null!;

    public static readonly Template Template = Define(popup =>
    {
        popup.page = popup.AddPrizePage(Localization.Get("Rewards"), Localization.Get("Btn_Continue"), popup.OnPressContinue);
        popup.page.Button.Object.Name = "Continue";
        popup.page.Shown += () => ClanShare.Offer(popup.page, popup.items);
    });

    /// <summary>The source says what it was granted for.</summary>
    public static PopupNhanThuongChung Create(UserInfo? userInfo, GeneralReward generalReward, string sourceType)
    {
        generalReward.Source = sourceType;
        RewardReports.Gained(generalReward, sourceType);
        var popup = Open();
        popup.Init(userInfo, generalReward);
        return popup;
    }

    void Init(UserInfo? userInfo, GeneralReward generalReward)
    {
        Grant = new Grant(userInfo);
        (reward, chestReward) = (generalReward, generalReward.Chests ?? []);
        items = GrantedItem.Of(generalReward, Grant);
        page.ShowItems(items);
    }

    public void HurryUp() => page.HurryUp();

    /// <summary>Opens the next chest. After the last one everything comes into the account.</summary>
    public void OnPressContinue()
    {
        if (chestOpenCount < chestReward.Length)
        {
            PopupOpenChest.Creat(Grant.Answer, chestReward[chestOpenCount++]);
            return;
        }
        Grant.Merge();
        SpawnResourceController.Instance?.SpawnGold(goldInChests);
        for (var i = 0; i < page.Revealed; i++)
        {
            var (min, size) = page.Tiles[i].Rect!.OnCanvas;
            SpawnResourceController.Instance?.FlyToBar(items[i].Code, items[i].Amount, min + size / 2);
        }
        OnCloseBtnClick(true);
        if (PopupPlusMasteryExp.HasAny(reward)) PopupPlusMasteryExp.Creat(reward);
    }

    /// <summary>Its gold flies with the rest: until then the next chest hides the counters.</summary>
    internal void OnChestClosed(long gold)
    {
        goldInChests += gold;
        OnPressContinue();
    }

    /// <summary>Also while things are still coming.</summary>
    public override void OnBackBtnClick() => OnPressContinue();

    /// <summary>Another grant may have taken its place before the player went on.</summary>
    protected override void OnDestroy()
    {
        base.OnDestroy();
        Grant?.Merge();
    }
}
