namespace WindingKeep.Rewards;

/// <summary>Shows a reward by its code: picture, quality colour and count. A press explains it.</summary>
public sealed class ItemChung : Component
{
    static readonly string[] displayed = [RewardChung.GOLD, RewardChung.GEM], named = [RewardChung.ChestPrefix, RewardChung.Tenfold],
        described = [RewardChung.ItemPrefix, RewardChung.SHARD, RewardChung.RUNE, RewardChung.QualityPrefix, RewardChung.STAR, RewardChung.THELUC,
        RewardChung.RandomMasteryPrefix, RewardChung.RandomMastery, RewardChung.AllMastery];

    KitTile? tile;

    /// <summary>Fetched when first needed, because SetItem is called before OnWake.</summary>
    KitTile Tile => tile ??= Object.Get<KitTile>()!;

    public string? codeName { get; private set; }

    protected override void OnWake() => Object.Add<Button>().OnClick(OnBtnItemInfoClick);

    /// <summary>Shows the reward. Without a count the label keeps its text.</summary>
    public void SetItem(string? code, string? count)
    {
        codeName = code;
        if (code is null) Tile.Label.Text = count ?? Tile.Label.Text;
        else Tile.Show(RewardPictures.PictureOf(code), count ?? Tile.Label.Text, RewardPictures.ColourOf(code));
    }

    public void SetItem(string code, long count, int multiplier) => SetItem(code, CountOf(code, count, multiplier));

    /// <summary>The count for a picture without a tile. Empty for a single thing.</summary>
    public static string PromiseOf(string code, long count) => count == 1 ? "" : CountOf(code, count, 1);

    /// <summary>The count as text. Negative gold and experience are multiples of what the player's chapter pays.</summary>
    public static string CountOf(string code, long count, int multiplier)
    {
        var account = GameClient.Instance?.UInfo;
        return code switch
        {
            _ when code.StartsWith(RewardChung.SkinPrefix, StringComparison.Ordinal) => "",
            RewardChung.GOLD => ConfigManager.RoundNumberToInt((account?.GetTotalGoldRewardByBaseVal(count) ?? count) * multiplier),
            _ when code.StartsWith(RewardChung.RandomMastery, StringComparison.Ordinal) =>
                ConfigManager.RoundNumberToInt((account?.GetTotalExpByBaseVal(count) ?? count) * multiplier),
            _ => (count * multiplier).ToString(),
        };
    }

    /// <summary>Shows the reward and lets it drop into its place. Does nothing without a code.</summary>
    public void SetItemInRewardChung(string? code, string? count)
    {
        if (code is null) return;
        SetItem(code, count);
        Object.DropIn();
    }

    public void OnBtnItemInfoClick()
    {
        // While the page is still revealing prizes, a press only speeds that up.
        if (Object.GetInParent<PrizePage>() is { IsShown: false } page) page.HurryUp();
        else if (codeName is not null) Explain(codeName);
    }

    /// <summary>Opens the page of a tower or a skin. For other rewards it shows a short description.</summary>
    public static void Explain(string code)
    {
        if (Begins(RewardChung.SkinPrefix)) CardPages.ShowSkin(code);
        if (Begins(RewardChung.CardPrefix)) CardPages.ShowCard(code[RewardChung.CardPrefix.Length..]);
        var key = Array.Find(displayed, Begins) is { } money ? money + "_Display"
            : Array.Exists(named, Begins) ? code + "_name"
            : Array.Exists(described, Begins) ? code + "_DESC" : null;
        if (key is not null) PopupMessage.Say(key);

        bool Begins(string start) => code.StartsWith(start, StringComparison.Ordinal);
    }
}
