namespace WindingKeep.Tables;

/// <summary>What a cell of the board is.</summary>
public enum BLOCKTYPE { GATE1, GATE2, GATE3, END, PATH, OBSTACLE, WATER, NONE }

public enum MapType { Normal, Water }
