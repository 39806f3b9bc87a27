using System.Numerics;

namespace WindingKeep.Menu;

/// <summary>
/// Shows what the server has granted, thing after thing. The account stays as it was until the player goes on; then what was
/// seen flies to its counters.
/// </summary>
public sealed class PopupNhanThuongChung : Popup<PopupNhanThuongChung>
{
    PrizePage page = null!;
    List<GrantedItem> items = [];

    internal Grant Grant { get; private set; } = null!;

    public static readonly Template Template = Define(popup =>
    {
        popup.page = popup.AddPrizePage(Localization.Get("Rewards"), Localization.Get("Btn_Continue"), popup.OnPressContinue);
        popup.page.Button.Object.Name = "Continue";
    });

    /// <summary>The source says what it was granted for.</summary>
    public static PopupNhanThuongChung Create(UserInfo? userInfo, GeneralReward generalReward, string sourceType)
    {
        generalReward.Source = sourceType;
        var popup = Open();
        popup.Init(userInfo, generalReward);
        return popup;
    }

    void Init(UserInfo? userInfo, GeneralReward generalReward)
    {
        Grant = new Grant(userInfo);
        items = GrantedItem.Of(generalReward, Grant);
        page.Show([.. items.Select(static i => new Prize(RewardPictures.PictureOf(i.Code), i.Text, RewardPictures.ColourOf(i.Code), i.IsNew))]);
        for (var i = 0; i < items.Count; i++) page.Tiles[i].Add<ItemChung>().SetItem(items[i].Code, items[i].Text);
    }

    public void OnPressContinue()
    {
        Grant.Merge();
        for (var i = 0; i < page.Revealed; i++)
        {
            var (min, size) = page.Tiles[i].Rect!.OnCanvas;
            SpawnResourceController.Instance?.FlyToBar(items[i].Code, items[i].Amount, min + size / 2);
        }
        OnCloseBtnClick(true);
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
