namespace WindingKeep.Duels;

public abstract partial record NetAction
{
    /// <param name="Tower">A <see cref="TowerInfor"/> as JSON.</param>
    /// <param name="Items">A list as JSON, or an empty text.</param>
    public sealed record SpawnTower(int Level, GridPos Cell, int ID, string Tower, string Items = "") : NetAction
    {
        public override PvPAction Write() => Say(ENetAction.SPAWN_TOWER, [Level, Cell.x, Cell.y, ID], texts: [Tower, Items]);

        internal static SpawnTower? Read(int[] ints, string?[] texts) =>
            (ints, texts) is ([var level, var x, var y, var id, ..], [{ } tower, ..]) ? new(level, new(x, y), id, tower, texts.ElementAtOrDefault(1) ?? "") : null;
    }

    public sealed record SwapTower(GridPos One, GridPos Other) : NetAction
    {
        public override PvPAction Write() => Say(ENetAction.SWAP_TOWER, [One.x, One.y, Other.x, Other.y]);

        internal static SwapTower? Read(int[] ints) => ints is [var x, var y, var otherX, var otherY, ..] ? new(new(x, y), new(otherX, otherY)) : null;
    }

    public sealed record MoveTower(GridPos From, GridPos To, int ID) : NetAction
    {
        public override PvPAction Write() => Say(ENetAction.MOVE_TOWER, [From.x, From.y, To.x, To.y, ID]);

        internal static MoveTower? Read(int[] ints) => ints is [var x, var y, var toX, var toY, var id, ..] ? new(new(x, y), new(toX, toY), id) : null;
    }

    /// <summary>A tower out of the hand has raised the level of the tower on the cell.</summary>
    public sealed record UpTower(GridPos Cell, int ID, int Level) : NetAction
    {
        public override PvPAction Write() => Say(ENetAction.UP_TOWER, [Cell.x, Cell.y, ID, Level]);

        internal static UpTower? Read(int[] ints) => ints is [var x, var y, var id, var level, ..] ? new(new(x, y), id, level) : null;
    }

    public sealed record MergeTower(GridPos From, GridPos To, int ID, int Level, string Items) : NetAction
    {
        public override PvPAction Write() => Say(ENetAction.MERGE_TOWER, [From.x, From.y, To.x, To.y, ID, Level], texts: [Items]);

        internal static MergeTower? Read(int[] ints, string?[] texts) =>
            ints is [var x, var y, var toX, var toY, var id, var level, ..] ? new(new(x, y), new(toX, toY), id, level, texts.FirstOrDefault() ?? "") : null;
    }

    public sealed record KillTower(int ID, GridPos Cell) : NetAction
    {
        /// <summary>Removes whatever tower stands on the cell.</summary>
        public const int Any = -1;

        public override PvPAction Write() => Say(ENetAction.KILL_TOWER, [ID, Cell.x, Cell.y]);

        internal static KillTower? Read(int[] ints) => ints is [var id, var x, var y, ..] ? new(id, new(x, y)) : null;
    }

    public sealed record UpdateItems(int ID, string Items) : NetAction
    {
        public override PvPAction Write() => Say(ENetAction.UPDATE_ITEMS, [ID], texts: [Items]);

        internal static UpdateItems? Read(int[] ints, string?[] texts) => ints is [var id, ..] ? new(id, texts.FirstOrDefault() ?? "") : null;
    }

    /// <summary>Each tower in Ones changes places with the one at the same position in Others.</summary>
    public sealed record SwapTowers(int[] Ones, int[] Others) : NetAction
    {
        public override PvPAction Write() => Say(ENetAction.SWAP_TOWERS, [Ones.Length, .. Ones, .. Others]);

        internal static SwapTowers? Read(int[] ints) =>
            ints is [>= 0 and var count, .. var towers] && count <= towers.Length / 2 ? new(towers[..count], towers[count..(2 * count)]) : null;
    }

    /// <param name="Seconds">How long the towers are frozen, if that is counted in seconds.</param>
    /// <param name="Waves">How long the towers are frozen, if that is counted in waves.</param>
    public sealed record TowerEffect(int Effect, int[] Towers, float? Seconds = null, int? Waves = null) : NetAction
    {
        public override PvPAction Write() =>
            Say(ENetAction.TOWER_GET_EFF, Waves is { } waves ? [Effect, Towers.Length, .. Towers, waves] : [Effect, Towers.Length, .. Towers],
                Seconds is { } seconds ? [seconds] : null);

        internal static TowerEffect? Read(int[] ints, float[] floats)
        {
            if (ints is not [var effect, var count, .. var towers]) return null;
            count = Math.Clamp(count, 0, towers.Length);
            return new(effect, towers[..count], floats is [var seconds, ..] ? seconds : null, towers.Length > count ? towers[count] : null);
        }
    }

    public sealed record BlockBuff(GridPos Cell, TypeStats Kind, float Value) : NetAction
    {
        public override PvPAction Write() => Say(ENetAction.BLOCK_BUFF, [Cell.x, Cell.y, (int)Kind], [Value]);

        internal static BlockBuff? Read(int[] ints, float[] floats) =>
            (ints, floats) is ([var x, var y, var kind, ..], [var value, ..]) ? new(new(x, y), (TypeStats)kind, value) : null;
    }
}
