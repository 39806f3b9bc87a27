/*
 * Reports a purchase and enters it in the player's purchase totals. Both happen from the
 * constructor's data, so the totals change even if Send is never called.
 */
namespace WindingKeep.Services;

/// <summary>The player has bought something for money.</summary>
public sealed class KInAppLog : BaseKorvanLog
{
    [JsonPropertyName("productId$")] public string productId;
    [JsonPropertyName("where$")] public string where;
    public string isoCurrencyCode, transactionId;
    public decimal localizedPrice;
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public string? purchaseToken;
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public int? currentLevel;
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public string? purchaseMethod;

    public KInAppLog(string productId, decimal localizedPrice, string? isoCurrencyCode, string where, string transactionId,
        string? purchaseToken, int? currentLevel, string? purchaseMethod = null)
    {
        // Null and an empty text are treated alike: both are noted and become USD, so the totals
        // below always get a currency code.
        if (string.IsNullOrEmpty(isoCurrencyCode)) World.Current.Log.Note("Dwh Log invalid field: Null or empty currency code of InAppLog, considering it as USD");
        this.isoCurrencyCode = string.IsNullOrEmpty(isoCurrencyCode) ? "USD" : isoCurrencyCode;
        (this.productId, this.localizedPrice, this.where, this.transactionId) = (productId, Math.Max(0, localizedPrice), where, transactionId);
        (this.purchaseToken, this.currentLevel, this.purchaseMethod) = (purchaseToken, currentLevel, purchaseMethod);
        // The order matters: the base constructor copied the totals before this purchase was
        // entered. Update enters it, and ShowPurchases copies them again, so that the record
        // includes its own purchase.
        KPlayerInfoRepo.InApp.Update(this.localizedPrice, this.isoCurrencyCode);
        ShowPurchases();
    }

    public override string Event => "k_sdk_in_app_data";
}
