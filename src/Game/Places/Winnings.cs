namespace WindingKeep.Places;

/// <summary>Brings what the last battle has won along with the player.</summary>
sealed class Winnings : Component
{
    protected override void OnStart() => GUIManager.Instance!.ScreenEntered += screen =>
    {
        if (screen == GUIManager.Main) Bring(UserInfo.Current);
    };

    void Bring(UserInfo account)
    {
        var flights = Get<SpawnResourceController>()!;
        flights.SpawnGold(account.battleGoldsReward);
        flights.SpawnGem(account.battleGemsReward);
        account.battleGoldsReward = account.battleGemsReward = 0;
    }
}

/// <summary>What has been won flies to where the player sees how much he has, which counts up as the pieces arrive.</summary>
public static class FlightsToBar
{
    static readonly Vector2 middle = new(Canvas.Width / 2, Canvas.Height / 2);

    extension(SpawnResourceController flights)
    {
        public void SpawnGold(long money, Vector2? from = null) => flights.FlyToBar(RewardChung.GOLD, money, from);
        public void SpawnGem(long gemCount, Vector2? from = null) => flights.FlyToBar(RewardChung.GEM, gemCount, from);
        public void SpawnTheLuc(long theLucCount, Vector2? from = null) => flights.FlyToBar(RewardChung.THELUC, theLucCount, from);

        /// <summary>Nothing flies where nobody would see it arrive.</summary>
        public void FlyToBar(string code, long amount, Vector2? from = null)
        {
            if (amount <= 0 || PopupManager.instance?.activePopups.Any(popup => popup.Object.GetInChildren<IPurse>()?.Take(code, amount, from ?? middle) == true) == true) return;
            GUIManager.Instance?.topGroup.GetInChildren<IPurse>()?.Take(code, amount, from ?? middle);
        }

        /// <summary>The bar doesn't count so much of what is owned, until as much is taken off again.</summary>
        public static void Await(string code, long amount) => GUIManager.Instance?.topGroup.GetInChildren<IPurse>(includeInactive: true)?.Await(code, amount);
    }
}

/// <summary>Shows how much the player has of something.</summary>
public interface IPurse
{
    /// <summary>Lets so much fly here, which is counted as it arrives. False for what is counted elsewhere.</summary>
    bool Take(string code, long amount, Vector2 from);

    /// <summary>So much is already owned, but not counted here before the player has seen it come. What has come is taken off again.</summary>
    void Await(string code, long amount) { }
}
