namespace WindingKeep.Battle;

/// <summary>
/// Hears what happens in a battle, in order to show it. Numbers, the hand and the board are not passed along: the screen reads
/// them from the battle. By default every method does nothing, for battles that nobody watches.
/// </summary>
public interface IBattleHud
{
    /// <summary>A tower was summoned into this place of the hand.</summary>
    void OnSummon(HandSlot place) { }
    /// <summary>A smith in the hand was merged. The item is what it has forged, or null when that failed.</summary>
    void OnForge(HandSlot place, ItemType? item) { }
    /// <summary>A smith on the board has forged an item, which flies into the hand after <paramref name="wait"/> seconds.</summary>
    void OnForge(Vector3 from, ItemType item, float wait) { }
    /// <summary>The player got an item that has to wait, because the hand is full.</summary>
    void OnItemWaits() { }
    /// <summary>Towers of this kind have lost their special strength, because towers were added or removed.</summary>
    void OnMoodLost(string codeName) { }
    void OnCoins(int money, Vector3 from) { }
    /// <summary>An enemy has reached the base and taken lives.</summary>
    void OnGotThrough(string codeName) { }
    /// <summary>All enemies of a wave are gone, and the player was paid for it.</summary>
    void OnWaveCleared(int silver) { }
    /// <summary>An enemy was killed that counts for the prize of a side mode.</summary>
    void OnPrize(Vector3 from) { }
    /// <summary>The next wave brings a golden goblin.</summary>
    void OnBonusWave() { }
    /// <summary>A curse has made summons more expensive.</summary>
    void ActiveParticleCurseBoss() { }
    /// <summary>Something is offered between two waves. The next wave waits until the offer is closed.</summary>
    void ShowOffer(BattleOffer offer) { }
    void ShowBlessing(ItemType[] items) { }
    void ShowRevive() { }
    /// <summary>The game went into the background in the middle of a wave.</summary>
    void ShowPause() { }
    void ShowResult(ResultInfor result, GeneralReward? reward, BattleMode mode) { }
    void ShowHint(HintType hint, string? text) { }
    void ShowMetNewBot(string codeName) { }
}

/// <summary>Used while nobody watches the battle.</summary>
sealed class UnseenBattle : IBattleHud;
