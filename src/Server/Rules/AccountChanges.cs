using System.IO.Hashing;

namespace WindingKeep.Server;

/// <summary>Finds out which parts of an account have changed since, so that no rule has to say it.</summary>
sealed class AccountChanges(UserInfo account)
{
    readonly ulong[] before = Marks(account);

    /// <summary>Adds all that has changed to what an answer brings.</summary>
    public void AddTo(UserInfo answer)
    {
        var now = Marks(account);
        for (var i = 0; i < now.Length; i++)
            if (now[i] != before[i]) AccountPart.All[i].Copy(account, answer);
    }

    static ulong[] Marks(UserInfo account) => [.. AccountPart.All.Select(part =>
    {
        var alone = new UserInfo();
        part.Copy(account, alone);
        return XxHash3.HashToUInt64(Json.WriteBytes(alone));
    })];
}
