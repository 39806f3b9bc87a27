namespace WindingKeep.Chapters;

public static class ChestsCalls
{
    extension(GameClient client)
    {
        /// <summary>Opens a chest that belongs to a wave of a chapter.</summary>
        public void RequestNhanThuongChapter(int chapter, int hardMode, int chest) =>
            client.Ask(ChapterRequests.OpenChapterChest, new GetChapterRewardRequest { chapterId = chapter, hardMode = hardMode, chestId = chest },
                static answer => PopupNhanThuongChung.Create(answer.UInfo, answer.generalReward ?? new GeneralReward(), "chapter"), showLoading: true);
    }
}
