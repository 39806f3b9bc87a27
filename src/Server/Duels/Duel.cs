using WindingKeep.Duels;

namespace WindingKeep.Server;

/// <summary>One duel, as the hall knows it: by what both players have said.</summary>
sealed class Duel(string id, DuelSide a, DuelSide b)
{
    public string Id => id;
    public DuelSide A => a;
    public DuelSide B => b;
    public double Clock { get; set; }
    /// <summary>Twice the wave, and one more while it is fought.</summary>
    public int Part { get; set; } = 1;
    public bool IsOver { get; set; }

    public DuelSide Other(DuelSide side) => side == a ? b : a;
    public DuelSide? Of(long gid) => a.GID == gid ? a : b.GID == gid ? b : null;
}

sealed class DuelSide(long gid, IDuelGame game)
{
    public long GID => gid;
    public IDuelGame Game { get; set; } = game;
    public PVPSTATE State { get; set; }
    public int Lives { get; set; } = 3;
    public int Wave { get; set; } = 1;
    /// <summary>The part of the duel that the player is ready for.</summary>
    public int Asked { get; set; }
    public double EndedAt { get; set; } = double.MaxValue;
    public double? GoneAt { get; set; }
    /// <summary>For the opponent, should that one be away for a while.</summary>
    public List<PvPAction> Said { get; } = [];
}
