namespace WindingKeep.Server;

static partial class RequestBook
{
    static KeyValuePair<string, Entry>[] Shop() =>
    [
        Serve(ShopRequests.StaminaForGems, StaminaSales.ForGems),
        Serve(ShopRequests.StaminaForVideo, StaminaSales.ForVideo),
    ];
}
