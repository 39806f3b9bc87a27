namespace WindingKeep.Services;

/// <summary>Whoever plays an older version than the first must update, than the second should.</summary>
public sealed class ForceUpdateConfig : KorvanConfig
{
    public string k_core_popupUpdate_url_store_android = "";
    public string k_core_popupUpdate_minVersion_android = "";
    public string k_core_popupUpdate_targetVersion_android = "";
}
