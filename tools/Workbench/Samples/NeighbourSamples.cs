/*
 * Fills the account of an experienced player with invented neighbours and letters, and opens the
 * popups that show them. Each public sample calls MenuSamples.Experienced first, because the rest
 * reads or changes the account in GameClient.Instance. Profiles and leaderboards take their
 * figures from one table through Trophies, where place 5 is the player's own row. Mail builds its
 * letters with Letter and replaces the whole list of mails.
 */
namespace WindingKeep.Workbench;

/// <summary>Samples of other players' profiles, of leaderboards, and of mail.</summary>
static class NeighbourSamples
{
    /// <summary>
    /// The rows stand in falling order of trophies and nothing here sorts them, so a new row must
    /// be put where its number belongs. Moving index 5 changes which figures the player gets.
    /// </summary>
    static readonly (string Flag, string Name, int Trophies)[] players =
    [
        ("SE", "Anselm", 3120), ("FR", "Mirabelle", 2890), ("GB", "OldBert", 2410), ("VN", "Juniper", 1985), ("PL", "ThistleOfTheLongRiver", 1670), ("DE", "Rosalind", 1240),
        ("JP", "<color=#FF0000>Kestrel", 1180), ("US", "Nialla", 990), ("IT", "Oswin", 870), ("NO", "Sigrun", 860), ("IN", "Devika", 710),
    ];

    public static void Profile(bool hasClan)
    {
        MenuSamples.Experienced();
        // With a clan the popup opens for GID 2, otherwise for the player's own GID. The figures
        // come from row 1 either way.
        var popup = PopupProfile.Create(hasClan ? 2 : GameClient.Instance!.UInfo.GID);
        var (trophies, hits) = (Trophies(1), new LeaderBoardCritData { critDMG = 184 });
        // Trophies gives the best result the same value as the current one; this sets them apart,
        // 2890 now and 2960 at best. The object is new on each call, so the change stays here.
        trophies.highestTrophy += 70;
        popup.ShowUserProFile(trophies, hits, null, hasClan ? new ClanData { Name = "Mapleguard", Trophy = 21480 } : null);
    }

    /// <summary>Shows the profile of a clan's member as the clan's leader sees it.</summary>
    public static void Member()
    {
        MenuSamples.Experienced();
        // The player's own GID as owner makes the player the leader of this clan.
        var clan = new ClanData { Name = "Mapleguard", Trophy = 21480, OwnerGID = GameClient.Instance!.UInfo.GID };
        // The GID 1001 is the one that Trophies gives to place 1, so popup and figures speak of
        // the same member.
        PopupProfile.Create(1001, clan, Trophies(1)).ShowUserProFile(Trophies(1), new LeaderBoardCritData { critDMG = 184 }, null, clan);
    }

    /// <summary>Shows a leaderboard with the player in sixth place.</summary>
    public static void Board(int tab)
    {
        MenuSamples.Experienced();
        var client = GameClient.Instance!;
        client.topTrophy = [.. Enumerable.Range(0, players.Length).Select(Trophies)];
        // The hits are derived from the trophies, so both boards keep the same order: 3120 gives
        // about 283.5 and 710 about 141.8. The float divisor keeps the fraction.
        client.topCrit =
            client.topTrophy!.ConvertAll(static row => new LeaderBoardCritData { GID = row.GID, Name = row.Name, avatar = row.avatar, critDMG = 100 + row.Trophy / 17f });
        (client.UpdateTopTrophyTime, client.UpdateTopCritTime) = (TimeUtils.Now, TimeUtils.Now);
        // Place 5 carries the player's own GID, so the account shows the same 1240 trophies as its
        // row on the board.
        client.UInfo.pvpTrophy = Trophies(5);
        client.UInfo.pvpTrophy.ETime = TimeUtils.Now.AddDays(5.5);
        PopupLeaderboard.Create().Object.GetInChildren<KitTabs>()!.Selected = tab;
    }

    /// <summary>
    /// Needs a place from 0 to 10, or the table throws, and a signed-in account for place 5. The
    /// others get invented GIDs from 1000 up.
    /// </summary>
    static LeaderBoardTrophyData Trophies(int place) => new()
    {
        GID = place == 5 ? GameClient.Instance!.UInfo.GID : 1000 + place, Name = players[place].Name, avatar = Flags.GetSpriteIdx(players[place].Flag),
        Trophy = players[place].Trophies, highestTrophy = players[place].Trophies,
    };

    public static void Mail()
    {
        MenuSamples.Experienced();
        GameClient.Instance!.UInfo.ListMails =
        [
            Letter("Mail_Welcome_Text", new() { ["Gem"] = 100, ["Gold"] = 500, Chests = [new ChestReward { Name = "Chest_Rare" }] }),
            Letter("Thank you for the Lantern Festival! These gifts were left over.", new() { ["VP_Gift"] = 40, ["TheLuc"] = 10 }),
            Letter("The castle gates close for one hour on Tuesday morning. The moat needs a good scrub.", null),
            Letter("Sorry for the bumpy duels last night. Have a ticket on us.", new() { ["VP_PVPTicket"] = 2, ["Gem"] = 20 }, MailStatus.Received),
            Letter("A new chapter waits behind the next update.", null, link: "https://example.com"),
            Letter("Your clan won the race to the top. Well climbed!", new() { ["Rune"] = 15 }, version: int.MaxValue),
        ];
        PopupMail.Creat();
    }

    /// <summary>
    /// The text serves as the ID too, so two letters with the same text would share one. A null
    /// reward makes a letter without gifts.
    /// </summary>
    static MailData Letter(string text, GeneralReward? reward, MailStatus status = MailStatus.Unread, string link = "", int version = 0) =>
        new() { ID = text, content = new MailContent { text = text, reward = reward, link = link }, status = status, clientVersion = version };
}
