/*
 * Tests mail from two sides. The first test goes through the requests of signed-in games, with two
 * players in one town, and compares what the answers show with what the wallet gained. The second
 * skips the requests and works on a Mailbox over a database in memory, passing in the time of each
 * call, so that months go by without waiting. It takes only the time from the town.
 */
using Microsoft.Data.Sqlite;

namespace WindingKeep.Server.Tests;

public sealed class MailTests : IDisposable
{
    readonly TestTown town = new();

    public void Dispose() => town.Dispose();

    [Fact]
    public void The_first_mail_is_read_and_pays_once()
    {
        var (mira, tomm) = (town.Player("Mira"), town.Player("Tomm"));
        var mail = Assert.Single(mira.Login.UInfo!.ListMails!);
        Assert.Equal((MailStatus.Unread, "Mail_Welcome_Text"), (mail.status, mail.content!.text));
        mira.SignIn();
        Assert.Single(mira.Account.ListMails!);

        // The server ignores the statuses that a game sends, and mail with an unclaimed gift stays unread.
        var closed = mira.Ask(MailRequests.CloseBox,
            new() { listMails = [new() { ID = mail.ID, status = MailStatus.Received }, new() { ID = tomm.Account.ListMails![0].ID }, null!] });
        // Mira's request claims a status for her own mail, names a mail of Tomm's and holds a null
        // entry. None of the three may change a status or make the request fail.
        Assert.Equal(MailStatus.Unread, Assert.Single(closed.UInfo!.ListMails!).status);
        Assert.Equal(MailStatus.Unread, tomm.Account.ListMails![0].status);

        var gems = mira.Account.GetCurrentGem();
        // The first id is a real mail, but Tomm's. The others check an id that isn't in her box,
        // an empty one and text that isn't a number.
        foreach (var id in (string[])[tomm.Account.ListMails![0].ID, "7000", "", "1 OR 1=1"]) Assert.False(Claim(id).IsOk);
        var paid = Claim(mail.ID);
        // The gain is measured by the gift that came with the sign-in, so the 9999 gems that Claim
        // writes into its request must count for nothing.
        Assert.Equal((gems + mail.content.reward!.GetGem(), MailStatus.Received), (paid.UInfo!.GetCurrentGem(), paid.UInfo.ListMails![0].status));
        Assert.Equal("[LOCAL]Claimed", Claim(mail.ID).ErrorMessage);

        TraThuongResponse Claim(string id) => mira.Ask(MailRequests.Claim, new() { claimMailData = new() { ID = id, content = new() { reward = new() { ["Gem"] = 9999 } } } });
    }

    [Fact]
    public void Old_mail_makes_room_and_gifts_stay_longest()
    {
        using var database = new Database(Memory());
        using var world = new World(1, GameContent.Shared).Entered();
        var (box, now) = (new Mailbox(database, town.Now), town.Now);
        box.Send(1, now, "Season", "gift", new() { ["Gem"] = 5 });
        for (var i = 0; i < 70; i++) box.Send(1, now, "Season", $"note {i}");
        box.Send(1, now, "Season", "gift", new() { ["Gem"] = 5 });
        // Of 72 mails, two of them gifts, the box keeps 50 with one gift, so a gift isn't spared
        // at any price.
        Assert.Equal((50, 1), Count(0));

        foreach (var mail in box.Of(1, now)) box.Set(mail, MailStatus.Read);
        box.Send(1, now.AddDays(31), "Season", "a month later");
        // After 31 days the read notes are gone. The gift is left, though it was set to Read as
        // well, next to the new mail.
        Assert.Equal((2, 1), Count(31));
        box.Send(1, now.AddDays(91), "Season", "a season later");
        // By day 91 the gift is out of sight too, and the two left are the mails of days 31 and
        // 91.
        Assert.Equal((2, 0), Count(91));

        // The gifts hadn't really expired: the clock had been ahead, and is right again now.
        box = new Mailbox(database, now);
        // The count is 1 again only if the gift was hidden on day 91 and not deleted from the
        // database.
        Assert.Equal(1, Count(0).Gifts);

        static SqliteConnection Memory()
        {
            // SQLite drops a database in memory when its connection closes, so the connection is
            // opened here and handed over open.
            var connection = new SqliteConnection("Data Source=:memory:");
            connection.Open();
            return connection;
        }

        (int All, int Gifts) Count(int day) => (box.Of(1, now.AddDays(day)).Count, box.Of(1, now.AddDays(day)).Count(static mail => mail.content!.reward is not null));
    }
}
