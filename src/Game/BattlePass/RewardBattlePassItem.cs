/*
 * Draws a battle pass reward as a tile with a lock, a claimed mark and a dot that share one place.
 * Create builds the parts, and SetInfo derives the state from the level and the config, then sets
 * the marks, the press action and the shaking. SetInfo can run again on the same tile, and it
 * compares the new state with what the tile still shows.
 */
namespace WindingKeep.BattlePass;

/// <summary>A reward beside the road. It shakes when it can be claimed; otherwise a press explains it.</summary>
public sealed class RewardBattlePassItem : Component
{
    const float MarkX = 160, MarkY = 20, LockSize = 64, DoneSize = 76, DotSize = 60, Wobble = 4, WobbleSeconds = 0.25f;

    KitTile tile = null!;
    ItemChung itemChung = null!;
    SceneObject iconLock = null!, iconClaimed = null!, dot = null!;
    Tween? tweenRotation;

    public int Idx { get; private set; } = -1;
    public string EventID { get; private set; } = "";

    internal static RewardBattlePassItem Create(SceneObject row, float left, float top, float size)
    {
        var tile = row.AddTile("", "", left, top, size);
        var made = tile.Object.Add<RewardBattlePassItem>();
        (made.tile, made.itemChung) = (tile, tile.Object.Add<ItemChung>());
        made.iconLock = tile.Object.AddIcon("Lock", MarkX, MarkY, LockSize).Object;
        made.iconClaimed = tile.Object.AddDone(MarkX, MarkY, DoneSize).Object;
        made.dot = tile.Object.AddDot(MarkX, MarkY, DotSize).Object;
        return made;
    }

    /// <param name="isPremium">True when this side is unlocked. The free side always is.</param>
    public void SetInfo(RewardBattlePassItemConfig data, int currentLevel, bool isPremium, int idx, string eventID)
    {
        var isKnown = Idx == idx && EventID == eventID;
        (Idx, EventID) = (idx, eventID);
        // Indexes start at 0, so level 3 opens indexes 0, 1 and 2, while index 3 needs level 4.
        var isOpen = isPremium && currentLevel > idx;
        var canTake = isOpen && !data.Claimed;
        // The dot drops in only when this same reward was still locked at the last call. iconLock
        // holds that old state until SetActive below, so this check has to come first.
        if (isKnown && canTake && iconLock.Active) dot.DropIn();
        if (data.Reward.FirstOrDefault() is { Key: { } code, Value: var count }) itemChung.SetItem(code, count, 1);
        if (data.Claimed) tile.Ground.Colour = Tint.Common;
        iconLock.SetActive(!isOpen);
        iconClaimed.SetActive(data.Claimed);
        dot.SetActive(canTake);
        Object.Get<Button>()!.Clicked = canTake ? OnClickClaimReward : itemChung.OnBtnItemInfoClick;
        Shake(canTake);
    }

    void Shake(bool isOn)
    {
        // The old tween is stopped before the tile is straightened, so it can't tilt the tile
        // again or run beside a new one.
        tweenRotation?.Stop();
        Object.LocalRotation = default;
        tweenRotation = isOn
            ? Tween.To(this, -Wobble, Wobble, WobbleSeconds, degrees => Object.LocalRotation = new(0, 0, degrees)).Ease(Ease.InOutQuad).PingPong().InRealTime() : null;
    }

    public void OnClickClaimReward() => GameClient.Instance!.RequestClaimRewardGamerBattlePass(EventID);
}
