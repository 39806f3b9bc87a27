namespace WindingKeep.SideModes;

/// <summary>The banner of the duels on the modes page.</summary>
public sealed class DuelCard : ModeCard
{
    ButtonAlert notice = null!;

    /// <summary>True when the last duel is decided and the player hasn't claimed its reward yet.</summary>
    public static bool HasPrize => !string.IsNullOrEmpty(UserInfo.Current.rewardTrophy?.lastPVPBattle);

    internal static DuelCard Create(SceneObject places) => Create<DuelCard>(places, "PVP", ConfigManager.GetChapterUnLockEventMode(EventModeType.PVP));

    protected override void Build()
    {
        Object.AddText(Localization.Get("PopupRankTrophy_Title"), 308, 14, 400, 110, Letters.Bright(80));
        var play = Ways.AddButton(Localization.Get("Btn_Play"), 363, 170, 290, ButtonHeight, clicked: Enter, size: 54).Object;
        play.Name = "PlayDuels";
        notice = play.AddAlert(280, 10);
    }

    /// <summary>
    /// Opens the duels and claims a waiting reward. A player who left the last duel early may have forgotten it, and the next duel may
    /// have to wait for a ticket.
    /// </summary>
    static void Enter()
    {
        PopupRankTrophy.Creat();
        if (HasPrize) GameClient.Instance!.RequestGetLastPVPBattle(showResult: false);
    }

    public void ShowPrize() => notice.ShowAlert(HasPrize);
}
