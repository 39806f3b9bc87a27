namespace WindingKeep.Services;

/// <summary>Versions below the minimum must be updated, versions below the target should be.</summary>
public sealed class ForceUpdateConfig : KorvanConfig
{
    public string k_core_popupUpdate_url_store_android = "";
    public string k_core_popupUpdate_minVersion_android = "";
    public string k_core_popupUpdate_targetVersion_android = "";
}
