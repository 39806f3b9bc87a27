namespace WindingKeep.Tables;

/// <summary>The boards of all chapters and how the camera frames each size.</summary>
public class BattleGroundData
{
    public List<BoardChapter> chapterBoards = [];
    public BoardChapter tutorialBoardInfors = new();
    public List<CamInfor> camInfors = [];
    public List<CamInfor> camInforsHorizontal = [];

    public CamInfor? GetCamInfor(int sizeX, int sizeY)
    {
        var name = $"size{sizeX}x{sizeY}";
        return camInfors.Find(c => c.codeName == name);
    }
}

public class BoardChapter
{
    public string codeNameChapter = "";
    public Vector2Board size = new();
    public List<BoardInfor> boardInfors = [];
}

/// <summary>Cells of one kind. If several entries name the same cell, the first one counts.</summary>
public class BoardInfor
{
    public BLOCKTYPE type;
    public Vector2Board[]? pos;

    public BoardInfor Clone() => new() { type = type, pos = pos is null ? null : Array.ConvertAll(pos, p => p.Clone()) };
}

public class CamInfor
{
    public string codeName = "";
    public float size;
    public float positionX;
    public float positionY;
    public float sizeBgX;
    public float sizeBgY;
}
