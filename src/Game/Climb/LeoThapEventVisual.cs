namespace WindingKeep.Climb;

/// <summary>The banner of the tower climb. A red dot tells that a climb is over and its reward is waiting.</summary>
public sealed class LeoThapEventVisual : ModeCard
{
    KitButton play = null!;
    SceneObject alert = null!;
    Countdown untilFreePlay = null!;

    static LeoThapData? Own => UserInfo.Current.gamer?.leoThapData;

    protected override void Build()
    {
        play = Ways.AddButton(Localization.Get("Btn_Play"), 44, ButtonTop, 290, ButtonHeight, clicked: OnClickBtnJoin, size: 54);
        play.Object.Name = "PlayLeoThap";
        alert = play.Object.AddDot(282, 8).Object;
        alert.SetActive(false);
        untilFreePlay = informText.Object.Add<Countdown>();
        untilFreePlay.Write = PopupLeoThap.WriteFreePlay;
    }

    public new void SetLockObj(bool enable)
    {
        base.SetLockObj(enable);
        var isOver = !enable && Own is { isExpire: true };
        var (isWaiting, hasPlayed) = (!isOver && Own is { currentBattleID.Length: > 0 }, Own is { numPlayBattleToday: > 0 });
        play.Text = Localization.Get(isWaiting ? "Btn_Continue" : "Btn_Play");
        (untilFreePlay.Enabled, untilFreePlay.End) = (hasPlayed && !isOver && !isWaiting, GameClient.Instance!.ToDeviceTime(Own?.nextFreePlayTime ?? default));
        if (!untilFreePlay.Enabled) informText.Text = Localization.Get(isOver ? "LeoThap_Prize" : isWaiting ? "LeoThap_Waiting" : "LeoThap_Free");
        if (isOver == alert.Active) return;
        alert.SetActive(isOver);
        if (isOver) alert.DropIn();
    }

    public static void OnClickBtnJoin() => WithName(static () => GameClient.Instance!.RequestGetLeoThapInfo());

    /// <summary>Calls goOn if the player has a name, which the other climbers see. Otherwise asks for one and then joins a climb.</summary>
    internal static void WithName(Action goOn)
    {
        if (UserInfo.Current.gamer is { displayName.Length: > 0 }) goOn();
        else PopupChooseYourName.Create(static () => GameClient.Instance!.RequestJoinLeoThap());
    }
}
