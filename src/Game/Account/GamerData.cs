/*
 * Holds a player's profile and wallet, and the rules by which balances change. The Add and Sub
 * methods turn a negative amount into 0 and pass the rest, with its sign, to the Change method of
 * the same currency. Change takes either sign and decides whether the balance stops at 0. None of
 * them reports a shortage, so a price has to be compared with the balance beforehand.
 */
namespace WindingKeep.Account;

/// <summary>Every player is online, if only with the server in the game's own process.</summary>
public enum PlayMode { Online, Offline }

/// <summary>A player's profile and wallet. Gold, shards and runes never fall below 0; gems may.</summary>
public class GamerData
{
    public long GID;
    public string? Token;
    public string? Name;
    public string? displayName;
    public int avatar;
    public string? Lang;
    public string? Platform;
    public DateTime RegisterTime;
    public string? LastLoginHalfDay;
    public DateTime LastLoginTime;
    public string? PushToken;
    public DateTime BanTime;
    public string? BanMsg;
    public int PurchaseCount;
    public int PurchaseValue;
    public int ClaimedFirstPurchased;
    public int GemBought;
    public long currentGolds;
    public long currentGems;
    public long currentShards;
    public long currentRunes;
    /// <summary>
    /// An index into the account's decks. NewAccount sets it back to 0 when it lies outside the
    /// list.
    /// </summary>
    public int currentDeck;
    public GTTG? TheLuc;
    public LoginAchievementData? loginAchievementData;
    public Dictionary<string, string>? offerDataForCheckOffer;
    public string? saveBattleId;
    public LeoThapData? leoThapData;

    /// <summary>
    /// With 30 gold, a change of -50 leaves 0, and the missing 20 are not owed.
    /// </summary>
    public void ChangeGold(long add, string description = "") => currentGolds = Math.Max(0, currentGolds + add);
    public void ChangeShard(long add, string description = "") => currentShards = Math.Max(0, currentShards + add);
    public void ChangeRune(long add, string description = "") => currentRunes = Math.Max(0, currentRunes + add);
    /// <summary>
    /// Has no floor: with 30 gems, a change of -50 leaves -20, which later gems pay off first.
    /// </summary>
    public void ChangeGem(long add, string description = "") => currentGems += add;

    public void AddGold(long add, string description = "") => ChangeGold(Math.Max(0, add));
    public void AddShard(long add, string description = "") => ChangeShard(Math.Max(0, add));
    public void AddRune(long add, string description = "") => ChangeRune(Math.Max(0, add));
    public void AddGem(long add, string description = "") => ChangeGem(Math.Max(0, add));

    /// <summary>
    /// Takes the price as a positive number. A negative one changes nothing, so it can't add gold.
    /// </summary>
    public void SubGold(long add, string description = "") => ChangeGold(-Math.Max(0, add));
    public void SubShard(long add, string description = "") => ChangeShard(-Math.Max(0, add));
    public void SubRune(long add, string description = "") => ChangeRune(-Math.Max(0, add));
    public void SubGem(long add, string description = "") => ChangeGem(-Math.Max(0, add));

    public bool ContainOffer(string key) => offerDataForCheckOffer?.ContainsKey(key) ?? false;

    /// <summary>
    /// Creates the dictionary on first use and replaces the value of a key that is already there.
    /// </summary>
    public void SetOfferData(string key, string value) => (offerDataForCheckOffer ??= [])[key] = value;
}
