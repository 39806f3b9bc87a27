/*
 * Ties a code name to an account, as plain data.
 */
namespace WindingKeep.Account;

public class BotMetData
{
    public string? ID;
    public long GID;
    public string codeName = "";
}
