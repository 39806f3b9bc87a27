namespace WindingKeep.Rewards;

/// <summary>
/// Shows what the server has granted, thing after thing. The account stays as it was until the player goes on; then what was
/// seen flies to its counters. Money from a row of a list needs no stage: it flies at once, and the next row can be pressed meanwhile.
/// </summary>
public sealed class PopupNhanThuongChung : Popup<PopupNhanThuongChung>
{
    /// <summary>Before a chest opens by itself.</summary>
    const float SecondsToLook = 0.75f, SecondsPerThing = 0.75f;

    /// <summary>What is granted for one of many, which are often claimed one after the other: rows of a list, and the chests along the waves.</summary>
    static readonly string[] rows = ["chapter", "daily_quest", "watch_ads", "NhiemVuEvent", "NhiemVuDapTrungEvent", "ClaimChatReward"];

    PrizePage? page;
    PassingPrizes? passing;
    List<GrantedItem> items = [];
    GeneralReward reward = new();
    ChestReward[] chestReward = [];
    int chestOpenCount;
    long goldInChests;

    internal Grant Grant { get; private set; } = null!;

    public static readonly Template Template = Define(static _ => { });

    /// <summary>The source says what it was granted for, the place where small prizes jump out: else where the pointer is.</summary>
    public static PopupNhanThuongChung Create(UserInfo? userInfo, GeneralReward generalReward, string sourceType, Vector2? from = null)
    {
        generalReward.Source = sourceType;
        RewardReports.ProcessLogReward(generalReward, sourceType);
        // What has just been claimed goes on flying.
        if (Instance is { passing: not null } earlier) earlier.OnPressContinue();
        var popup = Open();
        popup.Init(userInfo, generalReward, from ?? popup.World.Input.Position);
        return popup;
    }

    void Init(UserInfo? userInfo, GeneralReward generalReward, Vector2 from)
    {
        Grant = new Grant(userInfo);
        (reward, chestReward) = (generalReward, generalReward.Chests ?? []);
        items = GrantedItem.Of(generalReward, Grant);
        foreach (var item in items) Grant.Await(item.Code, item.Amount);
        foreach (var chest in chestReward) Grant.Await(RewardChung.GOLD, chest.GetGold());
        if (rows.Contains(generalReward.Source) && items.TrueForAll(static item => item.Amount > 0)) Pass(from);
        else ShowPage();
    }

    /// <summary>The back key is meant for the list.</summary>
    void Pass(Vector2 from)
    {
        addToBackStack = false;
        passing = PassingPrizes.Create(Object, items, from, OnPressContinue);
    }

    void ShowPage()
    {
        var stage = page = this.AddPrizePage(Localization.Get("Rewards"), Localization.Get("Btn_Continue"), OnPressContinue);
        stage.Button.Object.Name = "Continue";
        stage.Shown += () => ClanShare.Offer(stage, items);
        if (chestReward.Length > 0) stage.Shown += () => Delay.Real(this, SecondsToLook + SecondsPerThing * items.Count, OpenByItself);
        stage.ShowItems(items);
    }

    /// <summary>Whoever looks at one of the things, or tells the clan, takes his time.</summary>
    void OpenByItself()
    {
        if (chestOpenCount == 0 && PopupManager.instance!.activePopups[^1] == this) OnPressContinue();
    }

    public void HurryUp() => page?.HurryUp();

    IReadOnlyList<SceneObject> Revealed => page is { } stage ? [.. stage.Tiles.Take(stage.Revealed)] : passing!.Tiles;

    /// <summary>Opens the next chest. After the last one everything comes into the account.</summary>
    public void OnPressContinue()
    {
        if (chestOpenCount < chestReward.Length)
        {
            PopupOpenChest.Creat(Grant.Answer, chestReward[chestOpenCount++]);
            return;
        }
        Grant.Merge();
        Grant.LetGo();
        SpawnResourceController.Instance?.SpawnGold(goldInChests);
        var tiles = Revealed;
        for (var i = 0; i < tiles.Count; i++) SpawnResourceController.Instance?.FlyToBar(items[i].Code, items[i].Amount, tiles[i].Rect!.MiddleOnCanvas);
        OnCloseBtnClick(passing is null);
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
        Grant?.LetGo();
    }
}
