namespace WindingKeep.Rewards;

/// <summary>
/// Shows a reward, item by item. The account is taken over when the player goes on; then the money flies to its counters. Money that
/// is claimed in a list is shown without a page of its own and flies at once, so that the player can press the next row meanwhile.
/// </summary>
public sealed class PopupNhanThuongChung : Popup<PopupNhanThuongChung>
{
    /// <summary>Seconds before the first chest opens by itself, plus some for each item.</summary>
    const float SecondsToLook = 0.75f, SecondsPerThing = 0.75f;

    /// <summary>Sources whose rewards are often claimed one after another, such as rows of a list or the chests of waves.</summary>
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

    /// <summary>Shows a reward. sourceType tells what it was granted for. Small prizes appear at "from", by default at the pointer.</summary>
    public static PopupNhanThuongChung Create(UserInfo? userInfo, GeneralReward generalReward, string sourceType, Vector2? from = null)
    {
        generalReward.Source = sourceType;
        RewardReports.ProcessLogReward(generalReward, sourceType);
        // An earlier small reward is finished at once. Its money keeps flying.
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

    /// <summary>Shows small prizes. The back key stays with the list below.</summary>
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

    /// <summary>Opens the first chest, unless the player has opened another popup, for example to look at an item.</summary>
    void OpenByItself()
    {
        if (chestOpenCount == 0 && PopupManager.instance!.activePopups[^1] == this) OnPressContinue();
    }

    public void HurryUp() => page?.HurryUp();

    IReadOnlyList<SceneObject> Revealed => page is { } stage ? [.. stage.Tiles.Take(stage.Revealed)] : passing!.Tiles;

    /// <summary>Opens the next chest. After the last one it takes over the account and lets the money fly.</summary>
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

    /// <summary>Called when a chest is closed. Its gold flies at the end, because the next chest covers the counters.</summary>
    internal void OnChestClosed(long gold)
    {
        goldInChests += gold;
        OnPressContinue();
    }

    /// <summary>Goes on, even while items are still appearing.</summary>
    public override void OnBackBtnClick() => OnPressContinue();

    /// <summary>Takes the account over even if the popup is removed early, for example by another reward.</summary>
    protected override void OnDestroy()
    {
        base.OnDestroy();
        Grant?.Merge();
        Grant?.LetGo();
    }
}
