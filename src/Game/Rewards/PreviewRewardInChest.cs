/*
 * Builds a fresh bubble for each request and keeps at most one, in card. ShowChestInfo, a press,
 * the back key and disabling all go through Hide, which destroys the bubble and clears the field.
 */
namespace WindingKeep.Rewards;

/// <summary>A bubble above a chest that shows its contents. The next press anywhere closes it.</summary>
sealed class PreviewRewardInChest : Component, IPutAwayByBackKey
{
    const float Step = 130, Size = 120, Margin = 24, Height = 206, Above = 16;

    SceneObject? card;

    public void ShowChestInfo(GeneralReward reward, SceneObject chest)
    {
        Hide();
        var contents = ContentsOf(reward).ToList();
        // The last tile has no gap behind it, so one gap of 10 is taken off: three tiles give 3 *
        // 130 + 48 - 10 = 428.
        var width = contents.Count * Step + 2 * Margin - (Step - Size);
        var (min, size) = chest.Rect!.OnCanvas;
        var middle = min.X + size.X / 2 - Object.Rect!.OnCanvas.Min.X;
        if (ReadingOrder.IsMirrored(Object)) middle = Object.Rect.Width - middle;
        // The inner Max keeps the upper bound from falling below 0, for which Math.Clamp would
        // throw; a bubble wider than its parent then starts at 0.
        card = Object.AddBox("Contents", Math.Clamp(middle - width / 2, 0, Math.Max(0, Object.Rect.Width - width)), -Height + Above, width, Height);
        card.AddFilledFrame("bubble", null, 1, "box").Shield();
        for (var i = 0; i < contents.Count; i++)
            card.AddTile("", "", Margin + i * Step, Margin, Size).Object.Add<ItemChung>().SetItem(contents[i].Key, contents[i].Value, 1);
        card.DropIn();
    }

    /// <summary>Lists a reward with its chests counted by kind, without opening them.</summary>
    public static IEnumerable<KeyValuePair<string, long>> ContentsOf(GeneralReward reward) =>
        (reward.Chests ?? []).CountBy(static chest => chest.Name).Select(static chests => KeyValuePair.Create(chests.Key, (long)chests.Value)).Concat(reward);

    protected override void OnUpdate()
    {
        if (card is not null && World.Input.Pressed) Hide();
    }

    protected override void OnDisable() => Hide();

    public bool PutAway()
    {
        var wasOpen = card != null;
        Hide();
        return wasOpen;
    }

    void Hide()
    {
        if (card is not null && card != null) card.Destroy();
        card = null;
    }
}
