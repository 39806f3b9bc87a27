using WindingKeep.Engine;

namespace WindingKeep.Menu;

/// <summary>The mailbox.</summary>
public sealed class PopupMail : Popup<PopupMail>
{
    const float Height = 1524;

    readonly List<MailItem> listItems = [];
    SceneObject content = null!, noMailText = null!;

    public static readonly Template Template = Define(static popup =>
    {
        var panel = popup.AddPanel(Localization.Get("PopupMail_Title"), Height, isWide: true, hasButtons: false);
        popup.content = panel.AddColumn().content!.Object;
        popup.noMailText = panel.Content.AddEmpty("Mail", Localization.Get("PopupMail_Empty"));
    });

    public static PopupMail Creat()
    {
        var popup = Open();
        popup.Init();
        return popup;
    }

    public void LoadAfterClaimMail() => Init();

    /// <summary>Rows are kept for the next time.</summary>
    public void Init()
    {
        var mails = UserInfo.Current.ListMails ?? [];
        for (var i = 0; i < Math.Max(mails.Count, listItems.Count); i++)
        {
            if (i == listItems.Count) listItems.Add(MailItem.Create(content));
            listItems[i].Object.SetActive(i < mails.Count);
            if (i < mails.Count) listItems[i].LoadMailItem(mails[i]);
        }
        noMailText.SetActive(mails.Count == 0);
    }

    /// <summary>However it is closed, the server hears what was seen.</summary>
    public override void OnCloseBtnClick(bool playSound)
    {
        if (GameClient.Instance is { IsConnected: true } client) client.RequestCloseMailBox();
        base.OnCloseBtnClick(true);
    }
}
