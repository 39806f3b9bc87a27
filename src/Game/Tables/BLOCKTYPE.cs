namespace WindingKeep.Tables;

/// <summary>The kinds of cells on a board.</summary>
public enum BLOCKTYPE { GATE1, GATE2, GATE3, END, PATH, OBSTACLE, WATER, NONE }

public enum MapType { Normal, Water }
