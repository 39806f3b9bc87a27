/*
 * Shows one bubble at a time for a mastery step and starts the upgrade from it. LoadMasteryInfo
 * stores the tower and step, destroys the former content and builds the new one, with a button
 * unless the step is already opened. The button runs Upgrade, which works on the stored step and
 * closes the bubble once the request is sent. Closing merely deactivates the object, so step and
 * words keep their last values; both are null until the first LoadMasteryInfo.
 */
namespace WindingKeep.Cards;

/// <summary>A bubble that tells what a mastery step does and costs. A press anywhere else closes it.</summary>
public sealed class PreviewMastery : Component, IPutAwayByBackKey
{
    const float Left = 60, Width = 620, TallWithButton = 366, Tall = 214, Overlap = 30;

    TowerConfigInfo tower = null!;
    MasteryButton step = null!;
    SceneObject words = null!;

    protected override void OnWake() => HideHover();

    public void HideHover() => Object.SetActive(false);

    /// <summary>
    /// Reads the state before hiding, so that the caller learns whether there was a bubble to
    /// close.
    /// </summary>
    public bool PutAway()
    {
        var wasOpen = Object.Active;
        HideHover();
        return wasOpen;
    }

    /// <summary>Closes the bubble at a press elsewhere. A press on the step itself is left to the step, which closes the bubble, too.</summary>
    protected override void OnUpdate()
    {
        // Presses inside the bubble must be left out, or it would vanish under its own button. If
        // a press on the step closed it here, LoadMasteryInfo would find it inactive and open it
        // again.
        if (World.Input.Pressed && !words.Rect!.Contains(World.Input.PressedAt) && !step.Object.Rect!.Contains(World.Input.PressedAt)) HideHover();
    }

    /// <param name="stepTop">The upper edge of the step, counted from the window's upper edge.</param>
    internal void LoadMasteryInfo(TowerConfigInfo config, MasteryButton button, float stepTop)
    {
        // A second press on the same step closes the bubble. Active has to be tested too, because
        // step is still set after closing.
        if (Object.Active && step == button)
        {
            HideHover();
            return;
        }
        (tower, step) = (config, button);
        while (Object.Children.Count > 0) Object.Children[^1].Destroy();
        Object.SetActive(true);
        var height = button.status == MasteryStatus.IsOpened ? Tall : TallWithButton;
        // The bubble's lower edge overlaps the step by 30, but its top stays at 8 or below: with
        // the button, a step at 500 gives 164, while one at 300 would give -36 and so gets 8.
        var top = MathF.Max(8, stepTop + Overlap - height);
        var place = button.Object.Rect!.OnCanvas;
        // Turns the middle of the step from canvas coordinates into this object's own, which
        // AddBubble is given below. The clamp there keeps the tip at least 80 from the bubble's
        // sides.
        var tip = place.Min.X + place.Size.X / 2 - Object.Rect!.OnCanvas.Min.X;
        Object.AddBubble("", Left, top, Width, height, Math.Clamp(tip, Left + 80, Left + Width - 80));
        var bubble = words = Object.AddBox("Words", Left, top, Width, height);
        bubble.Add<ReadingOrder>();
        bubble.AddIcon(button.attributeInfo.attributeIcon, 84, 82, 104);
        bubble.AddText(Localization.Get(button.attributeInfo.attributeName), 152, 22, 440, 60, Letters.Strong(42));
        bubble.AddText(Describe(button), 152, 78, 440, 92, Letters.Dark(38) with { Colour = Ink.Gain }, wraps: true);
        if (button.status != MasteryStatus.IsOpened) AddButton(bubble);
    }

    string TooLow => $"{Localization.Get("MasteryInsufficient")}: {step.Levels}";

    string Describe(MasteryButton button)
    {
        if (button.attributeInfo.attributeMasteryDes is not { Length: > 0 } words) return MasteryButton.ValueText(tower, button.masteryAttribute, button.attributeInfo);
        // Values are stored in thousandths: 1500 is passed to the text as 1.5.
        return Localization.Format(words, button.masteryAttribute.towerAtb.value[0] / 1000f);
    }

    void AddButton(SceneObject bubble)
    {
        // An opened step never gets here, since LoadMasteryInfo adds no button for it. The last
        // case names the levels that are still needed.
        var (text, colour) = step.status switch
        {
            MasteryStatus.CanOpen => (Localization.Get("Btn_Upgrade"), Tint.Green),
            MasteryStatus.NotEnoughResource => (Localization.Get("Btn_Upgrade"), Tint.Blue),
            MasteryStatus.UnlockPrevious => (Localization.Get("UnlockPreviousMastery"), Tint.Grey),
            _ => (TooLow, Tint.Grey),
        };
        // Both sizes are centred in the width of 620: 110 + 400 / 2 and 40 + 540 / 2 are 310. The
        // wider one leaves room for the longer texts.
        var button = bubble.AddButton(text, step.status is MasteryStatus.CanOpen or MasteryStatus.NotEnoughResource ? 110 : 40, 174,
            step.status is MasteryStatus.CanOpen or MasteryStatus.NotEnoughResource ? 400 : 540, 140, colour, Upgrade, Price(step.masteryAttribute.resourceTieuHao));
        button.Object.Name = "Learn";
    }

    /// <summary>The price as text, with what the player can't pay in red.</summary>
    static string Price(TruResourceInfo price)
    {
        var account = UserInfo.Current;
        // A resource that costs nothing gives an empty text, which is filtered out so that no
        // stray gaps appear between the prices.
        return string.Join("  ", new[]
        {
            Write(RewardChung.GOLD, price.goldTieuHao, account.GetCurrentGold()),
            Write(RewardChung.GEM, price.gemTieuHao, account.GetCurrentGem()),
            Write(RewardChung.SHARD, price.shardTieuHao, account.GetCurrentShard()),
            Write(RewardChung.RUNE, price.runeTieuHao, account.GetCurrentRune()),
        }.Where(static text => text.Length > 0));

        static string Write(string icon, long amount, long held) =>
            amount <= 0 ? "" : Prices.Write(icon, held >= amount ? amount.ToString() : $"<#ff8a7e>{amount}</color>");
    }

    public void Upgrade()
    {
        var (client, price) = (GameClient.Instance!, step.masteryAttribute.resourceTieuHao);
        // The step's state is tested before the price, so a locked step gives its reason and not a
        // message about resources. The checks of the four resources stop at the first that fails,
        // and then nothing is sent.
        if (step.status == MasteryStatus.MasteryLevelInsufficient) PopupMessage.Create(MessagePopupType.TEXT, TooLow);
        else if (step.status == MasteryStatus.UnlockPrevious) PopupMessage.Say("UnlockPreviousMastery");
        else if (client.VerifyEnoughRune((int)price.runeTieuHao) && client.VerifyEnoughShard((int)price.shardTieuHao, true)
            && client.VerifyEnoughGold(price.goldTieuHao, true) && client.VerifyEnoughGem((int)price.gemTieuHao, true))
        {
            client.RequestUpgradeMastery(tower.codeName, step.masteryAttribute);
            KorvanTarvikSDKInit.Spent("upgradeHero", "mastery", "gem", price.gemTieuHao);
            KorvanTarvikSDKInit.Spent("upgradeHero", "mastery", "gold", price.goldTieuHao);
            KorvanTarvikSDKInit.Spent("upgradeHero", "mastery", "rune", price.runeTieuHao);
            HideHover();
        }
    }
}
