namespace WindingKeep.Server.Tests;

static class SeasonedPlayer
{
    /// <summary>Has played the first four chapters, which opens all modes.</summary>
    public static void OpenModes(this PlayerState player)
    {
        var chapters = player.Account.chapterDatas!;
        while (chapters.Count < 4) chapters.Add(new ChapterData { GID = player.Account.GID, chapterID = chapters.Count });
        foreach (var chapter in chapters) chapter.numPlays = 1;
        player.Account.gamer!.currentGems = 500;
    }
}
