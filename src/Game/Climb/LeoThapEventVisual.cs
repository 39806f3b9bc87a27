namespace WindingKeep.Menu;

/// <summary>The way to the climb. A red dot says that one is over and pays.</summary>
public sealed class LeoThapEventVisual : ModeCard
{
    SceneObject alert = null!;

    protected override void Build()
    {
        var play = Ways.AddButton(Localization.Get("Btn_Play"), 44, ButtonTop, 290, ButtonHeight, clicked: Join, size: 54);
        play.Object.Name = "PlayLeoThap";
        alert = play.Object.AddDot(282, 8).Object;
        alert.SetActive(false);
    }

    public new void SetLockObj(bool enable)
    {
        base.SetLockObj(enable);
        var isOver = !enable && UserInfo.Current.gamer?.leoThapData is { isExpire: true };
        if (isOver == alert.Active) return;
        alert.SetActive(isOver);
        if (isOver) alert.DropIn();
    }

    public static void Join() => WithName(static () => GameClient.Instance!.RequestGetLeoThapInfo());

    /// <summary>The others want to know who climbs against them. Whoever had no name joins as soon as there is one.</summary>
    internal static void WithName(Action goOn)
    {
        if (UserInfo.Current.gamer is { displayName.Length: > 0 }) goOn();
        else PopupChooseYourName.Create(static () => GameClient.Instance!.RequestJoinLeoThap());
    }
}
