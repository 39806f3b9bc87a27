/*
 * LoadRank builds a cover with a bubble of floors on it, one per configured rank, and PutAway
 * destroys it. The cover field links the two: it is null exactly while no list is shown. The
 * player's own rank gets a gold row behind its text.
 */
namespace WindingKeep.Climb;

/// <summary>A list of all ranks, drawn as floors. The next press anywhere closes it.</summary>
public sealed class RankLeoThapInfo : Component, IPutAwayByBackKey
{
    const float Left = 516, Bottom = 1716, Width = 520, Floor = 84, Margin = 24, TailRoom = 60, TailX = 884, TailWidth = 200, TailHeight = 184, Step = 0.03f, Seconds = 0.18f;

    SceneObject? cover;

    public void LoadRank()
    {
        // Without this, a second call would lose the reference to the cover already shown.
        PutAway();
        var total = ConfigManager.leoThapConfig.totalRank;
        var height = total * Floor + Margin + TailRoom;
        cover = Object.AddFilled("Cover");
        cover.Add<Button>().Clicked = () => PutAway();
        var floors = cover.AddBox("AllRanks", Left, Bottom - height, Width, height);
        floors.AddFilledFrame("bubble", Tint.Night, 1, "box");
        floors.AddImage("ui/bubble", TailX - Left - TailWidth / 2, height - TailHeight, TailWidth, TailHeight, Tint.Night, "tail");
        // Rank 0 is the lowest floor. With 5 ranks its top is 24 + 4 * 84 = 360, and rank 4 has
        // 24.
        for (var rank = 0; rank < total; rank++) AddFloor(floors, rank, Margin + (total - 1 - rank) * Floor);
    }

    /// <summary>
    /// Returns whether there was a list to close.
    /// </summary>
    public bool PutAway()
    {
        if (cover is null) return false;
        cover.Destroy();
        cover = null;
        return true;
    }

    static void AddFloor(SceneObject floors, int rank, float top)
    {
        var floor = floors.AddBox("Floor", 28, top, Width - 56, Floor - 8);
        var isOwn = rank == ClimbRank.Own;
        if (isOwn) floor.AddFilledFrame("row", Tint.Gold, 0.7f);
        floor.AddText($"{rank + 1}. {ClimbRank.NameOf(rank)}", 28, -4, Width - 100, Floor - 8, isOwn ? Letters.Strong() : Letters.Strong() with { Colour = Ink.White });
        // Keeps the floor flat until its tween starts; rank 5 waits 0.15 seconds.
        floor.LocalScale = new Vector3(1, 0, 1);
        Tween.Share(floor, Seconds, share => floor.LocalScale = new Vector3(1, share, 1)).After(rank * Step).InRealTime();
    }
}
