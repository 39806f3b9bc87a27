namespace WindingKeep.Places;

/// <summary>Lets the gold and gems won in the last battle fly to the bar when the player enters the main screen.</summary>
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

/// <summary>Lets what was won fly to where the player sees how much he has. The number there goes up as the pieces arrive.</summary>
public static class FlightsToBar
{
    static readonly Vector2 middle = new(Canvas.Width / 2, Canvas.Height / 2);

    extension(SpawnResourceController flights)
    {
        public void SpawnGold(long money, Vector2? from = null) => flights.FlyToBar(RewardChung.GOLD, money, from);
        public void SpawnGem(long gemCount, Vector2? from = null) => flights.FlyToBar(RewardChung.GEM, gemCount, from);
        public void SpawnTheLuc(long theLucCount, Vector2? from = null) => flights.FlyToBar(RewardChung.THELUC, theLucCount, from);

        /// <summary>Does nothing when the player couldn't see it arrive.</summary>
        public void FlyToBar(string code, long amount, Vector2? from = null)
        {
            if (amount <= 0 || PopupManager.instance?.activePopups.Any(popup => popup.Object.GetInChildren<IPurse>()?.Take(code, amount, from ?? middle) == true) == true) return;
            GUIManager.Instance?.topGroup.GetInChildren<IPurse>()?.Take(code, amount, from ?? middle);
        }

        /// <summary>Leaves so much of what the player owns out of the bar's number. A negative amount counts it again.</summary>
        public static void Await(string code, long amount) => GUIManager.Instance?.topGroup.GetInChildren<IPurse>(includeInactive: true)?.Await(code, amount);
    }
}

/// <summary>Shows how much the player has of something.</summary>
public interface IPurse
{
    /// <summary>Lets an amount fly here and counts it as it arrives. Returns false when this isn't the place for it.</summary>
    bool Take(string code, long amount, Vector2 from);

    /// <summary>Leaves so much of what the player owns out of the number, until he has seen it arrive. A negative amount counts it again.</summary>
    void Await(string code, long amount) { }
}
