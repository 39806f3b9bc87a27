/*
 * Fills the duel screen from the account in UserInfo.Current and leads on to the name, season
 * reward, team and rule popups. Creat opens the screen and runs Init, which lets the road walk
 * from the trophies last seen to the present ones, then fills the team, the player and the search.
 * ShowAccount fills the road, team and player again, without a walk. The trophies last seen are
 * kept in a static memory for each world, so they outlive the popup.
 */
namespace WindingKeep.Duels;

/// <summary>
/// The starting point for duels: the trophy road, the season, the team and the search for an opponent. The search is in
/// <c>.Search.cs</c>, the layout in <c>.Layout.cs</c>.
/// </summary>
public sealed partial class PopupRankTrophy : Popup<PopupRankTrophy>
{
    static readonly string[] pvpInfoProps = ["gamer", "trophy", "vptt"];

    /// <summary>The trophies that the player saw last on the road, and which player that was.</summary>
    sealed class Memory
    {
        public long GID;
        public int Trophies, Highest;
    }

    static readonly WorldLocal<Memory> memories = new(static () => new Memory());

    static UserInfo Account => UserInfo.Current;

    public static PopupRankTrophy Creat()
    {
        var popup = Open();
        popup.Init();
        if (string.IsNullOrEmpty(Account.gamer?.displayName)) PopupChooseYourName.Create();
        // FindLast takes the unclaimed season nearest the end of the list, so at most one reward
        // popup opens here.
        if (Account.lastSeasonPVP?.FindLast(static season => !season.isClaimEndReward) is { } ended) PopupNhanThuongLastSeason.Create(ended);
        return popup;
    }

    void Init()
    {
        var (seen, trophies) = (memories.Value, Account.pvpTrophy);
        // Remember overwrites the memory, so it has to come after this call. With 100 trophies
        // seen and 130 now, the road opens at 100 and walks to 130. If the memory belongs to
        // another GID, null is passed and nobody walks.
        road.Open(trophies?.Trophy ?? 0, trophies?.highestTrophy ?? 0, seen.GID == Account.GID ? (seen.Trophies, seen.Highest) : null);
        Remember();
        LoadDoiHinh();
        LoadUser();
        UpdateFindMatchUI();
    }

    void Remember() => (memories.Value.GID, memories.Value.Trophies, memories.Value.Highest) = (Account.GID, Account.pvpTrophy?.Trophy ?? 0, Account.pvpTrophy?.highestTrophy ?? 0);

    void ShowAccount()
    {
        LoadRewardSauNhanThuong();
        LoadDoiHinh();
        LoadUser();
    }

    public void LoadRewardSauNhanThuong()
    {
        road.Show(Account.pvpTrophy?.Trophy ?? 0, Account.pvpTrophy?.highestTrophy ?? 0);
        Remember();
    }

    public void LoadUser()
    {
        var (trophies, end) = (Account.pvpTrophy?.Trophy ?? 0, Account.pvpTrophy?.ETime ?? default);
        flag.SetPicture(ConfigManager.GetFlagSprite(Account.gamer?.avatar ?? 0));
        displayName.Text = Account.gamer?.displayName ?? "";
        var rank = ConfigManager.trophyConfig.GetRankNameFromTrophy(trophies);
        rankText.Text = $"{Localization.Get(rank.Length > 0 ? rank : "UnRanked")} {Prices.Write("Trophy", $" {trophies}")}";
        season.SetActive(end != default);
        cooldownSeasonTime.End = GameClient.Instance!.ToDeviceTime(end);
    }

    public void LoadDoiHinh()
    {
        lbCritDMG.Text = $"{Account.GetCritDamage():0}%";
        lbCritRate.Text = string.Create(Localization.Numbers, $"{Account.GetCritRate():0.##}%");
        // The number of the chosen team counts from 1: 2 takes towerPacks[1], while 0 asks for
        // index -1, which gives null and so the empty deck.
        var team = Account.rewardTrophy is { } chosen ? chosen.towerPacks.ElementAtOrDefault(chosen.choosenPack - 1) : null;
        deck.SetActive(team is not null);
        objEmptyDeck.SetActive(team is null);
        if (team is not null) cardImages.Show(team.towerNames, team.towerLevels);
        // The first card belongs to this team only after Show has run above, so the walker comes
        // last. Without a team he is the first tower in the account's list.
        road.ShowWalker("towers/" + (team is null ? Account.listTower![0].codeName : cardImages[0].codeName));
    }

    public static void ShowSeasonRule() => PopupConfirm.Create(Localization.Get("SeasonRule"), null, title: Localization.Get("SeasonInfo"), showBgContent: true);

    public void OnBtnInfoPvPDoiHinhClick() =>
        PopupConfirm.Create(Localization.Get("RuleDoiHinhPvP_Content"), null, title: Localization.Get("RuleDoiHinhPvP_Title"), showBgContent: true);

    public void OnBtnChangeDoiHinh()
    {
        if (Account.rewardTrophy is { towerPacks.Length: > 0 } teams) PopupSelectHeroPvP.Create(teams.towerPacks);
        else AskForAccount();
    }

    static void AskForAccount() => GameClient.Instance!.RequestGetUserInfo(pvpInfoProps, isRunInBackground: false);

    /// <summary>Also called when a duel begins. Only <see cref="OnBackBtnClick"/> cancels the search and closes the connection.</summary>
    public override void OnCloseBtnClick(bool playSound) => base.OnCloseBtnClick(true);
}
