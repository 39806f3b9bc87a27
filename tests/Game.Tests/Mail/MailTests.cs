/*
 * Checks what the mail popup offers for a mail and how its rows follow the list. Open puts the
 * mails into the account before it creates the popup, then waits half a second; Words reads the
 * texts that the popup shows. To change the list while the popup is open, a test replaces
 * ListMails and calls Init.
 */
namespace WindingKeep.Tests;

public sealed class MailTests : MenuFixture
{
    /// <summary>A mail has at most one button.</summary>
    [Theory]
    [InlineData(true, MailStatus.Unread, "", "ClaimMail", "BtnClaim")]
    [InlineData(true, MailStatus.Read, "", "ClaimMail", "BtnClaim")]
    [InlineData(true, MailStatus.Received, "", null, "Claimed")]
    [InlineData(true, MailStatus.Unread, "https://example.com", "OpenLink", "PopupMail_Open")]
    [InlineData(true, MailStatus.Unread, "", "ClaimMail", "PopupMail_Update", int.MaxValue)]
    [InlineData(false, MailStatus.Unread, "https://example.com", "OpenLink", "PopupMail_Open")]
    [InlineData(false, MailStatus.Unread, "", null, null)]
    public void What_can_be_done_with_a_mail(bool hasReward, MailStatus status, string link, string? button, string? word, int version = 0)
    {
        Open(new MailData { ID = "1", status = status, clientVersion = version,
            content = new MailContent { text = "Hello", link = link, reward = hasReward ? new() { ["Gem"] = 5 } : new() } });
        // SingleOrDefault throws if both buttons are found, so this also proves that there is at
        // most one.
        Assert.Equal(button, new[] { "ClaimMail", "OpenLink" }.SingleOrDefault(static name => Finger.Find(name) is not null));
        // The words are compared as well as the button, because "Claimed" is a text without a
        // button, and a reward that needs a newer client shows "PopupMail_Update" on the button
        // that otherwise claims.
        Assert.Equal(word is null ? [] : [Localization.Get(word)],
            Words().Intersect(new[] { "BtnClaim", "Claimed", "PopupMail_Open", "PopupMail_Update" }.Select(Localization.Get)));
    }

    [Fact]
    public void Rows_are_kept_when_there_is_less_mail_and_chests_come_first()
    {
        var gift = new GeneralReward { ["Gem"] = 5, ["Gold"] = 6, ["Rune"] = 7, ["Shard"] = 8, Chests = [new() { Name = "Chest_Rare" }, new() { Name = "Chest_Rare" }] };
        var full = new MailData { ID = "1", content = new MailContent { text = "<color=#FF0000>Hello", reward = gift } };
        Open(full, new() { ID = "2" }, new() { ID = "3" });
        // One-character words are the amounts. The two equal chests become one entry with a 2,
        // placed first; Gem, Gold and Rune follow, and Shard with its 8 no longer fits.
        Assert.Equal(["2", "5", "6", "7"], Words().Where(static word => word.Length == 1));
        Assert.Contains("<color=#FF0000>Hello", Words());
        // Taken before the list shrinks, so the flags below belong to the same row objects: the
        // spare ones are switched off, not removed.
        var rows = PopupMail.Instance!.Object.GetAllInChildren<MailItem>();
        GameClient.Instance!.UInfo.ListMails = [full];
        PopupMail.Instance.Init();
        Assert.Equal([true, false, false], rows.Select(static row => row.Object.Active));
        GameClient.Instance.UInfo.ListMails = [];
        PopupMail.Instance.Init();
        Assert.Contains(Localization.Get("PopupMail_Empty"), Words());
    }

    void Open(params MailData[] mails)
    {
        GameClient.Instance!.UInfo.ListMails = [.. mails];
        PopupMail.Creat();
        Run(0.5);
    }

    static List<string> Words() => Finger.Read(PopupMail.Instance!.Object);
}
