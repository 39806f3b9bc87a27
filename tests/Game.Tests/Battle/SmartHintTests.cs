/*
 * Asks the hint logic once per wave and compares the answers over a run of waves. HintsIn sets up
 * a fresh battle, moves the wave number by hand and lets a callback change the battle before each
 * question, so no wave is really fought. What happened in earlier waves can matter to an answer,
 * which is why whole sequences are compared.
 */
namespace WindingKeep.Tests;

/// <summary>Players who are new to a chapter and seem stuck get a hint before the next wave.</summary>
public sealed class SmartHintTests
{
    /// <summary>
    /// Returns one answer for each wave between the two bounds, both included. The highest chapter
    /// goes into the account before Begin, so the battle starts with that progress.
    /// </summary>
    static HintType[] HintsIn(int chapter, int highest, int from, int to, Action<ChapterBattle, int>? before = null)
    {
        using var battle = new ChapterBattle(chapter);
        battle.Account.chapterDatas!.Add(new ChapterData { chapterID = highest });
        battle.Begin();
        var asked = new List<HintType>();
        for (var wave = from; wave <= to; wave++)
        {
            battle.Waves.stageNum = wave;
            before?.Invoke(battle, wave);
            asked.Add(battle.Battle.smartHint.IsShowHint());
        }
        return [.. asked];
    }

    static void LoseALife(ChapterBattle battle, int now, int wave)
    {
        if (now == wave) battle.Battle.DecreaseBlood(1);
    }

    static void Summon(ChapterBattle battle, int level) => battle.Battle._listInventory.AddNewInventoryNotShow(battle.Battle._listInventory.Slots.FirstFree!, "Crossbow", level);

    [Fact]
    public void The_first_chapter_teaches_to_block_the_way_and_to_merge()
    {
        Assert.Equal([HintType.None, HintType.BlockPath, HintType.MergeTower], HintsIn(0, 0, 3, 5, static (battle, now) => LoseALife(battle, now, 4)));
        // Losses in waves 3 and 5 bring no block hint, unlike the loss in wave 4 above, and towers
        // of level 0 don't hold back the merge hint.
        Assert.Equal([HintType.None, HintType.None, HintType.MergeTower],
            HintsIn(0, 0, 3, 5, static (battle, now) => { LoseALife(battle, now, 3); LoseALife(battle, now, 5); Summon(battle, 0); }));
        // A tower of level 1 in the hand is enough to silence the merge hint.
        Assert.Equal([HintType.None, HintType.None, HintType.None], HintsIn(0, 0, 3, 5, static (battle, _) => Summon(battle, 1)));
        // The account has already reached chapter 1, so a replay of chapter 0 brings no hints,
        // even with a life lost in wave 4.
        Assert.Equal([HintType.None, HintType.None, HintType.None], HintsIn(0, 1, 3, 5, static (battle, now) => LoseALife(battle, now, 4)));
    }

    [Fact]
    public void Later_chapters_teach_what_items_are_for()
    {
        static void Find(ChapterBattle battle, int now)
        {
            if (now == 2) battle.Battle._listItem.AddItem(new ItemType(ITEMTYPE.item_atk, 1));
        }

        Assert.Equal([HintType.None, HintType.None, HintType.PutItem], HintsIn(1, 1, 1, 3, Find));
        // The item is replaced before each question, so none has lain unused since an earlier
        // wave.
        Assert.Equal([HintType.None, HintType.None, HintType.None], HintsIn(1, 1, 1, 3, static (battle, now) => { battle.Battle._listItem.Clear(); Find(battle, 2); }));
        Assert.Equal([HintType.None, HintType.MergeItem, HintType.None], HintsIn(2, 2, 6, 8));
        // A noted merge silences the hint that wave 7 brought above.
        Assert.Equal([HintType.None, HintType.None, HintType.None], HintsIn(2, 2, 6, 8, static (battle, _) => battle.Battle.NoteItemMerge()));
    }
}
