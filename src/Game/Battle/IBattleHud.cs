namespace WindingKeep.Battle;

/// <summary>
/// What a battle tells whoever shows it. Numbers, the hand and the board are read where they stand; here is what happens.
/// A battle that nobody watches leaves it all unheard.
/// </summary>
public interface IBattleHud
{
    /// <summary>A tower was drawn, and lies in the hand.</summary>
    void OnSummon(HandSlot place) { }
    /// <summary>A smith in the hand has been merged, and may have made something.</summary>
    void OnForge(HandSlot place, ItemType? item) { }
    /// <summary>A smith on the board lets fall into the hand what it has made, after so many seconds.</summary>
    void OnForge(Vector3 from, ItemType item, float wait) { }
    /// <summary>The player got an item for which the hand has no room yet.</summary>
    void OnItemWaits() { }
    /// <summary>Towers of a kind are weaker now, because of who has come or gone.</summary>
    void OnMoodLost(string codeName) { }
    void OnCoins(int money, Vector3 from) { }
    /// <summary>An enemy has reached the castle, and taken lives.</summary>
    void OnGotThrough(string codeName) { }
    /// <summary>All enemies of a wave are gone, and the castle has paid for it.</summary>
    void OnWaveCleared(int silver) { }
    /// <summary>An enemy has lost a piece of the prize.</summary>
    void OnPrize(Vector3 from) { }
    /// <summary>The coming wave brings a golden goblin.</summary>
    void OnBonusWave() { }
    /// <summary>A curse has made summons dearer.</summary>
    void ActiveParticleCurseBoss() { }
    /// <summary>Something is offered between two waves; the next one waits for its end.</summary>
    void ShowOffer(BattleOffer offer) { }
    void ShowBlessing(ItemType[] items) { }
    void ShowRevive() { }
    /// <summary>The player has left the game in the middle of a wave.</summary>
    void ShowPause() { }
    void ShowResult(ResultInfor result, GeneralReward? reward, BattleMode mode) { }
    void ShowHint(HintType hint, string? text) { }
    void ShowMetNewBot(string codeName) { }
}

/// <summary>Nobody watches.</summary>
sealed class UnseenBattle : IBattleHud;
