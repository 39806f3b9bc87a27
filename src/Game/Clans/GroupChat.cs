namespace WindingKeep.Clans;

/// <summary>
/// The clan's chat, oldest message first. Each message keeps its row; rows of removed messages are reused. Rows out of view are
/// inactive.
/// </summary>
public sealed class GroupChat : Component
{
    const string LastReadKey = "LastReadMessTime";
    const float Bottom = 1250, Gap = 16, FirstLook = 10, BetweenLooks = 60, Silence = 60, ToGiftSeconds = 0.3f;

    readonly Dictionary<string, ChatItem> dicItems = [];
    readonly List<ChatItem> rows = [];
    readonly Stack<ChatItem> unused = new();
    TarvikScrollRect scrollRect = null!;
    InputField inputFieldMessage = null!;
    SceneObject send = null!, iconScrollUp = null!, iconScrollDown = null!, loading = null!, silence = null!;
    ChatItem? haveRewardUp, haveRewardDown;
    float timeInterval;
    bool initedFirstTime;

    static long Own => UserInfo.Current.GID;

    /// <summary>When the player last left the chat on this device, in server time.</summary>
    public static DateTime LastRead
    {
        get => World.Current.Settings.GetString(LastReadKey) is { Length: > 0 } kept ? Json.Read<SaveDateTimeString>(kept)?.time ?? default : default;
        private set => World.Current.Settings.Set(LastReadKey, Json.Write(new SaveDateTimeString { time = value }));
    }

    protected override void OnWake()
    {
        scrollRect = Object.AddScroll(-20, 0, 960, Bottom);
        scrollRect.onValueChanged += _ => OnScrollValueChange();
        loading = Object.AddSpinner(460, Bottom / 2, 130);
        silence = Object.AddEmpty("Clan", Localization.Get("GroupChat_Empty"));
        iconScrollUp = AddPointer("ParcelAbove", 20, 90, () => ScrollTo(haveRewardUp));
        iconScrollDown = AddPointer("ParcelBelow", Bottom - 132, -90, () => ScrollTo(haveRewardDown));
        inputFieldMessage = Object.AddInput(Localization.Get("PopupInputFieldChat_Hint"), 0, Bottom + 20, 690);
        // Messages are written in a popup that has more room. This field only shows the draft.
        inputFieldMessage.Interactable = false;
        var write = Object.AddBox("WriteMessage", 0, Bottom + 20, 690, 112);
        write.Add<Button>().OnClick(OnClickInputField);
        send = Object.AddButton(Localization.Get("Btn_Send"), 706, Bottom + 14, 214, 124, Tint.Green, OnClickSendButton).Object;
        send.Name = "SendMessage";
    }

    SceneObject AddPointer(string name, float top, float degrees, Action pressed)
    {
        var pointer = Object.AddIconButton("Gift", 828, top, 108, 120, Tint.Blue, pressed, 76);
        pointer.Face.AddIcon("Arrow", 54, degrees > 0 ? 20 : 94, 40).Object.LocalRotation = new Vector3(0, 0, degrees);
        pointer.Object.Name = name;
        pointer.Object.SetActive(false);
        return pointer.Object;
    }

    protected override void OnEnable()
    {
        if (ClanChatClient.Instance is not { } client) return;
        client.ListLoaded += InitListChat;
        client.MessageCame += OnNewMessage;
        client.MessageChanged += OnUpdateChatData;
        if (client.HaveChatData) InitListChat();
        else client.CatchUp();
        timeInterval = FirstLook;
    }

    protected override void OnDisable()
    {
        if (ClanChatClient.Instance is not { } client) return;
        client.ListLoaded -= InitListChat;
        client.MessageCame -= OnNewMessage;
        client.MessageChanged -= OnUpdateChatData;
    }

    public void MarkAsRead()
    {
        if (initedFirstTime && GameClient.Instance is { } client) LastRead = client.ServerTime;
    }

    /// <summary>Shows all known messages. Rows that already exist are updated.</summary>
    public void InitListChat()
    {
        var chat = ClanChatClient.Instance!;
        foreach (var row in rows.ToArray())
            if (row.IsClaimed && !row.Object.Active || !chat.cachedChatIds.ContainsKey(row.ID)) Free(row);
        rows.Clear();
        foreach (var message in chat.cachedChat.Values)
            if (dicItems.TryGetValue(message.ID, out var known))
            {
                rows.Add(known);
                Update(known, message);
            }
            else if (IsForPlayer(message)) rows.Add(Take(message));
        Arrange();
        if (!initedFirstTime) ScrollToEnd();
        initedFirstTime = true;
        loading.SetActive(false);
    }

    /// <summary>False for messages whose gift the player can't claim: those from before joining the clan, and those already claimed.</summary>
    static bool IsForPlayer(ClanChatData message) =>
        !message.CheckHaveReward() || message.CreatTime >= UserInfo.Current.userClanData?.joinTime && !message.RewardData!.IsClaimed(Own);

    ChatItem Take(ClanChatData message)
    {
        var row = unused.Count > 0 ? unused.Pop() : ChatItem.Create(scrollRect.content!.Object);
        row.SetInfo(message);
        return dicItems[message.ID] = row;
    }

    void Free(ChatItem row)
    {
        dicItems.Remove(row.ID);
        rows.Remove(row);
        row.Forget();
        row.Object.SetActive(false);
        unused.Push(row);
    }

    public void OnNewMessage(ClanChatData newChat)
    {
        if (newChat.ClanID != UserInfo.Current.userClanData?.clanID) return;
        if (dicItems.TryGetValue(newChat.ID, out var known)) Update(known, newChat);
        else rows.Add(Take(newChat));
        Arrange();
        ScrollToEnd();
    }

    public void OnUpdateChatData(ClanChatData newChat)
    {
        if (dicItems.TryGetValue(newChat.ID, out var row)) Update(row, newChat);
    }

    void Update(ChatItem row, ClanChatData message)
    {
        var isTaken = row.HasGiftFor(Own) && message.RewardData?.IsClaimed(Own) == true;
        row.SetInfo(message);
        if (isTaken) row.StartClaimedVisual(() =>
        {
            Free(row);
            Arrange();
        });
    }

    void Arrange()
    {
        var top = 0f;
        foreach (var row in rows)
        {
            row.PutAt(top + Gap / 2);
            top += row.Height + Gap;
        }
        scrollRect.content!.SetSize(scrollRect.content.Width, top + Gap);
        silence.SetActive(rows.Count == 0);
        OnScrollValueChange();
    }

    void ScrollToEnd()
    {
        scrollRect.verticalNormalizedPosition = 0;
        OnScrollValueChange();
    }

    /// <summary>Activates the rows in view and shows arrows to the nearest gifts above and below.</summary>
    void OnScrollValueChange()
    {
        var from = scrollRect.content!.AnchoredPosition.Y;
        var (top, own) = (0f, Own);
        (haveRewardUp, haveRewardDown) = (null, null);
        foreach (var row in rows)
        {
            var end = top + row.Height + Gap;
            row.Object.SetActive(end > from && top < from + Bottom);
            if (row.HasGiftFor(own))
                if (end <= from) haveRewardUp = row;
                else if (top >= from + Bottom) haveRewardDown ??= row;
            top = end;
        }
        iconScrollUp.SetActive(haveRewardUp is not null);
        iconScrollDown.SetActive(haveRewardDown is not null);
    }

    /// <summary>Scrolls the gift's message to the middle of the view.</summary>
    void ScrollTo(ChatItem? parcel)
    {
        if (parcel is null) return;
        scrollRect.StopMovement();
        var top = 0f;
        foreach (var row in rows)
        {
            if (row == parcel) break;
            top += row.Height + Gap;
        }
        var content = scrollRect.content!;
        var place = Math.Clamp(top + (parcel.Height - Bottom) / 2, 0, MathF.Max(0, content.Height - Bottom));
        Tween.To(scrollRect, content.AnchoredPosition.Y, place, ToGiftSeconds, y => scrollRect.SetContentAnchoredPosition(new Vector2(0, y))).Ease(Ease.OutQuad).InRealTime();
    }

    /// <summary>Loads new messages after a minute of silence, in case one was lost. Invented residents only talk when the chat is loaded.</summary>
    protected override void OnUpdate()
    {
        if ((timeInterval -= World.Time.RealDelta) > 0) return;
        timeInterval = BetweenLooks;
        if (ClanChatClient.Instance is { } chat && (GameClient.Instance!.ServerTime - chat.LastTimeChat).TotalSeconds > Silence) chat.CatchUp();
    }

    public void OnClickInputField() => PopupInputFieldChat.Create(inputFieldMessage.Text);

    public void OnClickSendButton()
    {
        if (inputFieldMessage.Text.Length == 0)
        {
            PopupInputFieldChat.Create("");
            return;
        }
        PopupClan.Instance?.OnClickSendMessage(inputFieldMessage.Text);
        inputFieldMessage.Text = "";
    }

    /// <summary>True when the place is on the send button, also while a popup covers it.</summary>
    public bool IsOnSend(Vector2 place) => send.Rect!.Contains(place);

    /// <summary>Keeps a message that the player has begun to write.</summary>
    public void KeepInput(string text) => inputFieldMessage.Text = text;
}

/// <summary>A time, as the device's settings store it.</summary>
public class SaveDateTimeString
{
    public DateTime time;
}
