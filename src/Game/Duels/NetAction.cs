namespace WindingKeep.Duels;

/// <summary>
/// The content of an action in a duel. Each kind alone knows the order of its values in the message; everything that sends,
/// repeats or judges actions uses these records. Cells are those of the sender's board, and the ids of towers and enemies are the
/// sender's.
/// </summary>
public abstract partial record NetAction
{
    public abstract PvPAction Write();

    static PvPAction Say(ENetAction kind, int[] ints, float[]? floats = null, string?[]? texts = null) =>
        new() { action = kind, iParams = ints, fParams = floats, sParams = texts };

    /// <summary>Returns null when the action lacks a part. Ignores additional parts, which newer games may send.</summary>
    public static NetAction? Read(in PvPAction action)
    {
        var (ints, floats, texts) = (action.iParams ?? [], action.fParams ?? [], action.sParams ?? []);
        return action.action switch
        {
            ENetAction.SPAWN_TOWER => SpawnTower.Read(ints, texts),
            ENetAction.SWAP_TOWER => SwapTower.Read(ints),
            ENetAction.MOVE_TOWER => MoveTower.Read(ints),
            ENetAction.UP_TOWER => UpTower.Read(ints),
            ENetAction.MERGE_TOWER => MergeTower.Read(ints, texts),
            ENetAction.KILL_TOWER => KillTower.Read(ints),
            ENetAction.UPDATE_ITEMS => UpdateItems.Read(ints, texts),
            ENetAction.SWAP_TOWERS => SwapTowers.Read(ints),
            ENetAction.TOWER_GET_EFF => TowerEffect.Read(ints, floats),
            ENetAction.BLOCK_BUFF => BlockBuff.Read(ints, floats),
            ENetAction.SPAWN_UNIT when ints is [0, ..] => SpawnUnit.Read(ints, floats, texts),
            ENetAction.SPAWN_UNIT => SpawnUnitAt.Read(ints, floats, texts),
            ENetAction.MOVE_UNIT => MoveUnit.Read(ints, floats),
            ENetAction.KILL_UNIT => KillUnit.Read(ints, floats),
            ENetAction.UNIT_GET_EFF when ints is [_, ENetUnitEFFType.STUN, ..] => StunUnit.Read(ints, floats),
            ENetAction.UNIT_GET_EFF when ints is [_, ENetUnitEFFType.JELLY_SPLIT, ..] => SplitUnit.Read(ints),
            ENetAction.UNIT_GET_EFF => UnitEffect.Read(ints, floats),
            ENetAction.UNIT_ACTIVE_SKILL => UnitActiveSkill.Read(ints),
            ENetAction.CHANGE_STATE => ChangeState.Read(ints, texts),
            ENetAction.CHANGE_BLOOD => ChangeBlood.Read(ints),
            ENetAction.DROP_UNIT => DropUnit.Read(ints, texts),
            _ => new Nothing(action.action),
        };
    }

    /// <summary>An action without content. It fills up a parcel, or is of a kind that only newer games know.</summary>
    public sealed record Nothing(ENetAction Kind) : NetAction
    {
        public override PvPAction Write() => new() { action = Kind };
    }

    public sealed record ChangeState(PVPSTATE State, int Lives, int MostLives, int Wave, string Description) : NetAction
    {
        public override PvPAction Write() => Say(ENetAction.CHANGE_STATE, [(int)State, Lives, MostLives, Wave], texts: [Description]);

        internal static ChangeState? Read(int[] ints, string?[] texts) =>
            ints is [var state, var lives, var most, var wave, ..] ? new((PVPSTATE)state, lives, most, wave, texts.FirstOrDefault() ?? "") : null;
    }

    public sealed record ChangeBlood(int Lives, int MostLives) : NetAction
    {
        public override PvPAction Write() => Say(ENetAction.CHANGE_BLOOD, [Lives, MostLives]);

        internal static ChangeBlood? Read(int[] ints) => ints is [var lives, var most, ..] ? new(lives, most) : null;
    }

    /// <summary>The player has sent a boss to the opponent. The other values aren't needed to repeat it.</summary>
    public sealed record DropUnit(string Boss, int Silver, int SilverBefore, int Lives, int MostLives) : NetAction
    {
        public override PvPAction Write() => Say(ENetAction.DROP_UNIT, [Silver, SilverBefore, Lives, MostLives], texts: [Boss]);

        internal static DropUnit? Read(int[] ints, string?[] texts) =>
            (ints, texts) is ([var silver, var before, var lives, var most, ..], [{ } boss, ..]) ? new(boss, silver, before, lives, most) : null;
    }
}
