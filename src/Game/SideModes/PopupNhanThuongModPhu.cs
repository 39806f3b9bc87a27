namespace WindingKeep.SideModes;

/// <summary>
/// Shows the reward of a side mode and leads back to the menu. The beaten enemy sees stars if the player has achieved at least half.
/// </summary>
public sealed class PopupNhanThuongModPhu : Popup<PopupNhanThuongModPhu>
{
    const float Middle = 540, Ground = 640, TileTop = 900, TileSize = 300, TileAfter = 0.45f, CountSeconds = 0.5f, ButtonAfter = 1;

    /// <summary>Limits for the title: from Great on the player is praised, below Poor the enemies laugh.</summary>
    const float Great = 0.85f, Poor = 0.5f;

    Label title = null!, inforText = null!;
    KitTile item = null!;
    KitButton closeBtn = null!;
    Grant newUInfo = null!;
    (string Code, long Amount)[] collected = [];

    public static readonly Template Template = Define(static popup =>
    {
        popup.AddGround(closes: false, forPrizes: true);
        popup.Object.AddLight(880);
        popup.Object.AddFilled("Beaten");
        popup.title = popup.Object.AddRibbon("", Middle, 690, 820, Tint.Gold, 1.4f, 72).Text;
        popup.inforText = popup.Object.AddText("", 60, 790, 960, 80, Letters.Bright(50));
        popup.item = popup.Object.AddTile("", "", Middle - TileSize / 2, TileTop, TileSize);
        popup.item.Label.Style = Letters.Bright(62);
        popup.closeBtn = popup.Object.AddButton(Localization.Get("Btn_Continue"), 330, 1340, 420, 160, clicked: () => popup.OnCloseBtnClick(false));
        popup.closeBtn.Object.Name = "Continue";
        popup.closeBtn.Object.Add<PressedByEnter>();
    });

    /// <summary>Shows the reward. Negative amounts aren't given. The account already includes the reward.</summary>
    /// <param name="share">How much the player has achieved, from 0 to 1.</param>
    public static PopupNhanThuongModPhu Creat(UserInfo? userInfo, string text, string reward, long gold, long gem, long shard, float share = Poor)
    {
        var popup = Open();
        popup.newUInfo = new Grant(userInfo);
        popup.inforText.Text = text;
        popup.collected = [(RewardChung.GOLD, gold), (RewardChung.GEM, gem), (RewardChung.SHARD, shard)];
        popup.title.Text = Localization.Get(share >= Great ? "PopupNhanThuongModPhu_Great" : share >= Poor ? "PopupNhanThuongModPhu_Title" : "PopupNhanThuongModPhu_Poor");
        popup.ShowBeaten(reward == RewardChung.GOLD, isDizzy: share >= Poor);
        popup.StartRoutine(popup.Reveal(reward, Array.Find(popup.collected, static c => c.Amount >= 0)));
        return popup;
    }

    void ShowBeaten(bool isGoblin, bool isDizzy)
    {
        var scene = Object.FindChild("Beaten")!;
        if (isGoblin)
        {
            scene.AddIcon("Gold_1", 300, 560, 210);
            scene.AddIcon("Gold_2", 800, 548, 240);
        }
        else
            foreach (var x in (ReadOnlySpan<float>)[270, 830]) scene.AddPicture(StandingView.RockPicture, x, 520, 300);
        scene.AddFigure(isGoblin ? "enemies/GreedyGoblin" : "enemies/NormalBot", Middle, Ground, isGoblin ? 2.75f : 3.3f);
        if (isDizzy) DizzyStars.Create(scene, Middle, isGoblin ? 190 : 256);
        scene.DropIn();
    }

    IEnumerator<Wait> Reveal(string code, (string Code, long Amount) shown)
    {
        item.Object.SetActive(false);
        closeBtn.Object.SetActive(false);
        yield return Wait.Real(TileAfter);
        if (shown.Code is not null)
        {
            item.Object.SetActive(true);
            item.Object.DropIn();
            item.Show("icons/" + code, "0", code == RewardChung.GOLD ? Tint.Legendary : Tint.Epic);
            item.Label.CountTo(0, shown.Amount, static n => n.ToString(), CountSeconds);
            QuarnTools.PlaySound("open_chest");
        }
        yield return Wait.Real(ButtonAfter - TileAfter);
        closeBtn.Object.SetActive(true);
        closeBtn.Object.DropIn();
    }

    /// <summary>Returns to the menu first, so that the reward can fly into its bar.</summary>
    public override void OnCloseBtnClick(bool playSound)
    {
        var (min, size) = item.Object.Rect!.OnCanvas;
        base.OnCloseBtnClick(playSound);
        BattleController.Instance?.BackToMenuInMainGame();
        newUInfo.Merge();
        foreach (var (code, amount) in collected) SpawnResourceController.Instance?.FlyToBar(code, amount, min + size / 2);
    }

    /// <summary>Takes the account over even if the popup is removed early.</summary>
    protected override void OnDestroy()
    {
        base.OnDestroy();
        newUInfo?.Merge();
    }
}
