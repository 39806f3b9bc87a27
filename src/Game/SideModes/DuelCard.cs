namespace WindingKeep.SideModes;

/// <summary>The way to the duels: two towers look at each other, and the words stand between them.</summary>
public sealed class DuelCard : ModeCard
{
    ButtonAlert notice = null!;

    /// <summary>A duel was decided, and the player has not taken what it was worth.</summary>
    public static bool HasPrize => !string.IsNullOrEmpty(UserInfo.Current.rewardTrophy?.lastPVPBattle);

    internal static DuelCard Create(SceneObject places) => Create<DuelCard>(places, "PVP", ConfigManager.GetChapterUnLockEventMode(EventModeType.PVP));

    protected override void Build()
    {
        Object.AddText(Localization.Get("PopupRankTrophy_Title"), 308, 14, 400, 110, Letters.Bright(80));
        var play = Ways.AddButton(Localization.Get("Btn_Play"), 363, 170, 290, ButtonHeight, clicked: Enter, size: 54).Object;
        play.Name = "PlayDuels";
        notice = play.AddAlert(280, 10);
    }

    /// <summary>The prize comes first; another duel might have to wait for a ticket. Whoever left the last one may have forgotten it.</summary>
    static void Enter()
    {
        PopupRankTrophy.Creat();
        if (HasPrize) GameClient.Instance!.RequestGetLastPVPBattle(showResult: false);
    }

    public void ShowPrize() => notice.ShowAlert(HasPrize);
}
