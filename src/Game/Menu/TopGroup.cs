using System.Globalization;

namespace WindingKeep.Menu;

/// <summary>The bar above the main screen: stamina with the time until there is more of it, gold and gems.</summary>
public sealed class TopGroup : Component
{
    const float Top = 24, Width = 244, BetweenRequests = 2;
    const int Never = -1;

    Label theLucText = null!, theLucCDText = null!, goldText = null!, gemText = null!;
    (long Stamina, int Seconds, long Gold, long Gems) shown;
    readonly Dictionary<string, long> awaited = [];
    double nextRequest;

    protected override void OnWake()
    {
        theLucText = Object.AddCounter("TheLuc", "", 12, Top, Width, static () => PopupPurchaseTheLuc.Creat(isNotEnoughEnergy: false));
        goldText = Object.AddCounter("Gold", "", 264, Top, Width);
        gemText = Object.AddCounter("Gem", "", 516, Top, Width);
        Object.AddPictureButton("Settings", "", 1014, 58, static () => PopupSetting.Create(), 88);
        theLucCDText = Object.AddText("", 36, 90, 200, 44, Letters.Bright(32) with { Colour = Ink.Gold });
        shown = (-1, -1, -1, -1);
    }

    protected override void OnEnable() => UpdateTopGroup();

    protected override void OnUpdate() => UpdateTopGroup();

    /// <summary>Only what has changed is written anew.</summary>
    public void UpdateTopGroup()
    {
        if (GameClient.Instance is not { UInfo: { gamer.TheLuc: { } stamina } account } client) return;
        var seconds = stamina.IsFull() ? Never : Math.Max(0, (int)Math.Ceiling((stamina.LastUpdate.AddSeconds(Stamina.SecondsPerPoint(account)) - client.ServerTime).TotalSeconds));
        if (seconds == 0) AskForMore(client);
        var now = (stamina.Val - AwaitedOf(RewardChung.THELUC), seconds, account.GetCurrentGold() - AwaitedOf(RewardChung.GOLD), account.GetCurrentGem() - AwaitedOf(RewardChung.GEM));
        if (now == shown) return;
        shown = now;
        theLucText.Text = string.Create(CultureInfo.InvariantCulture, $"{now.Item1}/{stamina.MaxVal}");
        theLucCDText.Text = seconds != Never ? string.Create(CultureInfo.InvariantCulture, $"{seconds / 60:D2}:{seconds % 60:D2}") : "";
        (goldText.Text, gemText.Text) = (ConfigManager.RoundNumberToInt(now.Item3), ConfigManager.RoundNumberToInt(now.Item4));
    }

    /// <summary>A point is due. Only the server gives it.</summary>
    void AskForMore(GameClient client)
    {
        if (!client.IsConnected || client.IsLastConnectTimeOut || World.Time.RealTime < nextRequest) return;
        nextRequest = World.Time.RealTime + BetweenRequests;
        client.RequestGetUserInfo(["gamer"], isRunInBackground: true);
    }

    /// <summary>The counter of something that is owned, if the bar shows it.</summary>
    public Rect? CounterOf(string code) => code switch
    {
        RewardChung.GOLD => goldText.Rect,
        RewardChung.GEM => gemText.Rect,
        RewardChung.THELUC => theLucText.Rect,
        _ => null,
    };

    /// <summary>So much is already owned but still on its way to the bar, which doesn't count it yet. What arrives is taken off again.</summary>
    public void Await(string code, long amount) => awaited[code] = AwaitedOf(code) + amount;

    long AwaitedOf(string code) => awaited.GetValueOrDefault(code);
}
