namespace WindingKeep.Shop;

/// <summary>
/// Shows the player's pocket money wherever something is sold for it. A press tells where it comes from. Hidden when the server sells
/// nothing.
/// </summary>
public sealed class PurseSign : NetworkDataSync
{
    const float Height = 64, Margin = 32;

    float x, y;
    TextAlign align;
    Image ground = null!;
    Label text = null!;

    internal void Build(float atX, float atY, TextAlign aligned)
    {
        (x, y, align) = (atX, atY, aligned);
        ground = Object.AddFilledFrame("plate", Tint.Night, Height / 64);
        text = Object.AddText("", 0, -1, 100, Height, Letters.Bright(34) with { Colour = Ink.Gold });
        ground.CatchesPointer = true;
        Object.Add<Button>().OnClick(static () => PopupMessage.Create(MessagePopupType.TEXT, Localization.Format("PocketMoney_About", PocketMoney.Write(PocketMoney.PerDay))));
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        SyncNetworkData();
    }

    public override void SyncNetworkData()
    {
        var purse = UserInfo.Current.pocketMoney;
        var isOpen = purse is { IsOff: false };
        ground.Object.SetActive(isOpen);
        text.Object.SetActive(isOpen);
        if (!isOpen) return;
        text.Text = Localization.Format("PocketMoney_Purse", PocketMoney.Write(purse!.Money));
        var width = MathF.Ceiling(text.PreferredWidth) + 2 * Margin;
        Object.PutAt(x - width * (int)align / 2, y - Height / 2, width, Height);
        text.Object.PutAt(0, -1, width, Height);
    }
}

public static class PurseSigns
{
    /// <summary>Adds the sign with its middle at height y. x is its middle, start or end, depending on "align".</summary>
    public static PurseSign AddPurse(this SceneObject parent, float x, float y, TextAlign align = TextAlign.Centre)
    {
        var made = Pieces.Begin(parent, "Purse", x - 50, y - 30, 100, 60);
        var sign = made.Add<PurseSign>();
        sign.Build(x, y, align);
        made.Ready();
        return sign;
    }
}
