namespace WindingKeep.Battle;

/// <summary>
/// Takes the price of a second chance. The keeper of the account may be one (<see cref="BattleController.Server"/>); with any
/// other, and without one, a second chance is free.
/// </summary>
public interface IReviveSeller
{
    /// <summary>Takes the gems from the account. Who refuses tells the player why; without an answer nothing is decided.</summary>
    void RequestReviveByGemBattle(Action onRevived, Action onRefused, Action onUnanswered);
}
