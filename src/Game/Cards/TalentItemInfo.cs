/*
 * Describes the selected talent and sends the request to upgrade it. Build creates the labels and
 * the button. SetInfo then writes the texts from the config tables, arranges them, and shows
 * either the button with its price or the label for the highest level. It also stores the talent
 * and the price, which a later click on the button uses.
 */
namespace WindingKeep.Cards;

/// <summary>The details of the selected talent: what it does now, what its next level will do, and the price.</summary>
public sealed class TalentItemInfo : Component
{
    public const float Height = 336;
    /// <summary>
    /// Open starts at a height of 215 and grows at 1450 units per second. Reaching 336 takes about
    /// 0.08 seconds, while the scale goes from 0.64 to 1.
    /// </summary>
    const float Least = 215, PerSecond = 1450, Left = 52, Width = 600, Line = 54;

    Label txtNameTalent = null!, txtTalentDescStat = null!, next = null!, grpMax = null!;
    KitButton btnUpgrade = null!;
    TalentInfo? mSelectTalentInfo;
    long goldRequire;

    internal void Build()
    {
        Object.AddFilledFrame("panel");
        txtNameTalent = Object.AddText("", Left, 62, Width, 72, Letters.Strong(48));
        txtTalentDescStat = Object.AddText("", Left, 140, Width, Line, Letters.Dark(38), wraps: true);
        next = Object.AddText("", Left, 200, Width, Line, Letters.Dark(38) with { Colour = Ink.Gain });
        btnUpgrade = Object.AddButton(" ", 668, 84, 304, 156, Tint.Yellow, OnBtnUpgradeClick, " ");
        btnUpgrade.Object.Name = "UpgradeTalent";
        grpMax = Object.AddText(Localization.Get("Max"), 668, 104, 304, 100, Letters.Strong(56, TextAlign.Centre));
    }

    /// <summary>Unfolds the panel from a low strip.</summary>
    public void Open() => Tween.To(this, Least / Height, 1, (Height - Least) / PerSecond, size => Object.LocalScale = new(1, size, 1)).InRealTime();

    public void SetInfo(string talent, TalentInfo? data)
    {
        // Stored even when null, which turns a click on the button into a no-op. The texts then
        // stay as they were.
        mSelectTalentInfo = data;
        if (data is null || ConfigManager.GetTalentConfigInfo(talent)?.talentLvInfos is not { Count: > 0 } levels) return;
        var name = Localization.Get(talent + "_NAME");
        txtNameTalent.Text = data.currentLv < 0 ? name : $"{name} {Localization.Format("ShortLevelLabel", data.currentLv + 1)}";
        // A locked talent at -1 is clamped to entry 0, so the panel describes what unlocking it
        // will give.
        var now = levels[Math.Clamp(data.currentLv, 0, levels.Count - 1)];
        txtTalentDescStat.Text = Localization.Format(talent + "_DES", now.stats, now.count);
        var following = levels.ElementAtOrDefault(data.currentLv + 1);
        // Left empty for a locked talent, because the line above already describes the level on
        // sale.
        next.Text = data.currentLv < 0 || following is null ? "" : Localization.Format(talent + "_DES_NEXTLV", following.stats, following.count);
        // Has to follow the texts, since the layout depends on the width of the new description
        // and on whether next is empty.
        Arrange(txtTalentDescStat.PreferredWidth > Width);
        btnUpgrade.Object.SetActive(following is not null);
        grpMax.Object.SetActive(following is null);
        if (following is not null) ShowPrice(following.goldUnlock, isLocked: data.currentLv < 0);
    }

    /// <summary>Arranges the texts. Some talents need two lines, and the highest level has no next one to describe.</summary>
    void Arrange(bool isLong)
    {
        // Without a next line the other two move down by 27 to fill the gap. With one, a long
        // description spans 110 to 218 and the next line starts at 222.
        var down = next.Text.Length > 0 ? 0 : Line / 2;
        txtNameTalent.Object.PutAt(Left, (isLong ? 40 : 62) + down, Width, 72);
        txtTalentDescStat.Object.PutAt(Left, (isLong ? 110 : 140) + down, Width, isLong ? 2 * Line : Line);
        next.Object.PutAt(Left, isLong ? 222 : 200, Width, Line);
    }

    void ShowPrice(long gold, bool isLocked)
    {
        goldRequire = gold;
        btnUpgrade.Text = Localization.Get(isLocked ? "Btn_Unlock" : "Btn_Upgrade");
        btnUpgrade.SubLabel!.Text = ConfigManager.GetIconTMP_SpriteAndValue(RewardChung.GOLD, gold, true, "", false);
        // Grey is only a colour here. The button still takes clicks, and the click handler checks
        // the gold itself.
        btnUpgrade.Colour = UserInfo.Current.GetCurrentGold() >= gold ? Tint.Yellow : Tint.Grey;
    }

    void OnBtnUpgradeClick()
    {
        if (mSelectTalentInfo is null || !GameClient.Instance!.VerifyEnoughGold(goldRequire, true)) return;
        GameClient.Instance!.RequestUpgradeTalent(mSelectTalentInfo);
        KorvanTarvikSDKInit.Spent("upgradeTalent", mSelectTalentInfo.codeName, "gold", goldRequire);
    }
}
