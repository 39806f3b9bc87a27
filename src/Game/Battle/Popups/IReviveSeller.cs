namespace WindingKeep.Battle;

/// <summary>
/// Takes the price of a revive. The server of a battle (<see cref="BattleController.Server"/>) may implement this. If it
/// doesn't, or there is none, reviving is free.
/// </summary>
public interface IReviveSeller
{
    /// <summary>
    /// Takes the gems from the account. When that is refused, the player has been told why. Without an answer nothing
    /// is decided, and the player can try again.
    /// </summary>
    void RequestReviveByGemBattle(Action onRevived, Action onRefused, Action onUnanswered);
}
