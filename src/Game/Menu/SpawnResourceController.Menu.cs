using System.Numerics;
using WindingKeep.Menu;

namespace WindingKeep.Battle;

/// <summary>What has been won flies into the bar above the menu, which counts up as the pieces arrive.</summary>
public sealed partial class SpawnResourceController
{
    const int MostPieces = 10, MostStamina = 100;
    static readonly Vector2 middle = new(Canvas.Width / 2, Canvas.Height / 2);

    protected override void OnStart() => GUIManager.Instance!.ScreenEntered += screen =>
    {
        if (screen == GUIManager.Main) BringWinnings(UserInfo.Current);
    };

    /// <summary>What the last battle has won comes with the player.</summary>
    void BringWinnings(UserInfo account)
    {
        SpawnGold(account.battleGoldsReward);
        SpawnGem(account.battleGemsReward);
        account.battleGoldsReward = account.battleGemsReward = 0;
    }

    public void SpawnGold(long money, Vector2? from = null) => FlyToBar(RewardChung.GOLD, money, from);
    public void SpawnGem(long gemCount, Vector2? from = null) => FlyToBar(RewardChung.GEM, gemCount, from);
    public void SpawnTheLuc(long theLucCount, Vector2? from = null) => FlyToBar(RewardChung.THELUC, theLucCount, from);

    /// <summary>Nothing flies when the bar is hidden or has no counter for it.</summary>
    public void FlyToBar(string code, long amount, Vector2? from = null)
    {
        if (code == RewardChung.STAR) PopupLoginAchievement.Instance?.SpawnStar(amount, from ?? middle);
        if (World.Find<EventPurse>()?.Await(code, amount, from ?? middle) == true) return;
        if (amount <= 0 || GUIManager.Instance?.topGroup is not { ActiveInHierarchy: true } layer) return;
        if (layer.Get<TopGroup>() is not { } bar || bar.CounterOf(code) is not { } counter) return;
        var (min, size) = counter.OnCanvas;
        var to = new Vector2(min.X, min.Y + size.Y / 2);
        bar.Await(code, amount);
        Fly(code, amount, from ?? middle, to, share => bar.Await(code, -share));
    }

    /// <summary>Each piece says how much it has brought. Stamina comes one by one.</summary>
    internal void Fly(string code, long amount, Vector2 from, Vector2 to, Action<long> arrived)
    {
        var pieces = Math.Min(amount, code == RewardChung.THELUC ? MostStamina : MostPieces);
        for (var i = 0; i < pieces; i++)
        {
            var share = amount / pieces + (i < amount % pieces ? 1 : 0);
            Throw(Object, "icons/" + code, from, to, () => arrived(share));
        }
    }
}
