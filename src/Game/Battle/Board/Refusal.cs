namespace WindingKeep.Battle;

/// <summary>Why something cannot be put somewhere. The names are those of the texts that say so.</summary>
public enum Refusal
{
    None,
    /// <summary>The cell is taken, or nothing of this kind may stand on it.</summary>
    PutTowerInvalid,
    /// <summary>Enemies could no longer reach the base.</summary>
    CheckHasPathEnd,
}
