namespace WindingKeep.Clans;

/// <summary>The gift in a chat message: its first reward, how many members have claimed it, and the claim button.</summary>
sealed class ChatGift : Component
{
    const float BowDegrees = -12, BowWidth = 104, BowFalls = 260, BowSeconds = 0.5f, BowTurns = 110;

    ItemChung itemChung = null!;
    KitButton buttonReward = null!;
    SceneObject isClaimed = null!, containerListClaimed = null!;
    Label txtClaimedCout = null!;
    Image bow = null!;
    string chatID = "";

    internal static ChatGift Create(SceneObject row, float width)
    {
        var made = row.AddBox("Gift", 0, 0, width, 130).Add<ChatGift>();
        made.Build(width);
        return made;
    }

    void Build(float width)
    {
        itemChung = Object.AddTile("", "", 30, 0, 108, Tint.Epic).Object.Add<ItemChung>();
        containerListClaimed = Object.AddBox("Claimed", 166, 22, 190, 64);
        containerListClaimed.AddIcon("Profile", 30, 32, 60);
        txtClaimedCout = containerListClaimed.AddText("", 70, 0, 120, 64, Letters.Strong());
        buttonReward = Object.AddButton(Localization.Get("BtnClaim"), width - 260, -4, 236, 116, Tint.Green, OnClickClaimReward);
        buttonReward.Object.Name = "ClaimGift";
        isClaimed = Object.AddIcon("Check", width - 86, 54, 84).Object;
        bow = Object.AddIcon("Bow", 0, 0, BowWidth);
    }

    public void Show(ClanChatData message, bool isOwn, float top)
    {
        Object.PutAt(0, top, Object.Rect!.Width, 130);
        var gift = message.RewardData!;
        // A reused row must not keep the old message's bow. TieBow shows it again unless this gift has been claimed.
        if (chatID != message.ID) bow.Opacity = 0;
        chatID = message.ID;
        foreach (var (code, count) in gift.Reward!)
        {
            itemChung.SetItem(code, count, 1);
            break;
        }
        var hasClaimed = gift.IsClaimed(UserInfo.Current.GID);
        var isOver = isOwn || gift.Claimed >= gift.Attempt;
        buttonReward.Object.SetActive(!isOver && !hasClaimed);
        isClaimed.SetActive(!isOver && hasClaimed);
        containerListClaimed.SetActive(gift.Claimed > 0);
        txtClaimedCout.Text = gift.Claimed.ToString();
        if (!hasClaimed) TieBow(top);
    }

    /// <summary>Puts the bow on the message's corner.</summary>
    void TieBow(float top)
    {
        Tween.StopAll(bow);
        bow.Opacity = 1;
        bow.Object.PutAt(Object.Rect!.Width - 46 - BowWidth / 2, 30 - top - BowWidth / 2, BowWidth, BowWidth);
        bow.Object.LocalRotation = new Vector3(0, 0, BowDegrees);
    }

    /// <summary>Lets the bow fall off when the player has opened the gift.</summary>
    public void LoseBow()
    {
        var (thing, from) = (bow.Object, bow.Object.LocalPosition);
        Tween.Share(bow, BowSeconds, t =>
        {
            thing.LocalPosition = from - new Vector3(0, BowFalls * t, 0);
            thing.LocalRotation = new Vector3(0, 0, BowDegrees - BowTurns * t);
            bow.Opacity = 1 - t;
        }).Ease(Ease.InQuad).InRealTime();
    }

    void OnClickClaimReward() => GameClient.Instance!.RequestClaimChatReward(chatID);
}
