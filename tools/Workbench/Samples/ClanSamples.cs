/*
 * Fills the clan popups with invented clans, members and messages. The samples start by way of
 * Begin, which opens the menu and turns the player into Anselm with GID 1, either inside the clan
 * or without one. Describe and People then build the data from the two tables, and the sample
 * hands it straight to the popup's own show methods. The chat is the exception: its messages go to
 * ClanChatClient before the popup is created. Steps that need finished controls, such as choosing
 * a tab, run a moment later through Delay.Real.
 */
namespace WindingKeep.Workbench;

/// <summary>Samples of other clans and of the player's own.</summary>
static class ClanSamples
{
    /// <summary>
    /// Describe adds a clan's index to this number, so the number itself is the ID of clan 0, the
    /// player's own, and clan 3 gets 100485.
    /// </summary>
    const long Clan = 100482;

    /// <summary>
    /// A row's index plus one is the person's GID. Anselm must stay first, because Begin gives the
    /// player GID 1 and this name. Hours tells how long ago the person was last seen.
    /// </summary>
    static readonly (string Flag, string Name, int Trophies, double Hours)[] people =
    [
        ("SE", "Anselm", 3120, 0), ("FR", "Mirabelle", 2890, 2), ("GB", "OldBert", 2410, 5), ("VN", "Juniper", 1985, 0.3), ("PL", "Kestrel", 1670, 30),
        ("BR", "ThistleOfTheLongRiver", 1240, 80), ("JP", "<b>Bramble", 990, 220), ("US", "Oswin", 870, 300), ("TR", "Fennick", 640, 400),
    ];

    /// <summary>
    /// Row 0 is the player's own clan. Details counts on row 2 asking first and on row 3 being
    /// open, so a new order has to keep those places.
    /// </summary>
    static readonly (string Flag, string Name, int Trophies, bool AsksFirst)[] clans =
    [
        ("SE", "Mapleguard", 21480, false), ("GB", "TeaAndTowers", 18920, false), ("VN", "RedDragons", 17340, true),
        ("BR", "JungleDrums", 15210, false), ("PL", "WinterOwls", 12875, false),
        ("JP", "KeepersOfTheNorth", 11460, true), ("EG", "SandCastles", 9990, false), ("US", "PixelBakers", 8120, false),
        ("GR", "Olympians", 7650, false), ("IN", "Monsoon", 6040, false), ("NO", "Fjord", 5100, false),
    ];

    static UserInfo Player => GameClient.Instance!.UInfo;

    static void Begin(bool hasClan)
    {
        MenuSamples.Experienced();
        (Player.GID, Player.gamer!.displayName) = (1, "Anselm");
        // A clanID of 0 stands for a player without a clan.
        Player.userClanData = new UserClanData { GID = 1, clanID = hasClan ? Clan : 0, joinTime = TimeUtils.Now.AddDays(-20) };
    }

    /// <summary>
    /// Takes an index into the clans, from 0 to 10; another number throws. Describe(2, true) gives
    /// RedDragons with ID 100484, 15 members, entry on request and the player's GID among the
    /// requests.
    /// </summary>
    static ClanData Describe(int number, bool hasAsked = false) => new()
    {
        ClanID = Clan + number, Name = clans[number].Name, Avatar = Flags.GetSpriteIdx(clans[number].Flag),
        Trophy = clans[number].Trophies, memberCount = 17 - number, OwnerGID = number == 0 ? 1 : 2,
        recruitType = clans[number].AsksFirst ? RecruitType.PrivateJoin : RecruitType.OpenToJoin,
        clanDes = number switch { 0 => "Tea at nine, dragons at ten. Everybody helps everybody.",
            2 => "Slow and steady. Tell us your best maze!", _ => "We drum all night. Beginners welcome!" },
        requestGID = hasAsked ? [1] : [],
    };

    /// <summary>
    /// Skipping rows doesn't renumber the rest: People(1) starts with Mirabelle, who keeps GID 2.
    /// Current trophies are 40 below the best, so Anselm has 3080 of 3120.
    /// </summary>
    static List<LeaderBoardTrophyData> People(int from = 0) => [.. people.Skip(from).Select((player, number) => new LeaderBoardTrophyData
    {
        GID = from + number + 1, Name = player.Name, avatar = Flags.GetSpriteIdx(player.Flag), Trophy = player.Trophies - 40,
        highestTrophy = player.Trophies, lastLogin = TimeUtils.Now.AddHours(-player.Hours),
    })];

    public static void Find() => Search().ShowListClan([.. Enumerable.Range(0, clans.Length).Select(static number => Describe(number))], false);

    static PopupFindClan Search()
    {
        Begin(hasClan: false);
        return PopupFindClan.Create();
    }

    /// <summary>
    /// A request only fits a clan that asks first, hence clan 2 when the player has asked and the
    /// open clan 3 otherwise. People(1) leaves the player out of the members.
    /// </summary>
    public static void Details(bool hasAsked) => Search().ShowClanInfo(Describe(hasAsked ? 2 : 3, hasAsked), People(1));

    public static void Found() => Search().ShowCreatTab();

    /// <summary>
    /// A new clan has the player as its one member and no requests; otherwise two requests are
    /// waiting. Without leadership, GID 2 becomes the owner.
    /// </summary>
    public static PopupClan Members(bool isLeader, bool isNew = false)
    {
        Begin(hasClan: true);
        var popup = PopupClan.Create();
        var clan = Describe(0);
        if (!isLeader) clan.OwnerGID = 2;
        if (isNew) clan.memberCount = 1;
        else clan.requestGID = [30, 31];
        popup.ShowClanInfo(clan, isNew ? People()[..1] : People());
        Turn(popup, 0);
        return popup;
    }

    /// <summary>
    /// The tabs are looked up when the delay ends, not when this is called.
    /// </summary>
    static void Turn(PopupClan popup, int tab) => Delay.Real(popup, 0.05f, () => popup.Object.GetInChildren<KitTabs>()!.Selected = tab);

    public static void MenuOfClan(bool isLeader)
    {
        var popup = Members(isLeader);
        // Waits longer than the 0.05 seconds in Turn, so the tab has been chosen before the menu
        // opens. The menu may still be hidden, hence the search among inactive objects.
        Delay.Real(popup, 0.3f, () => popup.Object.GetInChildren<ClanMenu>(includeInactive: true)!.Show(popup.groupClanMember.clan));
    }

    public static void Requests(int count)
    {
        Begin(hasClan: true);
        (string, string, int)[] waiting = [("GB", "Wrenna", 1430), ("TR", "Fennick", 980), ("KR", "Haneul", 2105), ("NL", "Tulipan", 655), ("IT", "<size=90>Oswin", 870)];
        // Take stops at the end of the table, so a count above five shows five players and zero
        // shows an empty list. Their GIDs run 33, 38, 43 and so on, apart from the members' 1 to
        // 9.
        var players = waiting.Take(count).Select(static (player, number) =>
            new LeaderBoardTrophyData { GID = 33 + number * 5, avatar = Flags.GetSpriteIdx(player.Item1), Name = player.Item2, highestTrophy = player.Item3 }).ToList();
        var clan = Describe(0);
        // The clan's requests must name the same players as the list that is shown.
        clan.requestGID = players.ConvertAll(static player => player.GID);
        PopupApprove.Create(Clan).ShowList(clan, players);
    }

    /// <summary>Shows a chat with all kinds of messages, including some that are hard to draw.</summary>
    public static void Chat(int repeated = 1)
    {
        Begin(hasClan: true);
        var messages = Enumerable.Range(0, repeated).SelectMany(static round => Talk(round)).ToList();
        // Spaces the messages seven minutes apart with the newest last. Of eleven messages, the
        // first is 72 minutes old and the last 2.
        for (var i = 0; i < messages.Count; i++) messages[i].CreatTime = messages[i].ModTime = TimeUtils.Now.AddMinutes(-7 * (messages.Count - i) + 5);
        (ClanChatClient.Instance ?? World.Current.Create<ClanChatClient>()).UpdateListChat(messages);
        PopupClan.Create().ShowClanInfo(Describe(0), People());
    }

    /// <summary>
    /// The round goes into the IDs, so repeated talks don't clash: the third message of round 1 has
    /// ID 102. This holds while a round has at most 100 messages.
    /// </summary>
    static List<ClanChatData> Talk(int round)
    {
        var said = new List<ClanChatData>();
        Say(2, "Does anybody know how to beat the bear in chapter 4?");
        Say(1, "Slow towers at the corner, then wait for his jump.");
        Tell(0, SrvMssType.JoinSrvMss, "Fennick");
        Tell(3, SrvMssType.GetLegendSrvMss, "OldBert", "Sniper_TowerName", claimed: 12);
        Say(5, "It worked! Last wave, thank you!! 🎉🏰👨‍👩‍👧");
        // Mixes both writing directions in one line; the next message does so the other way round,
        // with a Latin name and a digit inside Arabic.
        Say(4, "My friend says مرحبا بكم في القلعة and plays from the right");
        Say(8, "مرحبا Anselm، هل تلعب الآن؟ 7 موجات!");
        // Has no space at which the line could be broken.
        Say(6, "Aaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaargh");
        Say(7, "<color=#FF0000>I am red</color> <sprite name=\"Gem\">");
        Tell(1, SrvMssType.LevelUpCommonSrvMss, "Anselm", "Crossbow_TowerName", "6", claimed: 7);
        Tell(4, SrvMssType.BuyBattlePassSrvMss, "Juniper", claimed: 3);
        return said;

        // Here who is a GID, one more than the index in people. Zero means that no member speaks,
        // and leaves the name empty instead of reading index -1.
        void Say(int who, string text) =>
            said.Add(new ClanChatData { ID = (round * 100 + said.Count).ToString(), GID = who, ClanID = Clan, DisplayName = who == 0 ? "" : people[who - 1].Name, Message = text });

        void Tell(int who, SrvMssType type, string name, string? tower = null, string? level = null, int claimed = 0)
        {
            // News travels as an ordinary message: a prefix followed by JSON. Say has to run
            // first, because the reward below is attached to the message it has just added.
            Say(who, ClanChatData.News + Json.Write(new ServerMessageChat { type = type, str0 = name, str1 = level, str3 = tower }));
            // News without a member carries no reward. GID 30 is the one claimer listed, so the
            // player isn't among those who have claimed, whatever the count says.
            if (who != 0) said[^1].RewardData = new ChatRewardData(new GeneralReward { ["Gem"] = 5 }) { Claimed = claimed, ListGIDClaimed = [30] };
        }
    }

    /// <summary>Shows the chat of a clan in which nobody has said anything yet.</summary>
    public static void Silence()
    {
        Begin(hasClan: true);
        (ClanChatClient.Instance ?? World.Current.Create<ClanChatClient>()).UpdateListChat([]);
        PopupClan.Create().ShowClanInfo(Describe(0), People());
    }

    public static void ChatAbove()
    {
        Chat();
        Delay.Real(PopupClan.Instance!, 0.1f, static () => PopupClan.Instance!.groupChat.Object.GetInChildren<Tarvik.UI.TarvikScrollRect>()!.verticalNormalizedPosition = 1);
    }

    public static void LevelUp()
    {
        Begin(hasClan: true);
        // The card is made for this popup alone; the Hydra in the player's account isn't used.
        PopupCardLevelUp.Creat(ConfigManager.towerConfig.GetTowerConfigInfor("Hydra")!, new TowerData { codeName = "Hydra", towerCardLevel = 6 });
    }
}
