/*
 * Draws one row of the mailbox. Create builds all the children once, and LoadMailItem then fills
 * them, as often as needed and for any mail, because rows are reused. It stores the mail first,
 * since HasLink, IsForNewerGame and both button handlers read it from mailData. ShowReward fills
 * the tiles and tells whether there is a reward, which decides the colours, the visible button and
 * the height that Lay gives the row.
 */
namespace WindingKeep.Mail;

/// <summary>A mail with its text, its reward, and a button to claim it or to open a link.</summary>
public sealed class MailItem : Component
{
    /// <summary>
    /// Four tiles end at 160 + 3 * 124 + 114 = 646, just before the buttons at 660. A fifth would
    /// lie under them.
    /// </summary>
    const int Slots = 4;
    const float Width = 920, RewardHeight = 284, LeastHeight = 150, TextLeft = 160, TextWidth = 730, NarrowTextWidth = 480, TextTop = 14, TextBelow = 22;
    const float TileTop = 146, TileSize = 114, TileStep = 124, ButtonLeft = 660, ButtonWidth = 240, ButtonHeight = 120;
    const float StampDegrees = 9, StampFrom = 1.6f, StampSeconds = 0.12f, TrembleReach = 8, TrembleSeconds = 0.3f;

    readonly ItemChung[] items = new ItemChung[Slots];
    MailData? mailData;
    /// <summary>
    /// The status at the last load. It is kept apart from mailData so that a change made inside the
    /// same mail object is still noticed.
    /// </summary>
    MailStatus shownStatus;
    Image icon = null!;
    Label mailText = null!;
    KitButton claimButton = null!, btnGo = null!;
    SceneObject claimedButton = null!;

    /// <summary>
    /// The height given here is provisional, as Lay sets the real one on each load.
    /// </summary>
    internal static MailItem Create(SceneObject parent)
    {
        var item = parent.AddRow(0, 0, Width, RewardHeight).Add<MailItem>();
        item.Build();
        return item;
    }

    void Build()
    {
        icon = Object.AddIcon("Gift", 84, 82, 108);
        mailText = Object.AddText("", TextLeft, TextTop, TextWidth, 118, Letters.Dark() with { IsPlain = true }, wraps: true);
        for (var i = 0; i < Slots; i++) items[i] = Object.AddTile("", "", TextLeft + i * TileStep, TileTop, TileSize).Object.Add<ItemChung>();
        claimButton = Object.AddButton(Localization.Get("BtnClaim"), ButtonLeft, TileTop, ButtonWidth, ButtonHeight, clicked: ClaimMail);
        btnGo = Object.AddButton(Localization.Get("PopupMail_Open"), ButtonLeft, TileTop, ButtonWidth, ButtonHeight, Tint.Blue, OnBtnGoClick);
        (claimButton.Object.Name, btnGo.Object.Name) = ("ClaimMail", "OpenLink");
        claimedButton = BuildStamp();
    }

    /// <summary>Adds the stamp for claimed rewards. Its width depends on the word in the game's language.</summary>
    SceneObject BuildStamp()
    {
        var colour = new SkiaSharp.SKColor(0xFF5C4BB5);
        var stamp = Object.AddFrame("stamp", 600, 134, 290, 112);
        stamp.Opacity = 0.85f;
        var word = stamp.Object.AddText(Localization.Get("Claimed"), 24, 0, 242, 110, Letters.Strong(46, TextAlign.Centre) with { Colour = colour });
        // The stamp's right edge stays at 890 while its width follows the word. A word 150 wide
        // gives a stamp of 214 starting at 676, and a label of 166 within it.
        var width = Math.Clamp(word.PreferredWidth + 64, 180, 290);
        stamp.Object.PutAt(890 - width, 134, width, 112);
        word.Object.PutAt(24, 0, width - 48, 110);
        stamp.Object.LocalRotation = new Vector3(0, 0, StampDegrees);
        return stamp.Object;
    }

    bool HasLink => !string.IsNullOrEmpty(mailData?.content?.link);

    /// <summary>
    /// Fills the row and plays the stamp if this very mail was claimed since the last load.
    /// </summary>
    public void LoadMailItem(MailData mail)
    {
        // Must run before the next line overwrites the old mail and status. Comparing the IDs
        // keeps a row that now holds another, already claimed mail from playing the stamp.
        var isJustClaimed = mailData?.ID == mail.ID && shownStatus != MailStatus.Received && mail.status == MailStatus.Received;
        (mailData, shownStatus) = (mail, mail.status);
        var hasReward = ShowReward(mail.content?.reward);
        // A mail with a link never counts as claimed here: it keeps its open button and plain
        // colour even when it has a reward.
        var isClaimed = hasReward && !HasLink && mail.status == MailStatus.Received;
        Object.Paint(isClaimed ? Tint.Grey : Tint.Plain);
        icon.SetPicture(hasReward ? "icons/Gift" : "icons/Settings");
        claimButton.Object.SetActive(hasReward && !HasLink && !isClaimed);
        claimButton.Label!.Text = Localization.Get(IsForNewerGame ? "PopupMail_Update" : "BtnClaim");
        claimedButton.SetActive(isClaimed);
        btnGo.Object.SetActive(HasLink);
        Lay(Localization.Get(mail.content?.text ?? ""), hasReward);
        if (isJustClaimed) Stamp();
    }

    /// <summary>Shows the reward, chests first, as far as there is room. Returns false when there is none.</summary>
    bool ShowReward(GeneralReward? reward)
    {
        // Chests of the same name share one tile that shows their number. Three chests of two
        // names use two tiles and leave two for the other rewards; what exceeds the four slots
        // isn't shown.
        var used = 0;
        foreach (var chests in (reward?.Chests ?? []).GroupBy(static chest => chest.Name).Take(Slots))
            items[used++].SetItem(chests.Key, chests.Count().ToString());
        foreach (var (code, count) in (reward ?? []).Take(Slots - used)) items[used++].SetItem(code, count, 1);
        for (var i = 0; i < Slots; i++) items[i].Object.SetActive(i < used);
        return used > 0;
    }

    /// <summary>Arranges the row. Without a reward its height depends on the text.</summary>
    void Lay(string text, bool hasReward)
    {
        // Without a reward the link button stands beside the text, which must then end at 160 +
        // 480 = 640. With a reward the button is down in the tile row, so the text can use the
        // full width.
        var width = HasLink && !hasReward ? NarrowTextWidth : TextWidth;
        mailText.Text = text;
        // The width has to be set before PreferredHeight is read, because the wrapping depends on
        // it.
        mailText.Object.PutAt(TextLeft, TextTop, width, 118);
        // A text 200 high makes a row of 200 + 14 + 22 = 236. One 50 high would give 86 and is
        // raised to 150.
        var height = hasReward ? RewardHeight : MathF.Max(LeastHeight, MathF.Ceiling(mailText.PreferredHeight) + TextTop + TextBelow);
        Object.Rect!.SetSize(Width, height);
        mailText.Object.PutAt(TextLeft, TextTop, width, hasReward ? 118 : height - TextTop - TextBelow);
        icon.Object.PutAt(30, hasReward ? 28 : height / 2 - 58, 108, 108);
        btnGo.Object.PutAt(ButtonLeft, hasReward ? TileTop : (height - ButtonHeight) / 2 - 3, ButtonWidth, ButtonHeight);
    }

    void Stamp()
    {
        claimedButton.LocalScale = new Vector3(StampFrom);
        Tween.ScaleTo(claimedButton, 1, StampSeconds).Ease(Ease.InQuad).InRealTime();
        // The delay makes the icon tremble at the moment the stamp has shrunk to its final size.
        Tween.PunchPosition(icon.Object.Rect!, new(TrembleReach, 0), TrembleSeconds, vibrato: 8).After(StampSeconds).InRealTime();
    }

    bool IsForNewerGame => TarvikGameVersion.GameVersion < mailData?.clientVersion;

    /// <summary>
    /// A link goes first, then the store for mail that needs a newer game, so the claim is sent
    /// only when neither applies.
    /// </summary>
    public void ClaimMail()
    {
        if (mailData is null) return;
        if (HasLink) OnBtnGoClick();
        else if (IsForNewerGame) WebPage.OpenStore();
        else GameClient.Instance!.RequestClaimMailReward(mailData);
    }

    public void OnBtnGoClick()
    {
        if (HasLink) WebPage.Open(mailData!.content!.link);
    }
}
