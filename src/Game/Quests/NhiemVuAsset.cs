namespace WindingKeep.Quests;

/// <summary>The quests that once lay in the program itself. There are none any more: they stand in the tables.</summary>
public static class NhiemVuAsset
{
    public static NhiemVuConfig? Load() => new ConfigFiles(World.Current.Resources).Read<NhiemVuConfig>("NhiemVuData");
}
