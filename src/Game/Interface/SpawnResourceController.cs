namespace WindingKeep.Interface;

/// <summary>
/// Lets resources fly to their counters, above screens and popups. It only shows them: the account has received everything
/// before it takes off.
/// </summary>
public sealed class SpawnResourceController : SingletonMono<SpawnResourceController>
{
    internal static readonly Template Coins = new("GUI/Coin", static coin =>
    {
        coin.Add<Rect>();
        coin.Add<Image>();
    });

    internal const int MostCoins = 10;
    const int MostStamina = 100;
    /// <summary>The layer for silver won in battle, so that it doesn't fly across a popup that opens meanwhile.</summary>
    internal SceneObject BelowPopups = null!;

    const float CoinSize = 64, FirstScale = 0.4f, LastScale = 0.45f, Scatter = 70, Upwards = 50;

    /// <summary>
    /// Lets silver jump out of a place of the canvas and fall into its counter: a coin for each piece, at most
    /// <see cref="MostCoins"/>.
    /// </summary>
    public void SpawnGoldInBoard(int money, Vector2 spawnPos, Vector2 counter)
    {
        for (var i = Math.Min(money, MostCoins); i > 0; i--) Throw(BelowPopups, "icons/Silver", spawnPos, counter);
    }

    /// <summary>
    /// Lets a resource fly in several pieces. Each calls <paramref name="arrived"/> with its share of the amount. Stamina
    /// flies one by one.
    /// </summary>
    public void Fly(string code, long amount, Vector2 from, Vector2 to, Action<long> arrived)
    {
        var pieces = Math.Min(amount, code == RewardChung.THELUC ? MostStamina : MostCoins);
        for (var i = 0; i < pieces; i++)
        {
            var share = amount / pieces + (i < amount % pieces ? 1 : 0);
            Throw(Object, "icons/" + code, from, to, () => arrived(share));
        }
    }

    void Throw(SceneObject layer, string picture, Vector2 from, Vector2 to, Action? arrived = null)
    {
        var coin = TakeCoin(layer, picture, from);
        var scattered = new Vector3(from + new Vector2(Between(-Scatter, Scatter), Upwards + Between(-Scatter, Scatter)), 0);
        coin.LocalScale = new Vector3(FirstScale);
        Tween.ScaleTo(coin, 1, 0.3f).Ease(Ease.OutCubic).InRealTime();
        Tween.MoveTo(coin, scattered, Between(0.3f, 0.45f)).Ease(Ease.OutCubic).InRealTime().OnDone(() =>
        {
            var seconds = Between(0.4f, 0.65f);
            Tween.ScaleTo(coin, LastScale, seconds).Ease(Ease.InCubic).InRealTime();
            Tween.MoveTo(coin, new Vector3(to, 0), seconds).Ease(Ease.InCubic).InRealTime().OnDone(() =>
            {
                coin.Recycle();
                QuarnTools.PlaySound("coin_lands");
                arrived?.Invoke();
            });
        });
    }

    /// <summary>Takes a coin from the pool, because dozens of them fly at a time.</summary>
    SceneObject TakeCoin(SceneObject layer, string picture, Vector2 place)
    {
        var coin = Coins.Spawn(layer);
        var box = World.Resources.Pictures.Get(picture).Box;
        var height = CoinSize * box.Height / box.Width;
        coin.PutAt(place.X - CoinSize / 2, Canvas.FromTop(place.Y) - height / 2, CoinSize, height);
        coin.Get<Image>()!.SetPicture(picture);
        return coin;
    }

    float Between(float least, float most) => least + (most - least) * World.LooksRandom.Float();
}
