namespace WindingKeep.Duels;

public abstract partial record NetAction
{
    const int AtGate = 0, AtPlace = 1;

    public sealed record SpawnUnit(string Name, GridPos Cell, BLOCKTYPE Gate, int ID, float HP, float Speed) : NetAction
    {
        public override PvPAction Write() => Say(ENetAction.SPAWN_UNIT, [AtGate, Cell.x, Cell.y, (int)Gate, ID], [HP, Speed], [Name]);

        internal static SpawnUnit? Read(int[] ints, float[] floats, string?[] texts) =>
            (ints, floats, texts) is ([_, var x, var y, var gate, var id, ..], [var hp, var speed, ..], [{ } name, ..])
                ? new(name, new(x, y), (BLOCKTYPE)gate, id, hp, speed) : null;
    }

    /// <summary>An enemy has appeared in the middle of the board.</summary>
    /// <param name="Splits">For jellyfish only: how often it has split.</param>
    public sealed record SpawnUnitAt(string Name, Vector3 Place, BLOCKTYPE Gate, int ID, float HP, float Speed, int? Splits = null) : NetAction
    {
        public override PvPAction Write() =>
            Say(ENetAction.SPAWN_UNIT, Splits is { } splits ? [AtPlace, (int)Gate, ID, splits] : [AtPlace, (int)Gate, ID], [HP, Speed, Place.X, Place.Y, Place.Z], [Name]);

        internal static SpawnUnitAt? Read(int[] ints, float[] floats, string?[] texts) =>
            (ints, floats, texts) is ([_, var gate, var id, .. var rest], [var hp, var speed, var x, var y, var z, ..], [{ } name, ..])
                ? new(name, new(x, y, z), (BLOCKTYPE)gate, id, hp, speed, rest is [var splits, ..] ? splits : null) : null;
    }

    /// <param name="Waypoint">The waypoint to which the enemy is walking.</param>
    public sealed record MoveUnit(int ID, int Waypoint, float X, float Z, float Speed, float MostSpeed) : NetAction
    {
        public override PvPAction Write() => Say(ENetAction.MOVE_UNIT, [ID, Waypoint], [X, Z, Speed, MostSpeed]);

        internal static MoveUnit? Read(int[] ints, float[] floats) =>
            (ints, floats) is ([var id, var waypoint, ..], [var x, var z, var speed, var most, ..]) ? new(id, waypoint, x, z, speed, most) : null;
    }

    /// <param name="IsThrough">True when the enemy has reached the castle.</param>
    public sealed record KillUnit(int ID, bool IsThrough, float Delay) : NetAction
    {
        public override PvPAction Write() => Say(ENetAction.KILL_UNIT, [ID, IsThrough ? 1 : 0], [Delay]);

        internal static KillUnit? Read(int[] ints, float[] floats) => (ints, floats) is ([var id, var isThrough, ..], [var delay, ..]) ? new(id, isThrough != 0, delay) : null;
    }

    /// <summary>An enemy has become slower, or easier to hurt.</summary>
    public sealed record UnitEffect(int ID, int Effect, float Percent, float Most, float Seconds) : NetAction
    {
        public override PvPAction Write() => Say(ENetAction.UNIT_GET_EFF, [ID, Effect], [Percent, Most, Seconds]);

        internal static UnitEffect? Read(int[] ints, float[] floats) =>
            (ints, floats) is ([var id, var effect, ..], [var percent, var most, var seconds, ..]) ? new(id, effect, percent, most, seconds) : null;
    }

    public sealed record StunUnit(int ID, bool IsByTower, float Seconds) : NetAction
    {
        public override PvPAction Write() => Say(ENetAction.UNIT_GET_EFF, [ID, ENetUnitEFFType.STUN, IsByTower ? 1 : 0], [Seconds]);

        internal static StunUnit? Read(int[] ints, float[] floats) =>
            (ints, floats) is ([var id, _, var isByTower, ..], [var seconds, ..]) ? new(id, isByTower != 0, seconds) : null;
    }

    public sealed record SplitUnit(int ID, int Splits) : NetAction
    {
        public override PvPAction Write() => Say(ENetAction.UNIT_GET_EFF, [ID, ENetUnitEFFType.JELLY_SPLIT, Splits]);

        internal static SplitUnit? Read(int[] ints) => ints is [var id, _, var splits, ..] ? new(id, splits) : null;
    }

    public sealed record UnitActiveSkill(int ID, SkillBotState State) : NetAction
    {
        public override PvPAction Write() => Say(ENetAction.UNIT_ACTIVE_SKILL, [ID, (int)State]);

        internal static UnitActiveSkill? Read(int[] ints) => ints is [var id, var state, ..] ? new(id, (SkillBotState)state) : null;
    }
}
