namespace WindingKeep.Clans;

/// <summary>
/// A message in the chat. The player's own messages are green and on the opposite side of the others. News with a gift looks like a
/// parcel with a bow, news without one is a soft line in the middle. The row is reused for other messages.
/// </summary>
public sealed class ChatItem : Component
{
    const float Width = 740, Margin = 32, TextTop = 58, TextWidth = Width - 2 * Margin, LeastLine = 54, Below = 18, GiftHeight = 140;
    const float NewsWidth = 840, NewsLeft = 60, OwnLeft = 200, TheirLeft = 20, NameRoom = 400, BowRoom = 72, BowOverText = 60;
    const float WaitClaimVisual = 2, OutSeconds = 0.5f, UntilGone = 0.6f, BetweenLooks = 0.1f, FarOut = -800;

    static readonly SKColor theirs = new(0xFF2468D0);
    static readonly TextStyle news = Letters.Dark() with { IsPlain = true }, spoken = news with { IsSpoken = true },
        told = Letters.Soft(34, TextAlign.Centre) with { IsPlain = true };

    Image ground = null!;
    Label txtMessage = null!, txtName = null!, txtTime = null!;
    ChatGift? gift;
    float left;

    public string ID { get; private set; } = "";
    public ClanChatData? data { get; private set; }
    public float Height { get; private set; }

    /// <summary>True when the player has claimed the gift and the message is being removed.</summary>
    public bool IsClaimed { get; private set; }

    /// <summary>True when the message holds a gift that the player can claim.</summary>
    public bool HasGiftFor(long gid) => !IsClaimed && data is { } message && message.GID != gid && message.CheckHaveReward() && !message.RewardData!.IsClaimed(gid);

    internal static ChatItem Create(SceneObject parent)
    {
        var item = Pieces.Begin(parent, "Message", 0, 0, Width, 130);
        item.Add<ReadingOrder>();
        var made = item.Add<ChatItem>();
        made.Build();
        return made;
    }

    void Build()
    {
        ground = Object.AddFilledFrame("row");
        txtName = Object.AddText("", Margin, 12, NameRoom, 48, Letters.Strong(34) with { IsPlain = true });
        txtTime = Object.AddText("", 0, 12, 0, 48, Letters.Soft(32, TextAlign.End));
        txtMessage = Object.AddText("", Margin, TextTop, TextWidth, LeastLine, spoken, wraps: true);
    }

    /// <summary>Cancels the row's animations and delayed calls, so that they don't affect the message that uses it next.</summary>
    public void Forget()
    {
        IsClaimed = false;
        Delay.CancelAll(this);
        Tween.StopAll(Object.Rect!);
    }

    public void SetInfo(ClanChatData message)
    {
        var text = message.GetText();
        var isNew = data is null || ID != message.ID || txtMessage.Text != text;
        (data, ID) = (message, message.ID);
        var hasGift = message.RewardData is { Reward.Count: > 0 };
        var isOwn = message.GID == UserInfo.Current.GID;
        var isLine = message.IsNews && !hasGift;
        txtTime.Text = ConfigManager.TimeAgo(message.CreatTime, GameClient.Instance!.ServerTime);
        if (isNew) Lay(message, text, isLine, isOwn, hasGift);
        if (hasGift) (gift ??= ChatGift.Create(Object, Width)).Show(message, isOwn, Height - GiftHeight);
        gift?.Object.SetActive(hasGift);
    }

    void Lay(ClanChatData message, string text, bool isLine, bool isOwn, bool hasGift)
    {
        ground.Object.SetActive(!isLine);
        txtName.Object.SetActive(!isLine);
        txtTime.Object.SetActive(!isLine);
        ground.Colour = hasGift ? Tint.Gold : isOwn ? Tint.Good : Tint.Plain;
        txtName.Text = message.GID != 0 ? message.DisplayName ?? "" : "";
        txtName.Style = txtName.Style with { Colour = isOwn ? Ink.Gain : theirs };
        txtMessage.Style = isLine ? told : message.IsNews ? news : spoken;
        txtMessage.Text = text;
        var (width, top, margin) = isLine ? (NewsWidth, 0f, 0f) : (Width, TextTop, Margin);
        var room = width - 2 * margin - (hasGift ? BowOverText : 0);
        left = isLine ? NewsLeft : isOwn ? OwnLeft : TheirLeft;
        txtMessage.Object.Rect!.SetSize(room, LeastLine);
        var lines = MathF.Max(LeastLine, MathF.Ceiling(txtMessage.PreferredHeight));
        Height = top + lines + (isLine ? 0 : Below) + (hasGift ? GiftHeight : 0);
        Object.Rect!.SetSize(width, Height);
        txtMessage.Object.PutAt(margin, top, room, lines);
        var right = width - margin - (hasGift ? BowRoom : 0);
        txtTime.Object.PutAt(right - 240, 12, 240, 48);
        Object.Name = hasGift ? "Parcel" : "Message";
    }

    /// <summary>Places the row in the list.</summary>
    public void PutAt(float top) => Object.PutAt(left, top, Object.Rect!.Width, Height);

    /// <summary>Removes the message after the player has claimed its gift. Calls "gone" at the end.</summary>
    public void StartClaimedVisual(Action gone)
    {
        if (IsClaimed) return;
        IsClaimed = true;
        Leave(gone);
    }

    /// <summary>Waits until the popup with the reward is closed, so that the player sees the message leave.</summary>
    void Leave(Action gone)
    {
        if (PopupNhanThuongChung.Instance is not null)
        {
            Delay.Real(this, BetweenLooks, () => Leave(gone));
            return;
        }
        gift?.LoseBow();
        Delay.Real(this, WaitClaimVisual, () =>
        {
            Object.Rect!.SlideTo(Object.Rect!.AnchoredPosition + new Vector2(FarOut, 0), OutSeconds).Ease(Ease.InQuad);
            Delay.Real(this, UntilGone, gone);
        });
    }
}
