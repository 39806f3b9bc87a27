namespace WindingKeep.Shop;

/// <summary>The store that takes pocket money, a currency of the game. No real money is charged.</summary>
public sealed class PocketMoneyStore : IStore
{
    public bool IsReady => UserInfo.Current.pocketMoney is { IsOff: false };

    public string? PriceOf(OfferStoreData offer) => IsReady && offer.GetConfig()?.Money is { } price ? PocketMoney.Write(price) : null;

    public void Prepare() => GameClient.Instance?.RequestGetUserInfo(["offers"], isRunInBackground: true);

    public void Ask(OfferStoreData offer, bool isTold, Action agreed)
    {
        if (isTold && UserInfo.Current.pocketMoney?.Money >= offer.GetConfig()?.Money) agreed();
        else PopupPocketMoney.Create(offer, agreed);
    }
}
