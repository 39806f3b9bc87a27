/*
 * Names the kinds of battle and their results; ConfigManager has side-mode settings for just
 * RockBuilder and TowerRush.
 */
namespace WindingKeep.Tables;

public enum BattleMode { Normal, RockBuilder, TowerRush, Hard, Tutorial, LeoThap, PvP }

/// <summary>Where a battle's data comes from.</summary>
public enum TypeBattleData { Default, FromSaveData, Custom }

public enum ResultBattle { WIN, LOSE, Tutorial }

public enum PvpResult { WIN, LOSE, DRAW, NOT_RECORD, NOT_END }
