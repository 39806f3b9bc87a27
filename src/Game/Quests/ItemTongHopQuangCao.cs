/*
 * Draws a ticket with one hole for each video that the quest asks for. Build lays it out and must
 * come before SetItem, which paints it from the quest's count. A press on the button plays a video
 * through VideoExtra, then RequestReceiveReward reports it to the server, and the account in the
 * answer leads back to SetItem.
 */
namespace WindingKeep.Quests;

/// <summary>A ticket for videos that bring a reward. Every watched video punches a hole into it.</summary>
sealed class ItemTongHopQuangCao : Component
{
    public const float Height = 276;
    const float HoleSize = 46, HoleStep = 58, HolesLeft = 258, HolesTop = 86, PunchScale = 1.6f, PunchSeconds = 0.25f;

    static readonly SKColor torn = new(0x66B8862E), punched = new(0xFF4A3A6B), rim = new(0xFFD9A23A), open = new(0xFFFFFBEF);

    readonly List<(Shade Hole, SceneObject Paper, SceneObject Check)> holes = [];
    VideoExtra video = null!;
    NhiemVuConfigInfo design = null!;
    NhiemVuData quest = null!;
    KitTile tile = null!;
    Label txtLuot = null!;
    KitButton btnWatchAds = null!;
    /// <summary>
    /// The count shown last, or -1 before the first SetItem, so that holes already punched when the
    /// popup opens aren't animated.
    /// </summary>
    int used = -1;

    internal void Build(PopupBase popup, NhiemVuConfigInfo shown)
    {
        (design, video) = (shown, new VideoExtra(popup, "tong_hop_quang_cao"));
        tile = Object.AddTile("", "", 30, 44, 176);
        // Draws the dashes of the tear line from 26 in steps of 30 while they are below 236, so
        // the last of the seven stands at 206.
        for (var y = 26f; y < Height - 40; y += 30) Object.AddShade(228, y, 7, 16, torn, 3);
        Object.AddText(Localization.Format(design.localize, design.luot, design.stat, design.chapter), HolesLeft, 20, 460, 56, Letters.Dark());
        for (var i = 0; i < design.luot; i++) AddHole(HolesLeft + i * HoleStep);
        // The text starts behind the last hole and gets the width that remains up to 730. With 3
        // holes it starts at 258 + 174 + 8 = 440 and is 290 wide.
        var right = HolesLeft + design.luot * HoleStep + 8;
        txtLuot = Object.AddText("", right, 82, 730 - right, 54, Letters.Soft(32));
        btnWatchAds = Object.AddButton(VideoExtra.Offer("Free"), HolesLeft, 142, 330, 116, clicked: () => video.Ask(RequestReceiveReward));
        btnWatchAds.Object.Name = design.codename;
        TrackingEvent.LogEventAdRewardOffer("quest_watch_ads");
    }

    void AddHole(float left)
    {
        var hole = Object.AddShade(left, HolesTop, HoleSize, HoleSize, rim, HoleSize / 2);
        var paper = Object.AddShade(left + 5, HolesTop + 5, HoleSize - 10, HoleSize - 10, open, HoleSize / 2 - 5);
        holes.Add((hole, paper.Object, Object.AddIcon("Check", left + HoleSize / 2, HolesTop + HoleSize / 2, 36).Object));
    }

    public void SetItem(NhiemVuData now)
    {
        quest = now;
        // Stays at 0 if the count exceeds what the quest asks for. At 0 the ticket turns grey and
        // the button is disabled.
        var left = Math.Max(0, design.luot - now.Luot);
        var (code, count) = design.reward.FirstOrDefault();
        tile.Show(RewardPictures.PictureOf(code ?? ""), count.ToString(), left > 0 ? RewardPictures.ColourOf(code ?? "") : Tint.Common);
        Object.Paint(left > 0 ? Tint.Gold : Tint.Grey);
        txtLuot.Text = Localization.Format("lbRemainingToday", left, design.luot);
        btnWatchAds.Interactable = left > 0;
        for (var i = 0; i < holes.Count; i++)
        {
            var isUsed = i < now.Luot;
            holes[i].Hole.Colour = isUsed ? punched : rim;
            holes[i].Paper.SetActive(!isUsed);
            holes[i].Check.SetActive(isUsed);
            // Animates only holes that are new since the last call: going from 1 to 2 videos
            // punches just the hole with index 1.
            if (isUsed && used >= 0 && i >= used) Punch(holes[i].Check);
        }
        used = now.Luot;
    }

    static void Punch(SceneObject check)
    {
        check.LocalScale = new Vector3(PunchScale);
        Tween.ScaleTo(check, 1, PunchSeconds).InRealTime();
    }

    /// <summary>Sends the request after the video. The popup may be closed before the answer comes.</summary>
    void RequestReceiveReward() => GameClient.Instance!.RequestNhiemVuWatchAds(quest, btnWatchAds.Object.Rect!, account =>
    {
        // The quest is looked up by Codename in the account that the answer brings. If it isn't
        // there, the ticket stays as it is.
        if (this != null && account?.listNhiemVu?.Find(known => known.Codename == quest.Codename) is { } now) SetItem(now);
    });
}
