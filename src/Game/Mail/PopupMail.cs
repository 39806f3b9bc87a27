/*
 * Lists the account's mail in a column and fits the panel to it. Creat opens the popup and runs
 * Init, which fills the rows and then calls Fit. After a claim, LoadAfterClaimMail runs Init
 * again, so that the rows can compare the new status with the one they showed.
 */
namespace WindingKeep.Mail;

public sealed class PopupMail : Popup<PopupMail>
{
    const float Highest = 1524, Lowest = 460, Gap = 16, RunsOn = 20;

    readonly List<MailItem> listItems = [];
    PopupPanel panel = null!;
    SceneObject list = null!, content = null!, noMailText = null!;

    public static readonly Template Template = Define(static popup =>
    {
        popup.panel = popup.AddPanel(Localization.Get("PopupMail_Title"), Highest, isWide: true, hasButtons: false);
        var column = popup.panel.AddColumn(Gap);
        (popup.list, popup.content) = (column.Object, column.content!.Object);
        popup.noMailText = popup.panel.Content.AddEmpty("Mail", Localization.Get("PopupMail_Empty"));
    });

    public static PopupMail Creat() => Open(static popup => popup.Init());

    public void LoadAfterClaimMail() => Init();

    /// <summary>Shows the account's mail. Rows are reused.</summary>
    public void Init()
    {
        var mails = UserInfo.Current.ListMails ?? [];
        // Runs to the larger count so that surplus rows get hidden: with five rows and three
        // mails, the last two are switched off.
        for (var i = 0; i < Math.Max(mails.Count, listItems.Count); i++)
        {
            if (i == listItems.Count) listItems.Add(MailItem.Create(content));
            listItems[i].Object.SetActive(i < mails.Count);
            if (i < mails.Count) listItems[i].LoadMailItem(mails[i]);
        }
        noMailText.SetActive(mails.Count == 0);
        Fit(mails.Count);
    }

    /// <summary>Fits the panel's height to its mail.</summary>
    void Fit(int mails)
    {
        // Relies on the heights that LoadMailItem has just set. Two rows of 150 need 332, which is
        // raised to 460.
        var height = listItems.Take(mails).Sum(static item => item.Object.Rect!.Height + Gap);
        panel.ContentHeight = Math.Clamp(height, Lowest, Highest);
        list.PutAt(0, 0, panel.Content.Rect!.Width, panel.ContentHeight + RunsOn);
    }

    /// <summary>Closes the mailbox and reports the shown mail as read.</summary>
    public override void OnCloseBtnClick(bool playSound)
    {
        // Without a connection nothing is reported, but the popup still closes.
        if (GameClient.Instance is { IsConnected: true } client) client.RequestCloseMailBox();
        base.OnCloseBtnClick(true);
    }
}
