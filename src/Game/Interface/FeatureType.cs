namespace Tarvik.GUI;

/// <summary>Popups that the menu shows one after another when the player comes back from a battle, lowest value first.</summary>
public enum FeatureType
{
    ReviewApp = 10,
    UnlockEvent = 20,
    UnlockTalent = 30,
    UnlockMastery = 40,
    PlusMastery = 50,
    NewChapter = 60,
    GrowthFund = 80,
    NewOffer = 90,
    LoseHint = 100,
}
