/*
 * Ties chapter requests to the rules that answer them. Revive goes to RunningBattles because the
 * climb shares it, and IsClimbing decides which battle is meant.
 */
namespace WindingKeep.Server;

static partial class RequestBook
{
    static KeyValuePair<string, Entry>[] Chapters() =>
    [
        Serve(ChapterRequests.StartBattle, ChapterBattles.Start),
        Serve(ChapterRequests.SaveWave, ChapterBattles.SaveWave),
        Serve(ChapterRequests.EndBattle, ChapterBattles.End),
        Serve(ChapterRequests.ResetBattle, ChapterBattles.Reset),
        Serve(ChapterRequests.Revive, RunningBattles.Revive),
        Serve(ChapterRequests.OpenChapterChest, ChapterChests.Open),
    ];
}
