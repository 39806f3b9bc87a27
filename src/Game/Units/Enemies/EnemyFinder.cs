using System.Runtime.CompilerServices;

namespace WindingKeep.Units;

/// <summary>Room for the enemies that a search finds. Any more of them are left out.</summary>
[InlineArray(Most)]
public struct FoundEnemies
{
    public const int Most = 32;
    BotController? first;
}

/// <summary>Finds enemies on a board.</summary>
public static class EnemyFinder
{
    [InlineArray(FoundEnemies.Most)]
    struct Touched
    {
        Collider? first;
    }

    /// <summary>Finds the enemies whose body touches the circle, always in the same order. Returns their number.</summary>
    public static int Find(BattlefieldController board, Vector3 centre, float radius, Span<BotController?> found, bool onlyAlive = true)
    {
        Touched touched = default;
        var (count, seen) = (0, board.World.Picking.OverlapCircle(centre, radius, LayerMan.botMask, touched));
        for (var i = 0; i < seen; i++)
            if (touched[i]!.Get<BotController>() is { } bot && bot.battlefield == board && !(onlyAlive && bot.CheckCanNhanSt()))
                found[count++] = bot;
        return count;
    }

    /// <summary>Finds the living enemies on a line from a place, nearest first. Returns their number.</summary>
    public static int OnLine(BattlefieldController board, Vector3 from, Vector3 direction, float length, float width, Span<BotController?> found)
    {
        Touched touched = default;
        var (count, seen) = (0, board.World.Picking.Ray(from, direction, length, LayerMan.botMask, touched, width));
        for (var i = 0; i < seen; i++)
            if (touched[i]!.Get<BotController>() is { } bot && bot.battlefield == board && !bot.CheckCanNhanSt()) found[count++] = bot;
        return count;
    }

    /// <summary>The square of the distance on the ground. Heights don't count.</summary>
    public static float GroundDistanceSquared(Vector3 a, Vector3 b) => (a.X - b.X) * (a.X - b.X) + (a.Z - b.Z) * (a.Z - b.Z);

    public static BotController? Nearest(Vector3 place, ReadOnlySpan<BotController?> found)
    {
        BotController? nearest = null;
        var least = float.MaxValue;
        foreach (var bot in found)
            if (GroundDistanceSquared(bot!.Position, place) is var distance && distance < least) (nearest, least) = (bot, distance);
        return nearest;
    }
}
