/*
 * Builds the page of one skin from the player's data and the skin's configuration. SkinContainer
 * calls LoadSkin or ShowEmpty once on a new item; both use AddMirror, which sets mirror and tower,
 * so Celebrate and Welcome may run only afterwards. LoadSkin then adds the gifts and one button
 * that fits the state. The buttons just send requests, and a later LoadSkin of the container shows
 * the result with new items.
 */
namespace WindingKeep.Cards;

/// <summary>One skin: how the tower looks in it, what it gives, and a button to buy it, put it on or take it off.</summary>
public sealed class SkinItem : Component
{
    const float Height = 900, GiftTop = Height + 68, ButtonTop = GiftTop + 138, Unit = (Height - 34) / 800;
    const float BubbleWidth = 640, BubbleHeight = 250;
    const float GlassLeft = 404, GlassTop = 160, GlassWidth = 436, GlassHeight = 544, GleamWidth = 54, GleamSeconds = 0.8f, BetweenGleams = 4, FlashSeconds = 0.4f;

    SceneObject mirror = null!;
    FigureImage tower = null!;
    SceneObject? bubble;

    public bool IsOwned { get; private set; }

    /// <summary>Shows the tower as it is, for towers without skins.</summary>
    internal void ShowEmpty(TowerData card) => AddMirror("towers/" + card.codeName, "towers/" + card.codeName, Tint.Night);

    internal void LoadSkin(TowerData card, HeroSkinConfig config, HeroSkin? data)
    {
        // Both a missing entry and a count of 0 mean that the skin isn't owned.
        IsOwned = data is { GetOwnned: > 0 };
        var isWorn = IsOwned && data!.Equipped;
        var picture = ConfigManager.GetTowerPicture(config.Hero, config.Name);
        var quality = ConfigManager.towerConfig.GetTowerConfigInfor(config.Hero)?.cardQuality ?? Tint.Common;
        // The tower before the mirror wears the skin only when it is really put on, while the
        // mirror shows the skin in any case.
        AddMirror(picture, isWorn ? picture : "towers/" + card.codeName, Tint.Legendary);
        if (!IsOwned) mirror.AddIcon("Lock", 846, 76, 96);
        mirror.AddRibbon(Localization.Get(config.Name.Replace(config.Hero, "", StringComparison.Ordinal)), 460, Height - 16, 600, Tint.Gold, 1.15f, 56);
        // The two gifts turn green under different conditions: SpecAttr works only while the skin
        // is worn, AllAttr as soon as it is owned.
        if (config.SpecAttr is { } own) AddGift(0, isWorn, own, Localization.Get("EquipToApplyEffect")).AddTile(picture, "", 14, 8, 88, quality);
        if (config.AllAttr is { } all) AddGift(468, IsOwned, all).AddIcon("Cards", 60, 52, 88);
        // The order matters: a worn skin is also owned, so it must be tested first. A skin can be
        // bought or exchanged only when the player's data has an entry for it; without one, even a
        // skin with a gem price shows ComingSoon.
        if (isWorn) ShowWorn(config);
        else if (IsOwned) AddButton(Localization.Get("Btn_Use"), Tint.Green, () => GameClient.Instance!.RequestEquipTowerSkin(config.Hero, config.Name));
        else if (data is not null && config.GemPurchase > 0) ShowPrice(config);
        else if (data is not null && config.GemPurchase <= 0 && UserInfo.Current.GetEventForSkin(config.Name) is { } live)
            AddButton(Prices.Write(live.VPName, " " + Localization.Get("Event_Exchange")), Tint.Yellow, () => PopupEventsLimit.Create(live).Show(PopupEventsLimit.Market));
        else AddButton(Localization.Get("ComingSoon"), Tint.Grey, static () => PopupMessage.Say("ComingSoon"));
    }

    void AddMirror(string inMirror, string before, string colour)
    {
        mirror = Object.AddScene("scenes/Mirror", 0, 0, 920, Height, colour).Object;
        // Centres a drawing 900 wide, scaled by Unit = 866 / 800 = 1.0825, in a width of 894. The
        // figure lands at 13 - 40.1 + 649.5 = 622.4, the middle of the glass (404 + 436 / 2 =
        // 622).
        mirror.AddFigure(inMirror, 13 + (894 - 900 * Unit) / 2 + 600 * Unit, 13 + 640 * Unit, 2.6f * Unit, flipped: true);
        AddGleam();
        tower = mirror.AddFigure(before, 13 + (894 - 900 * Unit) / 2 + 214 * Unit, 13 + 718 * Unit, 2.3f * Unit, level: 1);
    }

    /// <summary>Adds a gleam that runs over the mirror's glass every few seconds. Its upper end follows the glass's round edge.</summary>
    void AddGleam()
    {
        var gleam = mirror.AddBox("Gleam", GlassLeft, GlassTop, GleamWidth, GlassHeight);
        var (mask, start) = (gleam.Add<Mask>(), gleam.LocalPosition);
        gleam.AddShade(0, 0, GleamWidth, GlassHeight, Ink.White.WithAlpha(64));
        const float Radius = GlassWidth / 2;
        Tween.Share(this, BetweenGleams, t =>
        {
            // t covers the whole 4 seconds, so way reaches 1 after 0.8 of them. The gleam is
            // hidden for the other 3.2 seconds.
            var way = t * BetweenGleams / GleamSeconds;
            gleam.SetActive(way < 1);
            var x = way * (GlassWidth - GleamWidth);
            // The distance from the glass's centre line to the farther edge of the gleam, which
            // decides how much must be cut off at the top. At x = 0 it is 218, the full radius, so
            // 218 is cut; at x = 191 it is 27, and less than 2 is cut.
            var aside = MathF.Max(Radius - x, x + GleamWidth - Radius);
            // Once way is above 1, aside is larger than the radius, and the inner Max keeps the
            // square root from getting a negative number.
            mask.Padding = new Vector4(0, 0, 0, Radius - MathF.Sqrt(MathF.Max(0, Radius * Radius - aside * aside)));
            gleam.LocalPosition = start + new Vector3(x, 0, 0);
        }).Ease(Ease.Linear).Loop().InRealTime();
    }

    /// <summary>Flashes and lets the tower hop, when it has put the skin on or taken it off.</summary>
    internal void Celebrate()
    {
        // A white sheet over the mirror fades out in 0.4 seconds.
        mirror.AddShade(14, 14, 892, Height - 34, Ink.White, 22).FadeTo(0, FlashSeconds);
        tower.Hop();
    }

    /// <summary>Celebrates that the player has just got the skin.</summary>
    internal void Welcome()
    {
        Celebrate();
        mirror.AddBox("Confetti", GlassLeft + GlassWidth / 2, GlassTop + GlassHeight, 0, 0).Add<Confetti>();
        QuarnTools.PlaySound("purchase_anything");
    }

    /// <summary>Adds a row with what the skin gives, green when the effect already works. A press shows the details until the next press.</summary>
    SceneObject AddGift(float left, bool works, TowerAttribute gift, string condition = "")
    {
        var row = Object.AddRow(left, GiftTop, 452, 112, works ? Tint.Good : Tint.Plain, corners: 0.7f);
        row.Name = "SkinGift";
        row.AddText(AttributeDes(gift), 116, 20, 326, 64, Letters.Strong(38));
        row.Add<Button>().OnClick(() => Explain(Describe(gift) + condition, left));
        return row;
    }

    void Explain(string text, float left)
    {
        // Removes the former bubble, so that a press on the other gift doesn't leave two on top of
        // each other.
        bubble?.Destroy();
        // The clamp keeps the bubble within the width of 920: the left gift gives 0 and the right
        // one, at 468, gives 280 and not 374. The tip points at left + 226, the middle of the row.
        bubble = Object.AddBubble(text, Math.Clamp(left - 94, 0, 920 - BubbleWidth), GiftTop - BubbleHeight + 20, BubbleWidth, BubbleHeight, left + 226).Object.Parent!;
        bubble.Add<AutoHideObj>();
    }

    static string Describe(TowerAttribute gift)
    {
        var info = InfoOf(gift);
        var words = string.IsNullOrEmpty(info.attributeMasteryDes) ? AttributeDes(gift) : Localization.Format(info.attributeMasteryDes, gift.value[0] / 1000f);
        var name = Localization.Get(info.attributeName);
        // Some texts already begin with the attribute's name, such as those AttributeDes puts
        // together itself, so the name is set above only where it is missing.
        return words.StartsWith(name, StringComparison.Ordinal) ? words : $"{name}\n{words}";
    }

    /// <summary>
    /// An unknown type gives an empty AttributeInfo, so that callers need no test for null.
    /// </summary>
    static AttributeInfo InfoOf(TowerAttribute attribute) => ConfigManager.attributeConfig.Find(attribute.attributeType) ?? new AttributeInfo();

    KitButton AddButton(string text, string colour, Action pressed, float left = 250)
    {
        var button = Object.AddButton(text, left, ButtonTop, 420, 152, colour, pressed);
        button.Object.Name = "Skin";
        return button;
    }

    void ShowWorn(HeroSkinConfig config)
    {
        // An empty skin name asks to take the skin off. The button is moved to 480 to make room
        // for the check mark and the text on its left.
        AddButton(Localization.Get("Btn_TakeOff"), Tint.Blue, () => GameClient.Instance!.RequestEquipTowerSkin(config.Hero, ""), 480);
        Object.AddIcon("Check", 110, ButtonTop + 70, 90);
        Object.AddText(Localization.Get("SkinContainer_Worn"), 170, ButtonTop + 30, 290, 80, Letters.Strong(50) with { Colour = Ink.Gain });
    }

    void ShowPrice(HeroSkinConfig config)
    {
        var isEnough = UserInfo.Current.GetCurrentGem() >= config.GemPurchase;
        AddButton("", Tint.Yellow, () =>
        {
            // The gems are checked again at the press, since isEnough was worked out when the page
            // was built and the player may have spent some since.
            if (!GameClient.Instance!.VerifyEnoughGem((int)config.GemPurchase, false))
            {
                PopupMessage.Say("NotEnoughResource");
                return;
            }
            KorvanTarvikSDKInit.Spent("Skin", config.Name, "gem", (int)config.GemPurchase);
            GameClient.Instance!.RequestBuyTowerSkinByGem(config.Name);
        }).ShowPrice(RewardChung.GEM, config.GemPurchase, isEnough);
    }

    /// <summary>Describes in words what an attribute of a skin gives.</summary>
    public static string AttributeDes(TowerAttribute attribute)
    {
        // Thousandths again: 150 becomes 0.15.
        var value = attribute.value[0] / 1000f;
        var key = attribute.attributeType switch
        {
            AttributeType.Mas_SilverStart => "GoldStart_DES",
            AttributeType.Mas_SpeedBlessing or AttributeType.AttackSpeed_Percent => "ATKSPD_DES",
            AttributeType.Mas_RangeBlessing or AttributeType.Range_Percent => "RANGE_DES",
            AttributeType.Mas_AtkBlessing or AttributeType.BasicDamage_Percent => "ATK_DES",
            AttributeType.CritRate => "CritRATE_DES",
            AttributeType.CritDamage => "CritDMG_DES",
            _ => null,
        };
        // Types with a text of their own end here. The others are put together from name and
        // number, and a value of 0 or less shows the name alone.
        if (key is not null) return Localization.Format(key, value);
        var info = InfoOf(attribute);
        var name = Localization.Get(info.attributeName);
        return value > 0 ? $"{name} +{string.Format(Localization.Numbers, info.attributeFormatString, value)}" : name;
    }
}
