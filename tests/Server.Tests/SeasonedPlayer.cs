namespace WindingKeep.Server.Tests;

static class SeasonedPlayer
{
    /// <summary>
    /// Changes the account to one that has played the first four chapters, which opens all modes. The server adds the levels of
    /// the chapters at its next start.
    /// </summary>
    public static void OpenModes(this UserInfo account)
    {
        while (account.chapterDatas!.Count < 4) account.chapterDatas.Add(new ChapterData { GID = account.GID, chapterID = account.chapterDatas.Count });
        foreach (var chapter in account.chapterDatas) chapter.numPlays = 1;
        account.gamer!.currentGems = 500;
        if (string.IsNullOrEmpty(account.gamer.displayName)) account.gamer.displayName = "Mira";
    }
}
