namespace WindingKeep.Quests;

/// <summary>Quests that are built into the game. There are none any more, as all quests come from the tables.</summary>
public static class NhiemVuAsset
{
    public static NhiemVuConfig? Load() => new ConfigFiles(World.Current.Resources).Read<NhiemVuConfig>("NhiemVuData");
}
