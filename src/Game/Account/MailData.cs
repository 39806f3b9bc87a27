namespace WindingKeep.Account;

public class MailData
{
    public string ID = "";
    public long GID;
    public string? name;
    public long fromGID;
    public MailContent? content;
    public MailStatus status;
    public DateTime sendTime = World.CurrentOrNull?.UtcNow ?? default;
    /// <summary>The oldest version of the game that can claim the mail.</summary>
    public int clientVersion;
}

public class MailContent
{
    public string? text;
    public GeneralReward? reward;
    public string? link;
}

public enum MailStatus { Unread, Read, Received }
